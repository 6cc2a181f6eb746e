namespace Tamberlow.Server;

/// <summary>A hero of a player's. Its talents are what it has learned; what it was born with stands in the table.</summary>
public sealed partial class Hero
{
    /// <summary>Ranks that the soldiers can rise, and those that each new life adds to the first.</summary>
    public const int Ranks = 60, RanksALife = 5;

    const int SoldierFeature = 12, MostPotential = 20;

    public double Id { get; set; }

    /// <summary>The row of the table.</summary>
    public int Kind { get; set; }

    public int Level { get; set; } = 1;
    public int Exp { get; set; }
    public int Soldiers { get; set; }
    public int SoldierKind { get; set; }

    public int Leadership { get; set; }
    public int Courage { get; set; }
    public int Intelligence { get; set; }

    /// <summary>Talents that were rolled and wait for the player's choice.</summary>
    public int[]? Rolled { get; set; }

    /// <summary>How far practice has raised the limit of the talents.</summary>
    public int Potential { get; set; }

    /// <summary>Lives that were lived before this one.</summary>
    public int Rebirths { get; set; }

    /// <summary>Insignia, wine and bread that were given to awaken the hero.</summary>
    public int[] Gifts { get; set; } = new int[3];

    public Training? Training { get; set; }

    VoGdHero Row => Tables.GetHeroData(Kind)!;

    int FirstRank => Row.ESoldierTitleID + Rebirths * RanksALife;

    /// <summary>The rank of the soldiers, which rises with the hero.</summary>
    public int GetRank() => FirstRank + Math.Min(Level, Ranks) - 1;

    /// <summary>
    /// How far practice can raise the limit of the talents: soon reached by one hero, so that others deserve it next. Whoever
    /// came further once keeps it.
    /// </summary>
    public int GetMaxPotential() => Math.Max(MostPotential, Potential);

    /// <summary>Experience, which never lets a hero outgrow the city.</summary>
    public void Learn(int exp, int cityLevel)
    {
        var most = Math.Max(Exp, Tables.GetTotalExp(cityLevel) - 1);
        Exp = (int)Math.Min((long)Exp + exp, most);
        Level = Tables.GetCurrentLevel(Exp);
    }

    /// <summary>Puts the hero at the beginning of a level.</summary>
    public void SetLevel(int level)
    {
        Level = level;
        Exp = BeginningOf(level);
    }

    static int BeginningOf(int level) => level == 1 ? 0 : Tables.GetTotalExp(level - 1);

    /// <summary>An update may have changed what levels take: the hero keeps his, and does not outgrow the city.</summary>
    public void KeepLevel()
    {
        if (Tables.GetTotalExp(Level) is > 0 and var next)
            Exp = Math.Clamp(Exp, BeginningOf(Level), next - 1);
    }

    /// <summary>How many soldiers the hero can lead.</summary>
    public int MaxSoldiers(World world, Player player)
    {
        var worn = player.Items.Where(item => item.Wearer == Id).Select(item => item.ToGame()).ToList();
        return (int)(player.Care * (Row.GetMaxSoldiers(Level) + ItemSets.GetSoldiers(worn)
            + Tables.GetMoreSoldiers(player.Research[HeroRules.SoldierResearch],
                player.Research[HeroRules.TroopResearch], CityFeature(world, player, SoldierFeature))));
    }

    /// <summary>Some cities help those who live in them, as long as their nation holds the city.</summary>
    internal static int CityFeature(World world, Player player, int feature) =>
        Tables.GetCity(player.City) is { } city && city.EFeatureTypeID == feature && world.Towns.Find(player.City)?.Country == player.Country
        ? city.FeatureValue : 0;

    /// <summary>All that the game knows of a hero.</summary>
    public HeroState ToWire(World world, Player player) => new()
    {
        Ids = new() { Hero = Id },
        Numbers = new()
        {
            Kind = Kind, Leadership = Leadership, Courage = Courage, Intelligence = Intelligence, IsRecruited = 1,
            Rebirths = Rebirths, RanksOfRebirths = Rebirths * RanksALife,
            Insignia = Math.Min(Gifts[0], Row.AAwakeningItem), Wine = Math.Min(Gifts[1], Row.BAwakeningItem), Bread = Math.Min(Gifts[2], Row.CAwakeningItem),
            RolledLeadership = Rolled?[0] ?? 0, RolledCourage = Rolled?[1] ?? 0, RolledIntelligence = Rolled?[2] ?? 0,
            Level = Level, Exp = Exp, Soldiers = Soldiers, SoldierKind = SoldierKind, Rank = GetRank(),
            Intensity = Training?.Type ?? 0, Length = Training?.Time ?? 0, TrainingLeft = Training?.SecondsLeft(world) ?? 0,
            Potential = Potential, MaxPotential = GetMaxPotential(), Lessons = player.Today.Lessons.GetValueOrDefault(Id),
            ArenaLeadership = ArenaTalents[0], ArenaCourage = ArenaTalents[1], ArenaIntelligence = ArenaTalents[2],
            ArenaGear1 = ArenaGear[0], ArenaGear2 = ArenaGear[1], ArenaGear3 = ArenaGear[2], ArenaGear4 = ArenaGear[3], ArenaGear5 = ArenaGear[4],
        },
    };

