namespace Tamberlow.Server;

/// <summary>
/// The summer isles, over which the three nations fight from eight to nine on summer evenings. An isle belongs to whoever has
/// landed there last; one on which others stand has to be fought for, one army after the other.
/// </summary>
public sealed class SummerBattles : Feature
{
    public const int Capitals = 3;

    /// <summary>The skills by their ids: soldiers come back, a march to any friendly isle, a stronger attack, a delay for somebody else.</summary>
    const int Reserves = 0, FairWind = 1, FireShip = 2, Storm = 3, NoSkill = -1;

    const int ForGold = 1, ForExploit = 2;

    /// <summary>What a fire ship adds to the strength, in percent, and the share of the missing soldiers that reserves bring.</summary>
    const int Fire = 20;
    const double ReservesShare = 0.5;

    /// <summary>Those whom the computer plays who come for each nation with the first player.</summary>
    const int Crew = 8;

    /// <summary>So long after the last command somebody still counts as there: nobody earns a share in his sleep.</summary>
    const long Patience = 600_000;

    /// <summary>Levels that make no difference between two players.</summary>
    const int AlikeLevels = 3;

    /// <summary>For so long nobody whom the computer plays attacks the same player again.</summary>
    const long Calm = 300_000;

    /// <summary>More defeats make enemies no weaker.</summary>
    const int MostDefeats = 4;

    public static VoGdSummerEventConfig Config => Tables.GetSummerEventConfig();

    public override Commands Commands => new()
    {
        { "SEvent.JOIN", "SEVENT_JOIN", Join },
        { "SEvent.EXIT", "SEVENT_EXIT", Leave },
        { "SEvent.MOVE", turn => March(turn, FindIsle(turn.Int("S1")), NoSkill) },
        { "SEvent.PLUNDER", "SEVENT_PLUNDER", Plunder },
        { "SEvent.SKILL", UseSkill },
        { "SEvent.BUFF", "SEVENT_BUFF", Strengthen },
        { "SEvent.SCAN", "SEVENT_SCAN", Scout },
        { "SEvent.BUYSKILL", "SEVENT_BUYSKILL", BuySkill },
    };

    static bool IsLargeEnough(Player player) => player.Level >= Config.JoinMinLevel && player.Country > 0;

    /// <summary>Who has an army on the isles tonight.</summary>
    public static IEnumerable<Player> Armies(World world, Isles isles) => world.Players.Where(isles.Has);

    static VoGdSummerEventCity FindIsle(int isle) => Tables.GetSummerEventCity(isle) ?? throw new Refusal();

    static (Isles Isles, Landing Landing) Here(Turn turn)
    {
        if (SummerEvenings.Tonight(turn.World) is not { } isles || !isles.Has(turn.Player))
            throw new Refusal("ERROR_SUMMER_OVER");
        var now = turn.World.Milliseconds;
        var landing = turn.Player.Landing!;
        landing.Came += Math.Max(0, now - Math.Max(landing.Came, landing.Stays)); // time away does not count
        landing.Stays = now + Patience;
        return (turn.World.Touch(isles), landing);
    }

    static NetObject Join(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (player.Level < Config.JoinMinLevel)
            throw new Refusal("EventBattleMessag19");
        if (player.Country == 0)
            throw new Refusal("ERROR_SUMMER_NATION");
        SummerEvenings.LookAtClock(world); // nobody may have been there a moment ago
        var isles = SummerEvenings.Tonight(world) ?? throw new Refusal("ERROR_SUMMER_OVER");
        if (!isles.Has(player))
        {
            if (!Armies(world, isles).Any(other => other.IsComputer))
                Muster(world, isles, player);
            Land(world, isles, player, player.Country);
        }
        new OpenMap("SEVENT_UPDATE", viewer => Look(world, viewer), viewer => Draw(world, viewer)).Open(world, player);
        return Describe(world, isles, player, Here(turn).Landing) with { Bonus = isles.Bonus };
    }

    static void Land(World world, Isles isles, Player player, int isle) =>
        world.Touch(player).Landing = new() { Evening = isles.Begins, Came = world.Milliseconds, Isle = isle, Attacks = Config.DefaultAttackCount };

    /// <summary>People of about the player's size come for each nation. They stand where their nation already is.</summary>
    static void Muster(World world, Isles isles, Player player)
    {
        foreach (var nation in Enumerable.Range(1, Nations.Count))
        {
            var isle = Enumerable.Range(1, isles.Holders.Length).Where(isle => isles.Holders[isle - 1] == nation).ToArray();
            foreach (var other in world.Players.Where(other => other.IsComputer && other.Country == nation && IsLargeEnough(other))
                .OrderBy(other => Math.Abs(other.Level - player.Level)).ThenBy(other => other.Id).Take(Crew).ToList())
                Land(world, isles, other, isle[world.Dice.Next(isle.Length)]);
        }
    }

