namespace Tamberlow.Net;

public sealed class NetReciveTrade : NetReciveBase;
