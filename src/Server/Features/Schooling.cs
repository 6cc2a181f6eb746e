namespace Tamberlow.Server;

/// <summary>The sword schools: heroes learn for hours, whether anybody looks or not, and from books and masters at once.</summary>
public sealed class Schooling : Feature
{
    public const int ExperienceBook = 1006;

    static VoGdWorldConfig Limits => Tables.GetWorldConfig();

    public override Commands Commands => new()
    {
        { "Hero.START", "HERO_START", Start },
        { "Hero.END", "HERO_END", Stop },
        { "Hero.CHECK", "HERO_CHECK", turn => new() { { "Hr9_a", Look(turn, turn.Double("H1")).Progress(turn.World, turn.Player) } } },
        { "Hero.ADDEXPLOIT", "HERO_ADDEXPLOIT", Read },
        { "Hero.ADDPOINT", "HERO_ADDPOINT", PayMaster },
    };

    public override void Second(World world)
    {
        foreach (var player in world.Playing)
            if (player.Heroes.Exists(hero => hero.Training?.MinutesToCount(world) > 0 || hero.Training?.SecondsLeft(world) == 0))
                CatchUp(world, world.Touch(player), isComingHome: false);
    }

    /// <summary>Brings every hero up to date. Who comes home is told of new levels and finished trainings.</summary>
    public static void CatchUp(World world, Player player, bool isComingHome)
    {
        foreach (var hero in player.Heroes.FindAll(hero => hero.Training is not null))
        {
            var exp = hero.Exp;
            var level = hero.Level;
            Teach(world, player, hero);
            if (isComingHome && (hero.Training is null || hero.Level > level))
                player.TrainedMeanwhile.TryAdd(hero.Id, exp);
        }
    }

    static void Teach(World world, Player player, Hero hero)
    {
        if (hero.Training is not { } training)
            return;
        var minutes = training.MinutesToCount(world);
        training.Counted += minutes;
        if (training.SecondsLeft(world) == 0)
            hero.Training = null;
        if (minutes == 0)
            return;
        player.Did(Deed.MinutesTrained, minutes);
        var exp = Schools.PerMinute(training.Type, player.LevelOf, player.GetGuildHelp(world, GuildTech.Teachers));
        Learn(world, player, hero, (int)Math.Min((long)minutes * exp, int.MaxValue));
    }

    /// <summary>A new level makes room for more soldiers.</summary>
    static void Learn(World world, Player player, Hero hero, int exp)
    {
        var level = hero.Level;
        hero.Learn(exp, player.Level);
        if (hero.Level == level)
            return;
        player.Muster(world);
        player.TellSoldiers(world);
    }

    static Hero Look(Turn turn, double id)
    {
        var hero = turn.Player.GetHero(id);
        Teach(turn.World, turn.Player, hero);
        return hero;
    }

    static NetObject Start(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<StartTraining>();
        var hero = Look(turn, wish.Hero);
        if (Tables.GetTrainingTimeData(wish.Length) is not { } length || Tables.GetTrainingTypeData(wish.Intensity) is not { } intensity
            || hero.Training is not null || Math.Max(length.EVIPID, intensity.EVIPID) > player.Passes)
            throw new Refusal();
        if (hero.Level >= player.Level)
            throw new Refusal("ERROR_110006");
        if (player.Heroes.Count(other => other.Training is not null) >= player.TrainingSlots + player.Rights.TrainingProgressCount)
            throw new Refusal("ERROR_110005");

        var (coin, exploit) = length.GetPrice(player.Level);
        player.Pay(Coin, coin);
        player.Pay(Exploit, exploit);
        player.Pay(Point, length.GetGold(intensity));
        hero.Training = new() { Type = intensity.idx, Time = length.idx, Began = turn.World.Milliseconds, Minutes = length.TrainingTime };
        return new TrainingStarted
        {
            Hero = hero.Id, Intensity = intensity.idx, Length = length.idx, TrainingLeft = hero.Training.SecondsLeft(turn.World),
            Gold = player[Point], Coin = player[Coin], Exploit = player[Exploit],
        };
    }

