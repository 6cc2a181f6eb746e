namespace Tamberlow.Server;

/// <summary>What is fought for. Each kind has marching orders of its own that are free; in the colonies trumpets call.</summary>
public enum BattleKind { Stage = 0, Farm = 1, City = 2, Mine = 3, Conquest = 4, Colony = 5, Isles = 6 }

/// <summary>A battle that a player has begun. The server decides it by the game's rules, and the game shows it again from the same chance.</summary>
public sealed class Fight
{
    /// <summary>Where chance can begin.</summary>
    public const int Chances = 10_000;

    /// <summary>The share of the fallen whom the people at home bring back to life, beside those whom healers save.</summary>
    const double NursedAtHome = 0.5;

    readonly Player _player;
    readonly Team _team;
    readonly BattleKind _kind;
    readonly BattleUserData _attackers;
    readonly BattleUserData? _defenders;
    readonly Battle _battle;
    readonly int _seed;
    readonly Countdown? _rest;

    Fight(World world, Player player, BattleKind kind, int minutes, BattleSide defence, BattleUserData? defenders, BattleUserData? attackers = null)
    {
        _player = player;
        _team = Team.Of(world, player, BoldnessOf(player, kind));
        _kind = kind;
        _attackers = attackers ?? GetArmy(world, player, kind);
        _defenders = defenders;
        _seed = world.Dice.Next(Chances);
        if (kind is not (BattleKind.Colony or BattleKind.Isles) && player.IsTired(WaittingTimeType.Battle))
            throw new Refusal("ERROR_250205");
        if (_attackers.TotalHp < 1)
            throw new Refusal("ERROR_340203");
        if (kind != BattleKind.Isles)
            player.UseOrder(world, kind);
        var fought = _attackers.Clon();
        _battle = Play(fought, defence, _seed);
        player.TakeLosses(world, fought, NursedAfter(kind, player));
        if (minutes > 0 && kind != BattleKind.Colony)
            _rest = player.Tire(world, WaittingTimeType.Battle, minutes * 60, Tables.GetWorldConfig().BattleTime);
    }

    /// <summary>The army that was fought, if it was no player's.</summary>
    int Army { get; init; }

    /// <summary>Those who defended, as they stood before the battle, where the player can learn from it.</summary>
    Func<BattleSide>? Enemy { get; init; }

    string? Prize => _kind switch
    {
        BattleKind.City or BattleKind.Conquest => "city",
        BattleKind.Farm => "farm",
        BattleKind.Mine => "mine",
        BattleKind.Colony => "camp",
        _ => null,
    };

    public bool IsWon => _battle.IsVictory;
    public int Code => _battle.Code;

    /// <summary>Against an army that the computer keeps somewhere; the game knows it by its id.</summary>
    public static Fight Against(World world, Player player, BattleKind kind, int army)
    {
        var enemy = Muster(army);
        // The minutes that such a battle tires.
        var fight = new Fight(world, player, kind, Tables.GetWorldConfig().ccccc, enemy(), null) { Army = army, Enemy = enemy };
        Endings.Keep(world, player, Tables.GetBattleNpcReadonly(army)!.Name, fight.IsWon);
        return fight;
    }

    /// <summary>Against those who defend another player's city.</summary>
    public static Fight Against(World world, Player player, BattleKind kind, Player other)
    {
        People.CatchUp(world, other);
        var defenders = other.GetDefence(world);
        var fought = defenders.Clon();
        var fight = new Fight(world, player, kind, Tables.GetWorldConfig().ddddd,
            BattleSide.Of(Tables, fought, isEnemy: true), defenders) { Enemy = Muster(defenders) };
        world.Touch(other).TakeLosses(world, fought, NursedAtHome);
        return fight;
    }

