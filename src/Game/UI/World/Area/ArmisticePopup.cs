/*
 * Offers the choices of Tables.GetSuspensionList as radio buttons and asks the server for the
 * selected one. Offer fills and opens the popup, and ShowAnswer swaps the confirm button for the
 * advertisement button when the free choice is selected. A paid choice passes through Buy and a
 * WaitOffer, a free one through OnReward; both end in SendRequest, which reads currentSelected at
 * that moment.
 */
namespace Tamberlow.UI;

/// <summary>How long nobody shall attack the player's city: a short time for listening to the herald, longer ones for gold.</summary>
public sealed class ArmisticePopup : StandardSelectPopup, IAdsRewardHandler
{
    const int Free = 0;

    public UILabelButton _btnWatchAdForFreeArmistice = null!;

    static bool IsPeace => User.Player.GetProtectTime() > 0;

    VoGdSuspension? Chosen => Tables.GetSuspension(currentSelected?.Idx ?? -1);

    /// <summary>Opens with the first choice that is paid with gold.</summary>
    public void Offer()
    {
        var options = Tables.GetSuspensionList();
        foreach (var option in options)
        {
            var time = CommonUtil.ConvTagMsg(L10N.GetLang("Hours"), option.Hour);
            SetupRadioButton(option.idx, [L10N.GetLang(option.Name), time, option.idx == Free ? "" : $"{option.NeedPoint}"], _ => { });
        }
        OpenPopup();
        // Index 1 where there are several choices, index 0 where there is just one. An empty list
        // would give -1 and throw.
        var first = _selectOptions[Math.Min(Free + 1, options.Count - 1)];
        first.IsChecked = true;
        ShowAnswer(first);
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go == _btnCancel.Object)
            ClosePopup(false);
        else if (go == _btnConfirm.Object && Chosen is { } option)
        {
            // Closing does not wait for the offer: SendRequest reads currentSelected after this
            // popup has closed, so the selection must outlast it.
            Buy(option.NeedPoint);
            ClosePopup(false);
        }
        else if (go.Get<RadioButtonDefault>() is { } choice)
            ShowAnswer(choice);
    }

    public void OnReward(AdReward reward)
    {
        SendRequest();
        ClosePopup(false);
    }

    public void OnWatchFailed(string error, bool noMoreAds) { }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        Object.OnAnyClick(OnClickEvent);
        this.Hear(AreaEventDispatcher.GetInstance().CityRefreshEvent, OnRefresh);
    }

    /// <summary>Whoever was attacked while he thought about it has peace already.</summary>
    void OnRefresh()
    {
        if (IsPeace && Object.ActiveInHierarchy)
            Vanish();
    }

    void Buy(int cost)
    {
        if (User.Player.GetPoint() < cost)
        {
            Check.ShowNeedGoldPopup("", false);
            return;
        }
        var text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_NPC_STORM_NEED_MONEY"), cost, CommonUtil.ConvNumToStr(User.Player.GetPoint()));
        // Yields no offer once peace has begun, so it is not paid for twice.
        new WaitOffer(() => IsPeace ? null : new(text, ((int)AllResourceType.Point, cost)), _ => SendRequest()).Open("");
    }

    void ShowAnswer(RadioButtonDefault choice)
    {
        _btnConfirm.Object.SetActive(choice.Idx != Free);
        _btnWatchAdForFreeArmistice.Object.SetActive(choice.Idx == Free);
        // The price comes from Chosen, so currentSelected must already be this choice.
        if (choice.Idx != Free)
            _btnConfirm.Text = $"{Chosen?.NeedPoint}";
    }

    void SendRequest() => Server.SendPlayer.CsSuspension(currentSelected?.Idx ?? Free);
}
