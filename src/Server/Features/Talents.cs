namespace Tamberlow.Server;

/// <summary>What heroes add to the talents they were born with: dice decide, and the player may say no.</summary>
public sealed class Talents : Feature
{
    const int ForExploit = 1;

    public override Commands Commands => new()
    {
        { "Hero.RESETSTAT", "HERO_RESETSTAT", Practise },
        { "Hero.CHANGESTAT", "HERO_CHANGESTAT", Accept },
        { "Hero.CHANGEPOTEN", "HERO_CHANGE_POTEN", RaiseLimit },
    };

    static NetObject Practise(Turn turn)
    {
        var player = turn.Player;
        var hero = player.GetHero(turn.Double("H1"));
        var way = Tables.GetHeroResetStatData().Find(way => way.idx == turn.Int("H2"));
        int[] talents = [hero.Leadership, hero.Courage, hero.Intelligence];
        var limit = hero.Level + hero.Potential;
        if (way is null || way.EVIPID > player.Passes || talents.Min() >= limit)
            throw new Refusal();
        if (way.idx == ForExploit)
            player.Pay(Exploit, player.Level * way.ExploitPN);
        else
            player.Pay(Point, way.NeedPoint);
        hero.Rolled = Array.ConvertAll(talents, talent => Math.Clamp(talent + turn.World.Dice.Next(way.MinValue, way.MaxIncreaseValue + 1), 0, Math.Max(limit, talent)));
        return new()
        {
            { "H1", player[Point] }, { "H2", player[Exploit] }, { "H3", hero.Id },
            { "H4", hero.Rolled[0] }, { "H5", hero.Rolled[1] }, { "H6", hero.Rolled[2] }, { "H7", 0 },
        };
    }

    static NetObject Accept(Turn turn)
    {
        var hero = turn.Player.GetHero(turn.Double("H1"));
        if (hero.Rolled is not [var leadership, var courage, var intelligence])
            throw new Refusal();
        (hero.Leadership, hero.Courage, hero.Intelligence, hero.Rolled) = (leadership, courage, intelligence, null);
        return new() { { "H1", hero.Id }, { "H2", leadership }, { "H3", courage }, { "H4", intelligence } };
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
        hero.Potential += (int)(Math.Pow(turn.World.Dice.NextDouble(), 3) * (room + 1));
        return new() { { "H1", hero.Id }, { "H2", hero.Potential }, { "H3", player[Point] } };
    }
}
