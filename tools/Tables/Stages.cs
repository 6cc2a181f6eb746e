using System.Globalization;

namespace Tamberlow.Sheets;

/// <summary>A region of the stage map: its first city, its picture, and how its armies stand.</summary>
public sealed class RegionPlan
{
    public int idx, first;
    public string picture = "";
    /// <summary>The region's four kinds of troops, and what their captains and the region's lord can do.</summary>
    public int F, M, R, S, skill;
    /// <summary>Against a player's line-up of the same level; it evens out what the region's troops and captain are worth.</summary>
    public float strength;
    /// <summary>The same for the armies around its beast.</summary>
    public float beast;
    /// <summary>Nine places each, front column first: F, M, R and S are troops, C the captain.</summary>
    public string shapes = "";
    /// <summary>
    /// Whose faces the armies of each of its cities wear, by letter. None returns in the next two cities, and some names ask for a woman or
    /// a man.
    /// </summary>
    public string captains = "";

    /// <summary>Who shoots for the army beside each city's road, which has no other soldiers.</summary>
    public int archers;

    /// <summary>Which troops stand in the places of F, M and S, from one city to the next.</summary>
    static readonly string[] Turns = ["FMS", "SMF", "MFS", "FSM"];

    /// <param name="turn">after all troops have taken turns, the shape is turned over</param>
    public string Shape(int number, int turn)
    {
        var all = shapes.Split(' ');
        var shape = all[number % all.Length];
        return turn / Turns.Length % 2 == 0 ? shape : string.Concat(Enumerable.Range(0, shape.Length).Select(place => shape[place / 3 * 3 + 2 - place % 3]));
    }

    public string Captain(int place, int number) => $"Captain_{captains.Split(' ')[place - first][number - 1]}";

    /// <summary>The region as one kind of soldiers knows it, who stand in all places.</summary>
    public RegionPlan Of(int soldier)
    {
        var alone = (RegionPlan)MemberwiseClone();
        alone.F = alone.M = alone.R = alone.S = soldier;
        return alone;
    }

    public int Troop(char place, int turn) =>
        (Turns[0].IndexOf(place, StringComparison.Ordinal) is var at and >= 0 ? Turns[turn % Turns.Length][at] : place) switch
        {
            'F' => F,
            'M' => M,
            'S' => S,
            _ => R,
        };
}

/// <summary>
/// What makes a city's armies as hard as they should be, whatever troops, places and lord they have: one factor each, the lord's
/// last. <c>tools/Battle even</c> writes it.
/// </summary>
public sealed class EvenPlan
{
    public int idx;
    public string strengths = "";

    public double this[int army] => double.Parse(strengths.Split(' ')[army - 1], CultureInfo.InvariantCulture);
}

/// <summary>
/// Sixty stage cities in eight regions. Every hero whom nobody starts with holds the one where they belong. Beside them are
/// chapters that open when their time has come.
/// </summary>
public static class Stages
{
    public const int Cities = 60, ArmiesACity = 6;

    /// <summary>The level that a city asks for.</summary>
    static readonly Curve Level = new((1, 1), (2, 1.6), (3, 4), (4, 4.9), (5, 5.4), (8, 10.5), (16, 20), (22, 23.6), (30, 32), (46, 47), (61, 61));

    /// <summary>Cities that are no part of the road.</summary>
    /// <param name="Place">the place of the first one; it has the place's map, name and lord</param>
    /// <param name="Before">whose lord must have fallen, if any</param>
    /// <param name="Levels">by the number of cities behind one</param>
    /// <param name="Chest">the region whose chest is found there, for the first region and one after another</param>
    /// <param name="Present">what a lord's people give for the first victory in place of a chest</param>
    sealed record Chapter(int Number, int First, int Count, int Place, int Before, Curve Levels, (int First, int Step) Chest, int Present = 0)
    {
        public bool Has(int city) => city >= First && city < First + Count;

        public double LevelOf(int city) => Levels[city - First];
    }

