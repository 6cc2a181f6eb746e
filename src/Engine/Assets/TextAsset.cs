namespace Tamberlow.Engine;

/// <summary>A text or table as it lies in a pack.</summary>
public sealed record TextAsset(string Name, string Text);
