namespace Tamberlow.Data;

/// <summary>How a city of the world stands.</summary>
public sealed class VoUdCity;
