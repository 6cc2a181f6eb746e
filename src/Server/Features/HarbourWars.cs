/*
 * Takes each harbour through its war once a second: rivals are called, due fights decided, a new
 * year begun, and then the gathering for the next fight is opened, watched or called off.
 * World.HarbourWars holds one gathering per harbour, by the harbour's id, while the harbour itself
 * keeps the list of challengers and, in Fought, how many of them have had their turn. Players come
 * and go between these steps through Join and Leave, which work on the gathering's lists of
 * fighters. Decide fills both sides up, lets HarbourFight find the winner, passes the harbour on
 * and closes the gathering.
 */
namespace Tamberlow.Server;

/// <summary>
/// The fights for the harbours at their hours. Both guilds gather before (see <see cref="HarbourStrength"/>); who is not there is
/// represented by those whom the computer plays. What fell into a time without a server is settled with the first player's return.
/// </summary>
public sealed class HarbourWars : Feature
{
    /// <summary>The chance that a comrade arrives in a second once a player is there.</summary>
    const double Company = 0.1;

    /// <summary>Kinds of news in the chat.</summary>
    const int HasBegun = 30, IsOver = 7;

    /// <summary>
    /// Sent as the garrison when a guild defends; otherwise Join sends the harbour's id there.
    /// </summary>
    const int NoGarrison = -1;

    /// <summary>
    /// Join names its own reply, since it answers with either HARBOR_JOIN or HARBOR_STARTTIME. The
    /// remaining time is 0 for a player whose guild has no gathering.
    /// </summary>
    public override Commands Commands => new()
    {
        { "Harbor.JOIN", Join },
        { "Harbor.EXIT", "HARBOR_EXIT", turn => { Leave(turn.World, turn.Player); return []; } },
        { "Harbor.REMAINTIME", "HARBOR_REMAINTIME", turn =>
            new() { { "H1", Of(turn.World, turn.Player) is { } war ? turn.World.SecondsUntil(war.Start) : 0 } } },
    };

    /// <summary>The war for which the player's guild gathers now.</summary>
    public static HarbourWar? Of(World world, Player player) => world.HarbourWars.Values.FirstOrDefault(war => war.SideOf(player) is not null);

    /// <summary>Whoever comes back after a lost line begins outside.</summary>
    public override void Describe(World world, Player player, NetObject snapshot) => Leave(world, player);

    public override void End(World world, Player player) => Leave(world, player);

    public override void Second(World world)
    {
        foreach (var harbour in world.Harbours.ToList())
        {
            if (!harbour.HasCalledRivals && harbour.IsLastCall(world))
                HarbourRivals.Call(world, harbour);
            // Due fights come before the change of year, so that they are decided with the
            // challengers they were declared by. Gather runs last and thus sees the new holder and
            // the next challenger.
            if (harbour.IsFightDue(world))
                DecideDue(world, world.Touch(harbour));
            if (harbour.Year != world.Year)
                world.Touch(harbour).Begin(world.Year);
            Gather(world, harbour);
        }
    }

    /// <summary>Most often it is one fight; more have come due while no server ran.</summary>
    static void DecideDue(World world, Harbour harbour)
    {
        // Ends because Decide raises Fought on each call, even when the challenger's guild is gone
        // and nobody fights.
        while (harbour.IsFightDue(world))
            Decide(world, harbour);
        // The world hears the outcome after the last challenger's turn, and not for fights that
        // are settled outside the time of war.
        if (harbour.Fought == harbour.Challengers.Count && Harbour.IsTimeOfWar(world))
            Chat.Announce(world, IsOver, $"{harbour.Id}", $"{world.Milliseconds}", world.Guilds.Find(harbour.Holder)?.Name ?? "");
    }

    /// <summary>Opens the gathering for the next fight, and lets those come and go who do.</summary>
    static void Gather(World world, Harbour harbour)
    {
        var attackers = harbour.Challenger;
        var defenders = HolderOf(world, harbour);
        var isGathering = harbour.IsGathering(world);
        if (world.HarbourWars.GetValueOrDefault(harbour.Id) is { } war)
        {
            // A gathering lasts as long as both guilds stay the same. If the holder has changed,
            // the old one is called off and a new one can open within the same call.
            if (isGathering && war.IsBetween(attackers, defenders))
            {
                Watch(world, war);
                return;
            }
            CallOff(world, war, hasAttackers: attackers > 0);
        }
        if (isGathering && attackers > 0)
            Open(world, harbour, new(harbour, attackers, defenders, harbour.StartOf(world, harbour.Fought)));
    }

