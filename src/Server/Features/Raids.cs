namespace Tamberlow.Server;

/// <summary>Parties for raids: they are founded, joined and left, and comrades whom the computer plays fill them up.</summary>
public sealed class Raids : Feature
{
    /// <summary>Whoever waits longer goes home.</summary>
    const long Patience = 10 * 60_000;

    /// <summary>The chance that a comrade joins a party in a second.</summary>
    const double Company = 0.15;

    /// <summary>How far a comrade's level may be from the founder's.</summary>
    const int LevelsApart = 5;

    /// <summary>Among how many somebody is found for whoever has outgrown them all.</summary>
    const int Friends = 20;

    /// <summary>So many stand for all who might come along, when scouts imagine a raid.</summary>
    const int Known = 40;

    /// <summary>So long comrades leave the places to players whom the founder has called.</summary>
    const long Courtesy = 60_000;

    /// <summary>As long as somebody looks for a party, there are so many.</summary>
    const int Parties = 4;

    public override Commands Commands => new()
    {
        { "CBattle.COUNT", "CBATTLE_COUNT", Count },
        { "CBattle.LOBBYJOIN", "CBATTLE_ROOMLIST", Look },
        { "CBattle.LOBBYEXIT", "CBATTLE_LEAVEGUEST", turn => { turn.World.RaidLobby.Remove(turn.Player.Id); return []; } },
        { "CBattle.MAKEGAMEROOM", "CBATTLE_MAKEROOM", Found },
        { "CBattle.JOINGAMEROOM", "CBATTLE_JOINROOM", Join },
        { "CBattle.LEAVEGAMEROOM", "CBATTLE_LEAVEROOM", turn => Leave(turn.World, turn.Player) },
        { "CBattle.BREAKUP", turn => Lead(turn, "CBATTLE_BREAKUP", room => { BreakUp(turn.World, room, asker: turn.Player.Id); return Orders(turn.Player); }) },
        { "CBattle.KICK", turn => Lead(turn, "CBATTLE_EXITROOM", room => Kick(turn.World, room, turn.Double("Cb1"))) },
        { "CBattle.START", turn => Lead(turn, "CBATTLE_START", room => Start(turn.World, room, tellsOwner: false)) },
    };

    /// <summary>Whoever comes back after a lost line begins outside.</summary>
    public override void Describe(World world, Player player, NetObject snapshot) => Leave(world, player);

    public override void Second(World world)
    {
        world.RaidLobby.RemoveWhere(id => !world.Online.ContainsKey(id));
        foreach (var room in world.RaidRooms.Values.ToArray())
        {
            foreach (var member in room.Members.Select(world.GetPlayer).Where(member => member.IsAway(world)).ToArray())
                Leave(world, member);
            if (world.RaidRooms.ContainsKey(room.Id))
                SendStrangersAway(world, room);
            if (world.RaidRooms.ContainsKey(room.Id))
                Wait(world, room);
        }
        if (world.RaidLobby.Count > 0 && world.RaidRooms.Count < Parties && world.Dice.NextDouble() < Company)
            Call(world, world.GetPlayer(world.RaidLobby.ElementAt(world.Dice.Next(world.RaidLobby.Count))));
    }

    /// <summary>Comrades fill the party up. When nobody marches for too long, all go home.</summary>
    static void Wait(World world, RaidRoom room)
    {
        if (world.Milliseconds - room.Opened > Patience)
            BreakUp(world, room, PartyLeft.TimedOut);
        else if (!room.IsFull && !AwaitsPlayers(world, room) && world.Dice.NextDouble() < Company
            && FindComrade(world, world.GetPlayer(room.Id).Level, room) is { } comrade)
            Enter(world, room, comrade);
    }

    static bool AwaitsPlayers(World world, RaidRoom room) =>
        world.Milliseconds - room.Called < Courtesy && world.Playing.Any(player => !room.Members.Contains(player.Id) && room.Admits(player));

    /// <summary>Somebody whom the computer plays founds a party that a player who looks for one could join.</summary>
    static void Call(World world, Player player)
    {
        var beasts = Tables.GetBattleBosses().FindAll(beast => player.Beaten.Contains(beast.FrontEBattleArmyID) && beast.IsFairFor(player.Level));
        if (beasts.Count > 0 && FindComrade(world, player.Level) is { } founder)
            Open(world, new(founder, beasts[world.Dice.Next(beasts.Count)], level: 0, RaidRoom.Everybody, startsWhenFull: true, world.Milliseconds));
    }

