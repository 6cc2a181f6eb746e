namespace Tamberlow.Net;

public sealed class NetReciveItem : NetReciveBase;
