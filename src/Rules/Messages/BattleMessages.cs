namespace Tamberlow.Net;

/// <summary>A player's side of a battle, as it stood before.</summary>
[Keys("S")]
public sealed record ArmyState : Message
{
    public required string Player;
    public required ArmyOwner Owner;
    public required ArmyNumbers Numbers;
    public FighterState? Fighter1, Fighter2, Fighter3, Fighter4, Fighter5;

    public static ArmyState Of(BattleUserData army) => new()
    {
        Player = army.PlayerName,
        Owner = new() { Id = army.OwnerPlayerID, Attack = army.AtkBuff, Defence = army.DefBuff },
        Numbers = new()
        {
            Level = army.PlayerLevel, Title = army.EPlayerTitleID, Formation = army.FormationId,
            Research11 = army.Research11, Research15 = army.Research15, Research16 = army.Research16, Research17 = army.Research17,
            Research18 = army.Research18, Research19 = army.Research19, Research20 = army.Research20, Research21 = army.Research21,
            Research22 = army.Research22,
        },
        Fighter1 = FighterAt(army, 0), Fighter2 = FighterAt(army, 1), Fighter3 = FighterAt(army, 2),
        Fighter4 = FighterAt(army, 3), Fighter5 = FighterAt(army, 4),
    };

    static FighterState? FighterAt(BattleUserData army, int index) => index < army.HeroDataList.Count ? FighterState.Of(army.HeroDataList[index]) : null;

    public BattleUserData ToArmy()
    {
        var army = new BattleUserData
        {
            PlayerName = Player, OwnerPlayerID = Owner.Id, AtkBuff = Owner.Attack, DefBuff = Owner.Defence,
            PlayerLevel = Numbers.Level, EPlayerTitleID = Numbers.Title, FormationId = Numbers.Formation,
            Research11 = Numbers.Research11, Research15 = Numbers.Research15, Research16 = Numbers.Research16, Research17 = Numbers.Research17,
            Research18 = Numbers.Research18, Research19 = Numbers.Research19, Research20 = Numbers.Research20, Research21 = Numbers.Research21,
            Research22 = Numbers.Research22,
            HeroDataList = [.. new[] { Fighter1, Fighter2, Fighter3, Fighter4, Fighter5 }.OfType<FighterState>().Select(fighter => fighter.ToHero())],
        };
        army.Init();
        return army;
    }
}

/// <summary>Whose army it is, and what was bought for it, in percent.</summary>
public sealed record ArmyOwner : Listed<double>
{
    public required double Id, Attack, Defence;
}

public sealed record ArmyNumbers : Listed<int>
{
    public required int Level, Title, Research11, Research15, Research16, Research17, Research18, Research19, Research20, Research21, Research22, Formation;
}

/// <summary>A hero in a battle, with his soldiers.</summary>
[Keys("H")]
public sealed record FighterState : Message
{
    public required FighterNumbers Numbers;
    public required FighterShares Shares;

    public static FighterState Of(BattleHeroData hero) => new()
    {
        Numbers = new()
        {
            Place = hero.FormationIndex, Hero = hero.HeroId, Level = hero.HeroLevel, Rank = hero.SoldierTitleID,
            Soldiers = hero.SolderCount, MostSoldiers = hero.MaxSolderCount, SoldierKind = hero.SoldierID,
            NormalAttack = hero.SumNormalAttack, NormalDefence = hero.SumNormalDefence,
            SkillAttack = hero.SumSkillAttack, SkillDefence = hero.SumSkillDefence,
            MagicAttack = hero.SumMagicAttack, MagicDefence = hero.SumMagicDefence,
            Leadership = hero.SumLeaderShip, Courage = hero.SumBrave, Intelligence = hero.SumIntellect,
        },
        Shares = new()
        {
            DamageReduction = hero.DecreaseDamage, Evasion = hero.Evasion, Critical = hero.Critical, CounterAttack = hero.CounterAttack, Resist = hero.Resist,
            Attack = hero.PercentAttack, Defence = hero.PercentDefence,
        },
    };

    public BattleHeroData ToHero() => new(Numbers.Hero)
    {
        FormationIndex = Numbers.Place, HeroLevel = Numbers.Level, SoldierTitleID = Numbers.Rank,
        SolderCount = Numbers.Soldiers, MaxSolderCount = Numbers.MostSoldiers, SoldierID = Numbers.SoldierKind,
        SumNormalAttack = Numbers.NormalAttack, SumNormalDefence = Numbers.NormalDefence,
        SumSkillAttack = Numbers.SkillAttack, SumSkillDefence = Numbers.SkillDefence,
        SumMagicAttack = Numbers.MagicAttack, SumMagicDefence = Numbers.MagicDefence,
        SumLeaderShip = Numbers.Leadership, SumBrave = Numbers.Courage, SumIntellect = Numbers.Intelligence,
        DecreaseDamage = Shares.DamageReduction, Evasion = Shares.Evasion, Critical = Shares.Critical,
        CounterAttack = Shares.CounterAttack, Resist = Shares.Resist, PercentAttack = Shares.Attack, PercentDefence = Shares.Defence,
    };
}

public sealed record FighterNumbers : Listed<int>
{
    public required int Place, Hero, Level, Rank, Soldiers, NormalAttack, NormalDefence, SkillAttack, SkillDefence, MagicAttack, MagicDefence, MostSoldiers;
    public required int Leadership, Courage, Intelligence, SoldierKind;
}