    /// <summary>
    /// A season's road is short, and ends far above most who set out on it. It is steep only there: whoever is new on it gets a little
    /// further with each battle, and each year.
    /// </summary>
    static readonly Curve Seasons = new((0, 40), (1, 42), (2, 46), (3, 53), (4, 64));

    /// <summary>Old enemies, who rise once more against players who have come far, and the roads of winter and autumn.</summary>
    static readonly Chapter[] Chapters =
    [
        new(9, 301, 23, Place: 1, Before: 27, new((0, 34), (23, 90)), Chest: (4, 2)),
        new(10, 100, 4, Place: Cities + 1, Before: 0, Seasons, Chest: (8, 0), Present: 3014),
        new(11, 200, 4, Place: Cities + 5, Before: 0, Seasons, Chest: (8, 0), Present: 3016),
    ];

    /// <summary>A city's armies, the last one its lord's: strength, the exploit each brings, battles a day, and the armies that must fall first.</summary>
    sealed record Rank(int Type, double Strength, double Exploit, int Battles, int From, int To);

    static readonly Rank[] Ranks =
    [
        new(1, 0.95, 1, 5, 0, 0), new(1, 0.955, 1, 5, 1, 1), new(1, 0.93, 1, 5, 1, 1),
        new(2, 0.965, 1.1, 5, 2, 3), new(3, 1.015, 1.4, 3, 4, 4), new(4, 1.04, 1.8, 2, 5, 5),
    ];

    /// <summary>
    /// The third army stands beside the road: only who wants all of a city has to beat it. It is ahead of the others, pays for that,
    /// and asks for heroes who ride down archers.
    /// </summary>
    const int AsideNumber = 3, Ahead = 1;

    /// <summary>The cities from which the first seventeen are reached; the road to later ones has no forks.</summary>
    static readonly int[] Before = [0, 1, 2, 2, 3, 3, 4, 4, 5, 9, 10, 11, 12, 13, 13, 15, 15];

    public static readonly int[] Starters = [396, 397, 398, 400];

    public static IEnumerable<(string, string)> Tables(TableSource written)
    {
        var regions = written.Rows<RegionPlan>("regions.csv");
        List<RegionPlan> lands = [.. regions, .. written.Rows<RegionPlan>("seasons.csv")];
        var lords = written.Rows<HeroPlan>("heroes.csv").Concat(written.Rows<HeroPlan>("lords.csv"))
            .Where(hero => hero.city > 0).ToDictionary(hero => hero.city);
        var evened = written.Rows<EvenPlan>("even.csv").ToDictionary(plan => plan.idx);
        RegionPlan Region(int city) => lands.FindLast(region => region.first <= PlaceOf(city))!;

        yield return ("ebattlecity.csv", Sheet.Of(All.Select(city => City(city, Region(city)))));
        yield return ("ebattlearmy.csv", Sheet.Of(Armies((city, rank) => Army(city, rank, Region(city), lords[PlaceOf(city)], Last(Region(city))))));
        yield return ("ebattlenpc.csv",
            Sheet.Of(Armies((city, rank) =>
                LineUp(city, rank, Region(city), lords[PlaceOf(city)], Last(Region(city)), evened.TryGetValue(city, out var plan) ? plan[rank] : 1))
            .Concat(regions.SelectMany(region => LineUps.Raid(region, Last(region), LevelOf(Last(region), ArmiesACity))))
            .Concat(written.Rows<VoGdHarbor>("eharbor.csv").SelectMany(harbour => LineUps.Harbour(harbour.idx)))));
        yield return ("eharbornpc.csv", Sheet.Of(written.Rows<VoGdHarbor>("eharbor.csv").Select(harbour => new VoGdHarborNPC
        {
            idx = harbour.idx, Name = "UI_PORT_GARRISON", MinPlayerCount = harbour.RequiredKorvantMember, MaxPlayerCount = 10 * harbour.Tier,
            MaxWinCount = harbour.BattleWinCount,
        }), [.. Enumerable.Range(1, VoGdHarborNPC.MaxArmies)
            .Select(n => ($"EBattleNPCID{n}", (Func<VoGdHarborNPC, object>)(harbour => LineUps.Harbour(harbour.idx).ElementAtOrDefault(n - 1)?.idx ?? 0)))]));
        yield return ("ebattleboss.csv", Sheet.Of(regions.Select(region => Boss(region, Last(region)))));
        yield return ("ebossarmy.csv", BossArmies(regions, Last));

        int Last(RegionPlan region) => (lands.Find(next => next.idx == region.idx + 1)?.first ?? lords.Count + 1) - 1;
    }

