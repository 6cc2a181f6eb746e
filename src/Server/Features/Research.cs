/*
 * Raises a player's research levels for exploit and a time of rest, and tells the game how far
 * each has come. Begin sets one starting level; Describe and the INFO command both send what
 * Levels builds. Upgrade lets IsOpen and the tiredness decide before it changes anything, and
 * works on the levels in Player.Research and the count in Today.
 */
namespace Tamberlow.Server;

/// <summary>The laboratory: exploit buys knowledge, and now and then the scholars need a rest.</summary>
public sealed class Research : Feature
{
    const int Formations = 3;

    public override Commands Commands => new()
    {
        { "Research.INFO", "RESEARCH_INFO", turn => new() { { "R1", Levels(turn.Player) } } },
        { "Research.UPGRADE", "RESEARCH_UPGRADE", Upgrade },
    };

    public override void Begin(World world, Player player) =>
        player.Research[Tables.GetPlayerConfig()!.EResearchID] = Tables.GetPlayerConfig()!.ResearchLevel;

    public override void Describe(World world, Player player, NetObject snapshot) => snapshot.Add("OwnerResearch", Levels(player));

    static NetObject Levels(Player player)
    {
        var levels = new NetObject();
        for (var research = 1; research <= DaoGdResearch.Kinds; research++)
            levels.Add($"R{research}", player.Research[research]);
        // The day's count takes the key after the last research: if Kinds were 10, R1 to R10 would
        // be levels and R11 the count.
        levels.Add($"R{DaoGdResearch.Kinds + 1}", player.Today.Researches);
        return levels;
    }

    /// <summary>Whether there is more to learn, and the laboratory is great enough for it.</summary>
    public static bool IsOpen(Player player, VoGdResearch research)
    {
        var level = player.Research[research.idx];
        var laboratory = player.LevelOf(BuildingIdx.Lab);
        // The level is the one already reached, so a research at MaxLevel is closed whatever the
        // laboratory.
        return level < research.MaxLevel && laboratory >= research.GetLaboratory(level, laboratory);
    }

    static NetObject Upgrade(Turn turn)
    {
        var player = turn.Player;
        var research = Tables.GetResearchData(turn.Int("R1")) ?? throw new Refusal();
        var level = player.Research[research.idx];
        if (!IsOpen(player, research) || player.IsTired(WaittingTimeType.Technical))
            throw new Refusal();

        player.Pay(Exploit, Tables.GetResearchDevExp(level, research.idx));
        // Must come before the count goes up: the day's first upgrade is timed with 0, the second
        // with 1.
        var seconds = Tables.GetResearchSeconds(research.idx, level, player.Today.Researches);
        player.Today.Researches++;
        var wait = player.Tire(turn.World, WaittingTimeType.Technical, seconds, Tables.GetWorldConfig().ResearchTime);
        player.Research[research.idx]++;
        player.Did(Deed.ResearchLevels);
        if (research.SoldierCount > 0) // heroes who can lead more take them along at once
        {
            player.Muster(turn.World);
            turn.TellSoldiers();
        }
        // The local level is still the one before the raise, so only a step from 0 to 1 announces
        // a formation.
        if (level == 0 && research.EResearchTypeID == Formations)
            turn.Tell("FORMATION_ADD", LineUps.Formation(player, Tables.GetBattleFormationData().Find(row => row.EResearchID == research.idx)!));
        return new ResearchRaised
        {
            Research = research.idx, Level = level + 1, DoneToday = player.Today.Researches, Exploit = player[Exploit], Rest = wait.ToWire(turn.World),
        };
    }
}

public sealed partial class Player
{
    /// <summary>The level of each research, at the place of its id.</summary>
    public int[] Research { get; set; } = new int[DaoGdResearch.Kinds + 1];
}

public sealed partial class Today
{
    /// <summary>
    /// Upgrades of different researches count together.
    /// </summary>
    public int Researches { get; set; }
}
