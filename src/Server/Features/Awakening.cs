/*
 * Handles the player's requests to improve a hero: laying down gifts, awakening, rebirth and a new
 * draw of soldiers. Give moves gifts from the player's stock into hero.Gifts until the needs of
 * the current form are met; Awaken checks that store, changes the hero's kind and empties it.
 * Gifts, Needed and hero.Gifts share one order of places (insignia, wine, bread), so a change to
 * one must be made in all three. Awaken and BeginAgain end in Changed, which calls Muster before
 * it reports soldiers and hero.
 */
namespace Tamberlow.Server;

/// <summary>Heroes become more than they were: they awaken, begin again with better soldiers, or call for others.</summary>
public sealed class Awakening : Feature
{
    /// <summary>
    /// A hero with n rebirths behind it needs level 51 + n * Hero.RanksALife for the next one, and
    /// with 10 behind it gets no more.
    /// </summary>
    const int Plan = 1001, LastForm = 2, MostRebirths = 10, FirstRebirth = 51;

    static readonly AllResourceType[] Gifts = [AwakenA, AwakenB, AwakenC];

    public override Commands Commands => new()
    {
        { "Hero.AWAKENING_LIST", "HERO_AWAKENINGLIST", turn =>
            new() { { "List", new NetArray(Heroes.List(turn, turn.Player.Heroes.Where(hero => NextForm(hero) is not null))) } } },
        { "Hero.AWAKENING_COUNT", "HERO_AWAKENINGCOUNT", Give },
        { "Hero.AWAKENING", "HERO_AWAKENING", Awaken },
        { "Hero.REBIRTH", "HERO_REBIRTH", BeginAgain },
        { "Hero.CHANGESOLDIER", "HERO_CHANGE_SOLDIER", CallForOthers },
    };

    /// <summary>
    /// Null means that the hero cannot awaken: its kind has no row, it already stands at form 2, or
    /// there is no row for the next kind.
    /// </summary>
    static VoGdHero? NextForm(Hero hero) =>
        Tables.GetHeroData(hero.Kind) is { AwakeningLevel: < LastForm } row ? Tables.GetHeroData(row.AwakeningEHeroID) : null;

    static int[] Needed(Hero hero) => Tables.GetHeroData(hero.Kind) is { } row ? [row.AAwakeningItem, row.BAwakeningItem, row.CAwakeningItem] : [];

    /// <summary>Lays gifts down for a hero, never more than it still needs.</summary>
    static NetObject Give(Turn turn)
    {
        var player = turn.Player;
        var gifts = turn.Read<GiveToHero>();
        var hero = player.GetHero(gifts.Hero);
        if (NextForm(hero) is null)
            throw new Refusal("UI_ASCENSION_NOTAVAILABLE1");
        int[] given = [gifts.Insignia, gifts.Wine, gifts.Bread];
        if (given.Min() < 0 || given.Max() == 0)
            throw new Refusal();
        foreach (var (place, needed) in Needed(hero).Index())
        {
            // Takes what is missing, but no more than is offered: needed 10, laid down 7, offered
            // 5 gives 3. With 12 laid down the difference is -2 and nothing is taken. Clamp throws
            // if its upper bound is below 0, so negative offers have to be refused before this.
            var gift = Math.Clamp(needed - hero.Gifts[place], 0, given[place]);
            player.Pay(Gifts[place], gift);
            hero.Gifts[place] += gift;
        }
        return new HeroGiven { Hero = hero.ToWire(turn.World, player), Insignia = player[AwakenA], Wine = player[AwakenB], Bread = player[AwakenC] };
    }

    static NetObject Awaken(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("H1"));
        Require(player, FeatureLevelLimit.ASCENSION);
        if (NextForm(hero) is not { } form)
            throw new Refusal("UI_ASCENSION_NOTAVAILABLE1");
        if (hero.Gifts.Zip(Needed(hero)).Any(gift => gift.First < gift.Second)) // there may be more from days when a hero asked for more
            throw new Refusal("UI_ASCENSION_NOTAVAILABLE2");
        // Needed reads the row of hero.Kind, so the gifts must be checked before the kind changes.
        // Whatever was laid down beyond the need is dropped with the new array.
        hero.Kind = form.idx;
        hero.Gifts = new int[Gifts.Length];
        player.Did(Deed.HeroesAwakened);
        return Changed(turn, hero);
    }

    /// <summary>Each life must go further than the one before.</summary>
    public static bool CanBeginAgain(Hero hero) => hero.Rebirths < MostRebirths && hero.Level >= FirstRebirth + hero.Rebirths * Hero.RanksALife;

    static NetObject BeginAgain(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("H1"));
        Require(player, FeatureLevelLimit.REINCARNATE);
        if (!CanBeginAgain(hero))
            throw new Refusal();
        hero.Rebirths++;
        hero.SetLevel(1);
        return Changed(turn, hero);
    }

    static NetObject Changed(Turn turn, Hero hero)
    {
        turn.Player.Muster(turn.World);
        turn.TellSoldiers();
        return new() { { "H1", hero.ToWire(turn.World, turn.Player) } };
    }

    /// <summary>Other soldiers come, or the same again; those of higher tiers are rarer.</summary>
    static NetObject CallForOthers(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("H1"));
        Require(player, FeatureLevelLimit.RECLASS);
        var row = Tables.GetHeroData(hero.Kind)!;
        var price = Tables.GetAscensionSpendData(row.Grade, row.AwakeningLevel)!;
        var plans = player.FindStack(NormalItem, Plan);
        player.UseUp(plans, price.ExpressPlan);
        player.Pay(AwakenA, price.Insignia);
        player.Pay(AwakenB, price.Wine);
        player.Pay(AwakenC, price.Bread);

        var kinds = Tables.GetSolderData().FindAll(kind => kind.idx < VoGdSoldier.FirstBeast);
        var highest = kinds.Max(kind => kind.Tier);
        // The weight falls as the tier rises: if 4 is the highest, a kind of tier 1 weighs 4 and
        // one of tier 4 weighs 1. Without the + 1 the highest tier would weigh 0.
        hero.SoldierKind = turn.World.Dice.Pick(kinds, kind => highest + 1 - kind.Tier).idx;
        return new SoldiersExchanged
        {
            Hero = hero.Id, SoldierKind = hero.SoldierKind, PlansLeft = plans?.Count ?? 0, Insignia = player[AwakenA], Wine = player[AwakenB],
            Bread = player[AwakenC],
        };
    }

    static void Require(Player player, FeatureLevelLimit feature)
    {
        if (!Tables.IsFeatureUnlocked(feature, player.Level))
            throw new Refusal();
    }
}
