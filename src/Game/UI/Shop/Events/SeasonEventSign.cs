namespace Tamberlow.UI;

/// <summary>The face of a season's event: its land, who is there, its name, and how long one can go.</summary>
public sealed class SeasonEventSign : Component
{
    public Sprite _spView = null!, _spFace = null!;
    public Label _lbName = null!, _lbText = null!, _lbTime = null!;

    /// <summary>How long one can go, with its hourglass.</summary>
    public SceneObject _goTime = null!;

    VoUdEventBanner? _event;
    string _text = "";

    public void Show(VoUdEventBanner eventBanner)
    {
        _event = eventBanner;
        if (Tables.GetSeasonEvent(eventBanner.eventId) is not { } row)
            return;
        _spView.SpriteName = row.View;
        _spFace.SpriteName = _spFace.FullNameOf(row.Face);
        _lbName.Text = L10N.GetLang(row.Name);
        _text = L10N.GetLang(row.Desc);
        UpdateTime();
    }

    protected override void OnCreated() => this.Hear(TimerController.OnUpdate, UpdateTime);

    /// <summary>Until it ends. One that is still to come is grey and says when it begins.</summary>
    void UpdateTime()
    {
        if (_event is null)
            return;
        var isAhead = _event.startTime > Clock.UtcNow;
        var left = (isAhead ? _event.startTime : _event.endTime) - Clock.UtcNow;
        _lbTime.Text = left <= TimeSpan.Zero ? L10N.GetLang("UI_EVENT_OVER") : CommonUtil.SecondsToStringDHM(left, true);
        _lbText.Text = isAhead ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_GENERAL_NOTEVENTPERIOD"), _lbTime.Text) : _text;
        _goTime.SetActive(!isAhead);
        _spView.colorConfig = _spFace.colorConfig = ColorTemplateConfig.Instance.Get(isAhead ? "Disable" : "None");
    }
}
