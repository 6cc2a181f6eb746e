namespace Tamberlow.Data;

/// <summary>A city of the colonies.</summary>
public sealed class VoUdColonyCity;
