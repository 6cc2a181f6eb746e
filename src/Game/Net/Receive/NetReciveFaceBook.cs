namespace Tamberlow.Net;

public sealed class NetReciveFaceBook : NetReciveBase;
