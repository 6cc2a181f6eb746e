namespace Tamberlow.Net;

/// <summary>A room of the game server.</summary>
public sealed record Room(int Id, string Name);