    /// <summary>The army waits in the capital, where nobody can harm it.</summary>
    static NetObject Leave(Turn turn)
    {
        if (turn.Player.Landing is { } landing)
            landing.Isle = turn.Player.Country;
        return [];
    }

    /// <summary>Lands on a friendly or an empty isle, or fights for it.</summary>
    static NetMessage March(Turn turn, VoGdSummerEventCity isle, int skill)
    {
        var world = turn.World;
        var player = turn.Player;
        var (isles, landing) = Here(turn);
        if (!isle.Neighbours.Contains(landing.Isle))
            throw new Refusal("UI_SUMMER_FAR");
        if (isle.IsCapital && isle.idx != player.Country)
            throw new Refusal("UI_SUMMER_CAPITAL");
        if (!world.IsOver(landing.MovesAt))
            throw new Refusal("UI_SUMMER_REST");
        if (isles.Holders[isle.idx - 1] != player.Country && FindDefender(world, isles, player, isle.idx) is { } defender)
            return Attack(turn, isles, isle, defender, skill);
        if (skill != NoSkill)
            return Fail(landing, skill);
        Occupy(isles, player, isle.idx);
        landing.MovesAt = world.Milliseconds + Config.MoveWaitTime * 1000L;
        return NetMessage.Command("SEVENT_MOVE", Describe(world, isles, player, landing));
    }

    /// <summary>
    /// Of those who stand there, another player of about the attacker's size comes to meet him first, and a much greater or
    /// smaller one last.
    /// </summary>
    static Player? FindDefender(World world, Isles isles, Player player, int isle) => Enemies(world, isles, player, isle)
        .OrderBy(other => IsSpared(world, player, other))
        .ThenBy(other => other.IsComputer || player.IsComputer ? 1 : Math.Abs(other.Level - player.Level) <= AlikeLevels ? 0 : 2)
        .ThenBy(_ => world.Dice.Next()).FirstOrDefault();

    public static IEnumerable<Player> Enemies(World world, Isles isles, Player player, int isle) =>
        Armies(world, isles).Where(other => other.Landing!.Isle == isle && other.Country != player.Country);

    /// <summary>Those whom the computer plays leave a player alone whom they have attacked a moment ago.</summary>
    public static bool IsSpared(World world, Player attacker, Player other) =>
        attacker.IsComputer && !other.IsComputer && other.Landing!.CalmUntil > world.Milliseconds;

    static void Occupy(Isles isles, Player player, int isle)
    {
        player.Landing!.Isle = isle;
        if (isles.Holders[isle - 1] == player.Country)
            return;
        isles.Holders[isle - 1] = player.Country;
        player.Did(Deed.IslesTaken);
    }

    static NetMessage Attack(Turn turn, Isles isles, VoGdSummerEventCity isle, Player other, int skill)
    {
        var world = turn.World;
        var player = turn.Player;
        var landing = turn.Player.Landing!;
        var target = turn.World.Touch(other).Landing!;
        if (landing.Attacks < 1)
            throw new Refusal("UI_SUMMER_SPENT");
        var fight = Fight.OnIsles(world, player, other, landing.Attack * VoGdSummerEventConfig.Step + (skill == FireShip ? Fire : 0),
            target.Defence * VoGdSummerEventConfig.Step);
        landing.Attacks--;
        landing.Skills.Remove(skill);
        Count(landing, fight.IsWon);
        Count(target, !fight.IsWon);
        player.Did(Deed.BattlesAgainstPlayers);
        landing.MovesAt = world.Milliseconds
            + (Config.MoveWaitTime + (fight.IsWon ? Config.AttackSuccessIncreaseMoveTime : Config.AttackFailIncreaseMoveTime)) * 1000L;
        landing.PlundersAt -= (fight.IsWon ? Config.AttackSuccessDecreasePlunderTime : Config.AttackFailDecreasePlunderTime) * 1000L;
        if (fight.IsWon)
        {
            target.Isle = other.Country;
            target.MovesAt = Math.Max(target.MovesAt, world.Milliseconds) + Config.DefenceFailIncreaseMoveTime * 1000L;
            if (FindDefender(world, isles, player, isle.idx) is null)
                Occupy(isles, player, isle.idx);
        }
        target.CalmUntil = world.Milliseconds + Calm;
        world.Tell(other, "SEVENT_ATTACKED", new IsleDefended
        {
            Soldiers = other.Soldiers(world), Barracks = other[Soldier], Result = fight.Code, Landing = ToWire(world, target), Attacker = player.Name,
            Holders = isles.Holders, Armies = Count(world, isles, other),
        });
        var soldiers = player.Soldiers(world);
        if (soldiers.AreFull == 1)
            turn.TellSoldiers();
        return NetMessage.Command("SEVENT_ATTACK", new IsleAttacked
        {
            Barracks = player[Soldier], Result = fight.Code, Landing = ToWire(world, landing), AttacksLeft = landing.Attacks, Enemy = other.Name, Skill = skill,
            Holders = isles.Holders, Armies = Count(world, isles, player),
            Soldiers = soldiers.AreFull == 1 ? null : soldiers, // the game also says that soldiers are missing
        });
    }

