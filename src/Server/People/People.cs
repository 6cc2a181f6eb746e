namespace Tamberlow.Server;

/// <summary>
/// Those whom the computer plays. They live in every city of the world, lead heroes and guilds, grow a little every day and
/// talk when somebody is there to listen.
/// </summary>
public sealed class People : Feature
{
    const int MostHeroes = 5, Span = 35;

    /// <summary>Whoever reaches so far comes as far as the city allows, and keeps the greatest players company.</summary>
    const double Great = 0.8;

    /// <summary>What a foreigner adds to the quarrel with those around him in a day at most.</summary>
    const int Insults = 15;

    /// <summary>The days of which nations remember most.</summary>
    const int Memory = 4;

    /// <summary>The chance that somebody says something in a second, that a city grows in a day, and that one gives something to the city around.</summary>
    const double Talkativeness = 1 / 150.0, Diligence = 0.3, Generosity = 0.05;

    /// <summary>How far the people of a page have come when the world begins, and what they know of what their laboratories could teach.</summary>
    const double Youth = 0.6, Learning = 0.85;

    /// <summary>
    /// Who lives on a page: how far each comes in the city's range of levels, and who belongs to another nation than the city.
    /// So everybody finds somebody to attack, to fear and to trade with, even among the first few.
    /// </summary>
    static readonly (double Reach, bool IsForeign)[] Page =
    [
        (0.35, true), (1, true), (0.55, false), (0.15, false), (0.2, true), (0.65, false), (0.5, true),
        (0.05, false), (0.8, true), (0.3, false), (0.65, true), (0.9, false),
    ];

    static readonly string[][] Names = [.. Read("names.txt").Select(line => line.Split(' '))];
    static readonly string[] Talk = Said("TALK");

    /// <summary>What they say of themselves, to visitors and to their guild.</summary>
    static readonly string[] Words = Said("WORD");

    /// <summary>Fills the world until this many people live around each city.</summary>
    public static void Settle(World world, int inACity)
    {
        var isNew = !world.Players.Any(player => player.IsComputer);
        var settled = world.Players.Where(player => player.IsComputer).CountBy(player => player.City).ToDictionary();
        foreach (var city in Tables.GetCities().GetCities())
            for (var i = settled.GetValueOrDefault(city.idx); i < inACity; i++)
                Settle(world, city, Page[(i < Page.Length ? i : i ^ 3) % Page.Length]); // a second page looks different
        if (isNew)
            PeoplesGuilds.Settle(world);
        foreach (var page in world.Players.Where(player => player.IsComputer).GroupBy(player => (player.City, player.Page)).ToList())
            FindWords(world, page);
        foreach (var player in world.Players.Where(player => player.IsComputer && IsWoman(player.Name) != IsWoman(player.Heroes[0])).ToList())
            ChooseFace(world, world.Touch(player));
    }

    /// <summary>No two neighbours on a page say the same of themselves.</summary>
    static void FindWords(World world, IEnumerable<Player> page)
    {
        HashSet<string> said = [];
        foreach (var player in page)
        {
            if (Words.Contains(player.Message) && said.Add(player.Message))
                continue;
            string[] left = [.. Words.Except(said)];
            world.Touch(player).Message = left[world.Dice.Next(left.Length)];
            said.Add(player.Message);
        }
    }

    static void Settle(World world, VoGdCity city, (double Reach, bool IsForeign) nature)
    {
        var dice = world.Dice;
        var player = Rules.Begin(world, 0, NewName(world), 1 + dice.Next(Heroes.First.Length));
        ChooseFace(world, player);
        player.Country = nature.IsForeign && city.ECountryTypeID > 0
            ? 1 + (city.ECountryTypeID - 1 + dice.Next(1, Nations.Count)) % Nations.Count : city.ECountryTypeID;
        Towns.Settle(world, player, city.idx);
        player.Ambition = city.LevelMinimum + (int)(nature.Reach * Math.Min(nature.Reach < Great ? Span : int.MaxValue, city.LevelLimit - city.LevelMinimum));
        Grow(player, city.idx <= Towns.LastNeutral ? player.Ambition : (int)(city.LevelMinimum + Youth * (player.Ambition - city.LevelMinimum)));
        player[Coin] = player.MaxCoin / 4;
        player[Food] = player.MaxFood / 2;
        player[Soldier] = int.MaxValue;
        Gather(world, player);
        player[Soldier] = player.MaxSoldiers;
        Rankings.Strive(world, player, world.Season);
        for (var day = 0; day < Memory; day++)
            Quarrel(world, player);
    }

    /// <summary>
    /// Everybody is known by the face that stands first in the line-up. A hero who fits the name takes that place, no greater
    /// than the one before.
    /// </summary>
    static void ChooseFace(World world, Player player)
    {
        var face = player.Heroes[0];
        var grade = Tables.GetHeroData(face.Kind)!.Grade;
        var fitting = Tables.GetHeroData()
            .FindAll(row => row.Weight > 0 && row.Grade == grade && row.IsWoman == IsWoman(player.Name) && !player.Heroes.Exists(hero => hero.Kind == row.idx));
        var chosen = fitting[world.Dice.Next(fitting.Count)];
        face.Kind = chosen.idx;
        face.SoldierKind = chosen.ESoldierID;
    }

    /// <summary>Among those whom the computer plays, women's first names end in a, and only theirs.</summary>
    static int IsWoman(string name) => name.Split(' ')[0].EndsWith('a') ? 1 : 0;

    static int IsWoman(Hero hero) => Tables.GetHeroData(hero.Kind)!.IsWoman;

