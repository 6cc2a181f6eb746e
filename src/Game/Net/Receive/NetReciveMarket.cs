namespace Tamberlow.Net;

public sealed class NetReciveMarket : NetReciveBase;
