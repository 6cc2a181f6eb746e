namespace Tamberlow.Net;

public sealed class NetRecivePlayer : NetReciveBase;
