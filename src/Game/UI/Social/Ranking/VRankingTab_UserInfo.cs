/*
 * Shows one ranked player and offers mail, trade and a look at his heroes. UpdateUserInfo stores
 * the player and what is known of him and redraws the card; the click handlers act on these two
 * fields later, so it must have run before a button is used. Labels, sprites and the hero button
 * that may be null are skipped where a layout lacks them. Trade answers and the daily reset
 * refresh the trade button through ShowTrade.
 */
namespace Tamberlow.UI;

/// <summary>A player of the rankings: where he lives, and what one can do with him. A card beside the list, or a line below his heroes.</summary>
public sealed class VRankingTab_UserInfo : Component
{
    public Label _lbUserTitle = null!;
    public Label? _lbUserName, _lbFaction;
    public UILabelButton _btnTrade = null!, _btnMail = null!;
    public UILabelButton? _btnCurrentHeros;

    /// <summary>The best of his heroes on his nation's colour; the nation's sign until they are known.</summary>
    public Sprite? _spNation, _spHero, _spSign;

    RankedPlayer _player = null!;
    UserInfoStruct? _info;

    bool IsOwn => _player.Id == User.Player.GetOwnerPlayerID();

    /// <summary>
    /// An empty text means that trade is open; otherwise it is the key of the reason, which a press
    /// on the button shows.
    /// </summary>
    string WhyNoTrade => TradeTab.WhyNoCaravan(_player.Level, _player.Country);

    public void UpdateUserInfo(RankedPlayer player, UserInfoStruct? info)
    {
        _player = player;
        _info = info;
        Object.SetActive(true);
        _lbUserName?.Text = Label.Literal(player.Name);
        _lbFaction?.Text = L10N.GetCountryName(player.Country);
        _lbUserTitle.Text = info is null ? "" : Describe(info);
        // Missing info and an empty list both leave it unselected, by the same test that
        // OpenHeroes makes.
        _btnCurrentHeros?.Selected = info is { heroList.Count: > 0 };
        _btnMail.Object.SetActive(!IsOwn);
        _btnTrade.Object.SetActive(!IsOwn && TradeRules.CanTrade(player.Country, User.Player.GetECountryTypeID()));
        ShowTrade();
        ShowPicture();
    }

    static string Describe(UserInfoStruct info)
    {
        var title = L10N.GetLang(Tables.GetPlayerTitleData(info.titleId)?.Name, true);
        var city = L10N.GetLang(Tables.GetCity(info.cityId)?.Name, true);
        return $"{title}  ·  {city} {info.cityIndex}";
    }

    protected override void OnCreated()
    {
        _btnMail.Object.OnClick(_ => SendMailPopup.WriteTo(_player.Name));
        _btnCurrentHeros?.Object.OnClick(_ => OpenHeroes());
        _btnTrade.Object.OnClick(_ => Trade());
        _btnTrade.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, L10N.GetLang(WhyNoTrade)));
        var events = NetworkEventDispatcher.GetInstance();
        this.Hear(events.ScTradeSendResult, ShowTrade);
        this.Hear(events.ScTradeSendAccept, (_, _) => ShowTrade());
        this.Hear(events.ScTradeSendRefuse, ShowTrade);
        this.Hear(events.DailyResetEvent, ShowTrade);
    }

    void ShowTrade()
    {
        // An event may come before the first UpdateUserInfo, when WhyNoTrade would read a null
        // _player. A hidden card is skipped, and UpdateUserInfo calls this again once it has shown
        // the card.
        if (Object.ActiveSelf)
            _btnTrade.Selected = WhyNoTrade.Length == 0;
    }

    void ShowPicture()
    {
        // Null without info or with an empty list; then the nation's sign is shown instead of a
        // hero. Country 2 gives label_pageFaction_02 and icon_faction02.
        var face = _info?.heroList.FirstOrDefault()?.EHero; // as in the arena and on raids
        _spNation?.SpriteName = $"label_pageFaction_{_player.Country:D2}";
        _spSign?.SpriteName = $"icon_faction{_player.Country:D2}";
        _spSign?.Object.SetActive(face is null);
        _spHero?.Object.SetActive(face is not null);
        _spHero?.SpriteName = $"{face?.GetImageName()}_full";
    }

    void OpenHeroes()
    {
        if (_info is { heroList.Count: > 0 } info)
            SquadPopup.Show(_player, info);
    }

    void Trade()
    {
        // The reason is worked out anew at the click, so nothing is sent if trade has closed since
        // the button was last drawn.
        if (WhyNoTrade.Length == 0)
            Server.SendTrade.CsTradeSend(_player.Id);
    }
}
