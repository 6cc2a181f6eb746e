namespace Tamberlow.Net;

public sealed class NetReciveResourceProduct : NetReciveBase;
