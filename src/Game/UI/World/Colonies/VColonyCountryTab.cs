namespace Tamberlow.UI;

/// <summary>How the three nations stand in the colonies: the first in the middle, on the highest step.</summary>
public sealed class VColonyCountryTab : BaseTab
{
    /// <summary>The steps of the first, the second and the third.</summary>
    public NationStep[] _steps = [];
    public Label _lbOwnPoints = null!, _lbRank = null!;

    /// <summary>Collects what one's place in the own nation is worth: in winter, before the points begin anew.</summary>
    public SceneObject _btnPrize = null!;

    /// <summary>Each nation's part of all points, in the nations' own order.</summary>
    public Label[] _shares = [];

    /// <summary>Was asked for, and is shown as soon as the server has given it.</summary>
    VoGdColonyRanking? _prize;

    static DaoUdColony Colony => User.Colony;

    static VoUdColonyRanking? Own => Colony.getRanking(User.Player.GetECountryTypeID())?.Find(entry => entry.OwnerPlayerID == User.Player.GetOwnerPlayerID());

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        Show();
        AskForRanking();
    }

    /// <summary>Whole percents that add up to a hundred: those are rounded up who would lose most otherwise.</summary>
    public static int[] GetShares(int[] points)
    {
        var all = Math.Max(1, points.Sum());
        var rests = Array.ConvertAll(points, part => part * 100L % all);
        var raised = Enumerable.Range(0, points.Length).OrderByDescending(i => rests[i]).Take((int)(rests.Sum() / all)).ToList();
        return [.. points.Select((part, i) => (int)(part * 100L / all) + (raised.Contains(i) ? 1 : 0))];
    }

    protected override void OnCreated()
    {
        this.Hear(NetworkEventDispatcher.GetInstance().ScColonyPointUpdateEvent, Show);
        this.Hear(ColonyEventDispatcher.GetInstance().OnReciveColonyUpdate, Show);
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, AskForRanking); // winter pays until the morning
        _btnPrize.OnClick(_ => Collect());
    }

    void Collect()
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        _prize = Tables.GetColonyRankRequital(Own?.Ranking ?? 0);
        Server.SendColony.CsReceiveRankingRequital();
        AskForRanking();
    }

    static void AskForRanking() => Server.SendColony.CsColonyRanking(User.Player.GetECountryTypeID());

    void ShowPrize()
    {
        if (_prize is not { } prize || Own is not { IsReceiveRequital: true })
            return;
        _prize = null;
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(
        [
            new(prize.MedalCount, AllResourceType.Medal), new(prize.ExplosiveCount, AllResourceType.ExplosiveA + prize.EExplosiveID - 1),
            new(prize.ItemCount, (AllResourceType)prize.EItemTypeID, prize.EItemID),
        ], "");
    }

    void Show()
    {
        var nations = Enumerable.Range(1, _steps.Length).OrderByDescending(Colony.GetTotalPoint).ToList();
        foreach (var (step, nation) in _steps.Zip(nations))
            step.SetData(nation);
        foreach (var (label, share) in _shares.Zip(GetShares([.. nations.Order().Select(Colony.GetTotalPoint)])))
            label.Text = $"{share}%";
        _lbOwnPoints.Text = CommonUtil.ConvNumToStrOnlyComma(Colony.GetPlayerColonyPoint());
        _btnPrize.SetActive(Own is { IsReceiveRequital: false } && User.Player.IsWinter);
        ShowPrize();
        _lbRank.Text = Own is { } own && !_btnPrize.ActiveSelf ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_TIGER_ARENA_MY_RANKING"), own.Ranking) : "";
    }
}

/// <summary>A nation on its step: its people, its points, and how many colonies it holds.</summary>
public sealed class NationStep : Component
{
    /// <summary>Two of the heroes who speak for each nation.</summary>
    static readonly (int Front, int Back)[] People = [(11, 24), (27, 25), (31, 38)];

    public Sprite _banner = null!, _front = null!, _back = null!, _plate = null!;
    public Label _lbName = null!, _lbTotal = null!, _lbToday = null!, _lbColonies = null!;

    static DaoUdColony Colony => User.Colony;

    public void SetData(int nation)
    {
        _banner.SpriteName = CommonUtil.GetFactionBanner(nation);
        _plate.SpriteName = $"Label_popupTitle_{nation:D2}";
        _front.SpriteName = $"Hero_{People[nation - 1].Front}_full";
        _back.SpriteName = $"Hero_{People[nation - 1].Back}_full";
        _lbName.Text = L10N.GetCountryName(nation);
        _lbTotal.Text = CommonUtil.ConvNumToStrOnlyComma(Colony.GetTotalPoint(nation));
        _lbToday.Text = $"+{CommonUtil.ConvNumToStrOnlyComma(Colony.GetDayPoint(nation))}";
        _lbColonies.Text = $"{Colony.GetColonyCity().Count(colony => colony.ECountryTypeID == nation)}";
    }
}
