namespace Tamberlow.Server;

/// <summary>Attacks on camps in neighbouring colonies, with trumpets or with charges.</summary>
public sealed class ColonyBattles : Feature
{
    /// <summary>The camp is no longer where the player has seen it.</summary>
    const string Gone = "ERROR_641302";

    public override Commands Commands => new()
    {
        { "Colony.ATTACK", Attack },
        { "Colony.EXPLOSIVE", "COLONY_EXPLOSIVE", Blast },
    };

    /// <summary>A camp of another nation that stands in reach.</summary>
    static Player FindTarget(Turn turn, string tooFar, string atHome)
    {
        var (player, other) = (turn.Player, turn.World.Players.Find(turn.Double("C1")) ?? throw new Refusal(atHome));
        var (camp, target) = (Colonies.CampOf(player), Colonies.CampOf(other));
        if (other.Country == player.Country)
            throw new Refusal();
        if (!Colonies.FindColony(camp.Colony).Neighbours.Contains(target.Colony))
            throw new Refusal(tooFar);
        return target.Colony >= Colonies.FirstContested ? turn.World.Touch(other) : throw new Refusal(atHome);
    }

    static NetMessage Attack(Turn turn)
    {
        var (world, player, colony, page) = (turn.World, turn.Player, turn.Int("C2"), turn.Int("C3"));
        if (Colonies.CampOf(player) is var camp && world.Players.Find(turn.Double("C1"))?.Camp?.Colony != colony)
            return NetMessage.Command("COLONY_NONPLAYER", new() { { "C1", Colonies.ListCamps(world, player, colony, page) } });
        var (other, before, from) = (FindTarget(turn, "ERROR_640603", "ERROR_461703"), Colonies.GetHolders(world), camp.Colony);
        var fight = Fight.Against(world, player, BattleKind.Colony, other);
        Endings.Keep(world, player, other.Name, fight.IsWon);
        var result = Tables.GetColonyBattle(fight.Code)!;
        var medals = result.ReceiveMedal + (world.Dice.NextDouble() < result.MedalDropRate ? 1 : 0);
        var points = (int)(result.ReceivePoint * Colonies.Config.ColonyPointPN);
        player.Earn(Medal, medals);
        ColonyRankings.Earn(player, points);
        player.Did(Deed.BattlesAgainstPlayers);
        camp.Momentum = 0;
        Colonies.Damage(other, result.EnemyDemage);
        Colonies.Damage(player, result.PlayerDamege);

        var holders = Colonies.GetHolders(world);
        world.Tell(other, "COLONY_ATTACKED", new()
        {
            { "C1", other.Camp!.Defence }, { "C2", other.Camp.Colony }, { "C3", colony }, { "C4", holders[colony] }, { "C5", other.Soldiers(world) }, { "C6", player.Name },
            { "C7", result.EnemyDemage },
        });
        Report(world, player, other, colony, result.EnemyDemage);
        Colonies.TellAll(world, before);
        var reply = new NetObject { { "C1", fight.Tell(world) } };
        reply.Add("C2", new NetObject
        {
            { "CS1", camp.Score.Points }, { "CS2", player[Medal] }, { "CS3", player[Trumpet] }, { "CS4", camp.Defence }, { "CS5", camp.Colony }, { "CS6", colony }, { "CS7", holders[colony] },
            { "CS8", from }, { "CS9", holders[from] }, { "CS10", medals }, { "CS11", points }, { "C11", Colonies.ListCamps(world, player, colony, page) },
        });
        return NetMessage.Command("COLONY_ATTACK", reply);
    }

    /// <summary>A charge needs no army. The greater ones also make the next attack stronger.</summary>
    static NetObject Blast(Turn turn)
    {
        var (world, player, kind) = (turn.World, turn.Player, turn.Int("C2"));
        var charge = Tables.GetBombData(kind) ?? throw new Refusal();
        var other = FindTarget(turn, Gone, Gone); // the game lays none at a camp that it knows to be out of reach
        var (before, colony, camp) = (Colonies.GetHolders(world), other.Camp!.Colony, other.Camp);
        player.Pay(ColonyRankings.ChargeOf(kind), 1);
        player.Camp!.Momentum = Math.Max(player.Camp.Momentum, charge.AttackBuff);
        Colonies.Damage(other, charge.DecreaseDefence);
        camp.MovesAt = Math.Max(camp.MovesAt, world.Milliseconds) + charge.IncreaseMigrationTime * 1000L;
        foreach (var (plundered, until) in camp.PlunderedUntil.ToList())
            camp.PlunderedUntil[plundered] = Math.Max(until, world.Milliseconds) + charge.IncreasePlunderTime * 1000L;
        world.Tell(other, "COLONY_EXPLOSIVED", new()
        {
            { "C1", camp.Defence }, { "C2", camp.Colony }, { "C3", world.SecondsUntil(camp.MovesAt) },
            { "C4", Enumerable.Range(Colonies.FirstContested, 4).Select(place => world.SecondsUntil(camp.PlunderedUntil.GetValueOrDefault(place))).ToArray() },
            { "C5", colony }, { "C6", Colonies.GetHolders(world)[colony] }, { "C7", player.Name }, { "C8", charge.DecreaseDefence },
        });
        Report(world, player, other, colony, charge.DecreaseDefence);
        Colonies.TellAll(world, before);
        return new()
        {
            { "C1", player[ExplosiveA] }, { "C2", player[ExplosiveB] }, { "C3", player[ExplosiveC] }, { "C4", kind }, { "C6", Colonies.ListCamps(world, player, colony, turn.Int("C3")) },
            { "C7", player.Camp.Score.Points },
        };
    }

    /// <summary>A letter tells what is left of the camp, or that it has to begin anew at home.</summary>
    static void Report(World world, Player attacker, Player other, int colony, int damage)
    {
        if (!other.IsComputer)
            Letters.Write(world, other, other.Camp!.Colony == colony ? LetterKind.CampAttacked : LetterKind.CampLost, [attacker.Name, $"{damage}", $"{other.Camp.Defence}"]);
    }
}
