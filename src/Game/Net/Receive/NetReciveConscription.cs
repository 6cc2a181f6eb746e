namespace Tamberlow.Net;

public sealed class NetReciveConscription : NetReciveBase;
