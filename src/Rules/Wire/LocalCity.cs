namespace Tamberlow.Net;

/// <summary>A city of somebody who plays on this computer, as the local server lists it, with the name of the account that owns it.</summary>
public sealed record LocalCity(long Player, string Name, int Level, bool IsPlayed, string? Account = null);
