namespace Tamberlow.Data;

/// <summary>An item of the player.</summary>
public sealed class VoUdItem;
