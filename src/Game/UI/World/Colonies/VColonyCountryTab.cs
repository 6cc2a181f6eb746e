namespace Tamberlow.UI;

/// <summary>How the three nations stand in the colonies: the first in the middle, on the highest step.</summary>
public sealed class VColonyCountryTab : BaseTab
{
    /// <summary>The steps of the first, the second and the third.</summary>
    public NationStep[] _steps = [];
    public Label _lbOwnPoints = null!;

    /// <summary>Each nation's part of all points, in the nations' own order.</summary>
    public Label[] _shares = [];

    static DaoUdColony Colony => UserDataManager.GetInstance().Colony;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => Show();

    protected override void OnCreated()
    {
        this.Hear(NetworkEventDispatcher.GetInstance().ScColonyPointUpdateEvent, Show);
        this.Hear(ColonyEventDispatcher.GetInstance().OnReciveColonyUpdate, Show);
    }

    void Show()
    {
        var nations = Enumerable.Range(1, _steps.Length).OrderByDescending(Colony.GetTotalPoint).ToList();
        foreach (var (step, nation) in _steps.Zip(nations))
            step.SetData(nation);
        var all = Math.Max(1, nations.Sum(Colony.GetTotalPoint));
        for (var i = 0; i < _shares.Length; i++)
            _shares[i].Text = $"{Math.Round(Colony.GetTotalPoint(i + 1) * 100.0 / all)}%";
        _lbOwnPoints.Text = CommonUtil.ConvNumToStrOnlyComma(Colony.GetPlayerColonyPoint());
    }
}

/// <summary>A nation on its step: its people, its points, and how many colonies it holds.</summary>
public sealed class NationStep : Component
{
    /// <summary>Two of the heroes who speak for each nation.</summary>
    static readonly (int Front, int Back)[] People = [(11, 24), (27, 25), (31, 38)];

    public Sprite _banner = null!, _front = null!, _back = null!, _plate = null!;
    public Label _lbName = null!, _lbTotal = null!, _lbToday = null!, _lbColonies = null!;

    static DaoUdColony Colony => UserDataManager.GetInstance().Colony;

    public void SetData(int nation)
    {
        _banner.SpriteName = CommonUtil.GetFactionBanner(nation);
        _plate.SpriteName = $"Label_popupTitle_{nation:D2}";
        (_front.SpriteName, _back.SpriteName) = ($"Hero_{People[nation - 1].Front}_full", $"Hero_{People[nation - 1].Back}_full");
        _lbName.Text = L10N.GetCountryName(nation);
        _lbTotal.Text = CommonUtil.ConvNumToStrOnlyComma(Colony.GetTotalPoint(nation));
        _lbToday.Text = $"+{CommonUtil.ConvNumToStrOnlyComma(Colony.GetDayPoint(nation))}";
        _lbColonies.Text = $"{Colony.GetColonyCity().Count(colony => colony.ECountryTypeID == nation)}";
    }
}
