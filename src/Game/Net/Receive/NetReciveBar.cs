namespace Tamberlow.Net;

public sealed class NetReciveBar : NetReciveBase;
