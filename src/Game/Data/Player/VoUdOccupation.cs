namespace Tamberlow.Data;

/// <summary>A player's city on the area map.</summary>
public sealed class VoUdOccupation;