    /// <summary>How hard an army should be, against others of its level.</summary>
    public static double StrengthOf(int army) => Ranks[army - 1].Strength;

    public static int ArmyId(int city, int rank) => city * 100 + rank;

    /// <summary>What the texts of an army begin with: each map has enemies of its own.</summary>
    public static string Text(int place, int number) => $"ARMY_{place:D2}{number}";

    static IEnumerable<T> Armies<T>(Func<int, int, T> make) =>
        from city in All
        from rank in Enumerable.Range(1, ArmiesACity)
        select make(city, rank);

    static IEnumerable<int> All => [.. Enumerable.Range(1, Cities), .. Chapters.SelectMany(chapter => Enumerable.Range(chapter.First, chapter.Count))];

    static Chapter? ChapterOf(int city) => Array.Find(Chapters, chapter => chapter.Has(city));

    /// <summary>The number of the city's map; an old enemy holds one of the road's again.</summary>
    static int PlaceOf(int city) => ChapterOf(city) is { } chapter ? city - chapter.First + chapter.Place : city;

    /// <summary>Beside the road, people carry what is found where others of their strength live.</summary>
    static int Chest(int city, RegionPlan region) => Boxes.Region(ChapterOf(city)?.Chest is var (first, step) ? first + step * (region.idx - 1) : region.idx);

    public static bool IsAside(int number) => number == AsideNumber;

    static Rank RankOf(int number)
    {
        var rank = Ranks[number - 1];
        if (IsAside(number))
            return rank with { Type = 2, Exploit = 1.3, Battles = 4 };
        return IsAside(rank.To) ? rank with { To = rank.From } : rank;
    }

    static int LevelOf(int city, int rank)
    {
        Func<int, double> level = ChapterOf(city) is { } chapter ? chapter.LevelOf : place => Level[place];
        return (int)Math.Round(level(city) + (level(city + 1) - level(city)) * (rank - 1) / ArmiesACity) + (IsAside(rank) ? Ahead : 0);
    }

    static int Behind(int place) => place <= Before.Length ? Before[place - 1] : place - 1;

    static VoGdBattleCity City(int city, RegionPlan region)
    {
        var chapter = ChapterOf(city);
        var place = PlaceOf(city);
        var before = city == (chapter?.First ?? 1) ? 0 : Behind(place) + city - place;
        var opener = before > 0 ? before : chapter?.Before ?? 0;
        return new()
        {
            idx = city, Name = $"MAP_{place:D4}_NAME", BackBattleCityID = before, EBattleArmyID = opener > 0 ? ArmyId(opener, ArmiesACity) : 0,
            EItemTypeID = 3, EItemID = Chest(city, region), BattleCityBackSubGroundID = region.idx, BattleCityBackGroundID = place,
            CityGroup = chapter?.Number ?? region.idx, ImageName = $"em{region.idx:D2}",
            AAwakeningCount = region.idx, BAwakeningCount = 2 * region.idx, CAwakeningCount = 4 * region.idx,
        };
    }

