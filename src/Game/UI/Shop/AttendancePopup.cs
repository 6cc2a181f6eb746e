namespace Tamberlow.UI;

/// <summary>The gifts for every morning on which the player comes. It is opened by the server's answer, which brings today's gift.</summary>
public sealed class AttendancePopup : BasePopup
{
    /// <summary>Until the tick on today's gift has been seen.</summary>
    const float Greeting = 1.3f;

    static AttendancePopup? _instance;

    /// <summary>The days; the last one is the gift for all of them.</summary>
    public BtnAttendanceReward[] rewardsArray = [];
    public Label lbTimeUntilReset = null!;
    public SceneObject btnClose = null!;

    /// <summary>Who hands the gifts over, by seasons.</summary>
    public WorldSprite _figure = null!;
    public Picture[] _figures = [];

    int today = -1;

    /// <summary>Today's gift, until its own window shows it.</summary>
    ResourcePair[] _gift = [];

    public static AttendancePopup? GetInstance() =>
        _instance.OrNull() ?? (_instance = VMController.GetInstance()?.Object.GetBelow<AttendancePopup>(includeInactive: true));

    public override void OpenPopup() { }

    /// <summary>Whoever is in a hurry has the gift at once.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        base.ClosePopup(ondestroy);
        if (!ondestroy)
            HandOver();
    }

    /// <param name="rewards">What today brought; it is shown by itself.</param>
    /// <param name="dayReceived">The last day with a gift that was taken.</param>
    /// <param name="daysLeft">When the days begin anew, in milliseconds since 1970, UTC.</param>
    public void SaveRewards(List<ResourcePair>? rewards, int dayReceived, long daysLeft)
    {
        today = dayReceived;
        foreach (var (i, day) in rewardsArray.Index())
            day.SetData(i + 1, today, isBonus: i == rewardsArray.Length - 1);
        _figure.Picture = _figures.ElementAtOrDefault(User.Player.GetESeasonID() - 1);
        base.OpenPopup();
        if (rewards is not null)
        {
            rewardsArray[today - 1].Stamp();
            _gift = [.. rewards];
            StartTask(HandOverLater());
        }
        if (daysLeft < 1)
            return;
        var days = (GameTime.ConvertJavaMiliSecondToDateTimeUTC(daysLeft) - Clock.UtcNow).Days;
        lbTimeUntilReset.Text = days > 0 ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_ATTENDANCE_DAYLEFT"), days) : L10N.GetLang("UI_ATTENDANCE_LASTDAY");
    }

    protected override void OnCreated()
    {
        _instance = this;
        btnClose.OnClick(_ => ClosePopup(false));
    }

    IEnumerator<IWait?> HandOverLater()
    {
        yield return Wait.Seconds(Greeting);
        HandOver();
    }

    void HandOver()
    {
        var gift = _gift;
        _gift = [];
        if (gift.Length > 0)
            PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(gift, "");
    }
}