    static void Count(Landing landing, bool isWon) => landing.Defeats = Math.Clamp(landing.Defeats + (isWon ? -1 : 1), 0, MostDefeats);

    /// <summary>What the people of the isle have to give, more where a bonus lies.</summary>
    static NetObject Plunder(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var (isles, landing) = Here(turn);
        var isle = FindIsle(landing.Isle);
        if (isle.BounsRate <= 0)
            throw new Refusal("UI_SUMMER_POOR_HERE");
        if (!world.IsOver(landing.PlundersAt))
            throw new Refusal("UI_SUMMER_PLUNDERED");
        var coin = Config.GetPlunder(player.Level, isle, isles.Bonus);
        var food = coin * Config.FoodPN / 100;
        var exploit = coin * Config.ExploitPN / 100;
        player.Earn(Coin, coin);
        player.Earn(Food, food);
        player.Earn(Exploit, exploit);
        landing.PlundersAt = world.Milliseconds + Config.PlunderWaitTime * 1000L;
        return new IslePlundered
        {
            Landing = ToWire(world, landing), Coin = player[Coin], CoinFound = coin, Food = player[Food], FoodFound = food, Exploit = player[Exploit],
            ExploitFound = exploit,
        };
    }

    static NetMessage UseSkill(Turn turn)
    {
        var player = turn.Player;
        var (isles, landing) = Here(turn);
        var wish = turn.Read<UseSkill>();
        if (!landing.Skills.Contains(wish.Skill))
            throw new Refusal();
        if (wish.Skill == Reserves)
            return CallReserves(turn, landing);
        var isle = FindIsle(wish.Isle);
        if (!turn.World.IsOver(landing.MovesAt))
            throw new Refusal("UI_SUMMER_REST");
        var isFriendly = isles.Holders[isle.idx - 1] == player.Country;
        if (wish.Skill == FairWind)
            return isFriendly ? SailWithTheWind(turn.World, isles, player, isle) : throw new Refusal("UI_SUMMER_TAKEN");
        if (isle.IsCapital)
            throw new Refusal("UI_SUMMER_CAPITAL");
        if (isFriendly)
            throw new Refusal("UI_SUMMER_TAKEN");
        return wish.Skill == Storm ? SendStorm(turn.World, isles, player, isle) : March(turn, isle, wish.Skill);
    }

    static NetMessage CallReserves(Turn turn, Landing landing)
    {
        var world = turn.World;
        var player = turn.Player;
        landing.Skills.Remove(Reserves);
        player.Earn(Soldier, (int)(Math.Max(0, Soldiers.Room(world, player)) * ReservesShare));
        player.Muster(world);
        turn.TellSoldiers();
        return NetMessage.Command("SEVENT_SCSKILL", new ReservesCame { Skill = Reserves, Barracks = player[Soldier] });
    }

    static NetMessage SailWithTheWind(World world, Isles isles, Player player, VoGdSummerEventCity isle)
    {
        var landing = player.Landing!;
        landing.Skills.Remove(FairWind);
        landing.Isle = isle.idx;
        return NetMessage.Command("SEVENT_MOVESKILL",
            new FairWindBlew { Skill = FairWind, Landing = ToWire(world, landing), Holders = isles.Holders, Armies = Count(world, isles, player) });
    }

