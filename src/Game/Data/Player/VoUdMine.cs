namespace Tamberlow.Data;

/// <summary>A mine of the resource map.</summary>
public sealed class VoUdMine;
