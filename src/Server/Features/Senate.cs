namespace Tamberlow.Server;

/// <summary>
/// The senate's errands: some to choose from, one at a time, a few a day. Victories in stage battles carry the accepted one
/// out. The harder it is, the better the equipment that it pays, and the harder what the senators ask for next.
/// </summary>
public sealed class Senate : Feature
{
    const int Hardest = 10, None = -1;

    public override Commands Commands => new()
    {
        { "Quest.ACCEPT", "SQUEST_ACCEPT", Accept },
        { "Quest.GIVEUP", "SQUEST_GIVEUP", GiveUp },
        { "Quest.SREQUITAL", "SQUEST_REQUITAL", Collect },
        { "Quest.RESET", "SQUEST_RESET", Reset },
        { "Quest.CLEAR", "SQUEST_CLEAR", Clear },
    };

    /// <summary>What is offered, and what is accepted of it.</summary>
    public static NetObject Report(World world, Player player)
    {
        if (IsOpen(player) && player.Errands.Count == 0)
            Offer(world, player);
        return new ErrandsListed
        {
            Today = player.Today.Errands, Offers = List(player), Accepted = player.AcceptedErrand, Level = Math.Max(player.SenateLevel, 1),
        };
    }

    /// <summary>Tells how far the accepted errand is.</summary>
    public override void Notice(World world, Player player)
    {
        if (player.Accepted is not { } errand || errand.Known == Victories(player, errand))
            return;
        errand.Known = Victories(player, errand);
        world.Tell(player, "SQUEST_CHECK", new ErrandMoved { Accepted = player.AcceptedErrand, Quest = errand.Quest, Victories = errand.Known });
        if (errand.Known == VoGdSenateQuest.VictoriesFor(errand.Level))
            player.Notify(world, Notices.DailyQuest); // later victories count for no errand
    }

    public static bool IsOpen(Player player) => player.Level >= Tables.GetLargePopConfigData((int)TabIdx.MissionHardTap)!.Level;

    static NetObject Accept(Turn turn)
    {
        var player = turn.Player;
        var place = turn.Int("Q1");
        if (!IsOpen(player) || player.Accepted is not null || player.Today.Errands >= VoGdSenateQuest.ADay || place < 1 || place > player.Errands.Count)
            throw new Refusal();
        player.AcceptedErrand = place;
        player.Accepted!.VictoriesBefore = player.Deeds.GetValueOrDefault(Deed.StageBattlesWon);
        return new() { { "Q1", place } };
    }

    static NetObject GiveUp(Turn turn)
    {
        if (turn.Player.Accepted is not { } errand)
            throw new Refusal();
        turn.Player.AcceptedErrand = None;
        errand.Known = 0;
        return new() { { "Q1", None } };
    }

    static NetObject Collect(Turn turn)
    {
        var player = turn.Player;
        if (player.Accepted is not { } errand || Victories(player, errand) < VoGdSenateQuest.VictoriesFor(errand.Level))
            throw new Refusal();
        var item = End(turn.World, player, errand);
        return new ErrandPaid
        {
            Offers = List(player), Today = player.Today.Errands, Exploit = player[Exploit], Item = item, Level = player.SenateLevel, Gold = player[Point],
        };
    }

    /// <summary>Gold has the errand done at once.</summary>
    static NetObject Clear(Turn turn)
    {
        var player = turn.Player;
        if (player.Accepted is not { } errand)
            throw new Refusal();
        player.Pay(Point, Tables.GetWorldConfig().SanateQuestClearPoint);
        var item = End(turn.World, player, errand);
        return new ErrandBought
        {
            Offers = List(player), Today = player.Today.Errands, Exploit = player[Exploit], Item = item, Level = player.SenateLevel, Gold = player[Point],
        };
    }

    static NetObject Reset(Turn turn)
    {
        var player = turn.Player;
        if (!IsOpen(player) || player.Today.Errands >= VoGdSenateQuest.ADay)
            throw new Refusal();
        player.Pay(Point, Tables.GetWorldConfig().SanateQuestListResetPoint);
        Offer(turn.World, player);
        return new ErrandsRenewed { Gold = player[Point], Offers = List(player) };
    }