    /// <summary>Foreigners are not always polite to the nation that holds the city, which makes it an honour to beat them.</summary>
    static void Quarrel(World world, Player player)
    {
        if (world.Towns.Find(player.City)!.Country is > 0 and var nation && nation != player.Country)
            player.Quarrels[nation] += world.Dice.Next(Insults);
    }

    /// <summary>Greater cities have more heroes, up to a full line-up, and all of them soldiers.</summary>
    static void Gather(World world, Player player)
    {
        var candidates = Tables.GetHeroData().FindAll(hero => hero.Weight > 0);
        for (var count = Math.Min(MostHeroes, 1 + player.Level / 5); player.Heroes.Count < count;)
            Join(player, candidates[world.Dice.Next(candidates.Count)]);
        player.Muster(world);
    }

    /// <summary>A hero takes the next open place of the line-up.</summary>
    static void Join(Player player, VoGdHero row)
    {
        if (player.Heroes.Exists(hero => hero.Kind == row.idx))
            return;
        var hero = player.Recruit(row.idx);
        hero.SetLevel(player.Heroes[0].Level);
        var places = Tables.GetBattleFormationData(player.LineUp.Formation)!.OpenSlotIndecies;
        player.LineUp.Heroes[places[player.Heroes.Count - 1] - 1] = hero.Id;
    }

    /// <summary>The city at this level, with heroes and fame to match.</summary>
    static void Grow(Player player, int level)
    {
        foreach (var building in Tables.GetCreateBuildingData(level))
            player.Raise((BuildingIdx)building.Idx, level);
        player.Heroes.ForEach(hero => hero.SetLevel(HeroCare.LevelIn(level)));
        player.Title = Math.Clamp(level < 30 ? (level - 2) / 2 : 14 + (level - 30) / 5, 1, Tables.GetPlayerTitleData().Count);
        player[Fame] = Math.Max(player[Fame], Tables.GetPlayerTitleData(player.Title)!.Fame);
        foreach (var research in Tables.GetResearchData().Where(research => research.BuildingLevel <= player.LevelOf(BuildingIdx.Lab)))
            player.Research[research.idx] = Math.Max(player.Research[research.idx],
                (int)(Learning * Math.Min(research.MaxLevel, player.LevelOf(BuildingIdx.Lab) / research.BuildingLevelPN)));
    }

    /// <summary>
    /// The half hours that have gone by for somebody whom nobody has met meanwhile: a day makes good what was lost, and brings
    /// orders for new marches.
    /// </summary>
    public static void CatchUp(World world, Player player)
    {
        const double Day = 48;
        if (!player.IsComputer || player.HalfHour >= world.HalfHour)
            return;
        var count = world.HalfHour - player.HalfHour;
        world.Touch(player).HalfHour = world.HalfHour;
        player[MilitaryCommand] = Math.Min(player.MostCommand, player[MilitaryCommand] + count);
        var share = Math.Min(1, count / Day);
        Recover(Coin, player.MaxCoin / 4);
        Recover(Food, player.MaxFood / 2);
        Recover(Soldier, player.MaxSoldiers);
        player.Muster(world);

        void Recover(AllResourceType kind, int usual) => player[kind] += (int)(Math.Max(0, usual - player[kind]) * share);
    }

    /// <summary>Always two names, which leaves the single ones to those who come to play.</summary>
    static string NewName(World world)
    {
        while (true)
        {
            var name = $"{Names[0][world.Dice.Next(Names[0].Length)]} {Names[1][world.Dice.Next(Names[1].Length)]}";
            if (name.Length <= NAME_MAX_LENGTH && world.FindPlayer(name) is null)
                return name;
        }
    }

    public override void NewDay(World world, Player player)
    {
        if (!player.IsComputer)
            return;
        Quarrel(world, player);
        if (player.Level < player.Ambition && world.Dice.NextDouble() < Diligence)
        {
            Grow(player, player.Level + 1);
            Gather(world, player);
        }
        if (Tables.GetCity(player.City)!.IsInvestment == 1 && world.Dice.NextDouble() < Generosity
            && world.Towns.Find(player.City) is { } town && player[Coin] >= Investments.PriceOf(town, 1))
            Investments.Give(world, player, town, 1);
    }

    public override void Second(World world)
    {
        if (world.Dice.NextDouble() > Talkativeness)
            return;
        var speaker = world.Players.Where(player => player.IsComputer).ElementAt(world.Dice.Next(world.Players.Count(player => player.IsComputer)));
        if (world.Talk.Count == 0)
        {
            string[] order = [.. Talk];
            world.Dice.Shuffle(order);
            Array.ForEach(order, world.Talk.Enqueue);
        }
        var message = Chat.Message([world.Talk.Dequeue()], Chat.All, speaker.Name);
        foreach (var listener in world.Playing)
            world.Tell(listener, "CHATMSG", message);
    }

    /// <summary>The keys of all that is said of a kind. A game reads them in its player's language (<see cref="L10N.Said"/>).</summary>
    internal static string[] Said(string kind) =>
        [.. Read("neighbours.csv").Select(line => line.Split(',')[0]).Where(key => key.StartsWith($"SAID_{kind}_", StringComparison.Ordinal))];

    /// <summary>The lines of a text that lies beside this file.</summary>
    internal static string[] Read(string file)
    {
        using var stream = typeof(People).Assembly.GetManifestResourceStream($"Tamberlow.Server.People.{file}")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }
}

public sealed partial class Player
{
    /// <summary>The level at which somebody whom the computer plays is content.</summary>
    public int Ambition { get; set; }
}
