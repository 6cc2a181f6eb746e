namespace Tamberlow.Data;

/// <summary>A line of the ranking.</summary>
public sealed class VoUdMainRanking;
