/*
 * Lets a player strike a camp in a neighbouring colony, either in a battle that costs both sides
 * walls or with a charge that harms the target alone. Both ways go through FindTarget for the
 * rules of reach, then Colonies.Damage for the walls, then a message and a letter to the victim,
 * and at last Colonies.TellAll. Damage may send a loser home, so the place of the fight and the
 * old holders are noted before it. Scout is called from Colonies.ListCamps and adds the odds to a
 * listed camp.
 */
namespace Tamberlow.Server;

/// <summary>Attacks on camps in neighbouring colonies, with trumpets or with charges.</summary>
public sealed class ColonyBattles : Feature
{
    /// <summary>The camp is no longer where the player has seen it.</summary>
    const string Gone = "ERROR_641302";

    /// <summary>
    /// Attack has no name for its answer here because it picks one itself: a new list if the camp
    /// is gone, or else the battle.
    /// </summary>
    public override Commands Commands => new()
    {
        { "Colony.ATTACK", Attack },
        { "Colony.EXPLOSIVE", "COLONY_EXPLOSIVE", Blast },
    };

    /// <summary>Tells those who could attack a camp how many of ten battles they would win.</summary>
    public static OtherCamp Scout(World world, Player player, Player other, OtherCamp shown)
    {
        // Camps of the own nation, on a landing or out of reach come back unchanged, without odds.
        var colony = other.Camp!.Colony;
        if (other.Country == player.Country || colony < Colonies.FirstContested
            || !Colonies.FindColony(Colonies.CampOf(player).Colony).Neighbours.Contains(colony))
            return shown;
        People.CatchUp(world, other);
        var defence = other.GetDefence(world);
        return shown with { Odds = Scouts.GetOdds(Fight.GetArmy(world, player, BattleKind.Colony), defence), Defenders = defence.TotalHp };
    }

    /// <summary>A camp of another nation that stands in reach.</summary>
    static Player FindTarget(Turn turn, double id, string tooFar, string atHome)
    {
        var player = turn.Player;
        // An unknown id and a camp on a landing are refused with the same words, a camp too far
        // away with others. The target is touched once nothing speaks against it.
        var other = turn.World.Players.Find(id) ?? throw new Refusal(atHome);
        var camp = Colonies.CampOf(player);
        var target = Colonies.CampOf(other);
        if (other.Country == player.Country)
            throw new Refusal();
        if (!Colonies.FindColony(camp.Colony).Neighbours.Contains(target.Colony))
            throw new Refusal(tooFar);
        return target.Colony >= Colonies.FirstContested ? turn.World.Touch(other) : throw new Refusal(atHome);
    }

    static NetMessage Attack(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var attack = turn.Read<AttackCamp>();
        var colony = attack.Colony;
        var page = attack.Page;
        var camp = Colonies.CampOf(player);
        // The player's list may be out of date. A camp that has moved, or an id without one, gets
        // a fresh page instead of a refusal, and no battle is fought.
        if (world.Players.Find(attack.Camp)?.Camp?.Colony != colony)
            return NetMessage.Command("COLONY_NONPLAYER", new() { { "C1", Colonies.ListCamps(world, player, colony, page) } });
        var other = FindTarget(turn, attack.Camp, "ERROR_640603", "ERROR_461703");
        var before = Colonies.GetHolders(world);
        // Noted now because a defeat can send the attacker home, after which his camp no longer
        // tells where he came from.
        var from = camp.Colony;
        var fight = Fight.Against(world, player, BattleKind.Colony, other);
        Endings.Keep(world, player, other.Name, fight.IsWon);
        var result = Tables.GetColonyBattle(fight.Code)!;
        // The fraction is a chance of one more medal: with 2 medals and a rate of 0.25, a quarter
        // of such battles bring 3.
        var medals = result.ReceiveMedal + (world.Dice.NextDouble() < result.MedalDropRate ? 1 : 0);
        // The cast cuts off the fraction: 25 points times 1.5 are 37.
        var points = (int)(result.ReceivePoint * Colonies.Config.ColonyPointPN);
        player.Earn(Medal, medals);
        ColonyRankings.Earn(player, points);
        player.Did(Deed.BattlesAgainstPlayers);
        // What charges have added lasts for one attack, won or lost. Clearing it before the fight
        // would take it from the very attack it was meant for.
        camp.Momentum = 0;
        var isTargetLost = Colonies.Damage(other, result.EnemyDemage);
        var isOwnLost = Colonies.Damage(player, result.PlayerDamege);

        var holders = Colonies.GetHolders(world);
        // Sent after the damage, so the defence and colony are those the camp has now, while the
        // attacked colony is where it stood before.
        world.Tell(other, "COLONY_ATTACKED", new CampDefended
        {
            Defence = other.Camp!.Defence, Colony = other.Camp.Colony, Attacked = colony, AttackedNation = holders[colony], Soldiers = other.Soldiers(world),
            Attacker = player.Name, Damage = result.EnemyDemage, IsLost = isTargetLost,
        });
        Report(world, player, other, isTargetLost, result.EnemyDemage);
        Colonies.TellAll(world, before);
        return NetMessage.Command("COLONY_ATTACK", new CampAttacked
        {
            Battle = fight.Tell(world),
            Totals = new()
            {
                Points = camp.Score.Points, Medals = player[Medal], Trumpets = player[Trumpet], Defence = camp.Defence, Colony = camp.Colony, Target = colony,
                TargetNation = holders[colony], From = from, FromNation = holders[from], MedalsWon = medals, PointsWon = points, IsLost = isOwnLost,
                Camps = Colonies.ListCamps(world, player, colony, page),
            },
        });
    }

