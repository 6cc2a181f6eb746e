namespace Tamberlow.Server;

/// <summary>The game of somebody who plays now.</summary>
public interface IGame
{
    /// <summary>Puts a message on its way.</summary>
    void Send(NetMessage message);

    /// <summary>Ends the connection behind a last message.</summary>
    void Close(NetMessage last);
}
