namespace Tamberlow.Net;

public sealed class NetReciveQuest : NetReciveBase;
