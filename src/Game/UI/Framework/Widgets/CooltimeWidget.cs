/*
 * Counts seconds down and shows them as text and as a share of a bar. Initialize sets the full
 * length and starts at zero, and UpdateTime then supplies the seconds left. From there the events
 * of TimerController lower the count by themselves, and reaching zero also ends the overheated
 * look.
 */
namespace Tamberlow.UI;

/// <summary>Seconds that run down beside a bar; red and grey while overheated.</summary>
public sealed class CooltimeWidget : Component
{
    public Label _lbTimeLabel = null!, _lbCurrentTime = null!;
    public Slider _sliderCooltime = null!;

    /// <summary>Stands in the time's place when nothing is left of it.</summary>
    public SceneObject? _none;

    /// <summary>
    /// A float, so that the bar's share is no integer division: 30 of 120 seconds gives 0.25 and
    /// not 0.
    /// </summary>
    float _fullTime;

    public int currentCooltime { get; private set; } = -1;
    public bool bOverheated { get; private set; }

    public void Initialize(string titleKey, int fullTime)
    {
        if (titleKey.Length > 0)
            _lbTimeLabel.Text = L10N.GetLang(titleKey, true) ?? titleKey;
        currentCooltime = 0;
        _fullTime = fullTime;
        bOverheated = false;
        UpdateDisplay();
    }

    public void UpdateTime(int seconds, bool overheated)
    {
        currentCooltime = Math.Max(seconds, 0);
        SetOverheated(overheated);
        UpdateDisplay();
    }

    protected override void OnCreated()
    {
        this.Hear(TimerController.OnUpdate, () => CountDown(1));
        this.Hear(TimerController.Skipped, CountDown);
    }

    void CountDown(int seconds)
    {
        // Holds back the initial -1 too, so a tick that comes before Initialize draws nothing.
        if (currentCooltime < 1)
            return;
        currentCooltime = Math.Max(currentCooltime - seconds, 0);
        UpdateDisplay();
        if (currentCooltime == 0)
            SetOverheated(false);
    }

    void SetOverheated(bool overheated)
    {
        bOverheated = overheated;
        _lbCurrentTime.colorConfig = ColorTemplateConfig.Instance.Get(overheated ? "Bad" : "None");
        foreach (var sprite in Object.GetAllBelow<Sprite>(includeInactive: true))
            sprite.grayScale = overheated ? 1 : 0;
    }

    void UpdateDisplay()
    {
        _lbCurrentTime.Text = GameTime.ConvertSecToMin(currentCooltime);
        _lbCurrentTime.Object.SetActive(_none is null || currentCooltime > 0);
        _none?.SetActive(currentCooltime == 0);
        // Without a full time there is nothing to divide by, and the bar stays empty.
        _sliderCooltime.Value = _fullTime > 0 ? currentCooltime / _fullTime : 0;
    }
}
