/*
 * Prepares a battle on the first frame, opens its screen and then either lets it play or skips to
 * the result. The screen's turn counter feeds _turn, from which each frame works out IsAwaited, so
 * that others can tell when the wanted turn has come.
 */
using Tamberlow.Engine;
using Tamberlow.Tables;
using Tamberlow.UI;

namespace Tamberlow.Shot;

/// <summary>
/// Fights a stage battle up to a turn. Options of the program go before the fields: <c>--army 1706 --level 17 --seed 3 --turn 7</c>
/// </summary>
public sealed class BattleMoment : Component
{
    public int Army = 1706, Level = 17, Seed, Turn;

    /// <summary>Shows the result at once.</summary>
    public bool Skips;

    static Arguments? _wanted;
    int _turn;

    /// <summary>The moment has not come yet.</summary>
    public static bool IsAwaited { get; private set; }

    /// <summary>
    /// Must come before the first frame, which reads these arguments once.
    /// </summary>
    internal static void Want(Arguments arguments) => _wanted = arguments;

    protected override void OnFirstFrame()
    {
        (Army, Level, Seed, Turn) = (_wanted?.Army ?? Army, _wanted?.Level ?? Level, _wanted?.Seed ?? Seed, _wanted?.Turn ?? Turn);
        Book.Open(Path.Combine(Content.Root, "content", "Data"));
        var decided = StagedBattle.Prepare(Army, Level, Seed);
        var screen = Prefabs.Create<VSingleBattle>("Battle/BattleType/VMBattlePlay", Object);
        screen._battleGroup.OnTurnCount += turn => _turn = turn;
        StartTask(Begin(decided, screen));
        // Set here already, so that nobody takes the moment for reached before the first turn is
        // counted; with Turn 0 there is nothing to await.
        IsAwaited = Turn > 0;
    }

    /// <summary>
    /// With Turn 7 the wait ends at turn 7, or earlier if the result opens, as a short battle may
    /// never get that far.
    /// </summary>
    protected override void OnFrame() => IsAwaited = _turn < Turn && !BattleResultPanel.IsOpen;

    IEnumerator<IWait?> Begin(Data.Battle decided, VSingleBattle screen)
    {
        yield return null;
        StagedBattle.Announce(decided);
        if (!Skips)
            yield break;
        // The spoils must be in the user's data before the click brings up the result.
        TakeSpoils();
        screen._skipButton.Object.Get<PointerListener>()?.Click();
    }

    static void TakeSpoils()
    {
        const int Part = 2, Sword = 1013;
        var user = Data.UserDataManager.GetInstance();
        (user.receiveExploit, user.receiveFame, user.receiveCoin, user.receiveFood, user.AAwakeItemPerBattle) = (64, 12, 4_180, 950, 1);
        (user.BattleResultItemListId, user.BattleResultItemListType) = ([Sword], [Part]);
    }
}
