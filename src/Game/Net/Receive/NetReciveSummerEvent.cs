namespace Tamberlow.Net;

public sealed class NetReciveSummerEvent : NetReciveBase;
