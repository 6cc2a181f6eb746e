namespace Tamberlow.Kit;

/// <summary>The events of the seasons, as the server announces them.</summary>
public sealed class EventSamples : Component
{
    /// <summary>One event goes on, and the next one is announced: "season level coins".</summary>
    public static void Announce(string state)
    {
        if (Array.ConvertAll(state.Split(' '), int.Parse) is not [var season, var level, var coins])
            return;
        User.Player._player.Level = level;
        User.EventBanner.SetEvent([.. Both(season, -9), .. Both(season % 4 + 1, 15)]);
        User.Item.AddItem(new VoUdItem
        {
            OwnerItemID = 9001, EItemID = Tables.GetSeasonEvent(season)!.Coin, EItemTypeID = (int)ItemType.NormalItem, Count = coins,
        });

        static EventNotice[] Both(int season, int hours) =>
            [Record(season, hours, VoUdEventBanner.Banner, "Banner"), Record(season, hours, VoUdEventBanner.Icon, "Icon")];
    }

    /// <summary>Shows the icons on the display.</summary>
    public void Icons() => Object.GetBelow<VUIRightTop>()!.UpdateEventIcons();

    /// <summary>The evening on which the display offers everything at once.</summary>
    public void AllIcons()
    {
        Icons();
        var display = Object.GetBelow<VUIRightTop>()!;
        foreach (var button in (SceneObject[])[display._btnAttendance, display._btnRoulette, display._btnPortwar, display._btnLimitPackage])
            button.SetActive(true);
        display._gridButtons.Reposition();
    }

    /// <summary>Presses an icon by its place, from 1.</summary>
    public void Press(int place) => PointerListener.Of(Object.GetAllBelow<EventIconBase>()[place - 1].Object).Click();

    /// <summary>Opens the running event's page.</summary>
    public void Page()
    {
        var popup = Object.Get<EventPopup>()!;
        var page = Prefabs.Create<EventPopupContentBase>("Prefabs/Events/Page.prefab", popup.eventContentHolder);
        page.SetEvent(User.EventBanner.GetAllEventIcons()[0]);
        popup.SetContent(page);
    }

    static EventNotice Record(int season, int hours, int type, string look)
    {
        var begin = GameTime.GetTimeMillis(Clock.UtcNow.AddHours(hours));
        const long Day = 86_400_000;
        return new()
        {
            Id = season * 2 + type, Type = type, Order = hours, Template = $"Prefabs/Events/{look}.prefab", Begins = begin, Ends = begin + Day, FromLevel = 5,
            ToLevel = 999, Event = season, Announced = begin - Day, AnnouncedFromLevel = 3, AnnouncedToLevel = 999,
        };
    }
}
