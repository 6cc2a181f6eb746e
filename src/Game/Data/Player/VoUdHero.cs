namespace Tamberlow.Data;

/// <summary>A hero: one of the player's own, one on offer, or one of another player's.</summary>
public sealed class VoUdHero
{
    /// <summary>0 for a hero that is not the player's own.</summary>
    public double OwnerHeroID;
    public int EHeroID, Level, Exp;

    /// <summary>Soldiers that the hero leads now.</summary>
    public int SoldierCount;

    /// <summary>How many another player's hero can lead, which that player's research decides; 0 for all other heroes.</summary>
    public int MaxSoldierCount;
    public int LeaderShip, Brave, Intellect;
    public int ESoldierTitleID, RebirthCount;

    /// <summary>Above 0 while the hero trains.</summary>
    public int ETrainingTypeID;
    public int ETrainingTimeID, RemainTime;

    /// <summary>0 for a hero that waits for a place.</summary>
    public int IsRecruit;

    /// <summary>Stats that were rolled and wait for the player's choice.</summary>
    public int NewLeaderShip, NewBrave, NewIntellect;
    public int RebirthValue, IsWait;
    public int NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence;
    public double CounterAttack, Resist, Critical, Evasion;
    public bool WaittingResetStat;
    public int AAwakeningItem, BAwakeningItem, CAwakeningItem;

    /// <summary>What the arena alone adds.</summary>
    public int ColoLeaderShip, ColoBrave, ColoIntellect, ColoSoldierCount;
    public int ColoNormalAttack, ColoNormalDefence, ColoSkillAttack, ColoSkillDefence, ColoMagicAttack, ColoMagicDefence;

    /// <summary>The arena item in each slot; 0 or less for none.</summary>
    public int[] EColosseumItemID = new int[5];

    /// <summary>Leadership, courage and wisdom that were tried for the arena and wait for the player's choice.</summary>
    public int[]? ColoTried;
    public int ESoldierID, StatPotential, MaxPotential;

    /// <summary>The offer that the hero came with.</summary>
    public long ScoutListID;
    public bool IsNewUnit;
    [Daily] public int ExpBoostCount;

    /// <summary>Arena values and what belongs to an offer stay as they are.</summary>
    public void SetHero(VoUdHero other)
    {
        OwnerHeroID = other.OwnerHeroID;
        EHeroID = other.EHeroID;
        Level = other.Level;
        Exp = other.Exp;
        SoldierCount = other.SoldierCount;
        LeaderShip = other.LeaderShip;
        Brave = other.Brave;
        Intellect = other.Intellect;
        ESoldierTitleID = other.ESoldierTitleID;
        RebirthCount = other.RebirthCount;
        ETrainingTypeID = other.ETrainingTypeID;
        ETrainingTimeID = other.ETrainingTimeID;
        RemainTime = other.RemainTime;
        IsRecruit = other.IsRecruit;
        NewLeaderShip = other.NewLeaderShip;
        NewBrave = other.NewBrave;
        NewIntellect = other.NewIntellect;
        RebirthValue = other.RebirthValue;
        NormalAttack = other.NormalAttack;
        NormalDefence = other.NormalDefence;
        SkillAttack = other.SkillAttack;
        SkillDefence = other.SkillDefence;
        MagicAttack = other.MagicAttack;
        MagicDefence = other.MagicDefence;
        CounterAttack = other.CounterAttack;
        Resist = other.Resist;
        Critical = other.Critical;
        Evasion = other.Evasion;
        AAwakeningItem = other.AAwakeningItem;
        BAwakeningItem = other.BAwakeningItem;
        CAwakeningItem = other.CAwakeningItem;
        ESoldierID = other.ESoldierID;
        StatPotential = other.StatPotential;
        MaxPotential = other.MaxPotential;
        ExpBoostCount = other.ExpBoostCount;
    }

    public void InitStat() =>
        ColoLeaderShip = ColoBrave = ColoIntellect = ColoSoldierCount
            = ColoNormalAttack = ColoNormalDefence = ColoSkillAttack = ColoSkillDefence = ColoMagicAttack = ColoMagicDefence = 0;

    /// <summary>The row of the form before any awakening; the others follow a thousand ids later.</summary>
    public int FirstForm => EHeroID <= 1000 ? EHeroID : EHeroID % 1000;

    /// <summary>The text key of the name. An awakened hero keeps the name it had.</summary>
    public string GetHeroName() => $"HERO_{FirstForm:D4}_NAME";

    public int GetRemainBoostCount() => Tables.GetWorldConfig().MaxHeroExpUpCount - ExpBoostCount;

    /// <summary>How many soldiers the hero can lead.</summary>
    public int GetMaxSoldierCount(bool isAwake)
    {
        if (MaxSoldierCount > 0)
            return MaxSoldierCount;
        var row = GetRow(isAwake);
        var count = row.GetMaxSoldiers(Level) + GetSoldiersOfPlayer();
        if (OwnerHeroID == 0)
            return count;

        count += ItemSets.GetSoldiers(User.Item.GetOwnerHeroItem(OwnerHeroID));
        if (Config.Update_Colosseum)
            count += row.SoldierAddCount * ColoSoldierCount + ArenaItems().Sum(item => item.SoldierCount);
        return count;
    }

    public int GetTotalLeadership(bool isAwake) => GetTotal(Enums.StatType.Leadership, isAwake, GetOnlyColoLeadership);
    public int GetTotalBrave(bool isAwake) => GetTotal(Enums.StatType.Courage, isAwake, GetOnlyColoBrave);
    public int GetTotalIntellect(bool isAwake) => GetTotal(Enums.StatType.Intelligence, isAwake, GetOnlyColoIntellect);

    public int GetOnlyColoLeadership() => ColoLeaderShip + ArenaItems().Sum(item => item.LeaderShip);
    public int GetOnlyColoBrave() => ColoBrave + ArenaItems().Sum(item => item.Brave);
    public int GetOnlyColoIntellect() => ColoIntellect + ArenaItems().Sum(item => item.Intellect);

    int GetTotal(Enums.StatType stat, bool isAwake, Func<int> arenaPart) =>
        User.GetHeroItemTotalStat(this, (int)stat, isAwake ? 1 : 0)
        + (Config.Update_Colosseum ? arenaPart() : 0);

    internal VoGdHero GetRow(bool isAwake)
    {
        var row = Tables.GetHeroData(EHeroID)!;
        return isAwake ? Tables.GetHeroData(row.AwakeningEHeroID)! : row;
    }

    /// <summary>What research and the home city give to every hero.</summary>
    static int GetSoldiersOfPlayer()
    {
        var cityFeature = User.City.GetCity(User.Player.GetECityId())?.GetFeatureSoldier(User.Player.GetECountryTypeID()) ?? 0;
        return Tables.GetMoreSoldiers(
            User.Research.GetResearchLevel(HeroRules.SoldierResearch), User.Research.GetResearchLevel(HeroRules.TroopResearch), cityFeature);
    }

    IEnumerable<VoGdColosseumItem> ArenaItems() =>
        EColosseumItemID.Select(Tables.ArenaItem).OfType<VoGdColosseumItem>();
}