    /// <summary>Pays an errand and brings new ones. Equipment that finds no room comes by letter; else it is returned.</summary>
    static ItemState? End(World world, Player player, Errand errand)
    {
        var row = Tables.GetSenateQuest(errand.Quest)!;
        player.Today.Errands++;
        player.Did(Deed.ErrandsRun);
        player.SenateLevel = Math.Max(player.SenateLevel, errand.Level);
        player.Earn(Exploit, row.ExploitPN);
        player.Earn(Point, row.RecivePoint);
        var piece = player.Give(PartsItem, errand.Item, 1);
        Offer(world, player);
        return piece.Item is { IsInLetter: false } found ? found : null;
    }

    /// <summary>How far errands are from what the player's standing asks for: a short one, a usual one, and one to be proud of.</summary>
    static readonly int[] Steps = [-3, 0, 2];

    /// <summary>New errands, each of another theme and length, and each for another kind of equipment.</summary>
    static void Offer(World world, Player player)
    {
        var rules = Tables.GetQuestConfig();
        player.SenateLevel = Math.Clamp(player.SenateLevel, Math.Max(1, player.Level / rules.InitDeffficultyLevelInterval), Hardest);
        player.AcceptedErrand = None;
        player.Errands = [];
        int[] themes = [.. Enumerable.Range(0, rules.SenateQuestTypeCount).OrderBy(_ => world.Dice.Next()).Take(rules.MaxSenateQuestCount)];
        var usual = Math.Clamp(player.SenateLevel + DrawStep(world, RowOf(themes[0], player.SenateLevel)), 1 - Steps[0], Hardest - Steps[^1]);
        foreach (var (i, theme) in themes.Index())
            player.Errands.Add(Draw(world, player, theme, usual + Steps[i % Steps.Length]));
    }

    static int DrawStep(World world, VoGdSenateQuest row)
    {
        (int Step, float Rate)[] steps = [(1, row.NextLevelRate), (0, row.SameLevelRate), (-1, row.BeforeLevelRate)];
        return world.Dice.Pick(steps, step => Weight(step.Rate)).Step;
    }

    static Errand Draw(World world, Player player, int theme, int level)
    {
        var row = RowOf(theme, level);
        var items = row.EItemID.Zip(row.ItemRate).Where(item => !player.Errands.Exists(other => KindOf(other.Item) == KindOf(item.First))).ToArray();
        return new() { Quest = row.idx, Level = level, Item = world.Dice.Pick(items, item => Weight(item.Second)).First };

        static int? KindOf(int item) => Tables.GetPartItemData(item)?.EPartsTypeID;
    }

    static int Weight(float rate) => (int)MathF.Round(rate * 1000);

    /// <summary>Each theme has some rows, one for every part of the levels.</summary>
    static VoGdSenateQuest RowOf(int theme, int level) =>
        Tables.GetSenateQuest(theme * VoGdSenateQuest.Difficulties + 1 + (level - 1) * VoGdSenateQuest.Difficulties / Hardest)!;

    static ErrandState[] List(Player player) => [.. player.Errands.Select(errand => new ErrandState
    {
        Quest = errand.Quest, Level = errand.Level, Victories = errand == player.Accepted ? Victories(player, errand) : 0, Item = errand.Item,
    })];

    static int Victories(Player player, Errand errand) =>
        Math.Min(player.Deeds.GetValueOrDefault(Deed.StageBattlesWon) - errand.VictoriesBefore, VoGdSenateQuest.VictoriesFor(errand.Level));
}

/// <summary>Something that the senators would like to see done.</summary>
public sealed class Errand
{
    public int Quest { get; set; }
    public int Level { get; set; }

    /// <summary>The equipment that it pays.</summary>
    public int Item { get; set; }

    /// <summary>The stage battles that were won before it was accepted.</summary>
    public int VictoriesBefore { get; set; }

    /// <summary>The victories since then that the game knows of.</summary>
    public int Known { get; set; }
}

public sealed partial class Player
{
    public List<Errand> Errands { get; set; } = [];

    /// <summary>The place of the accepted errand in the list, from 1.</summary>
    public int AcceptedErrand { get; set; } = -1;

    /// <summary>The hardest errand done so far.</summary>
    public int SenateLevel { get; set; }

    internal Errand? Accepted => Errands.ElementAtOrDefault(AcceptedErrand - 1);
}

public sealed partial class Today
{
    public int Errands { get; set; }
}
