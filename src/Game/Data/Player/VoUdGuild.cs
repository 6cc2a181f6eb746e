namespace Tamberlow.Data;

/// <summary>A guild.</summary>
public sealed class VoUdGuild;
