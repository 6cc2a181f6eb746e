namespace Tamberlow.UI;

/// <summary>What the end of a harbour war says beside the common result: which harbour it was, and who holds it now.</summary>
public sealed class HarborBattleResultPanel : Component
{
    const string Conquered = "Label_popupTitle", Kept = "Label_popupTitle_02";

    public Label lbPortName = null!, lbBattleResultMessage = null!;

    /// <summary>Red when the harbour has been taken, blue when it was kept.</summary>
    public Sprite sprPortNameBG = null!;

    /// <param name="winner">the guild, or the harbour's garrison</param>
    public void Show(BattleResultPanel panel, string winner, bool isConquered, bool isPlayerDefender)
    {
        sprPortNameBG.SpriteName = isConquered ? Conquered : Kept;
        var harbour = User.Harbor;
        panel.SetSpoils(harbour.rewards, isPlayerDefender);
        User.BattleInfo.Lesson = isConquered == isPlayerDefender
            ? Learn(isPlayerDefender ? harbour.GetHomeTeam() : harbour.GetAwayTeam(), harbour.GetPortData().EHarbor) : null;
        lbPortName.Text = L10N.GetLang(harbour.GetPortData().EHarbor?.Name);
        lbBattleResultMessage.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_RAID_CONQUERED_TEAM"), winner);
    }

    /// <summary>What a side had bought to be stronger, and could have bought.</summary>
    static BattleLesson? Learn(VoUdHarborBattleTeam? team, VoGdHarbor? harbour)
    {
        var bought = team?._attackBuff + team?._defenceBuff ?? 0;
        var most = harbour?.MaxAttackBuff + harbour?.MaxDefenceBuff ?? 0;
        return bought < most ? new(Lesson.Strength, 0, bought, most) : null;
    }
}
