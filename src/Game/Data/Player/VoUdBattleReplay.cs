namespace Tamberlow.Data;

/// <summary>A recorded battle.</summary>
public sealed class VoUdBattleReplay;