/// <summary>In shares of 1, the last two in percent.</summary>
public sealed record FighterShares : Listed<double>
{
    public required double DamageReduction, Evasion, Critical, CounterAttack, Resist, Attack, Defence;
}

/// <summary>A battle that the server has decided, and what the game needs to show it.</summary>
[Keys("B")]
public sealed record BattleOutcome : Message
{
    public required ArmyState Attackers;

    /// <summary>From 6 to 10 the attackers have won. Then the soldiers who are left, and where chance began.</summary>
    [Key(3)] public required int Result, AttackersLeft, DefendersLeft, Seed;
    public required SoldierCounts Soldiers;

    /// <summary>Where chance ended.</summary>
    public required int LastSeed;

    /// <summary>Another player's army, or the number of one that the computer keeps.</summary>
    [Key(2)] public ArmyState? Defenders;
    [Key(9)] public int? Army;

    /// <summary>A <see cref="BattleLesson"/>, after a defeat.</summary>
    public Lazy<int[]>? Lesson;
}

/// <summary>Today's battles against an army of the campaign, and how many of ten would be won.</summary>
[Keys("B")]
public sealed record ArmyInfo : Message
{
    public required int Army, Battles, PaidBattles;
    public required int? Odds;
}

[Keys("S")]
public sealed record AttackArmy : Message
{
    public required int Army;
    public required bool IsPaid;
    [Key("AD")] public required bool IsAdvertised;
}

[Keys("S")]
public sealed record ArmyAttacked : Message
{
    public required BattleOutcome Battle;
    public required WaitState? Rest;

    /// <summary>Everybody in the army's city is beaten.</summary>
    [Key(5)] public CityThanks? Thanks;
    [Key(3)] public required StageSpoils Spoils;

    /// <summary>One more thing, which no rule of today gives.</summary>
    [Key(4)] public ItemState? Bonus;
}

/// <summary>What a battle of the campaign has brought, and the totals after it.</summary>
[Keys("S")]
public sealed record StageSpoils : Message
{
    public required int Army;

    /// <summary>Things found, those that are gone for them, and how the battle's end shows them.</summary>
    [Key("SI")] public ItemState[]? Things;
    [Key("SDI")] public double[]? Gone;
    [Key("SII")] public int[]? ShownIds;
    [Key("SIT")] public int[]? ShownKinds;
    [Key("SIC")] public int[]? ShownCounts;

    /// <summary>A hero who joins the player.</summary>
    [Key(3)] public HeroState? Hero;

    /// <summary>What only the first victory brings.</summary>
    [Key("R")] public Reward[]? Rewards;
    [Key(4)] public required int Exploit, Orders, FreeOrders, PaidBattles, Gold;
    public required int? Insignia;
    [Key(12)] public required int? InsigniaFound;
    [Key(10)] public required int? Wine;
    [Key(13)] public required int? WineFound;
    [Key(11)] public required int? Bread;
    [Key(14)] public required int? BreadFound;
}

/// <summary>What the people of a city give to who has beaten everybody in it; totals, and how much of them is new.</summary>
[Keys("R")]
public sealed record CityThanks : Message
{
    public required ItemState? Thing;
    public required int? Insignia;
    [Key(5)] public required int? InsigniaFound;
    [Key(3)] public required int? Wine;
    [Key(6)] public required int? WineFound;
    [Key(4)] public required int? Bread;
    [Key(7)] public required int? BreadFound;
    [Key(9)] public int? Coin;
}

/// <summary>How somebody has fought an army of the campaign.</summary>
[Keys("R")]
public sealed record ArmyReplay : Message
{
    public required double Id;
    public required string Player;
    public required int Level, Army;
}

[Keys("R")]
public sealed record WatchArmyReplay : Message
{
    public required double Id;
    public required int Army;
}

[Keys("R", 2)]
public sealed record ArmyReplayShown : Message
{
    public required int Army, Seed, Result, AttackersLeft, DefendersLeft;
}

/// <summary>What is beaten on the campaign's map: a number for each city, in which each army has a bit.</summary>
[Keys("M")]
public sealed record CampaignState : Message
{
    public required double[] Beaten;
}

/// <summary>A formation that the player has learned.</summary>
[Keys("B", 6)]
public sealed record FormationState : Message
{
    public required double Id;
    public required int Formation, Level;
}

/// <summary>Which heroes go to battle together, and where they stand; 0 for nobody.</summary>
[Keys("B")]
public sealed record LineUpState : Message
{
    public required double Id;
    public required int Number, IsSelected;
    [Key(13)] public required int Formation;
    [Key(4)] public required double Hero1, Hero2, Hero3, Hero4, Hero5, Hero6, Hero7, Hero8, Hero9;
}

/// <summary>Heroes, and the place from 1 to 9 of each.</summary>
[Keys("B")]
public sealed record ArrangeLineUp : Message
{
    public required double LineUp;
    public required double[] Heroes;
    public required int[] Places;
}

[Keys("B")]
public sealed record ChooseFormation : Message
{
    public required int Formation;
    public required double LineUp;
}

/// <summary>The player can keep one more line-up.</summary>
[Keys("B")]
public sealed record LineUpAdded : Message
{
    public required double Id;
    public required int Coin, Gold;
}
