/*
 * Keeps a player's numbered line-ups: which hero stands on which place, which formation each uses,
 * and which one is selected. Arrange and Practise answer false when a wish can't be met, while
 * Select and Unlock throw a Refusal. The checks come before the changes, so a wish that fails them
 * leaves the line-up as it was. In Arrange and Select, Muster runs before TellSoldiers once the
 * change is stored.
 */
namespace Tamberlow.Server;

/// <summary>Which heroes go to battle together, where they stand, and what they have practised for it.</summary>
public sealed class LineUps : Feature
{
    const int FirstFormation = 1;

    /// <summary>
    /// The command names and the handlers cross over: BFormation.SELECT sets a formation through
    /// Practise, while BFormation.PRESET chooses the line-up through Select.
    /// </summary>
    public override Commands Commands => new()
    {
        { "BFormation.INFO", "FORMATION_INFO", _ => [] },
        { "BFormation.ARRANGE", "FORMATION_ARRANGE", turn => new() { { "B1", Arrange(turn) } } },
        { "BFormation.SELECT", "FORMATION_SELECT", turn => new() { { "B1", Practise(turn) } } },
        { "BFormation.PRESET", "FORMATION_PRESET", Select },
        { "BFormation.UNLOCK", "FORMATION_UNLOCK", Unlock },
    };

    public override void Begin(World world, Player player)
    {
        player.LineUps.Add(new() { Id = player.NewId(), Number = 1 });
        player.SelectedLineUp = 1;
        // Slot numbers count from 1 and the array from 0, so slot 5 fills index 4. Heroes[0] must
        // exist by now, or this throws.
        player.LineUp.Heroes[Tables.GetBattleFormationData(FirstFormation)!.OpenSlotIndecies[0] - 1] = player.Heroes[0].Id;
        player.Muster(world);
    }

    public override void Describe(World world, Player player, NetObject snapshot)
    {
        snapshot.Add("OwnerBattleFormation",
            Tables.GetBattleFormationData().FindAll(row => Knows(player, row)).Select(row => Formation(player, row)).ToArray());
        snapshot.Add("OwnerBattleFormationPreset", player.LineUps.Select(preset => preset.ToWire(preset == player.LineUp)).ToArray());
    }

    /// <summary>A formation that the player has learned.</summary>
    public static FormationState Formation(Player player, VoGdBattleFormaion row) =>
        new() { Id = player.Id * 100 + row.idx, Formation = row.idx, Level = player.Research[row.EResearchID] };

    /// <summary>
    /// The first formation needs no research, so it can be known while Formation reports its level
    /// as 0.
    /// </summary>
    public static bool Knows(Player player, VoGdBattleFormaion row) => row.idx == FirstFormation || player.Research[row.EResearchID] > 0;

    /// <summary>Puts heroes on places from 1 to 9. The answer tells whether they may stand there; if not, all is as it was.</summary>
    static bool Arrange(Turn turn)
    {
        var player = turn.Player;
        var wish = turn.Read<ArrangeLineUp>();
        var lineUp = player.GetLineUp(wish.LineUp);
        var heroes = wish.Heroes;
        var places = wish.Places;
        // Equal lengths matter because Zip below would silently drop the surplus, and the range
        // check keeps place - 1 inside the array. Two heroes sent to places 5 and 5 are turned
        // down.
        if (heroes.Length < 1 || heroes.Length != places.Length
            || heroes.Length > Tables.GetBattlePresetData(lineUp.Number)!.GetSlots(player.LevelOf(BuildingIdx.Lab))
            || heroes.Distinct().Count() < heroes.Length || places.Distinct().Count() < places.Length
            || Array.Exists(places, place => place is < 1 or > LineUp.Places) || !Array.TrueForAll(heroes, id => player.Heroes.Exists(hero => hero.Id == id)))
            return false;
        // The wish replaces the whole line-up: heroes it leaves out lose their place, and 0 marks
        // an empty one.
        lineUp.Heroes = new double[LineUp.Places];
        foreach (var (hero, place) in heroes.Zip(places))
            lineUp.Heroes[place - 1] = hero;
        player.Muster(turn.World);
        turn.TellSoldiers();
        return true;
    }

    /// <summary>Changes the formation of a line-up, if it has been learned.</summary>
    static bool Practise(Turn turn)
    {
        var wish = turn.Read<ChooseFormation>();
        var lineUp = turn.Player.GetLineUp(wish.LineUp);
        if (Tables.GetBattleFormationData(wish.Formation) is not { } formation || !Knows(turn.Player, formation))
            return false;
        lineUp.Formation = formation.idx;
        return true;
    }

    static NetObject Select(Turn turn)
    {
        var lineUp = turn.Player.GetLineUp(turn.Double("B1"));
        if (Array.TrueForAll(lineUp.Heroes, hero => hero == 0))
            throw new Refusal("ERROR_BF_NOHERO");
        turn.Player.SelectedLineUp = lineUp.Number;
        turn.Player.Muster(turn.World);
        turn.TellSoldiers();
        return new() { { "B1", lineUp.Id } };
    }

    static NetObject Unlock(Turn turn)
    {
        var player = turn.Player;
        var number = turn.Int("B1");
        // Line-ups open strictly in order: with two owned, only number 3 passes, and sending 3
        // again fails because the count is then 3.
        if (number != player.LineUps.Count + 1 || Tables.GetBattlePresetData(number) is not { } row)
            throw new Refusal();
        // A coin price above 0 wins over the gold price.
        player.Pay(row.CoinUnlock > 0 ? Coin : Point, row.CoinUnlock > 0 ? row.CoinUnlock : row.PointUnlock);
        player.LineUps.Add(new() { Id = player.NewId(), Number = number });
        return new LineUpAdded { Id = player.LineUps[^1].Id, Coin = player[Coin], Gold = player[Point] };
    }
}
