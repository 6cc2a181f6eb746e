using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Server.Kestrel.Core;

namespace Tamberlow.Server;

/// <summary>Lets in only those who know the server's secret, and never more than it can bear.</summary>
sealed class Door(SharedSecret secret)
{
    const int MostGuests = 1000, MostStrangers = 50;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Those who have not shown yet that they know the secret, the oldest first.</summary>
    readonly LinkedList<CancellationTokenSource> _strangers = [];

    /// <summary>Each entrance has guests of its own: a crowd at one cuts off nobody who signs in at the other.</summary>
    public void Guard(ListenOptions entrance)
    {
        var guests = new LinkedList<ConnectionContext>(); // the oldest first
        entrance.Use(next => async connection =>
        {
            if (!await MeetAsync(connection, entrance.IPEndPoint!.Port))
                return;
            var place = Enter(connection, guests);
            try
            {
                await next(connection);
            }
            finally
            {
                lock (guests)
                    if (place.List is not null)
                        guests.Remove(place);
            }
        });
    }

    /// <summary>However many are there, the next one has room: the oldest of those who do not play has to go.</summary>
    static LinkedListNode<ConnectionContext> Enter(ConnectionContext guest, LinkedList<ConnectionContext> guests)
    {
        lock (guests)
        {
            if (guests.Count >= MostGuests && (guests.FirstOrDefault(other => other.Features.Get<Session>()?.IsPlaying != true) ?? guest) is var idle)
            {
                idle.Abort();
                guests.Remove(idle);
            }
            return guests.AddLast(guest);
        }
    }

    async Task<bool> MeetAsync(ConnectionContext connection, int port)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(connection.ConnectionClosed);
        patience.CancelAfter(Patience);
        var place = Enter(patience);
        try
        {
            await secret.MeetGameAsync(new PipeStream(connection.Transport), port, patience.Token);
            return true;
        }
        catch (Exception error) when (error is IOException or OperationCanceledException or InvalidOperationException)
        {
            Log.Debug($"Somebody unknown was turned away: {error.Message}");
            return false;
        }
        finally
        {
            lock (_strangers)
                _strangers.Remove(place);
        }
    }

    /// <summary>However many stand in the door, the next one is heard: the oldest has to go.</summary>
    LinkedListNode<CancellationTokenSource> Enter(CancellationTokenSource stranger)
    {
        lock (_strangers)
        {
            if (_strangers.Count >= MostStrangers)
                _strangers.First!.Value.Cancel();
            return _strangers.AddLast(stranger);
        }
    }
}
