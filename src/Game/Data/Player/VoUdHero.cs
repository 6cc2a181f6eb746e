namespace Tamberlow.Data;

/// <summary>A hero of the player.</summary>
public sealed class VoUdHero;
