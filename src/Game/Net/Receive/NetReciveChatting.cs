namespace Tamberlow.Net;

public sealed class NetReciveChatting : NetReciveBase;