    static void Open(World world, RaidRoom room)
    {
        world.RaidRooms[room.Id] = room;
        TellLobby(world, "CBATTLE_NEWROOM", room.ToWire());
    }

    /// <summary>What only the founder may do. When the party has marched in this very moment, there is nothing left to do.</summary>
    static NetMessage Lead(Turn turn, string reply, Func<RaidRoom, NetObject> rule) => RoomOf(turn.World, turn.Player) switch
    {
        null => NetMessage.Command("CBATTLE_COUNT", Count(turn.Player, Tables.GetBattleBosses())),
        { } room when room.Id == turn.Player.Id => NetMessage.Command(reply, rule(room)),
        _ => throw new Refusal(),
    };

    /// <summary>Scouts go out when the player looks at a single beast.</summary>
    static NetObject Count(Turn turn) => turn.Data.Has("Cb1")
        ? new() { { "1", new[] { Scout(turn.World, turn.Player, Tables.GetBattleBoss(turn.Int("Cb1")) ?? throw new Refusal()) } } }
        : Count(turn.Player, Tables.GetBattleBosses());

    static NetObject Count(Player player, List<VoGdBattleBoss> beasts) => new() { { "1", beasts.Select(beast => Count(player, beast)).ToArray() } };

    static RaidCount Count(Player player, VoGdBattleBoss beast) => new() { Beast = beast.idx, Raids = player.Today.Raids.GetValueOrDefault(beast.idx) };

    /// <summary>They know the player's party as it is. As long as he has none, they imagine a full one.</summary>
    static RaidCount Scout(World world, Player player, VoGdBattleBoss beast)
    {
        var count = Count(player, beast);
        if (!player.Beaten.Contains(beast.FrontEBattleArmyID))
            return count;
        var army = player.GetArmy(world);
        if (RoomOf(world, player) is not { IsReady: true } room || room.Beast != beast)
            return Tell(InFullParty(world, player, beast), beast.MaxPlayerCount);
        var party = room.Members.Select(world.GetPlayer).ToArray();
        var troops = Array.ConvertAll(party, member => member.GetArmy(world));
        return Tell((_, seed) => Raid.Wins(beast, party, troops, seed), party.Length);

        RaidCount Tell(Func<BattleUserData, int, bool> wins, int players) =>
            count with { Odds = Scouts.Imagine(() => Scouts.GetOdds(army, wins)), Players = players };
    }

    /// <summary>Whether an army of the player's would win a raid with such comrades as usually fill his party.</summary>
    public static Func<BattleUserData, int, bool> InFullParty(World world, Player player, VoGdBattleBoss beast)
    {
        // From weak to strong.
        var friends = FindComrades(world, player.Level, _ => true).OrderBy(friend => friend.Level * HeroCare.Of(friend)).ThenBy(friend => friend.Id).ToArray();
        // The same whenever he asks, whoever is on the way meanwhile.
        var company = friends.Chunk(1 + (friends.Length - 1) / Known).Select(alike => alike[alike.Length / 2])
            .Select(friend => (Friend: friend, Army: friend.GetArmy(world))).Where(friend => friend.Army.TotalHp > 0).ToArray();
        return (army, seed) =>
        {
            var comrades = company.Length == 0 ? [] : new Random(seed).GetItems(company, beast.MaxPlayerCount - 1);
            return Raid.Wins(beast, [player, .. comrades.Select(comrade => comrade.Friend)], [army, .. comrades.Select(comrade => comrade.Army)], seed);
        };
    }

    static NetObject Look(Turn turn)
    {
        turn.World.RaidLobby.Add(turn.Player.Id);
        return new() { { "List", turn.World.RaidRooms.Values.Select(room => room.ToWire()).ToArray() } };
    }

    public override void End(World world, Player player)
    {
        world.RaidLobby.Remove(player.Id);
        Leave(world, player);
    }

