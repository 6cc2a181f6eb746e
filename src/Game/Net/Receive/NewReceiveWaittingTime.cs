namespace Tamberlow.Net;

public sealed class NewReceiveWaittingTime : NetReciveBase;