    /// <summary>One of the guilds is no more, or another one holds the harbour now. Without attackers nobody fights.</summary>
    static void CallOff(World world, HarbourWar war, bool hasAttackers)
    {
        // Empty when no guild defends.
        var defenders = world.Guilds.Find(war.Defenders.Guild)?.Name ?? "";
        foreach (var player in war.Players(world).ToArray())
        {
            world.Tell(player, "HARBOR_EXIT");
            if (!hasAttackers)
                world.Tell(player, "HARBOR_OPEN_MSG", new HarbourCall { Begins = 0, Harbour = war.Harbour, Guild = 0, Name = defenders });
        }
        Close(world, war);
    }

    /// <summary>
    /// A holder whose guild can't be found counts as the garrison, so a harbour has a defender in
    /// any case.
    /// </summary>
    static double HolderOf(World world, Harbour harbour) => world.Guilds.Find(harbour.Holder)?.Id ?? HarbourSide.Garrison;

    static void Open(World world, Harbour harbour, HarbourWar war)
    {
        // Registered before anybody is told, so that a player who answers the call finds the war
        // through Of.
        world.HarbourWars[harbour.Id] = war;
        Call(world, war);
        // Members of the two guilds are left out here, as they get their own message below. Later
        // fights of the same harbour are not announced to the world.
        if (harbour.Fought == 0)
            Chat.Announce(world, player => war.SideOf(player) is null, HasBegun, $"{harbour.Id}", "1", $"{war.Start}");
        foreach (var side in war.Sides.Where(side => side == war.Attackers || harbour.Fought == 0)) // the holder's members hear it once an evening
            world.Guilds.Find(side.Guild)?.Tell(world, null, "HARBOR_OPEN_MSG", _ => Describe(world, war));
    }

    /// <summary>
    /// Ends the gathering for everybody who was shown the way. Whoever is offline is skipped and
    /// needs no message.
    /// </summary>
    static void Close(World world, HarbourWar war)
    {
        world.HarbourWars.Remove(war.Harbour);
        foreach (var player in war.Called.Where(world.Online.ContainsKey))
            Dismiss(world, war, player);
    }

    /// <summary>
    /// Needs an attacking guild that exists, since its name is read without a fallback. Gather sees
    /// to it that there is an attacker before it opens or watches.
    /// </summary>
    static HarbourCall Describe(World world, HarbourWar war) =>
        new() { Begins = 1, Harbour = war.Harbour, Guild = war.Attackers.Guild, Name = world.Guilds.Find(war.Attackers.Guild)!.Name };

    /// <summary>Shows the members who are there the way to the harbour, and takes it from those who have left their guild.</summary>
    static void Call(World world, HarbourWar war)
    {
        foreach (var player in world.Playing)
        {
            // Called remembers who has been told. Add and Remove are true just when the set
            // changes, so this can run every second and still tell a player once on joining the
            // guild and once on leaving it.
            if (war.SideOf(player) is not null && war.Called.Add(player.Id))
                world.Tell(player, "HARBOR_OPEN", Describe(world, war));
            else if (war.SideOf(player) is null && war.Called.Remove(player.Id))
                Dismiss(world, war, player.Id);
        }
    }

    static void Dismiss(World world, HarbourWar war, double player) =>
        world.Tell(world.GetPlayer(player), "HARBOR_CLOSE", new HarbourClosed { Harbour = war.Harbour });

    /// <summary>
    /// Those who are no longer ready go first, so that they don't count as company. While a player
    /// is there, a chance of 0.1 a second brings a comrade about every ten seconds.
    /// </summary>
    static void Watch(World world, HarbourWar war)
    {
        Call(world, war);
        SendHome(world, war);
        if (war.Players(world).Any() && world.Dice.NextDouble() < Company)
            CallComrade(world, war);
        HarbourStrength.AnswerPlayers(world, war);
    }

    static void SendHome(World world, HarbourWar war)
    {
        foreach (var side in war.Sides)
            foreach (var fighter in side.Fighters.Where(fighter => !fighter.IsReady(world, side.Guild)).ToArray())
            {
                Remove(world, war, side, fighter.Id);
                if (world.Online.ContainsKey(fighter.Id))
                    world.Tell(world.GetPlayer(fighter.Id), "HARBOR_EXIT");
            }
    }

