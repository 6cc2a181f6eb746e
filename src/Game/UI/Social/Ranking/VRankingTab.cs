namespace Tamberlow.UI;

/// <summary>The players by fame or by level, of all nations or of some, and the search for one by name.</summary>
public sealed class VRankingTab : RankingPage
{
    const int entriesPerPage = 10, MostPages = 10, Everybody = 0;

    /// <summary>The nations that are listed, in their order.</summary>
    public CheckBox[] _rankCheckboxes = [];

    /// <summary>What the players are ranked by, and the choices, which fold out.</summary>
    public UILabelButton _btnCurrentRankingType = null!;
    public UILabelButton[] _btnRankingTypes = [];
    public SceneObject _rankingTypes = null!;
    public InputField _search = null!;
    public SceneObject _btnSearch = null!;
    public VRankingTab_UserInfo _userInfoTab = null!;

    int _requestType, _requestPageNum, _viewPageNum;

    /// <summary>No page follows, and one that was scrolled for is on its way.</summary>
    bool _bEndOfRank, _newDateFlg;

    /// <summary>One nation is asked for by its number; several are chosen from the list of all.</summary>
    int Country => _rankCheckboxes.Count(box => box.IsChecked) == 1 ? Array.FindIndex(_rankCheckboxes, box => box.IsChecked) + 1 : Everybody;

    bool IsAtEnd => _drag.Window.Y <= _drag.Bounds.Y + 1;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        foreach (var box in _rankCheckboxes)
            box.IsChecked = true;
        ChooseType(0);
    }

    public override void OnClickEvent(SceneObject go)
    {
        _rankingTypes.SetActive(false);
        base.OnClickEvent(go);
    }

    public override bool OnBack()
    {
        var isChoosing = _rankingTypes.ActiveSelf;
        _rankingTypes.SetActive(false);
        return isChoosing;
    }

    protected override void ShowChosen(RankedPlayer player, UserInfoStruct? info) => _userInfoTab.UpdateUserInfo(player, info);

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(NetworkEventDispatcher.GetInstance().ScRankingListEvent, OnRankingList);
        this.Hear(NetworkEventDispatcher.GetInstance().ScRankingSearchEvent, OnRankingSearch);
        foreach (var box in _rankCheckboxes)
            box.Object.OnClick(_ => OnNation(box));
        _btnCurrentRankingType.Object.OnClick(_ => _rankingTypes.SetActive(!_rankingTypes.ActiveSelf));
        foreach (var (type, button) in _btnRankingTypes.Index())
            button.Object.OnClick(_ => ChooseType(type));
        _search.Placeholder = L10N.GetLang("UI_RANKING_SEARCH");
        _search.Submitted += OnSearch;
        _btnSearch.OnClick(_ => _search.Submit());
    }

    protected override void OnDestroyed() => Forget();

    /// <summary>At its end the list asks for more.</summary>
    protected override void OnFrame()
    {
        if (_bEndOfRank || _newDateFlg || _viewPageNum >= MostPages - 1 || GetCurrentlyActiveButtonsCount() < entriesPerPage || !IsAtEnd)
            return;
        _newDateFlg = true;
        _viewPageNum++;
        RequestRanking();
    }

    static void Forget()
    {
        Player.ClearTotalRanking();
        Player.ClearGreenRanking();
        Player.ClearRedRanking();
        Player.ClearBlueRanking();
    }

    /// <summary>The last nation stays: a list of nobody helps nobody.</summary>
    void OnNation(CheckBox box)
    {
        if (!Array.Exists(_rankCheckboxes, other => other.IsChecked))
            box.IsChecked = true;
        StartAnew();
    }

    void ChooseType(int type)
    {
        _requestType = type;
        _btnCurrentRankingType.textToLocalize = _btnRankingTypes[type].textToLocalize;
        _btnCurrentRankingType.ResetString();
        StartAnew();
    }

    void StartAnew()
    {
        Forget();
        _rankingTypes.SetActive(false);
        _bEndOfRank = false;
        _newDateFlg = false;
        _requestPageNum = 0;
        _viewPageNum = 0;
        _search.Text = "";
        Select(null);
        _userInfoTab.Object.SetActive(false);
        SetInitialPosition();
        RequestRanking();
    }

    /// <summary>Shows as many pages as the player has scrolled to, or asks for the next one.</summary>
    void RequestRanking()
    {
        if (_bEndOfRank || GetRankingList().Count >= entriesPerPage * (_viewPageNum + 1))
            ShowRanking();
        else
            AskForNextPage();
    }

    /// <summary>Whoever had no answer and asks again wants the same page.</summary>
    void AskForNextPage()
    {
        var page = _requestPageNum;
        _requestPageNum++;
        _reply.Ask(() => Server.SendPlayer.CsPlayerRanking(_requestType, Country, page));
    }

    List<VoUdMainRanking> Known => Country switch
    {
        1 => Player.GetGreenRanking(_requestType),
        2 => Player.GetRedRanking(_requestType),
        3 => Player.GetBlueRanking(_requestType),
        _ => Player.GetTotalRanking(_requestType),
    };

    List<VoUdMainRanking> GetRankingList() => Known.FindAll(player => player.ECountryTypeID > 0 && _rankCheckboxes[player.ECountryTypeID - 1].IsChecked);

    void ShowRanking()
    {
        _newDateFlg = false;
        ShowPlayers([.. GetRankingList().Select((player, i) => RankedPlayer.Of(player, i + 1))]);
    }

    void OnRankingList(double myRanking, int requestType, int factionType)
    {
        _myRanking.UpdateGeneralInfo(RankedPlayer.Oneself((int)myRanking, Player.GetFame()));
        _bEndOfRank |= factionType < 0;
        if (Known is [{ Ranking: > 1 }, ..]) // somebody has slipped to this page meanwhile, and the list began anew with it
        {
            Forget();
            _requestPageNum = 0;
        }
        if (_bEndOfRank || (requestType, factionType) == (_requestType, Country))
            RequestRanking();
    }

    void OnSearch(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            StartAnew();
        else
            Server.SendPlayer.CsRankingPlayerResearch(_requestType, text.Trim());
    }

    void OnRankingSearch(VoUdMainRanking[] entries)
    {
        _bEndOfRank = true;
        SetInitialPosition();
        ShowPlayers([.. entries.Select(player => RankedPlayer.Of(player, player.Ranking))]);
        OnClickEvent(GetButtons()[0].Object);
    }
}
