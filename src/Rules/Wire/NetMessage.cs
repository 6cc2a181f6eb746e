namespace Tamberlow.Net;

/// <summary>What a frame is for; the numbers are part of the protocol.</summary>
public enum MessageKind : byte
{
    /// <summary>Client: log into the zone <c>Name</c>. Server: accepted.</summary>
    Login = 1,
    /// <summary>Server: the login was refused.</summary>
    Refused = 2,
    /// <summary>Either: the command <c>Name</c> with its parameters.</summary>
    Command = 3,
    /// <summary>Server: logged out, the connection stays.</summary>
    Logout = 4,
    /// <summary>Server: the connection ends now; <c>Name</c> is the reason (<see cref="LossReason"/>).</summary>
    Goodbye = 5,
    /// <summary>Server: like <see cref="Command"/>, but no answer to anything that this game has asked.</summary>
    News = 6,
}

/// <summary>Why a connection ended.</summary>
public static class LossReason
{
    public const string Unknown = "unknown", Idle = "idle", Manual = "manual", Kick = "kick", Ban = "ban";

    /// <summary>The server cannot save, so nobody can enter.</summary>
    public const string Unsaved = "unsaved";
}

/// <summary>One frame's content.</summary>
public sealed record NetMessage(MessageKind Kind, string Name, NetObject Body)
{
    public static NetMessage Command(string name, NetObject? parameters = null) =>
        new(MessageKind.Command, name, parameters ?? []);

    public override string ToString() => $"{Kind} {Name} {Body}";
}