    /// <summary>Somebody whom the computer plays comes along, if a side has one to send.</summary>
    static bool CallComrade(World world, HarbourWar war)
    {
        // Sends one comrade per call, from the first side that has one. False means that neither
        // side has anybody left to send, which ends the loop in Decide.
        foreach (var side in war.Sides)
            if (war.FindComrade(world, side) is { } comrade)
            {
                Enter(world, war, side, comrade);
                return true;
            }
        return false;
    }

    /// <param name="bought">what the player has bought for the side before</param>
    static void Enter(World world, HarbourWar war, HarbourSide side, Player player, int[]? bought = null)
    {
        var army = player.GetArmy(world);
        // The pair is attack, then defence, as HarbourStrength stores it: [3, 2] gives 3 percent
        // attack and 2 percent defence. Without a pair the army starts at 0.
        army.AtkBuff = bought?[0] ?? 0;
        army.DefBuff = bought?[1] ?? 0;
        if (player.IsComputer)
        {
            // The heroes of the players on both sides are handed over for equipping the comrade;
            // the list is empty if no player is there.
            var players = war.Sides.SelectMany(one => one.Fighters).Where(fighter => !world.GetPlayer(fighter.Id).IsComputer);
            Outfitter.Equip([army], [.. players.SelectMany(fighter => fighter.Army.HeroDataList)]);
        }
        // Told before the newcomer is added, so the news goes to those who were there already.
        // Join gives the newcomer the full lists instead.
        TellPlayers(world, war, "HARBOR_ENTER", new FighterCame { Guild = side.Guild, Army = ArmyState.Of(army) });
        side.Fighters.Add(new(player.Id, army, [.. player.LineUp.Heroes]));
    }

    public static void TellPlayers(World world, HarbourWar war, string reply, NetObject news, Player? but = null)
    {
        foreach (var player in war.Players(world).Where(player => player != but))
            world.Tell(player, reply, news);
    }

    /// <summary>
    /// Looks through all gatherings, and does nothing if the player is in none. Removing a fighter
    /// leaves the dictionary of wars as it is, so no copy is needed.
    /// </summary>
    static void Leave(World world, Player player)
    {
        foreach (var war in world.HarbourWars.Values)
            foreach (var side in war.Sides.Where(side => side.Find(player) is not null))
                Remove(world, war, side, player.Id);
    }

    /// <summary>
    /// What the fighter has bought stays in the side's totals, and the harbour's StrengthenedBy
    /// still holds his own share in case he returns before the fight.
    /// </summary>
    static void Remove(World world, HarbourWar war, HarbourSide side, double id)
    {
        side.Fighters.RemoveAll(fighter => fighter.Id == id);
        TellPlayers(world, war, "HARBOR_LEAVE", new FighterLeft { Fighter = id, Guild = side.Guild });
    }

    /// <summary>The player comes to the harbour.</summary>
    static NetMessage Join(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (player.Level < Tables.GetFeatureUnlockLevel("HARBOURWAR"))
            throw new Refusal();
        if (Of(world, player) is not { } war)
            return TellStart(world, player.Guild);
        if (Raids.RoomOf(world, player) is not null)
            throw new Refusal("ERROR_350211");
        var side = war.SideOf(player)!;
        // A full side still takes back a player who is in it already, because he gives up his old
        // place below.
        if (side.Fighters.Count >= HarbourWar.MostFighters && !war.Has(player))
            throw new Refusal("UI_HARBOUR_FULL");
        if (player.GetArmy(world).TotalHp < 1)
            throw new Refusal("ERROR_340203");
        // Leaving first keeps a player who joins twice from standing in the list twice. It comes
        // after the refusals, so that a refused player keeps his place.
        Leave(world, player);
        Enter(world, war, side, player, world.Harbours.Find(war.Harbour)!.StrengthenedBy.GetValueOrDefault(player.Id));
        var defenders = world.Guilds.Find(war.Defenders.Guild);
        var attackers = world.Guilds.Find(war.Attackers.Guild);
        return NetMessage.Command("HARBOR_JOIN", new GatheringJoined
        {
            Harbour = war.Harbour, Garrison = war.Defenders.Guild > 0 ? NoGarrison : war.Harbour,
            SecondsLeft = world.SecondsUntil(war.Start), Soldiers = player.Soldiers(world),

            DefendingGuild = war.Defenders.Guild, DefendersName = defenders?.Name ?? "", DefendersNation = defenders?.Country ?? 0,
            DefendersMark = defenders?.Mark ?? 0, DefendersMarkLevel = defenders?.MarkLevel ?? 0, DefendersLevel = defenders?.Level ?? 0,
            Defenders = war.Defenders.Describe(), DefendersAttack = war.Defenders.Attack, DefendersDefence = war.Defenders.Defence,

            AttackingGuild = war.Attackers.Guild, AttackersName = attackers?.Name ?? "", AttackersNation = attackers?.Country ?? 0,
            AttackersMark = attackers?.Mark ?? 0, AttackersMarkLevel = attackers?.MarkLevel ?? 0, AttackersLevel = attackers?.Level ?? 0,
            Attackers = war.Attackers.Describe(), AttackersAttack = war.Attackers.Attack, AttackersDefence = war.Attackers.Defence,
        });
    }

