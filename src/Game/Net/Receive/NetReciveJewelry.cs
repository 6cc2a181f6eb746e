namespace Tamberlow.Net;

public sealed class NetReciveJewelry : NetReciveBase;