    /// <summary>The lord of the road's last city in each region joins whoever beats him there.</summary>
    static VoGdBattleArmy Army(int city, int number, RegionPlan region, HeroPlan lord, int last)
    {
        var rank = RankOf(number);
        var first = FirstReward(city, number, region);
        var isLord = number == ArmiesACity;
        var place = PlaceOf(city);
        int Id(int before) => before == 0 ? 0 : ArmyId(city, before);
        return new()
        {
            idx = Id(number), Name = isLord ? $"HERO_{lord.idx:D4}_NAME" : $"{Text(place, number)}_NAME",
            Desc = isLord ? $"UI_BATTLE_MAP_INFO_{place}" : $"{Text(place, number)}_DESC",
            ImageName = isLord ? $"Hero_{lord.idx}" : region.Captain(place, number),
            EBattleCityID = city, EBattleArmyTypeID = rank.Type, PositionID = number, ClearInfoIndex = number, MaxBattleCount = rank.Battles,
            FrontEBattleArmyID = Id(rank.From), FrontEBattleArmyIDUpto = Id(rank.To),
            DefaultExploit = Curve.Round(Pace.Exploit[LevelOf(city, number)] * rank.Exploit),
            EItemTypeID = 3, EItemID = Chest(city, region), DropItemRate = 0.1f * rank.Type,
            EHeroID = isLord ? lord.idx : 0, DropHeroRate = isLord && city == last ? 1 : 0,
            AAwakeningRate = rank.Type < 4 ? 0 : 0.5f, AAwakeningCount = 1 + region.idx / 3,
            BAwakeningRate = rank.Type < 3 ? 0 : 0.5f, BAwakeningCount = 1 + region.idx / 2,
            CAwakeningRate = rank.Type < 2 ? 0.1f : 0.5f, CAwakeningCount = 1 + region.idx,
            RewardType = first.Kind, RewardID = first.Id, RewardNum = first.Count,
        };
    }

    /// <summary>
    /// Food for so many battles is found with the second and the fourth army of a city: whoever goes on marching is never long
    /// without soldiers.
    /// </summary>
    const int Provisions = 2;

    /// <summary>What only the first victory over an army brings.</summary>
    static Reward FirstReward(int city, int number, RegionPlan region)
    {
        const int Gold = 10, LordsGuard = 5;
        var level = LevelOf(city, number);
        return number switch
        {
            ArmiesACity => new((int)AllResourceType.BoxItem, ChapterOf(city) is { Present: > 0 and var present } ? present : Chest(city, region), 1),
            LordsGuard => new((int)AllResourceType.Point, 0, Gold),
            2 or 4 => new((int)AllResourceType.Food, 0, Curve.Round(Pace.FoodABattle(level) * Provisions)),
            _ => new((int)AllResourceType.Coin, 0, Curve.Round(Pace.Tax(level) * (IsAside(number) ? 0.5 : 0.25))),
        };
    }

    /// <summary>
    /// The first city shows slowly what a battle is. Then come mobs, until armies are drilled; archers beside the road wear no
    /// armour for longer.
    /// </summary>
    static double Wildness(int city, int level, bool isAside) => city == 1 ? 0 : Math.Clamp(isAside ? (16 - level) / 8.0 : (8 - level) / 3.0, 0, 1);

    /// <summary>
    /// Many a beginner meets his first mob with one hero. Foot alone, the captain behind the others, is fair to all with whom players
    /// start, wherever they stand; with archers among them it would be sure for one and hopeless for another.
    /// </summary>
    static bool IsFirstMob(int city, int number) => (city, number) == (2, 1);

    /// <summary>The shape in which the captain of an army of two stands behind the other.</summary>
    const int OneBehindTheOther = 3;

    /// <summary>Lords have a shape of their own; the others take turns.</summary>
    static int ShapeOf(int city, int number) =>
        number == ArmiesACity ? 0 : IsFirstMob(city, number) ? OneBehindTheOther : 1 + (number + PlaceOf(city)) % (ArmiesACity - 1);

    /// <summary>Archers stand beside the road. In the first city, where each army has one kind of soldiers, they take turns with foot.</summary>
    static RegionPlan Troops(int city, int number, RegionPlan region) =>
        IsAside(number) && region.archers > 0 ? region.Of(region.archers)
        : city == 1 && number % 2 == 0 || IsFirstMob(city, number) ? region.Of(region.F) : region;