    /// <summary>A charge needs no army. The greater ones also make the next attack stronger.</summary>
    static NetObject Blast(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var wish = turn.Read<BlastCamp>();
        var kind = wish.Charge;
        var charge = Tables.GetBombData(kind) ?? throw new Refusal();
        var other = FindTarget(turn, wish.Camp, Gone, Gone); // the game lays none at a camp that it knows to be out of reach
        var before = Colonies.GetHolders(world);
        var target = other.Camp!;
        // Kept because the charge may send the target home, and the messages below still speak of
        // the place that was hit.
        var colony = target.Colony;
        player.Pay(ColonyRankings.ChargeOf(kind), 1);
        // Charges do not add up; the strongest counts until the next attack: a 10 followed by a 5
        // stays 10.
        player.Camp!.Momentum = Math.Max(player.Camp.Momentum, charge.AttackBuff);
        var isLost = Colonies.Damage(other, charge.DecreaseDefence);
        // The delay is added to a rest still running, or starts now if there is none: 60 seconds
        // left and 300 more make 360, an expired rest makes 300. After a loss it binds the new
        // camp at home.
        target.MovesAt = Math.Max(target.MovesAt, world.Milliseconds) + charge.IncreaseMigrationTime * 1000L;
        // Runs over a copy, since the loop writes to the same dictionary. Colonies that the target
        // has not plundered have no entry and stay open to him.
        foreach (var (plundered, until) in target.PlunderedUntil.ToList())
            target.PlunderedUntil[plundered] = Math.Max(until, world.Milliseconds) + charge.IncreasePlunderTime * 1000L;
        // The four rests are those of colonies 4 to 7, in that order, the ones that can be
        // plundered.
        world.Tell(other, "COLONY_EXPLOSIVED", new CampDamaged
        {
            Defence = target.Defence, Colony = target.Colony, Rest = world.SecondsUntil(target.MovesAt),
            PlunderRests =
            [
                .. Enumerable.Range(Colonies.FirstContested, 4).Select(place => world.SecondsUntil(target.PlunderedUntil.GetValueOrDefault(place))),
            ],
            Attacked = colony, AttackedNation = Colonies.GetHolders(world)[colony], Attacker = player.Name, Damage = charge.DecreaseDefence, IsLost = isLost,
        });
        Report(world, player, other, isLost, charge.DecreaseDefence);
        Colonies.TellAll(world, before);
        return new CampBlasted
        {
            Charges1 = player[ExplosiveA], Charges2 = player[ExplosiveB], Charges3 = player[ExplosiveC], Charge = kind,
            Camps = Colonies.ListCamps(world, player, colony, wish.Page), Points = player.Camp.Score.Points,
        };
    }

    /// <summary>A letter tells what is left of the camp, or that it has to begin anew at home.</summary>
    static void Report(World world, Player attacker, Player other, bool isLost, int damage)
    {
        // Must be called after the damage, as the letter quotes the walls that are left, or the
        // new default ones after a loss. Computer players get no letter.
        if (!other.IsComputer)
            Letters.Write(world, other, isLost ? LetterKind.CampLost : LetterKind.CampAttacked, [attacker.Name, $"{damage}", $"{other.Camp!.Defence}"]);
    }
}
