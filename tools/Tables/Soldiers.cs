namespace Tamberlow.Sheets;

/// <summary>A kind of soldier as written down; its strength follows from its tier, its weakness from its kind.</summary>
public sealed class SoldierPlan
{
    public int idx;
    /// <summary>Foot, Shot, Horse or Craft.</summary>
    public string kind = "";
    /// <summary>The damage it deals: Normal, Skill or Magic.</summary>
    public string attack = "";
    public int skill, tier;
}

/// <summary>Four kinds of troops that answer one another, in four tiers.</summary>
public static class Soldiers
{
    /// <summary>
    /// Attack and defence that a soldier of the first tier adds for each rank. Attack keeps up with the soldiers whom heroes lead: where it
    /// grows slower, the last turn ends a battle and not the field. The less defence there is, the less a level decides.
    /// </summary>
    const double Attack = 6.5, Defence = 0.5;

    /// <summary>What each tier adds to them.</summary>
    const double FinerAttack = 0.9, FinerDefence = 0.15;

    /// <summary>What a kind suffers from each damage, and its chances to strike back, resist, strike hard and evade.</summary>
    sealed record Kind(int Type, float Normal, float Skill, float Magic, float Counter, float Resist, float Critical, float Evasion);

    static readonly Dictionary<string, Kind> Kinds = new()
    {
        // Foot stops horse, horse rides down shot, shot picks off the crews of craft, craft breaks foot.
        ["Foot"] = new(1, 0.73f, 1, 1.44f, 0.15f, 0.08f, 0.05f, 0.03f),
        ["Shot"] = new(2, 1.22f, 0.8f, 0.93f, 0.03f, 0.05f, 0.15f, 0.08f),
        ["Horse"] = new(3, 1.29f, 0.61f, 1, 0.08f, 0.05f, 0.1f, 0.12f),
        ["Craft"] = new(4, 1, 1.29f, 0.73f, 0.03f, 0.12f, 0.08f, 0.02f),
    };

    /// <summary>The beasts of the raids are troops of their own, by region; nobody can lead them.</summary>
    public static int Beast(int region) => VoGdSoldier.FirstBeast - 1 + region;

    public static string KindOf(VoGdSoldier soldier) => Kinds.First(kind => kind.Value.Type == soldier.ESoldierTypeID).Key;

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        yield return ("esoldier.csv", Sheet.Of(written.Rows<SoldierPlan>("soldiers.csv").Select(Soldier)));
        yield return ("esoldiertype.csv",
            Sheet.Of(Kinds.Values.Select(kind => new VoGdSoldierType { idx = kind.Type, Name = $"SOLDIERTYPE_{kind.Type}_NAME" })));
    }

    static VoGdSoldier Soldier(SoldierPlan plan)
    {
        var kind = Kinds[plan.kind];
        float Deals(string damage) => plan.attack == damage ? (float)(Attack + FinerAttack * (plan.tier - 1)) : 0;
        var defence = (float)(Defence + FinerDefence * (plan.tier - 1));
        return new()
        {
            idx = plan.idx, Name = plan.idx < VoGdSoldier.FirstBeast ? $"SOLDIER_{plan.idx:D2}_NAME" : $"RAID_{plan.idx - VoGdSoldier.FirstBeast + 1}_NAME",
            ESoldierTypeID = kind.Type, ESkillID = plan.skill, IsSpirits = 1, Tier = plan.tier,
            NormalAttack = Deals("Normal"), SkillAttack = Deals("Skill"), MagicAttack = Deals("Magic"),
            NormalDefence = defence, SkillDefence = defence, MagicDefence = defence,
            NormalDamageTake = kind.Normal, SkillDamageTake = kind.Skill, MagicDamageTake = kind.Magic,
            CounterAttack = kind.Counter, Resist = kind.Resist, Critical = kind.Critical, Evasion = kind.Evasion,
        };
    }
}
