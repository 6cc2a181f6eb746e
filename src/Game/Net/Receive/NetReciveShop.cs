namespace Tamberlow.Net;

public sealed class NetReciveShop : NetReciveBase;
