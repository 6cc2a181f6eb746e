namespace Tamberlow.Server;

/// <summary>
/// Those whom the computer plays. They live in every city of the world, lead heroes and guilds, grow a little every day and
/// talk when somebody is there to listen.
/// </summary>
public sealed class People : Feature
{
    const int InACity = 5, MostHeroes = 5;

    /// <summary>The chance that somebody says something in a second, and that a city grows in a day.</summary>
    const double Talkativeness = 1 / 150.0, Diligence = 0.3;

    static readonly string[][] Names = [.. Read("names.txt").Select(line => line.Split(' '))];
    static readonly string[] Talk = Read("talk.txt");

    /// <summary>What they say of themselves, to visitors and to their guild.</summary>
    static readonly string[] Words = Read("words.txt");

    /// <summary>Fills an empty world.</summary>
    public static void Settle(World world)
    {
        if (!world.Players.Any(player => player.IsComputer))
        {
            foreach (var city in Tables.GetCities().GetCities())
                for (var i = 0; i < InACity; i++)
                    Settle(world, city);
            PeoplesGuilds.Settle(world);
        }
        foreach (var player in world.Players.Where(player => player.IsComputer && player.Message.Length == 0).ToList())
            world.Touch(player).Message = Words[world.Dice.Next(Words.Length)];
    }

    static void Settle(World world, VoGdCity city)
    {
        var dice = world.Dice;
        var player = Rules.Begin(world, 0, NewName(world), 1 + dice.Next(Heroes.First.Length));
        player.Country = city.ECountryTypeID;
        Towns.Settle(world, player, city.idx);
        Grow(player, dice.Next(city.LevelMinimum, Math.Min(city.LevelLimit, city.LevelMinimum + 20)));
        var candidates = Tables.GetHeroData().FindAll(hero => hero.Weight > 0);
        for (var count = Math.Min(MostHeroes, 1 + player.Level / 4); player.Heroes.Count < count;)
            Join(player, candidates[dice.Next(candidates.Count)]);
        player[Soldier] = int.MaxValue;
        player.Muster(world);
        player[Soldier] = player.MaxSoldiers;
        Rankings.Strive(world, player, world.Season);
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
        player.Heroes.ForEach(hero => hero.SetLevel(Math.Max(hero.Level, level)));
        player.Title = Math.Max(1, (level - 2) / 2);
        player[Fame] = Math.Max(player[Fame], Tables.GetPlayerTitleData(Math.Min(player.Title, Tables.GetPlayerTitleData().Count))!.Fame);
        player[Coin] = player.MaxCoin / 2;
        player[Food] = player.MaxFood / 2;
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
        if (player.IsComputer && player.Level < Tables.GetCity(player.City)!.LevelLimit && world.Dice.NextDouble() < Diligence)
            Grow(player, player.Level + 1);
    }

    public override void Second(World world)
    {
        if (world.Dice.NextDouble() > Talkativeness)
            return;
        var speaker = world.Players.Where(player => player.IsComputer).ElementAt(world.Dice.Next(world.Players.Count(player => player.IsComputer)));
        var message = Chat.Message([Talk[world.Dice.Next(Talk.Length)]], Chat.All, speaker.Name);
        foreach (var listener in world.Online.Keys)
            world.Tell(world.GetPlayer(listener), "CHATMSG", message);
    }

    /// <summary>The lines of a text that lies beside this file.</summary>
    internal static string[] Read(string file)
    {
        using var stream = typeof(People).Assembly.GetManifestResourceStream($"Tamberlow.Server.People.{file}")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }
}
