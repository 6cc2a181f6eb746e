namespace Tamberlow.UI;

/// <summary>A place where walkers turn, rest, or go indoors.</summary>
public sealed class NPCPathNode : Component
{
    /// <summary>A door: who arrives is not seen for a while.</summary>
    public bool isDestination;

    /// <summary>The depth of a walker that stands here.</summary>
    public float z;
    public float delayUntillNext_Min = 0.5f, delayUntillNext_Max = 1;

    /// <summary>Where one can go from here; a way back stands at the other end.</summary>
    public NPCPathNode[] connectedNodes = [];

    /// <summary>Looks in which somebody may come out of this door.</summary>
    public Template[] overridePrefabs = [];

    public float GetDelay() => delayUntillNext_Min + (delayUntillNext_Max - delayUntillNext_Min) * Random.Shared.NextSingle();
}
