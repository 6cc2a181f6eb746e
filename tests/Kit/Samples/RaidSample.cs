namespace Tamberlow.Kit;

/// <summary>Fights a raid up to a turn, or to its end.</summary>
public sealed class RaidSample : Component, ISample
{
    /// <summary>The beast, the players and their level, where chance begins, the rings, and the turn to wait for.</summary>
    public int Beast = 1, Players = 5, Level = 12, Seed, Rings, Until = 3;

    /// <summary>Half of the players are another guild, which holds a harbour.</summary>
    public bool IsWar;

    /// <summary>Fights on a day of winter.</summary>
    public bool IsWinter;

    /// <summary>Or all of them fight for a harbour that no guild holds.</summary>
    public bool IsFree;

    /// <summary>Until the result has shown all marks and spoils.</summary>
    const double Reveal = 4;

    VMultiBattle? _screen;
    double _end = double.MaxValue;

    public bool IsReady => _screen?.Battle.CurrentTurn >= Until || Clock.Now > _end;

    protected override void OnFrame()
    {
        if (BattleResultPanel.IsOpen)
            _end = Math.Min(_end, Clock.Now + Reveal);
    }

    protected override void OnFirstFrame()
    {
        _ = GameContent.Tables; // from them follows what a sensible player has built by some level
        if (IsWinter)
            User.Player.UpdateESeasonID((int)SeasonIdx.Winter);
        StagedRaid.Prepare(Beast, Level, Players, Seed, Rings);
        if (IsWar || IsFree)
            StagedRaid.Divide(IsFree);
        _screen = Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", Object);
        _screen.Open(IsWar || IsFree ? ScType.HarborBattleStart : ScType.NPCMultyBattlePlay);
    }
}
