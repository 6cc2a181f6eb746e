namespace Tamberlow.Server;

/// <summary>The armoury's forge: blows that may slip, and heat that makes the smith rest.</summary>
public sealed class Forge : Feature
{
    const int Sure = 100;

    public override Commands Commands => new()
    {
        { "Item.REINFORCEMENT", "ITEM_REINFORCEMENT", Tell },
        { "Item.UPGRADE", "ITEM_UPGRADE", Enhance },
        { "Item.DOWNGRADE", "ITEM_DOWNGRADE", TakeDown },
        { "Item.RESETABILITY", "ITEM_RESETABILITY", TryOthers },
    };

    static NetObject Tell(Turn turn)
    {
        var question = turn.Read<AskSmith>();
        return new SmithState
        {
            Before = SmithPrices.GetRate(turn.World.HalfHour - 1), Now = SmithPrices.GetRate(turn.World.HalfHour),
            Items = question.WithItems ? Items.ToWire(turn.Player.Items) : null, Heroes = question.WithHeroes ? Heroes.List(turn, turn.Player.Heroes) : null,
        };
    }

    /// <summary>All blows are paid for, those that slip as well. Gold makes the smith's hand sure.</summary>
    static NetObject Enhance(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var rules = Tables.GetWorldConfig();
        var wish = turn.Read<EnhanceItem>();
        var (item, row) = player.GetEquipment(wish.Item);
        var isSure = wish.IsSure == 1;
        var steps = Turn.Count(wish.Blows);
        if (row.IsReinforcement != 1)
            throw new Refusal("UI_ITEM_NOTUPGRADEABLE");
        if (steps > Math.Min(player.LevelOf(BuildingIdx.Armory), rules.MaxReinforcement) - item.Level)
            throw new Refusal("UI_EQUIPSTRENGTH_BUBBLE_UPGRADEARMORY");
        if (steps > CountBlows(world, player) || isSure && player.Passes < 1)
            throw new Refusal();

        var rate = SmithPrices.GetRate(world.HalfHour);
        player.Pay(Coin, SmithPrices.GetSteps(item.ToGame(), steps));
        if (isSure)
            player.Pay(Point, SmithPrices.GetSureness(steps, rate));
        var held = Enumerable.Range(0, steps).Count(_ => isSure || Holds(world.Dice, rate));
        item.SetLevel(item.Level + held);
        player.Did(Deed.EquipmentEnhanced, held);
        Items.Refit(turn, item);
        var wait = player.Tire(world, WaittingTimeType.Strength, (int)(steps * rules.ReinforcementWaittingTime * 60), rules.ReinforcmentTime);
        return new ItemEnhanced
        {
            Item = item.ToWire(), Coin = player[Coin], Gold = player[Point], Rest = wait.ToWire(world), Held = held,
            Before = SmithPrices.GetRate(world.HalfHour - 1), Now = rate,
        };
    }

    public static bool Holds(Random dice, int rate) => dice.Next(Sure) < rate;

    /// <summary>How many blows the forge bears before it is too hot.</summary>
    public static int CountBlows(World world, Player player) => player.IsTired(WaittingTimeType.Strength) ? 0
        : SmithPrices.GetBlows(player.Countdowns.Find(countdown => countdown.Type == WaittingTimeType.Strength)?.SecondsLeft(world));

    static NetObject TakeDown(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<TakeDownItem>();
        var (item, _) = player.GetEquipment(wish.Item);
        if (item.Level < 1)
            throw new Refusal();
        player.Earn(Coin, SmithPrices.GetRefund(item.ToGame(), wish.ToNone));
        item.SetLevel(wish.ToNone ? 0 : item.Level - 1);
        Items.Refit(turn, item);
        return new ItemTakenDown { Item = item.ToWire(), Coin = player[Coin] };
    }

    /// <summary>Gold, more each time until the next morning, gives a piece other strengths beside its own.</summary>
    static NetObject TryOthers(Turn turn)
    {
        var player = turn.Player;
        var (item, row) = player.GetEquipment(turn.Double("I1"));
        var drawn = Strengths.Draw(turn.World.Dice, row);
        if (drawn.Count == 0)
            throw new Refusal();
        player.Pay(Point, Tables.GetSpendData(player.Today.Strengthened)!.ResetAddAbilityPrice);
        player.Today.Strengthened++;
        item.Abilities = drawn;
        Items.Refit(turn, item);
        return new ItemStrengthened
        {
            Item = item.Id, Gold = player[Point], Tries = player.Today.Strengthened,
            Strength1 = item.GetAbility(0).Type, Value1 = item.GetAbility(0).Value, Strength2 = item.GetAbility(1).Type, Value2 = item.GetAbility(1).Value,
            Strength3 = item.GetAbility(2).Type, Value3 = item.GetAbility(2).Value,
        };
    }
}

/// <summary>What fine equipment does beside its main values: the dice choose which, and how much.</summary>
public static class Strengths
{
    /// <summary>Most that a strength adds: points for each level that the piece asks of its wearer, or a share.</summary>
    static readonly Dictionary<AbilityType, (double Points, double Share)> Most = new()
    {
        [AbilityType.NormalAttack] = (0.3, 0), [AbilityType.NormalDefence] = (0.3, 0), [AbilityType.SkillAttack] = (0.3, 0),
        [AbilityType.SkillDefence] = (0.3, 0), [AbilityType.MagicAttack] = (0.3, 0), [AbilityType.MagicDefence] = (0.3, 0),
        [AbilityType.SoldierCount] = (1.2, 0), [AbilityType.Leadership] = (0.06, 0), [AbilityType.Courage] = (0.06, 0), [AbilityType.Intelligence] = (0.06, 0),
        [AbilityType.IncreaseAttack] = (0, 0.03), [AbilityType.IncreaseDefence] = (0, 0.03), [AbilityType.DamageReduction] = (0, 0.03),
        [AbilityType.Evasion] = (0, 0.03), [AbilityType.Critical] = (0, 0.03), [AbilityType.CounterAttack] = (0, 0.03), [AbilityType.Resist] = (0, 0.03),
    };

    [ThreadStatic] static Random? _dice;

    /// <summary>For what a player is given; who plays a world's life once more takes dice that fall the same each time, for his own thread.</summary>
    public static Random Dice { get => _dice ?? Random.Shared; set => _dice = value; }

    /// <summary>As many different ones as the grade has, each between half of its most and all of it.</summary>
    public static List<Ability> Draw(Random dice, VoGdPartsItem row)
    {
        var kinds = Most.Keys.ToArray();
        dice.Shuffle(kinds);
        return [.. kinds.Take(Tables._item.GetAddAbilitySlotCount(row.EGradeID)).Select(kind => new Ability((int)kind, Draw(dice, Most[kind], row.WearLevel)))];
    }

    static double Draw(Random dice, (double Points, double Share) most, int level)
    {
        var luck = 0.5 + dice.NextDouble() / 2;
        return most.Share > 0 ? Math.Round(most.Share * luck, 3) : Math.Ceiling((4 * most.Points + most.Points * level) * luck);
    }
}

public sealed partial class Today
{
    /// <summary>How often equipment was given other strengths.</summary>
    public int Strengthened { get; set; }
}
