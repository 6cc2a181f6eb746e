namespace Tamberlow.UI;

/// <summary>The icon of an event on the heads-up display. It is grey until the event is open to the player.</summary>
public class EventIconBase : EventBase
{
    protected override void OnAvailablityUpdate()
    {
        foreach (var widget in Object.GetAllBelow<Widget>(includeInactive: true))
            widget.colorConfig = ColorTemplateConfig.Instance.Get(isAvailable ? "None" : widget is Label ? "Disabled_Text" : "Disabled_Icons");
    }
}

/// <summary>An icon that also tells how long its event lasts.</summary>
public class EventIconWithRemainTime : EventIconBase
{
    public Label remainingTime = null!;

    /// <summary>The text on its ground.</summary>
    public SceneObject _goTime = null!;

    /// <summary>When the text is due again: at the turn of the minute.</summary>
    double timeA;

    protected override void OnCreated()
    {
        base.OnCreated();
        remainingTime.Text = "";
        this.Hear(TimerController.Skipped, _ => timeA = 0);
    }

    protected override void OnAvailablityUpdate()
    {
        base.OnAvailablityUpdate();
        _goTime.SetActive(isAvailable);
        timeA = 0;
    }

    protected override void OnFrame()
    {
        if (targetEvent is null || Clock.Now < timeA)
            return;
        var left = targetEvent.endTime - Clock.UtcNow;
        timeA = Clock.Now + (left.Seconds > 0 ? left.Seconds : 1);
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        remainingTime.Text = left.TotalDays >= 1 ? CommonUtil.SecondsToStringFlexible(left, "Day") : CommonUtil.SecondsToStringDHM(left, true);
        if (!isAvailable && targetEvent.startTime <= Clock.UtcNow)
            CheckAvailablity(User.Player.GetLevel());
    }
}

/// <summary>The icon of a season's event. A closed one tells below it when it opens, or for whom.</summary>
public sealed class SeasonEventIcon : EventIconWithRemainTime
{
    public Sprite _spIcon = null!;
    public Label _lbOpens = null!;

    /// <summary>The text on its ground.</summary>
    public SceneObject _goOpens = null!;

    public override void SetEvent(VoUdEventBanner eventBanner)
    {
        base.SetEvent(eventBanner);
        _spIcon.SpriteName = Tables.GetSeasonEvent(eventBanner.eventId)?.Icon ?? "";
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(TimerController.OnUpdate, ShowOpening);
    }

    protected override void OnAvailablityUpdate()
    {
        base.OnAvailablityUpdate();
        _goOpens.SetActive(!isAvailable);
        foreach (var widget in _goOpens.GetAllBelow<Widget>(includeInactive: true))
            widget.colorConfig = ColorTemplateConfig.None; // grey, it could not be read over the city
        ShowOpening();
    }

    void ShowOpening()
    {
        if (isAvailable || targetEvent is null)
            return;
        var left = targetEvent.startTime - Clock.UtcNow;
        _lbOpens.Text = left > TimeSpan.Zero ? VSeasonPopup.TellWhen(left) : CommonUtil.ConvTagMsg(L10N.GetLang("UI_HERO_LEVEL"), targetEvent.startLevel);
    }
}