    /// <summary>What training changes.</summary>
    public HeroProgress Progress(World world, Player player) => new()
    {
        Hero = Id, Level = Level, Exp = Exp, Soldiers = Soldiers, Rank = GetRank(), Lessons = player.Today.Lessons.GetValueOrDefault(Id),
        Intensity = Training?.Type ?? 0, Length = Training?.Time ?? 0, TrainingLeft = Training?.SecondsLeft(world) ?? 0,
    };
}

public sealed partial class Player
{
    public List<Hero> Heroes { get; set; } = [];

    /// <summary>How many heroes there is room for, with what the title adds.</summary>
    public int HeroPlaces => HeroSlots + (Tables.GetPlayerTitleData(Title)?.HeroCount ?? 0);

    /// <summary>The player's own hero, by an id that the game has sent.</summary>
    public Hero GetHero(double id) => Heroes.Find(hero => hero.Id == id) ?? throw new Refusal("ERROR_170002");

    /// <summary>A hero joins, without soldiers, and leaves the quay if he waited there.</summary>
    /// <param name="isFirst">the hero stands at the head of the others, as the game shows who was won</param>
    public Hero Recruit(int kind, bool isFirst = false)
    {
        var row = Tables.GetHeroData(kind) ?? throw new Refusal();
        var hero = new Hero { Id = NewId(), Kind = kind, SoldierKind = row.ESoldierID };
        hero.SetLevel(HeroRules.GetLevelOnJoining(Level));
        Heroes.Insert(isFirst ? 0 : Heroes.Count, hero);
        Offers.RemoveAll(offer => Recruiting.Serves(this, offer.Kind));
        return hero;
    }

    /// <summary>
    /// All soldiers are shared out anew, first among the line-up and then among those who stay at home: each hero gets the same share of
    /// those whom he could lead, so whoever tries another line-up and comes back finds the first one as it was. The rest waits in the barracks.
    /// </summary>
    public void Muster(World world)
    {
        var left = this[Soldier] + Heroes.Sum(hero => (long)hero.Soldiers);
        Share(Heroes.FindAll(hero => LineUp.Heroes.Contains(hero.Id)));
        Share(Heroes.FindAll(hero => !LineUp.Heroes.Contains(hero.Id)));
        this[Soldier] = (int)Math.Min(left, int.MaxValue);

        void Share(List<Hero> heroes)
        {
            var places = heroes.Sum(hero => (long)hero.MaxSoldiers(world, this));
            foreach (var hero in heroes)
            {
                var own = hero.MaxSoldiers(world, this);
                hero.Soldiers = (int)Math.Min(own, left * own / Math.Max(places, 1));
                left -= hero.Soldiers;
                places -= own;
            }
        }
    }

    /// <summary>The hero leads so many from now on; they come from the barracks, or go back there.</summary>
    public void Lead(Hero hero, int soldiers)
    {
        this[Soldier] += hero.Soldiers - soldiers;
        hero.Soldiers = soldiers;
    }

    /// <summary>The soldiers of the city and of each hero, which many replies carry.</summary>
    public SoldierCounts Soldiers(World world) => new()
    {
        Barracks = this[Soldier], Heroes = [.. Heroes.Select(hero => new HeroSoldiers { Hero = hero.Id, Soldiers = hero.Soldiers })],
        AreFull = Heroes.TrueForAll(hero => hero.Soldiers >= hero.MaxSoldiers(world, this)) ? 1 : 0,
    };

    /// <summary>Tells where the soldiers are now, for what does not say it itself.</summary>
    public void TellSoldiers(World world) => world.Tell(this, "OCCUPATION_DEFENCE", new() { { "O1", Soldiers(world) } });
}
