namespace Tamberlow.UI;

/// <summary>Where nothing is advertised, the herald tells the news of the forum until his time is over.</summary>
public sealed class HouseAdPopup : BasePopup
{
    const string Path = "Prefabs/Popup/HouseAdPopup.prefab";

    public float Seconds = 5;
    public Label Words = null!, Countdown = null!;

    /// <summary>The keys of what he may say.</summary>
    public string[] Lines = [];
    public SceneObject CloseBtn = null!;

    /// <summary>What he has not said yet; then he begins again.</summary>
    static readonly List<string> Unsaid = [];

    double _end;
    Action<AdEvent>? _tell;

    public override bool SurvivesScreens => true;
    public override bool KeepsNewsWaiting => true;

    public static void Show(Action<AdEvent> tell)
    {
        if (!Prefabs.Exists(Path))
        {
            tell(AdEvent.Failed);
            return;
        }
        var popup = (HouseAdPopup)CreatePopup(Path);
        popup._tell = tell;
        popup.OpenPopup();
        tell(AdEvent.Displayed);
    }

    /// <summary>Who leaves early gets nothing.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        var tell = _tell;
        _tell = null;
        base.ClosePopup(ondestroy);
        tell?.Invoke(AdEvent.Closed);
    }

    protected override void OnCreated()
    {
        if (Unsaid.Count == 0)
            Unsaid.AddRange(Lines);
        if (Unsaid.Count > 0)
        {
            var line = Unsaid[Random.Shared.Next(Unsaid.Count)];
            Unsaid.Remove(line);
            Words.Text = L10N.GetLang(line);
        }
        CloseBtn.OnClick(_ => ClosePopup(false));
        _end = Clock.Now + Seconds;
    }

    protected override void OnFrame()
    {
        Countdown.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_AD_REWARD_IN"), (int)Math.Ceiling(_end - Clock.Now));
        if (Clock.Now < _end)
            return;
        _tell?.Invoke(AdEvent.Rewarded);
        ClosePopup(false);
    }
}
