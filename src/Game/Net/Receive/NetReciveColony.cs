namespace Tamberlow.Net;

public sealed class NetReciveColony : NetReciveBase;
