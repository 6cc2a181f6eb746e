namespace Tamberlow.Data;

/// <summary>A package of gold in the shop.</summary>
public sealed class VoGdPoint;
