namespace Tamberlow.Net;

public sealed class NetReciveOccupation : NetReciveBase;
