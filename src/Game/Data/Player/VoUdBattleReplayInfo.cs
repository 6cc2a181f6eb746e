namespace Tamberlow.Data;

/// <summary>A battle that can be watched again.</summary>
public sealed class VoUdBattleReplayInfo;
