namespace Tamberlow.Data;

/// <summary>A status effect comes, counts down or goes.</summary>
/// <param name="Before">what was left of it</param>
/// <param name="Count">what is left of it now: turns, actions or hits</param>
/// <param name="Rounds">how many of them were just added, or less than none if it was washed off</param>
/// <param name="Data">soldiers that it takes each time, where that is fixed when it comes</param>
public readonly record struct StatusChange(VoGdSkillAddEffect Effect, int Before, int Count, int Rounds, int? Data);

/// <summary>The status effects on one unit. What comes during an action works and counts from the next one on.</summary>
public sealed class StatusEffects(BattleUnit target, GameDataManager tables)
{
    readonly record struct Active(VoGdSkillAddEffect Effect, int Count, int? Data, bool IsNew);

    readonly List<Active> _active = [];

    /// <summary>The effects as the action began, each with its factor.</summary>
    readonly List<(VoGdSkillAddEffect Effect, double Factor)> _atStart = [];

    public event Action<StatusChange>? Changed;

    /// <summary>A new action begins.</summary>
    public void Resolve()
    {
        _atStart.Clear();
        for (var i = 0; i < _active.Count; i++)
        {
            _active[i] = _active[i] with { IsNew = false };
            _atStart.Add((_active[i].Effect, GetEffectFactor(_active[i].Effect, _active[i].Count)));
        }
    }

    public static double GetEffectFactor(VoGdSkillAddEffect effect, int duration) => (EffectType)effect.EffectType switch
    {
        EffectType.IncreaseDamage => Power(effect.Factor + 1, duration),
        EffectType.MaxHealthPercentageDOT => effect.Factor,
        EffectType.DamageTakenMulti => effect.Factor + 1.0,
        _ => 1,
    };

    public float GetEffectFactor(EffectType type, int TargetDamageType)
    {
        var factor = 1.0;
        foreach (var (effect, value) in _atStart)
        {
            if (effect.IsEffectType(type) && effect.TargetDamageTypeMaching(TargetDamageType))
                factor *= value;
        }
        return (float)factor;
    }

    public bool HadEffect(EffectType type)
    {
        foreach (var (effect, _) in _atStart)
        {
            if (effect.IsEffectType(type))
                return true;
        }
        return false;
    }

    public bool HasEffect(EffectType type)
    {
        foreach (var active in _active)
        {
            if (active.Effect.IsEffectType(type))
                return true;
        }
        return false;
    }

    /// <summary>The moment has come at which some effects strike and count down.</summary>
    public void ProcessStatus(EffectStackType ExpireAt)
    {
        for (var i = 0; i < _active.Count; i++)
        {
            var (effect, count, data, isNew) = _active[i];
            if (isNew || !effect.IsStackType(ExpireAt))
                continue;
            count--;
            if (effect.IsEffectType(EffectType.MaxHealthPercentageDOT))
                target.ModifyHealth(effect.Name, -(int)(GetEffectFactor(effect, count) * target.MaxSolderCount), count);
            else if (effect.IsEffectType(EffectType.DamagePercentageDOT))
                target.ModifyHealth(effect.Name, data ?? 0, count);

            if (count > 0)
                _active[i] = _active[i] with { Count = count };
            else
                _active.RemoveAt(i--);
            Changed?.Invoke(new(effect, count + 1, Math.Max(count, 0), 0, data));
        }
    }

    /// <param name="referenceDamage">what an effect that takes a share of a blow counts from</param>
    public void ApplyStatusEffect(bool fromAlly, int StatusEffectID, int round, int referenceDamage)
    {
        if (tables.GetSkillAddEffectData(StatusEffectID) is not { } effect)
            return;
        if (effect.IsEffectType(EffectType.Cleanse))
            Cleanse(effect, fromAlly);
        else
            Add(effect, round, referenceDamage);
    }

    /// <summary>Comrades wash off what harms, enemies what helps.</summary>
    void Cleanse(VoGdSkillAddEffect cleanse, bool fromAlly)
    {
        Changed?.Invoke(new(cleanse, 0, 0, 0, null));
        for (var i = 0; i < _active.Count; i++)
        {
            var (effect, count, _, _) = _active[i];
            if (effect.IsStackType(EffectStackType.NotCleansable) || effect.IsStackType(EffectStackType.Buff) == fromAlly)
                continue;
            _active.RemoveAt(i--);
            Changed?.Invoke(new(effect, count, 0, -count, null));
        }
    }

    void Add(VoGdSkillAddEffect effect, int round, int referenceDamage)
    {
        int? data = effect.IsEffectType(EffectType.DamagePercentageDOT) ? (int)MathF.Floor(-(effect.Factor * referenceDamage)) : null;
        var place = Find(effect);
        var before = place < 0 ? 0 : _active[place].Count;
        var isStackable = effect.IsStackType(EffectStackType.Stackable);
        var count = isStackable ? before + round : round;
        if (effect.MaxStack > 0)
            count = Math.Min(count, effect.MaxStack);

        if (place < 0)
            _active.Add(new(effect, count, data, true));
        else if (isStackable)
            _active[place] = _active[place] with { Count = count };
        else
            _active[place] = new(effect, count, data ?? _active[place].Data, true);
        Changed?.Invoke(new(effect, before, count, round, data));
    }

    int Find(VoGdSkillAddEffect effect)
    {
        for (var i = 0; i < _active.Count; i++)
        {
            if (_active[i].Effect == effect)
                return i;
        }
        return -1;
    }

    /// <summary>Multiplies step by step: powers of the system's library differ between machines.</summary>
    static double Power(double factor, int times)
    {
        var power = 1.0;
        for (; times > 0; times >>= 1, factor *= factor)
        {
            if ((times & 1) == 1)
                power *= factor;
        }
        return power;
    }
}
