/*
 * Plays the summer isles one step per call and keeps a tally of their news. FightOnIsles tries
 * joining, plundering, refilling the ranks, drilling and moving in that order and ends at the
 * first that applies, so an evening takes repeated calls. Note only adds messages to the Isles
 * diary, which these decisions don't read.
 */
using Tamberlow.Net;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>How an evening on the summer isles went for somebody.</summary>
public sealed class IslesDiary
{
    public int Attacks { get; set; }
    public int Victories { get; set; }
    public int Defences { get; set; }
    public int Held { get; set; }
    public int Plunders { get; set; }
    public int Coins { get; set; }
}

// The summer isles.
public sealed partial class Steward
{
    /// <summary>
    /// LastMinutes is in milliseconds like the world's clock: 900,000 are 15 minutes.
    /// </summary>
    const int Victory = 6, WholePlace = 10, LastMinutes = 900_000;

    public IslesDiary Isles { get; } = new();

    bool IsWon(NetMessage news) => news.Body.GetInt("S3") >= Victory;

    void Note(NetMessage news)
    {
        if (news.Name == "SEVENT_ATTACK")
        {
            Isles.Attacks++;
            Isles.Victories += IsWon(news) ? 1 : 0;
        }
        else if (news.Name == "SEVENT_ATTACKED")
        {
            Isles.Defences++;
            // S3 tells how the attacker fared, so a defence is held when it stays below Victory: 5
            // is held, 6 is lost.
            Isles.Held += IsWon(news) ? 0 : 1;
        }
        else if (news.Name == "SEVENT_PLUNDER")
        {
            Isles.Plunders++;
            Isles.Coins += news.Body.GetInt("S3");
        }
    }

    /// <summary>Plunders whenever there is something, sails to where it pays most, and fights on the way.</summary>
    public bool FightOnIsles()
    {
        if (Player.Level < SummerBattles.Config.JoinMinLevel || Player.Country == 0 || SummerEvenings.Tonight(_world) is not { } isles)
            return false;
        if (!isles.Has(Player))
            return Ask("SEvent.JOIN");
        // Has(Player) must come first, as the landing is taken to exist from here on.
        var landing = Player.Landing!;
        var isle = Tables.GetSummerEventCity(landing.Isle)!;
        if (!isle.IsCapital && _world.IsOver(landing.PlundersAt))
            return Ask("SEvent.PLUNDER");
        // Asked for only when more than half the soldiers are missing: 501 of 1000, but not 500.
        if (Missing * 2 > Fighters.Sum(hero => hero.MaxSoldiers(_world, Player)) && landing.Skills.Contains(0))
            return Ask(new UseSkill { Skill = 0, Isle = 0 });
        // Comes before the check of MovesAt, so that waiting time still fills ranks.
        if (Recruit() || Drill(landing))
            return true;
        if (!_world.IsOver(landing.MovesAt))
            return false;
        var zeal = isles.EndOf(_world) - _world.Milliseconds < LastMinutes ? 3 : 0.5; // then isles count more than plunder
        var ways = Array.FindAll(isle.Neighbours, way => way > SummerBattles.Capitals && (IsFree(way) || landing.Attacks > 0 && IsReady));
        if (ways.Length == 0)
            return false;
        var best = ways.MaxBy(Worth);
        // A capital counts as 0, so any way with a positive worth leads out of it.
        var isBetter = Worth(best) > (isle.IsCapital ? 0 : Worth(isle.idx));
        return isBetter && Ask("SEvent.MOVE", new() { { "S1", best } });

        bool IsFree(int way) => isles.Holders[way - 1] == Player.Country || !SummerBattles.Enemies(_world, isles, Player, way).Any();
        // Isles are numbered from 1, Holders from 0. With zeal 0.5 a foreign isle of Worth 2 gains
        // 1, in the last minutes 6; the dice add less than 1, which mostly settles near ties.
        double Worth(int way) =>
            SummerBattles.Config.GetPlunder(WholePlace, Tables.GetSummerEventCity(way)!, isles.Bonus) / (double)WholePlace / SummerBattles.Config.LevelPN
            + (isles.Holders[way - 1] == Player.Country ? 0 : zeal * Tables.GetSummerEventCity(way)!.Worth) + _world.Dice.NextDouble();
    }

    /// <summary>Exploits that are not missed elsewhere go into the drill.</summary>
    bool Drill(Landing landing) => Math.Min(landing.Attack, landing.Defence) < VoGdSummerEventConfig.MostSteps
        && VoGdSummerEventConfig.GetDrillPrice(Player.Level, landing.Attack, landing.Defence) <= Player[Exploit] / 8
        && Ask("SEvent.BUFF", new() { { "S1", 2 } });
}
