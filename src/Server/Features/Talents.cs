/*
 * Lets a player pay to roll new values for a hero's three talents, and to raise the ceiling of
 * such rolls. Practise only stores its result in hero.Rolled; the talents change when Accept
 * copies it over and clears it, so a roll counts once, and a further Practise replaces one not yet
 * accepted. RaiseLimit adds to Potential, which together with the hero's level is that ceiling.
 */
namespace Tamberlow.Server;

/// <summary>What heroes add to the talents they were born with: dice decide, and the player may say no.</summary>
public sealed class Talents : Feature
{
    public override Commands Commands => new()
    {
        { "Hero.RESETSTAT", "HERO_RESETSTAT", Practise },
        { "Hero.CHANGESTAT", "HERO_CHANGESTAT", Accept },
        { "Hero.CHANGEPOTEN", "HERO_CHANGE_POTEN", RaiseLimit },
    };

    static NetObject Practise(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<PractiseTalents>();
        var hero = player.GetHero(wish.Hero);
        var way = Tables.GetHeroResetStatData().Find(way => way.idx == wish.Way);
        int[] talents = [hero.Leadership, hero.Courage, hero.Intelligence];
        var limit = hero.Level + hero.Potential;
        if (way is null || way.EVIPID > player.Passes || talents.Min() >= limit)
            throw new Refusal();
        var (kind, price) = way.GetPrice(player.Level);
        player.Pay(kind, price);
        // A talent stops at the limit, but one already above it is capped at its own value
        // instead: with a limit of 50, 48 and a roll of +5 give 50, while 55 stays 55 on +5 and
        // falls to 52 on -3.
        hero.Rolled = Array.ConvertAll(talents,
            talent => Math.Clamp(talent + turn.World.Dice.Next(way.MinValue, way.MaxIncreaseValue + 1), 0, Math.Max(limit, talent)));
        return new TalentsRolled
        {
            Gold = player[Point], Exploit = player[Exploit], Hero = hero.Id, Leadership = hero.Rolled[0], Courage = hero.Rolled[1],
            Intelligence = hero.Rolled[2],
        };
    }

    static NetObject Accept(Turn turn)
    {
        var hero = turn.Player.GetHero(turn.Double("H1"));
        if (hero.Rolled is not [var leadership, var courage, var intelligence])
            throw new Refusal();
        hero.Leadership = leadership;
        hero.Courage = courage;
        hero.Intelligence = intelligence;
        hero.Rolled = null;
        return new TalentsAccepted { Hero = hero.Id, Leadership = leadership, Courage = courage, Intelligence = intelligence };
    }

    /// <summary>The limit rises by anything from nothing to all that is left, and mostly by little.</summary>
    static NetObject RaiseLimit(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("H1"));
        var room = hero.GetMaxPotential() - hero.Potential;
        if (room < 1)
            throw new Refusal("MSG_GENERAL_MAXREACHED");
        player.Pay(Point, Tables.GetWorldConfig().ChangeHeroPotenPoint);
        // Cubing a draw below 1 favours small gains, and room + 1 lets the truncated result reach
        // all of room: with 9 left, 0.5 gives 1.25, so 1, and 0.97 gives 9. A gain of 0 costs the
        // same.
        hero.Potential += (int)(Math.Pow(turn.World.Dice.NextDouble(), 3) * (room + 1));
        return new PotentialRaised { Hero = hero.Id, Potential = hero.Potential, Gold = player[Point] };
    }
}
