namespace Tamberlow.UI;

// The senate's errands: how hard they may be, how many were done today, and what gold can do about them.
public sealed partial class VMissionTap
{
    const int StageBattles = 3;

    public Label _lbCompletedQuest = null!, _lbSenateHint = null!;

    /// <summary>The hardest errand done so far, in halves.</summary>
    public Sprite[] _stars = [];
    public UILabelButton _btnResetList = null!, _btnForceReward = null!;
    public SceneObject _goForceReward = null!;

    static VoGdWorldConfig Prices => Tables.GetWorldConfig();

    void PrepareSenate()
    {
        _btnResetList.Text = CommonUtil.ConvNumToStr(Prices.SanateQuestListResetPoint);
        _btnForceReward.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_SENATE_AT_ONCE"), Prices.SanateQuestClearPoint);
        _btnResetList.Object.OnClick(_ => AskReset());
        _btnForceReward.Object.OnClick(_ => Check.PayGold(Prices.SanateQuestClearPoint, Server.SendQuest.CsSenateQuestClear));
    }

    void UpdateSenateUI()
    {
        var senate = Store._senateQuest;
        DragQuestButton.ShowStars(_stars, senate.MaxLevel);
        _lbCompletedQuest.Text = $"{senate.DailyCount}/{VoGdSenateQuest.ADay}";
        _lbSenateHint.Text = L10N.GetLang(senate.IsOverForToday ? "UI_SENATE_ASLEEP" : "UI_SENATE_OTHERS");
        _btnResetList.isEnabled = senate is { IsOverForToday: false, IsCarriedOut: false }; // what was earned would go with the old errands
        ShowList(isThereAnything: true);
        _dragListTab.ShowAll(senate._senateList, "DraggableBox_Quest", "SenateQuest", this);
    }

    /// <summary>The errand that runs ends with the others.</summary>
    static void AskReset()
    {
        var price = Prices.SanateQuestListResetPoint;
        var running = Store.GetSelectedSenateQuest(Store._senateQuest.SelectedQuestIndex)?.eobj is { } errand
            ? $"\n{L10N.GetLang("UI_SENATE_GIVE_UP")}: {L10N.GetLang(errand.Name)}" : "";
        Check.Ask(L10N.GetLang("UI_HARDMISSION_MSGBOX_FLUSH") + running, "", AllResourceType.Point, price, Server.SendQuest.CsSenateQuestReset);
    }
}