    /// <summary>
    /// An army has as many leaders as a player of its level, in the first city one like a beginner. The lord of the last city
    /// fights with what the region is feared for.
    /// </summary>
    static VoGdBattleNPC LineUp(int city, int number, RegionPlan region, HeroPlan lord, int last, double even)
    {
        var level = LevelOf(city, number);
        var isLord = number == ArmiesACity;
        var leader = isLord ? new LineUps.Leader(lord.idx, lord.ESoldierID, PlaceOf(city) == last ? region.skill : lord.idx,
            lord.LeaderShip, lord.Brave, lord.Intellect) : null;
        return LineUps.Make(ArmyId(city, number), isLord ? $"HERO_{lord.idx:D4}_NAME" : $"{Text(PlaceOf(city), number)}_NAME",
            level, Math.Min(Heroes.InBattle(level), city), even * StrengthOf(number), Troops(city, number, region),
            ShapeOf(city, number), PlaceOf(city) - region.first, leader, Wildness(city, level, IsAside(number)));
    }

    /// <summary>A raid brings the exploit of so many victories, and the purse of a steward who came too near.</summary>
    const int BeastExploit = 16, Hammer = 1013, Purse = 3003;

    /// <summary>The terror of a region, for several players together; it stands behind the region's last city.</summary>
    static VoGdBattleBoss Boss(RegionPlan region, int city) => new()
    {
        idx = region.idx, EBattleCityID = city, NPCLevel = LevelOf(city, ArmiesACity), PositionID = ArmiesACity + 1, ClearInfoIndex = ArmiesACity + 1,
        MinPlayerCount = 2, MaxPlayerCount = 5, RequitalExploit = Curve.Round(Pace.Exploit[Level[city]] * BeastExploit),
        NPCArmyCount = LineUps.RaidArmies, MaxVictoryCount = 3,
        DropItemRate = 1, EItemType = [3, 3, 1, 3], EItemID = [Boxes.Region(region.idx), Finer(region), Hammer, Purse],
        ItemRate1 = 0.8f, ItemRate2 = 0.2f, DropItemRate3 = 0.3, ItemCount3 = 1, DropItemRate4 = 1, ItemCount4 = 1,
        FrontEBattleArmyID = ArmyId(city, ArmiesACity), FrontEBattleArmyIDUpto = ArmyId(city, ArmiesACity), ConutryAttackCount = 3,
        imageName = $"Unit_{100 + region.idx}", title = $"RAID_{region.idx}_NAME",
        AAwakeningRate = 1, AAwakeningCount = 1 + region.idx, AMaxAwakeningCount = 3 * (1 + region.idx),
        BAwakeningRate = 1, BAwakeningCount = 2 * (1 + region.idx), BMaxAwakeningCount = 6 * (1 + region.idx),
        CAwakeningRate = 1, CAwakeningCount = 4 * (1 + region.idx), CMaxAwakeningCount = 12 * (1 + region.idx),
    };

    /// <summary>What a raid brings now and then instead of the region's chest: that of the next region, or a shrine offering where there is none.</summary>
    static int Finer(RegionPlan region)
    {
        const int LastRegion = 8, ShrineOffering = 3006;
        return region.idx == LastRegion ? ShrineOffering : Boxes.Region(region.idx + 1);
    }

    static string BossArmies(List<RegionPlan> regions, Func<RegionPlan, int> last) => Sheet.Of(regions.Select(region => new VoGdBossArmy
    {
        idx = region.idx, NPCLevel = LevelOf(last(region), ArmiesACity), DefaultExploit = Curve.Round(Pace.Exploit[Level[last(region)]] * BeastExploit),
        NPCCount = LineUps.RaidArmies, ArmyCount = LineUps.RaidArmies, MinPlayerCount = 2, MaxPlayerCount = 5, VictoryCount = 3, ItemRate1 = 0.8f,
        EItemTypeID1 = 3, EItemID1 = Boxes.Region(region.idx), ItemRate2 = 0.2f, EItemTypeID2 = 3, EItemID2 = Finer(region),
    }), [.. Enumerable.Range(1, LineUps.RaidArmies).Select(n => ($"EBattleArmyID{n}", (Func<VoGdBossArmy, object>)(boss => LineUps.RaidArmy(boss.idx, n))))]);
}