    static NetObject Stop(Turn turn)
    {
        var hero = Look(turn, turn.Double("H1"));
        hero.Training = null;
        return new() { { "H1", hero.Progress(turn.World, turn.Player) } };
    }

    /// <summary>Lessons from books, or for exploit where there are none. They tire the drillmaster.</summary>
    static NetObject Read(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<ReadBooks>();
        var count = Turn.Count(wish.Lessons);
        if (player.IsTired(WaittingTimeType.Training))
            throw new Refusal("ERROR_110308");
        var hero = GiveLessons(turn, wish.Hero, count);
        var books = player.Items.Find(item => item.Type == (int)NormalItem && item.Kind == ExperienceBook);
        if (books is not null)
            player.UseUp(books, count);
        else
            player.Pay(Exploit, (int)Math.Min((long)count * Tables.GetTrainingNeedRes(player.Level)!.NeedExploit, int.MaxValue));
        var wait = player.Tire(turn.World, WaittingTimeType.Training, count * Limits.ExpIncreaseWaittingTime * 60, Limits.TrainingTime);
        return new BooksRead
        {
            Hero = hero.Progress(turn.World, player), Exploit = player[Exploit], BooksLeft = books?.Count ?? 0, Rest = wait.ToWire(turn.World),
            Lessons = player.Today.Lessons[hero.Id],
        };
    }

    static NetObject PayMaster(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<PayMaster>();
        var count = Turn.Count(wish.Lessons);
        var hero = GiveLessons(turn, wish.Hero, count);
        player.Pay(Point, count * Limits.HeroAddExp1Point);
        return new MasterPaid { Hero = hero.Progress(turn.World, player), Gold = player[Point], Lessons = player.Today.Lessons[hero.Id] };
    }

    static Hero GiveLessons(Turn turn, double id, int count)
    {
        var player = turn.Player;
        var hero = Look(turn, id);
        var given = player.Today.Lessons.GetValueOrDefault(hero.Id);
        if (hero.Training is null)
            throw new Refusal("ERROR_110303");
        if (count > Limits.MaxHeroExpUpCount - given)
            throw new Refusal("ERROR_TRAINING_NOBOOSTCOUNT");
        var exp = count * Schools.Lesson(player.LevelOf);
        if (Tables.GetCurrentLevel(hero.Exp + exp) > player.Level)
            throw new Refusal("ERROR_110006");
        player.Today.Lessons[hero.Id] = given + count;
        Learn(turn.World, player, hero, exp);
        return hero;
    }
}

/// <summary>A hero's time at the school.</summary>
public sealed class Training
{
    const int Minute = 60_000;

    /// <summary>Games count a minute when its last second begins, and their clocks are not quite this one.</summary>
    const int Tolerance = 2000;

    /// <summary>How hard the hero trains, and for how long: rows of the tables.</summary>
    public int Type { get; set; }
    public int Time { get; set; }

    /// <summary>Server time in milliseconds.</summary>
    public long Began { get; set; }

    /// <summary>How long it takes, and what has borne fruit already.</summary>
    public int Minutes { get; set; }
    public int Counted { get; set; }

    public int SecondsLeft(World world) => world.SecondsUntil(Began + (long)Minutes * Minute);

    /// <summary>Minutes that have gone by and were not counted yet.</summary>
    public int MinutesToCount(World world) => (int)Math.Clamp((world.Milliseconds - Began + Tolerance) / Minute - Counted, 0, Minutes - Counted);
}

public sealed partial class Player
{
    /// <summary>How many season passes the player has; some lessons ask for one or both.</summary>
    public int Passes => (HasKorvantPass ? 1 : 0) + (HasP2EPass ? 1 : 0);

    /// <summary>The experience from which heroes have trained in the player's absence.</summary>
    public Dictionary<double, int> TrainedMeanwhile { get; set; } = [];
}

public sealed partial class Today
{
    /// <summary>Lessons that each hero has had.</summary>
    public Dictionary<double, int> Lessons { get; set; } = [];
}
