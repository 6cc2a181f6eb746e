namespace Tamberlow.Data;

public sealed class VoGdHero
{
    public int idx;
    [Text] public string Name = "";
    [RowOf("esoldier.csv")] public int ESoldierID;
    [RowOf("eskill.csv")] public int ESkillID;
    public int LeaderShip, Brave, Intellect;
    /// <summary>Soldiers at hero level 1, and for each level above it.</summary>
    public int SoldierCount, SoldierAddCount;
    public int NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence;
    [RowOf("esoldiertitle.csv")] public int ESoldierTitleID;
    public int RecruitItemType;
    [ItemOf("RecruitItemType")] public int RecruitItemId;
    public int RecruitItemCount;
    [Sprite] public string ImageName = "";
    [Text] public string Desc = "";
    public int AwakeningLevel;
    [RowOf("ehero.csv")] public int AwakeningEHeroID;
    public int AAwakeningItem, BAwakeningItem, CAwakeningItem, Grade, HeroType, Weight, IsWoman;

    /// <summary>The portrait really shown: heroes without one of their own wear their soldiers'.</summary>
    public string GetImageName() => HasHeroImage() ? ImageName : Tables.GetSolderData(ESoldierID)?.SoldierUnit ?? "";

    /// <summary>What a hero has in common with his awakened forms, each a thousand ids further.</summary>
    public static int WhoIs(int hero) => hero % 1000;

    /// <summary>How much more others ask for each hero that a player has.</summary>
    public const int PercentDearer = 5;

    /// <summary>What a player of a level pays who has so many heroes. Only coin prices grow.</summary>
    public int GetRecruitPrice(int playerLevel, int heroes) => RecruitItemType == (int)AllResourceType.Coin
        ? (int)(MathF.Pow(1.003f, playerLevel - 1) * RecruitItemCount * MathF.Pow(1 + PercentDearer / 100f, heroes - 1))
        : RecruitItemCount;

    public bool HasHeroImage() => ImageName.Length > 0;
}

public sealed class DaoGdHero(TableSource tables)
{
    readonly RowsById<VoGdHero> _heroes = new(tables.Rows<VoGdHero>("ehero.csv"), hero => hero.idx);

    public List<VoGdHero> GetHeroData() => _heroes.All;
    public VoGdHero? GetHeroData(int val) => _heroes[val];
}
