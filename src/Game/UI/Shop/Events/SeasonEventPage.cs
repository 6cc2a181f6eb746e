namespace Tamberlow.UI;

/// <summary>How one takes part in a season's event, what one has of its coin, and the way to its shelf.</summary>
public sealed class SeasonEventPage : EventPopupContentBase
{
    public SeasonEventSign _sign = null!;

    /// <summary>Pictures of the event's coin.</summary>
    public Sprite[] _coins = [];
    public Label _lbCoin = null!, _lbPerVictory = null!, _lbOwned = null!;
    public UILabelButton _btnShelf = null!, _btnBattle = null!;

    public override void SetEvent(VoUdEventBanner? eventBanner)
    {
        base.SetEvent(eventBanner);
        if (eventBanner is null || Tables.GetSeasonEvent(eventId) is not { } row || Tables.GetNormalItemData(row.Coin) is not { } coin)
            return;
        _sign.Show(eventBanner);
        foreach (var picture in _coins)
            picture.SpriteName = coin.ImageName;
        _lbCoin.Text = L10N.GetLang(coin.Name);
        _lbPerVictory.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_EVENT_PER_VICTORY"), row.CoinsPerVictory);
        _lbOwned.Text = CommonUtil.ConvNumToStrOnlyComma(User.Item.GetCount(row.Coin));
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, false);
        _btnShelf.Object.OnClick(_ => VMController.GetInstance()?.ShowShopPopup((int)VShoppingPopup.Category.EventPopup, false));
        _btnBattle.Object.OnClick(_ => GoToBattle());
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, ShowToday);
    }

    /// <summary>The shelf and the battles have gone on to the next event, too.</summary>
    void ShowToday()
    {
        SetEvent(User.EventBanner.GetEventIcon(User.Player.GetESeasonID()));
    }

    /// <summary>Onto the season's own road if it is open, else onto the campaign's.</summary>
    void GoToBattle()
    {
        VMController.GetInstance()?.ClosePopups();
        GameDataManager.Road = User.Player.IsRoadOpen((SeasonIdx)eventId) ? (SeasonIdx)eventId : null;
        Tables.ScreenChange = (int)ScType.Battle;
    }
}
