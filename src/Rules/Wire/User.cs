namespace Tamberlow.Net;

/// <summary>Somebody connected to the game server.</summary>
public sealed record User(int Id, string Name);
