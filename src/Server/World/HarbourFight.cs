/*
 * Plays a guild war's battle to its end in the constructor, from the two sides that have gathered,
 * and keeps verdict, seed and log. Reward then reads that one result for each player who fought.
 * It changes the player with each call, counting the deed, the losses and the spoils, so call it
 * once per player.
 */
namespace Tamberlow.Server;

/// <summary>A fight for a harbour, decided once and told to all players who were there.</summary>
public sealed class HarbourFight
{
    readonly World _world;
    readonly VoGdHarbor _harbour;
    readonly HarbourWar _war;
    readonly int _rings, _seed;
    readonly MultiBattle _battle;
    readonly List<string> _log = [];

    public HarbourFight(World world, Harbour harbour, HarbourWar war)
    {
        _world = world;
        _harbour = harbour.Data;
        _war = war;
        _seed = world.Dice.Next(Fight.Chances);
        var attackers = war.Attackers.Muster(isEnemy: false);
        // Without a guild to defend, the garrison is mustered by the number of attackers.
        var defenders = war.Defenders.Guild > 0 ? war.Defenders.Muster(isEnemy: true) : BoardTroop.Garrison(Tables, (int)harbour.Id, attackers.Count);
        _rings = MultiBattle.RingsFor(Math.Max(attackers.Count, defenders.Count));
        _battle = new(Tables, attackers, defenders, _rings, _harbour.BattleWinCount, _seed);
        // Must be hooked up before Play, or the log would stay empty.
        _battle.PairingEnded += group => _log.Add(VoBattLog.Write(group));
        _battle.Play();
    }

    /// <summary>The attackers have taken the harbour.</summary>
    public bool IsWon => _battle.Score.Verdict == MultiBattleResult.AttackersWon;

    /// <summary>The player counts his soldiers, and the winners share the spoils.</summary>
    public NetObject Reward(Player player)
    {
        // Whoever isn't among the attackers is looked up among the defenders, and must have a
        // troop there.
        var isAttacker = _war.Attackers.Find(player) is not null;
        player.Did(Deed.HarbourWarsFought);
        player.TakeLosses(_world, _battle.Troops[isAttacker ? BoardGroup.Attacking : BoardGroup.Defending].Find(troop => troop.Id == player.Id)!.Player!);
        return new HarbourFought
        {
            Rings = _rings, Result = _battle.Score.Verdict, Seed = _seed, Soldiers = player.Soldiers(_world), Log = [.. _log],
            Rewards = isAttacker == IsWon ? GiveSpoils(player) : [],
        };
    }

    /// <summary>
    /// Spoils grow with level, except points: level 30 at a rate of 200 brings 6,000. Gifts of zero
    /// are dropped.
    /// </summary>
    Reward[] GiveSpoils(Player player) => [.. new[]
    {
        (Coin, player.Level * _harbour.VictoryCoinPN), (Food, player.Level * _harbour.VictoryFoodPN), (Exploit, player.Level * _harbour.VictoryExploitPN),
        (Fame, player.Level * _harbour.VictoryFamePN), (Point, (int)_harbour.VictoryPoint),
    }.Where(gift => gift.Item2 > 0).Select(gift => player.Give(gift.Item1, 0, gift.Item2))];
}
