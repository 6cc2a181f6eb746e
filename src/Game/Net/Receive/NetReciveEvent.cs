namespace Tamberlow.Net;

public sealed class NetReciveEvent : NetReciveBase;
