namespace Tamberlow.Net;

public sealed class NetReciveCity : NetReciveBase;
