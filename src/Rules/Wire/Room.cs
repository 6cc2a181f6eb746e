namespace Tamberlow.Net;

/// <summary>A room of the game server.</summary>
public sealed record Room(int Id, string Name);

/// <summary>Somebody who is in it.</summary>
public sealed record RoomMember(int Id, string Name);
