namespace Tamberlow.Core;

/// <summary>What each kind of weapon sounds like.</summary>
public sealed class AudioSeqenceData : SingletonScriptableObject<AudioSeqenceData>
{
    public AudioSeqenceList[] SkillEffectSeqeunces = [];

    /// <summary>The sounds of a blow, of the hit and, if there is one, of the missile.</summary>
    public string[]? Find(string sequenceName) => ListOf(sequenceName)?.seqences;

    /// <summary>Seconds from the beginning of a blow's sound to the moment in which the weapon lands or leaves.</summary>
    public float GetMoment(string sequenceName) => ListOf(sequenceName)?.moment ?? 0;

    AudioSeqenceList? ListOf(string sequenceName) => Array.Find(SkillEffectSeqeunces, list => list.SequenceName == sequenceName);
}

public sealed class AudioSeqenceList
{
    public string SequenceName = "";
    public string[] seqences = [];
    public float moment = 0.28f;
}