    static NetObject Found(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var wish = turn.Read<FoundParty>();
        var beast = Tables.GetBattleBoss(wish.Beast) ?? throw new Refusal();
        var option = wish.Option;
        RequireFit(world, player, beast);
        if ((option == RaidRoom.SameNation && player.Country < 1) || (option == RaidRoom.SameGuild && player.Guild < 1))
            throw new Refusal();
        RaidRoom room = new(player, beast, Math.Clamp(wish.Level, 0, player.Level),
            option is RaidRoom.SameNation or RaidRoom.SameGuild ? option : RaidRoom.Everybody, wish.StartsWhenFull, world.Milliseconds);
        world.RaidLobby.Remove(player.Id);
        player.LastRaid = beast.EBattleCityID;
        Open(world, room);
        return new PartyFounded
        {
            Party = room.ToWire(), Founder = Describe(world, player), Soldiers = player.Soldiers(world), Orders = player[MilitaryCommand],
        };
    }

    static NetObject Join(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (!world.RaidRooms.TryGetValue(turn.Double("Cb1"), out var room))
            throw new Refusal("ERROR_PARTY_GONE");
        if (room.IsFull || !room.Admits(player))
            throw new Refusal("ERROR_PARTY_CLOSED");
        RequireFit(world, player, room.Beast);
        world.RaidLobby.Remove(player.Id);
        Enter(world, room, player);
        return new PartyJoined
        {
            Party = room.ToWire(), Members = [.. room.Members.Select(id => Describe(world, world.GetPlayer(id)))], Soldiers = player.Soldiers(world),
            Orders = player[MilitaryCommand],
        };
    }

    /// <summary>Only whoever could fight at once may gather.</summary>
    static void RequireFit(World world, Player player, VoGdBattleBoss beast)
    {
        if (RoomOf(world, player) is not null)
            throw new Refusal("ERROR_CON_JOINROMM_2");
        if (HarbourWars.Of(world, player)?.Has(player) == true)
            throw new Refusal("ERROR_350210");
        if (!player.Beaten.Contains(beast.FrontEBattleArmyID))
            throw new Refusal("UI_RAID_UNAVAILABLE");
        if (player.Today.Raids.GetValueOrDefault(beast.idx) >= beast.ConutryAttackCount)
            throw new Refusal("UI_RAID_SPENT");
        if (player[MilitaryCommand] < 1)
            throw new Refusal("ERROR_240305");
        if (player.IsTired(WaittingTimeType.Battle))
            throw new Refusal("ERROR_250205");
        if (player.GetArmy(world).TotalHp < 1)
            throw new Refusal("ERROR_340203");
    }

    static void Enter(World world, RaidRoom room, Player player)
    {
        foreach (var member in room.Members)
            world.Tell(world.GetPlayer(member), "CBATTLE_ENTERROOM", Describe(world, player));
        room.Members.Add(player.Id);
        TellLobby(world, "CBATTLE_USERCOUNT", new PartySize { Party = room.Id, Members = room.Members.Count });
        if (room is { IsFull: true, StartsWhenFull: true })
            Start(world, room, tellsOwner: true);
    }

    /// <summary>Who founded a party takes it along.</summary>
    static NetObject Leave(World world, Player player)
    {
        if (RoomOf(world, player) is not { } room)
            return Orders(player);
        if (room.Id == player.Id)
            BreakUp(world, room, asker: player.Id);
        else
            Remove(world, room, player.Id);
        return Orders(player);
    }

    /// <summary>Whoever has left a guild is none of its party any more, and the party that he founded for it ends.</summary>
    static void SendStrangersAway(World world, RaidRoom room)
    {
        var strangers = room.Members.Select(world.GetPlayer).Where(member => !room.Admits(member)).ToArray();
        if (Array.Exists(strangers, stranger => stranger.Id == room.Id))
        {
            BreakUp(world, room);
            return;
        }
        foreach (var stranger in strangers)
        {
            world.Tell(stranger, "CBATTLE_BANNED", Orders(stranger));
            Remove(world, room, stranger.Id);
        }
    }

    static NetObject Kick(World world, RaidRoom room, double id)
    {
        if (id == room.Id)
            throw new Refusal();
        if (room.Members.Contains(id))
            world.Tell(world.GetPlayer(id), "CBATTLE_BANNED", Orders(world.GetPlayer(id)));
        return Remove(world, room, id, room.Id);
    }

