namespace Tamberlow.Net;

public sealed class NetReciveHero : NetReciveBase;
