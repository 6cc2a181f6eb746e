namespace Tamberlow.Data;

/// <summary>A player's side in a battle.</summary>
public sealed class BattleUserData
{
    public double OwnerPlayerID;
    public string PlayerName = "";

    /// <summary>The side has entered a battle of many.</summary>
    public bool IsBattlePlayData;
    public int PlayerLevel, EPlayerTitleID, RandomSeed, FormationId;

    /// <summary>Levels of the research that counts in battles.</summary>
    public int Research11, Research15, Research16, Research17, Research18, Research19, Research20, Research21, Research22;
    public int WinCount;
    public double AtkBuff, DefBuff;
    public List<BattleHeroData> HeroDataList = [];
    public int TotalHp;

    public void Init() => TotalHp = HeroDataList.Sum(hero => hero.SolderCount);

    /// <summary>A copy to fight with. It belongs to nobody and carries no buffs.</summary>
    public BattleUserData Clon()
    {
        var copy = (BattleUserData)MemberwiseClone();
        copy.OwnerPlayerID = copy.AtkBuff = copy.DefBuff = 0;
        copy.HeroDataList = [.. HeroDataList.Select(hero => hero.Clon())];
        return copy;
    }

    /// <summary>Takes over another record's side and shares its heroes. Buffs stay as they are.</summary>
    public void SetBattleUserData(BattleUserData obj)
    {
        OwnerPlayerID = obj.OwnerPlayerID;
        PlayerName = obj.PlayerName;
        IsBattlePlayData = obj.IsBattlePlayData;
        PlayerLevel = obj.PlayerLevel;
        EPlayerTitleID = obj.EPlayerTitleID;
        RandomSeed = obj.RandomSeed;
        FormationId = obj.FormationId;
        TakeResearch(obj);
        WinCount = obj.WinCount;
        TotalHp = 0;
        HeroDataList = [.. obj.HeroDataList];
    }

    /// <summary>Knows what another side has learned, and no more.</summary>
    public void TakeResearch(BattleUserData other)
    {
        Research11 = other.Research11;
        Research15 = other.Research15;
        Research16 = other.Research16;
        Research17 = other.Research17;
        Research18 = other.Research18;
        Research19 = other.Research19;
        Research20 = other.Research20;
        Research21 = other.Research21;
        Research22 = other.Research22;
    }

    public BattleHeroData? GetBattleHeroData(int eheroid) => HeroDataList.Find(hero => hero.HeroId == eheroid);
}
