namespace Tamberlow.Core;

/// <summary>What each kind of weapon sounds like.</summary>
public sealed class AudioSeqenceData : SingletonScriptableObject<AudioSeqenceData>
{
    public AudioSeqenceList[] SkillEffectSeqeunces = [];

    /// <summary>The sounds of a blow, of the hit and, if there is one, of the missile.</summary>
    public string[]? Find(string sequenceName) => Array.Find(SkillEffectSeqeunces, list => list.SequenceName == sequenceName)?.seqences;
}

public sealed class AudioSeqenceList
{
    public string SequenceName = "";
    public string[] seqences = [];
}