    /// <summary>Whoever is too early is told when his guild fights.</summary>
    static NetMessage TellStart(World world, double guild)
    {
        // A guild whose turn is over is refused like one that never declared. With challengers [5,
        // 8] and Fought at 1, guild 5 is at place 0 and refused, while guild 8 at place 1 is told
        // its start.
        if (Harbours.ClaimedBy(world, guild) is not { } harbour || harbour.Challengers.IndexOf(guild) < harbour.Fought)
            throw new Refusal(Harbours.HeldBy(world, guild) is null ? "ERROR_430401" : "UI_HARBOUR_PAYS");
        var start = harbour.StartOf(world, harbour.Challengers.IndexOf(guild));
        return NetMessage.Command("HARBOR_STARTTIME", new HarbourWarLater { Seconds = world.SecondsUntil(start), Harbour = (int)harbour.Id });
    }

    /// <summary>The hour has come: both sides fight, and the harbour goes to the winner.</summary>
    static void Decide(World world, Harbour harbour)
    {
        var attackers = harbour.Challenger;
        var defenders = HolderOf(world, harbour);
        // Without a fitting gathering, as after a time without a server, a new war is made on the
        // spot and the comrades below fill it.
        var war = world.HarbourWars.GetValueOrDefault(harbour.Id) is { } gathered && gathered.IsBetween(attackers, defenders)
            ? gathered : new HarbourWar(harbour, attackers, defenders, world.Milliseconds);
        // Asks before Fought is raised whether an earlier challenger still exists; one whose guild
        // is gone is 0 in the list. With [0, 7] and Fought at 1 the answer is no, and the list of
        // fighters starts afresh.
        var hasBegun = harbour.Challengers.Take(harbour.Fought).Any(guild => guild > 0);
        harbour.Fought += 1;
        // Purchases count for one fight. The sides and armies of this war carry their own numbers,
        // so clearing the harbour's record does not weaken them.
        harbour.Strengthened = [];
        harbour.StrengthenedBy = [];
        if (world.Guilds.Find(attackers) is null)
            return;
        SendHome(world, war);
        while (CallComrade(world, war))
            continue;
        // Whoever fought in any of these fights is kept once. Harbours reads this list to decide
        // who gets gold with a share.
        harbour.Fighters = [.. (hasBegun ? harbour.Fighters : []).Union(war.Players(world).Select(player => player.Id))];
        var fight = new HarbourFight(world, harbour, war);
        if (fight.IsWon)
        {
            // The winner defends against the next challenger, because HolderOf is asked anew for
            // each fight. After a defeat both holder and time stay as they were.
            harbour.Holder = attackers;
            harbour.Taken = world.Milliseconds;
        }
        foreach (var player in war.Players(world).ToArray())
            world.Tell(player, "HARBOR_START", fight.Reward(world.Touch(player)));
        Write(world, harbour, war, war.Attackers, fight.IsWon ? LetterKind.HarbourWon : LetterKind.HarbourMissed);
        Write(world, harbour, war, war.Defenders, fight.IsWon ? LetterKind.HarbourLost : LetterKind.HarbourHeld);
        Close(world, war);
    }

    /// <summary>Members who did not fight read how it went, and those who fought but did not see the end.</summary>
    static void Write(World world, Harbour harbour, HarbourWar war, HarbourSide side, LetterKind kind)
    {
        // A garrison has no guild, so nobody is written to. What Endings keeps for the fighters is
        // told when they come home.
        foreach (var member in (world.Guilds.Find(side.Guild)?.Members(world) ?? []).Where(member => !member.IsComputer))
            if (war.Has(member))
                Endings.Keep(world, world.Touch(member), kind, $"{harbour.Id}");
            else
                Letters.Write(world, member, kind, [$"{harbour.Id}"]);
    }
}
