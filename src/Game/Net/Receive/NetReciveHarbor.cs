namespace Tamberlow.Net;

public sealed class NetReciveHarbor : NetReciveBase;
