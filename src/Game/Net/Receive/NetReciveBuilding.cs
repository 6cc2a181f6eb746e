namespace Tamberlow.Net;

public sealed class NetReciveBuilding : NetReciveBase;