    /// <summary>For a summer isle: no orders, no rest, and what both have done to be stronger, in percent.</summary>
    public static Fight OnIsles(World world, Player player, Player other, int attack, int defence)
    {
        People.CatchUp(world, other);
        var attackers = player.GetArmy(world);
        var defenders = other.GetDefence(world);
        if (player.IsComputer && !other.IsComputer)
            Outfitter.Match(attackers, defenders, other.Landing!.Defeats);
        else if (other.IsComputer && !player.IsComputer)
            Outfitter.Match(defenders, attackers, player.Landing!.Defeats);
        attackers.HeroDataList.ForEach(hero => hero.PercentAttack += attack);
        defenders.HeroDataList.ForEach(hero => hero.PercentDefence += defence);
        var fought = defenders.Clon();
        var fight = new Fight(world, player, BattleKind.Isles, 0, BattleSide.Of(Tables, fought, isEnemy: true), defenders, attackers);
        world.Touch(other).TakeLosses(world, fought, NursedOnIsles(other));
        return fight;
    }

    /// <summary>The share of an attacker's fallen who come back without healers.</summary>
    static double NursedAfter(BattleKind kind, Player player) => kind switch
    {
        BattleKind.Isles => NursedOnIsles(player),
        BattleKind.Colony => Tables.GetColonyConfig().ColonySoldierPN,
        _ => 0,
    };

    /// <summary>Those whom the computer plays hire no soldiers, and would have none left after half an evening.</summary>
    static double NursedOnIsles(Player player) => player.IsComputer ? 1 : NursedAtHome;

    /// <summary>The army that marches.</summary>
    public static BattleUserData GetArmy(World world, Player player, BattleKind kind)
    {
        var army = player.GetArmy(world);
        army.HeroDataList.ForEach(hero => hero.PercentAttack += BoldnessOf(player, kind));
        return army;
    }

    /// <summary>At a camp the army is as bold as the player's last charge has made it.</summary>
    static int BoldnessOf(Player player, BattleKind kind) => kind == BattleKind.Colony ? player.Camp!.Momentum : 0;

    /// <summary>Those who defend a player's city, fresh for each battle.</summary>
    internal static Func<BattleSide> Muster(BattleUserData defenders) => () => BattleSide.Of(Tables, defenders.Clon(), isEnemy: true);

    /// <summary>An army of the computer, fresh for each battle.</summary>
    internal static Func<BattleSide> Muster(int army)
    {
        var model = new BattleNpcData(army, null).GetArmyData()!;
        return () => BattleSide.Of(Tables, model.Clon());
    }

    internal static Battle Play(BattleUserData fighters, BattleSide defence, int seed)
    {
        var battle = new Battle(Tables, BattleSide.Of(Tables, fighters, isEnemy: false), defence, seed);
        battle.Play();
        return battle;
    }

    /// <summary>What the game needs to show the battle.</summary>
    public BattleOutcome Tell(World world) => new()
    {
        Attackers = ArmyState.Of(_attackers), Result = Code, AttackersLeft = _battle.Attackers.Survivors,
        DefendersLeft = _battle.Defenders.Survivors, Seed = _seed,
        Soldiers = _player.Soldiers(world), LastSeed = _battle.Seed,
        Defenders = _defenders is null ? null : ArmyState.Of(_defenders),
        Army = _defenders is null ? Army : null, // the game may have marched against somebody who has left the place since
        Lesson = !IsWon && !_player.IsComputer && Enemy is not null ? Hindsight.Later(new Hindsight(_player, _team, _attackers, Enemy).Learn) : null,
    };

    /// <summary>How long the army rests afterwards.</summary>
    public WaitState? GetRest(World world) => _rest?.ToWire(world);

    /// <summary>Tells players of the battle by letter, those who can read it.</summary>
    public void Report(World world, params (Player To, LetterKind Kind, string[] Names)[] letters)
    {
        var readers = Array.FindAll(letters, letter => !letter.To.IsComputer);
        if (readers.Length == 0)
            return;
        var replay = Letters.Keep(world, _attackers, _defenders!, _battle, _seed, Prize);
        foreach (var (to, kind, names) in readers)
            Letters.Report(world, to, kind, names, replay);
    }
}
