namespace Tamberlow.Data;

/// <summary>A harbour of the world.</summary>
public sealed class VoGdHarbor;
