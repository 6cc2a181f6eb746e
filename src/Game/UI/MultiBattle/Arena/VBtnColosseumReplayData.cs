/*
 * Tells one past fight from the player's side: who attacked and whether the attacker won together
 * choose the text and the victory mark.
 */
namespace Tamberlow.UI;

/// <summary>A fight in the arena's list; a press shows it again.</summary>
public sealed class VBtnColosseumReplayData : ListButton<VoUdColosseumReplay>
{
    const int FirstVictory = 6, LastVictory = 10;

    public Label _lbText = null!;

    /// <summary>Marks what the player has won.</summary>
    public SceneObject _won = null!;

    public override object? Key => Info?.OwnerColosseumReplayID;

    protected override void Show(VoUdColosseumReplay fight)
    {
        var isAttacker = fight.AttackPlayerID == User.Player.GetOwnerPlayerID();
        var hasAttackerWon = fight.IsWin is >= FirstVictory and <= LastVictory;
        // Equal means won: he attacked and the attacker won, or he did not attack and the attacker
        // lost. If another attacked and IsWin is 7, the values differ, so there is no mark and
        // story 4 is told.
        _won.SetActive(isAttacker == hasAttackerWon);
        var story = (isAttacker, hasAttackerWon) switch { (true, true) => 1, (true, false) => 2, (false, false) => 3, _ => 4 };
        var text = L10N.GetLang($"UI_TIGER_ARENA_CHALLENGE_DESP{story}");
        var time = GameTime.ConvertJavaMiliSecondToDateTimeUTC((long)fight.StartTime).ToLocalTime();
        _lbText.Text = CommonUtil.ConvTagMsg(text, time.Month, time.Day, $"{time:HH:mm}", Label.Literal(fight.AttackNickName),
            Label.Literal(fight.DefenceNickName), CommonUtil.WriteMoment(time));
    }
}
