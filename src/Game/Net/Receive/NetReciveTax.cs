namespace Tamberlow.Net;

public sealed class NetReciveTax : NetReciveBase;
