namespace Tamberlow.Net;

public sealed class NetReciveGuild : NetReciveBase;