    /// <param name="asker">hears of it in the reply</param>
    static NetObject Remove(World world, RaidRoom room, double id, double asker = 0)
    {
        room.Members.Remove(id);
        NetObject news = new PartyMemberLeft { Party = room.Id, Member = id };
        foreach (var member in room.Members.Where(member => member != asker))
            world.Tell(world.GetPlayer(member), "CBATTLE_EXITROOM", news);
        TellLobby(world, "CBATTLE_USERCOUNT", new PartySize { Party = room.Id, Members = room.Members.Count });
        return news;
    }

    /// <param name="asker">hears of it in the reply</param>
    static void BreakUp(World world, RaidRoom room, byte reason = 0, double asker = 0)
    {
        Close(world, room);
        foreach (var member in room.Members.Where(id => id != asker).Select(world.GetPlayer))
            world.Tell(member, "CBATTLE_BREAKUP", Orders(member) with { Reason = reason });
    }

    static void Close(World world, RaidRoom room)
    {
        world.RaidRooms.Remove(room.Id);
        TellLobby(world, "CBATTLE_REMOVEROOM", new() { { "C1", new[] { room.Id } } });
    }

    /// <summary>
    /// The party marches, and everybody is told the battle with his own spoils. What the computer's players do among themselves
    /// is not fought.
    /// </summary>
    static NetObject Start(World world, RaidRoom room, bool tellsOwner)
    {
        if (!room.IsReady)
            throw new Refusal();
        Close(world, room);
        var party = room.Members.Select(world.GetPlayer).ToArray();
        if (Array.TrueForAll(party, member => member.IsComputer))
            return [];
        var raid = new Raid(world, room, party);
        foreach (var member in party.Where(member => !member.IsComputer && (tellsOwner || member.Id != room.Id)))
            world.Tell(member, "CBATTLE_START", raid.Reward(world.Touch(member)));
        return tellsOwner ? [] : raid.Reward(world.Touch(party[0]));
    }

    /// <summary>Somebody who has time. Nobody comes when the one who is asked has no soldiers left.</summary>
    static Player? FindComrade(World world, int level, RaidRoom? room = null)
    {
        var comrades = FindComrades(world, level, player => (room is null || room.Admits(player)) && RoomOf(world, player) is null);
        if (comrades.Length == 0)
            return null;
        var comrade = comrades[world.Dice.Next(comrades.Length)];
        return comrade.GetArmy(world).TotalHp > 0 ? comrade : null;
    }

    /// <summary>People of about that level whom the computer plays. Whoever has outgrown them all raids with the greatest.</summary>
    static Player[] FindComrades(World world, int level, Func<Player, bool> isFit)
    {
        var people = world.Players.Where(player => player.IsComputer && isFit(player));
        var comrades = people.Where(player => Math.Abs(player.Level - level) <= LevelsApart).ToArray();
        return comrades.Length > 0 ? comrades : [.. people.OrderBy(player => Math.Abs(player.Level - level)).Take(Friends)];
    }

    public static RaidRoom? RoomOf(World world, Player player) => world.RaidRooms.Values.FirstOrDefault(room => room.Members.Contains(player.Id));

    static PartyLeft Orders(Player player) => new() { Orders = player[MilitaryCommand] };

    static PartyMember Describe(World world, Player player)
    {
        var guild = world.Guilds.Find(player.Guild);
        return new()
        {
            Id = player.Id, Name = player.Name, Level = player.Level, Nation = player.Country, Guild = guild?.Name ?? "", Mark = guild?.Mark ?? 0,
            MarkLevel = guild?.MarkLevel ?? 0,
        };
    }

    static void TellLobby(World world, string news, NetObject data)
    {
        foreach (var id in world.RaidLobby)
            world.Tell(world.GetPlayer(id), news, data);
    }
}

public sealed partial class Player
{
    /// <summary>The city of the beast that the player has last gathered a party against: the next one is likely to go there again.</summary>
    public int LastRaid { get; set; }
}

public sealed partial class Today
{
    /// <summary>Raids on each beast, won or lost: the game counts them, too.</summary>
    public Dictionary<int, int> Raids { get; set; } = [];
}
