namespace Tamberlow.Server;

/// <summary>The player's heroes: who is there at the beginning, and who has to go.</summary>
public sealed class Heroes : Feature
{
    const int FirstPlaces = 3;

    /// <summary>Who joins a new player, by the type that was chosen (from 1).</summary>
    public static readonly int[] First = [397, 398, 400, 396];

    public override Commands Commands => new()
    {
        { "Hero.LIST", "HERO_LIST", turn => new() { { "H1", Page(turn, turn.Read<ListHeroes>()) } } },
        { "Hero.FIRE", "HERO_FIRE", Dismiss },
    };

    public override void Begin(World world, Player player)
    {
        player.HeroSlots = FirstPlaces;
        player.Recruit(First[player.HeroType - 1]);
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        Schooling.CatchUp(world, player, isComingHome: true);
        snapshot.Add("OwnerHero", new NetArray(InOrder(player).Select(hero => hero.ToWire(world, player))));
    }

    /// <summary>Whom the player looks for most often comes first: those who march, and the strongest of them.</summary>
    static IEnumerable<Hero> InOrder(Player player) =>
        player.Heroes.OrderByDescending(hero => player.LineUp.Heroes.Contains(hero.Id)).ThenByDescending(hero => hero.Level);

    public static HeroState[] List(Turn turn, IEnumerable<Hero> heroes) => [.. heroes.Select(hero => hero.ToWire(turn.World, turn.Player))];

    static NetArray Page(Turn turn, ListHeroes page) => new(List(turn, InOrder(turn.Player).Skip(page.First).Take(page.Count)));

    /// <summary>A hero leaves for good, also the training ground. What it wears and whom it leads stays.</summary>
    static NetObject Dismiss(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("H1"));
        if (player.Heroes.Count < 2)
            throw new Refusal("ERROR_170204");
        if (player.LineUp.Heroes.All(other => other == 0 || other == hero.Id))
            throw new Refusal("UI_FORMATION_ERROR_02");
        foreach (var item in player.Items.Where(item => item.Wearer == hero.Id))
            item.Wearer = 0;
        ArenaTeams.ClosePlaces(player, hero);
        player.LineUps.ForEach(lineUp => lineUp.Remove(hero));
        player.Heroes.Remove(hero);
        hero.Training = null;
        player.Lead(hero, 0);
        Recruiting.Forget(player, hero);
        player.Muster(turn.World);
        turn.TellSoldiers();
        return new HeroDismissed { Hero = hero.Progress(turn.World, player), Heroes = player.Heroes.Count };
    }
}

public sealed partial class Player
{
    /// <summary>The kind of hero that the player began with, 1 to 4.</summary>
    public int HeroType { get; set; }

    /// <summary>How many heroes there is room for, without what a title adds.</summary>
    public int HeroSlots { get; set; }
}
