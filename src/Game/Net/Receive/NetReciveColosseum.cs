namespace Tamberlow.Net;

public sealed class NetReciveColosseum : NetReciveBase;
