namespace Tamberlow.Net;

public sealed class NetReciveResearch : NetReciveBase;
