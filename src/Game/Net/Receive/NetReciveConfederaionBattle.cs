namespace Tamberlow.Net;

public sealed class NetReciveConfederaionBattle : NetReciveBase;
