namespace Tamberlow.Net;

public sealed class NetReciveBattlePreset : NetReciveBase;
