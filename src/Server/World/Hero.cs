namespace Tamberlow.Server;

/// <summary>A hero of a player's. Its stats are what it has learned; what it was born with stands in the table.</summary>
public sealed class Hero
{
    const int SoldierResearch = 1, TroopResearch = 8, SoldierFeature = 12;

    public double Id { get; set; }

    /// <summary>The row of the table.</summary>
    public int Kind { get; set; }

    public int Level { get; set; } = 1;
    public int Exp { get; set; }
    public int Soldiers { get; set; }

    /// <summary>The soldiers' kind and rank.</summary>
    public int SoldierKind { get; set; }
    public int Title { get; set; }

    public int Leadership { get; set; }
    public int Courage { get; set; }
    public int Intelligence { get; set; }

    static GameDataManager Tables => GameDataManager.GetInstance();

    /// <summary>How many soldiers the hero can lead.</summary>
    public int MaxSoldiers(World world, Player player)
    {
        var row = Tables.GetHeroData(Kind)!;
        var worn = player.Items.Where(item => item.Wearer == Id).Select(item => item.ToGame()).ToList();
        return row.SoldierCount + row.SoldierAddCount * (Level - 1)
            + player.Research[SoldierResearch] * Tables.GetResearchData(SoldierResearch)!.SoldierCount
            + (player.Research[TroopResearch] + CityFeature(world, player)) * Tables.GetResearchData(TroopResearch)!.SoldierCount
            + worn.Sum(item => item.GetStat((int)StatType.SoldierCount))
            + worn.SelectMany(item => item.GetAbilities()).Concat(ItemSets.GetBonuses(worn))
                .Where(added => added.Ability == (int)AbilityType.SoldierCount).Sum(added => (int)added.Value);
    }

    /// <summary>Some cities help those who live in them, as long as their nation holds the city.</summary>
    static int CityFeature(World world, Player player) =>
        Tables.GetCity(player.City) is { EFeatureTypeID: SoldierFeature } city && world.Towns.Find(player.City)?.Country == player.Country ? city.FeatureValue : 0;

    public NetObject ToWire()
    {
        var numbers = new int[40];
        (numbers[0], numbers[1], numbers[2], numbers[3]) = (Kind, Leadership, Courage, Intelligence);
        numbers[5] = 1; // recruited
        (numbers[14], numbers[15], numbers[16], numbers[17]) = (Level, Exp, Soldiers, Title);
        numbers[36] = SoldierKind;
        return new() { { "H1", numbers }, { "H2", new[] { Id } } };
    }
}

public sealed partial class Player
{
    public List<Hero> Heroes { get; set; } = [];

    /// <summary>A hero joins, without soldiers.</summary>
    public Hero Recruit(int kind)
    {
        var row = GameDataManager.GetInstance().GetHeroData(kind) ?? throw new Refusal();
        var hero = new Hero { Id = NewId(), Kind = kind, SoldierKind = row.ESoldierID, Title = row.ESoldierTitleID };
        Heroes.Add(hero);
        return hero;
    }

    /// <summary>Soldiers from the barracks fill up what the heroes lack, those of the line-up first.</summary>
    public void Muster(World world)
    {
        foreach (var hero in Heroes.OrderByDescending(hero => LineUp.Heroes.Contains(hero.Id)))
        {
            var count = Math.Clamp(hero.MaxSoldiers(world, this) - hero.Soldiers, 0, this[Soldier]);
            hero.Soldiers += count;
            this[Soldier] -= count;
        }
    }

    /// <summary>The soldiers of the city and of each hero, which many replies carry.</summary>
    public NetObject Soldiers(World world) => new()
    {
        { "HP1", this[Soldier] },
        { "HP2", new NetArray(Heroes.Select(hero => new NetObject { { "H1", hero.Id }, { "H2", hero.Soldiers } })) },
        { "HP3", Heroes.TrueForAll(hero => hero.Soldiers >= hero.MaxSoldiers(world, this)) ? 1 : 0 },
    };
}
