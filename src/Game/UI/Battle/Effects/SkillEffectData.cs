using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Whom an effect is shown on.</summary>
[Flags]
public enum Target
{
    OtherTarget = 2,
    Self = 4,
    Ally = 8,
    Enemy = 16,
}

/// <summary>Whether an effect is shown once on a troop, or on each of its figures.</summary>
public enum TargetScope
{
    Group = 0,
    Unit = 1,
}

public enum EffectTiming
{
    OnAttackStart = 0,
    OnAttack = 1,
    OnAttackEnd = 2,
    OnHitStart = 3,
    OnHitEnd = 4,
}

/// <summary>What skills look and sound like.</summary>
public sealed class SkillEffectData : SingletonScriptableObject<SkillEffectData>
{
    public VoGdSkillEffect[] SkillEffects = [];

    public VoGdSkillEffect? Find(string effectName) => Array.Find(SkillEffects, effect => effect.EffectName == effectName);
}

/// <summary>What a skill looks and sounds like, by the name that the skill table calls it.</summary>
public sealed class VoGdSkillEffect
{
    /// <summary>A blow with the soldier's own weapon, which sounds like it.</summary>
    public const string BasicAttack = "BasicAttack";

    public string EffectName = "";

    /// <summary>What the soldiers shoot at comrades and at enemies.</summary>
    public string AllyProjectileSet = "", EnemyProjectileSet = "";
    public string GlobalSkillSound = "";
    public VoGdEffect[] Effects = [];

    /// <summary>One thing that is shown.</summary>
    public sealed class VoGdEffect
    {
        public Target target;
        public TargetScope targetScope;
        public EffectTiming timing;

        /// <summary>The part of the troop or figure that it hangs on.</summary>
        public string targetPath = "";

        /// <summary>A name by which each kind of soldier has an effect of its own.</summary>
        public string unitFxSet = "";
        public Template? fx;

        /// <summary>Seconds that it lasts, that it waits, and that the next step waits for it.</summary>
        public float duration = 1, delay, delayNpcAction;
        public bool useTargetScale, useTargetRotation;
        public float scale = 1;
        public Vector3 offset;

        /// <summary>Degrees.</summary>
        public Vector3 rotation;

        internal EffectSet? foundFxSet { get; set; }

        internal bool IsFor(EffectTiming moment, TargetScope scope) => timing == moment && targetScope == scope;
    }
}
