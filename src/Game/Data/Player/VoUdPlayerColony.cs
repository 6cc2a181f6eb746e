namespace Tamberlow.Data;

/// <summary>A player in the colonies.</summary>
public sealed class VoUdPlayerColony;
