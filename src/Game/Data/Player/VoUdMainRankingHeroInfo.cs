namespace Tamberlow.Data;

/// <summary>A hero of a player in the ranking.</summary>
public sealed class VoUdMainRankingHeroInfo;
