namespace Tamberlow.Net;

public sealed class NetReciveBank : NetReciveBase;
