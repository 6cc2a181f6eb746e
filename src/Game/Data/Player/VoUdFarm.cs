namespace Tamberlow.Data;

/// <summary>A farm of the resource map.</summary>
public sealed class VoUdFarm;