    /// <summary>Whoever defends the isle has to wait for his next plunder.</summary>
    static NetMessage SendStorm(World world, Isles isles, Player player, VoGdSummerEventCity isle)
    {
        if (FindDefender(world, isles, player, isle.idx) is not { } other)
            return Fail(player.Landing!, Storm);
        player.Landing!.Skills.Remove(Storm);
        var target = world.Touch(other).Landing!;
        target.PlundersAt = Math.Max(target.PlundersAt, world.Milliseconds) + Config.IncreasePlunderSkillTime * 1000L;
        world.Tell(other, "SEVENT_FTATTACKEDSKILL", new StormSuffered { Seconds = world.SecondsUntil(target.PlundersAt), Enemy = player.Name });
        return NetMessage.Command("SEVENT_FTATTACKSKILL", new StormSent { Skill = Storm, Enemy = other.Name });
    }

    /// <summary>Nobody was there, and the skill is spent.</summary>
    static NetMessage Fail(Landing landing, int skill)
    {
        landing.Skills.Remove(skill);
        return NetMessage.Command("SEVENT_FAILSKILL", new() { { "S1", skill } });
    }

    /// <summary>Exploits drill the weaker side of the army, gold feasts both.</summary>
    static NetObject Strengthen(Turn turn)
    {
        var player = turn.Player;
        var landing = Here(turn).Landing;
        const int Most = VoGdSummerEventConfig.MostSteps;
        if (Math.Min(landing.Attack, landing.Defence) >= Most)
            throw new Refusal("UI_SUMMER_STRONGEST");
        if (turn.Int("S1") == ForGold)
        {
            player.Pay(Point, VoGdSummerEventConfig.GetFeastPrice(landing.Attack, landing.Defence));
            landing.Attack = Math.Min(Most, landing.Attack + 1);
            landing.Defence = Math.Min(Most, landing.Defence + 1);
        }
        else if (turn.Int("S1") == ForExploit)
        {
            player.Pay(Exploit, VoGdSummerEventConfig.GetDrillPrice(player.Level, landing.Attack, landing.Defence));
            if (landing.Attack <= landing.Defence)
                landing.Attack++;
            else
                landing.Defence++;
        }
        else
            throw new Refusal();
        return new LandingStrengthened
        {
            Exploit = player[Exploit], Gold = player[Point], AttackSteps = landing.Attack, DefenceSteps = landing.Defence, IsBought = true,
        };
    }

    static NetObject Scout(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var (isles, landing) = Here(turn);
        if (!world.IsOver(landing.ScoutsUntil))
            throw new Refusal();
        player.Pay(Point, Config.ScanPrice);
        landing.ScoutsUntil = world.Milliseconds + Config.ScanTime * 1000L;
        return new IslesScouted { Gold = player[Point], Seconds = Config.ScanTime, Armies = Count(world, isles, player) };
    }

    static NetObject BuySkill(Turn turn)
    {
        var player = turn.Player;
        var landing = Here(turn).Landing;
        var skill = turn.Int("S1");
        if (skill < 0 || skill >= Config.SkillPrices.Length || !landing.Skills.Add(skill))
            throw new Refusal();
        player.Pay(Point, Config.SkillPrices[skill]);
        return new SkillBought { Skills = [.. landing.Skills], Gold = player[Point] };
    }

    static IslesState Describe(World world, Isles isles, Player player, Landing landing) =>
        new() { Landing = ToWire(world, landing), Holders = isles.Holders, Armies = Count(world, isles, player) };

    static LandingState ToWire(World world, Landing landing) => new()
    {
        Isle = landing.Isle, PlunderRest = world.SecondsUntil(landing.PlundersAt), MoveRest = world.SecondsUntil(landing.MovesAt), AttackSteps = landing.Attack,
        DefenceSteps = landing.Defence, Attacks = landing.Attacks, Skills = [.. landing.Skills], Scouts = world.SecondsUntil(landing.ScoutsUntil),
    };

    /// <summary>Another number when an isle has other holders, or scouts see armies come and go.</summary>
    static int Look(World world, Player viewer)
    {
        var look = new HashCode();
        var isles = world.Isles.First();
        foreach (var number in isles.Has(viewer) ? isles.Holders.Concat(Count(world, isles, viewer)) : []) // old maps stay as they are on other evenings
            look.Add(number);
        return look.ToHashCode();
    }

    static IslesChanged Draw(World world, Player viewer) => new() { Holders = world.Isles.First().Holders, Armies = Count(world, world.Isles.First(), viewer) };

    /// <summary>How many armies stand on each isle, for who has scouts out.</summary>
    static int[] Count(World world, Isles isles, Player reader)
    {
        if (reader.Landing!.ScoutsUntil <= world.Milliseconds)
            return [];
        var armies = new int[isles.Holders.Length];
        foreach (var player in Armies(world, isles))
            armies[player.Landing!.Isle - 1]++;
        return armies;
    }
}
