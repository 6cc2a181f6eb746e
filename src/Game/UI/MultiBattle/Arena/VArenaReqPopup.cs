namespace Tamberlow.UI;

/// <summary>Collecting the arena's prize: whoever adds gold gets more of it.</summary>
public sealed class VArenaReqPopup : StandardSelectPopup
{
    static List<VoGdColosseumRequitalType> Kinds => Tables.ArenaRequitalType();

    /// <summary>The greatest prize stands first; the free one is chosen.</summary>
    public void OnShow()
    {
        for (var place = 0; place < _selectOptions.Length; place++)
            SetupRadioButton(place, [
                L10N.GetLang($"UI_ARENAPOPUP_TYPE{place + 1}"), CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLOSSEUM_GOLD"), Kinds[KindOf(place)].NeedPoint),
            ], _ => { });
        OpenPopup();
        _selectOptions[^1].IsChecked = true;
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go == _btnConfirm.Object && currentSelected is { } chosen)
            Check.PayGold(Kinds[KindOf(chosen.Idx)].NeedPoint, () => Server.SendColosseum.CsColosseumReceiveRequital(KindOf(chosen.Idx)));
        ClosePopup(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Vanish); // the clerk has brought yesterday's prize
    }

    int KindOf(int place) => _selectOptions.Length - 1 - place;
}
