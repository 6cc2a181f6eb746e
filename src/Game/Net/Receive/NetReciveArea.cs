namespace Tamberlow.Net;

public sealed class NetReciveArea : NetReciveBase;
