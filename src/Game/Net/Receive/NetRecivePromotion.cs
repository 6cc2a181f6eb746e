namespace Tamberlow.Net;

public sealed class NetRecivePromotion : NetReciveBase;
