namespace Tamberlow.Net;

public sealed class NetReciveBattleReplay : NetReciveBase;
