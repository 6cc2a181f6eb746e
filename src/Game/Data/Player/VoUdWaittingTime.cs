namespace Tamberlow.Data;

/// <summary>Something under construction, in training or on its way.</summary>
public sealed class VoUdWaittingTime;
