namespace Tamberlow.Server;

/// <summary>A battle that can be watched again, for as long as a letter tells of it.</summary>
public sealed class Replay : Row
{
    /// <summary>The reply that shows it, as it is sent.</summary>
    public byte[] Message { get; set; } = [];

    public static Replay Of(double id, NetObject battle)
    {
        var frame = new WireWriter().Write(NetMessage.Command("MAIL_REPLAY", battle));
        return new() { Id = id, Message = frame[sizeof(int)..].ToArray() };
    }

    public NetObject ToWire() => WireReader.Read(Message).Body;
}
