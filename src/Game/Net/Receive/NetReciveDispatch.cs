namespace Tamberlow.Net;

public sealed class NetReciveDispatch : NetReciveBase;
