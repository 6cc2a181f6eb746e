namespace Tamberlow.Net;

public sealed class NetReciveSingleBattle : NetReciveBase;
