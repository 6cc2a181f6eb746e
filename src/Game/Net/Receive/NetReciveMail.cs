namespace Tamberlow.Net;

public sealed class NetReciveMail : NetReciveBase;
