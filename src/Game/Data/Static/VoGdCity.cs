namespace Tamberlow.Data;

/// <summary>A city of the world.</summary>
public sealed class VoGdCity;
