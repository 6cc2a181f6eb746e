namespace Tamberlow.Net;

public sealed class NetReciveBattleFormation : NetReciveBase;
