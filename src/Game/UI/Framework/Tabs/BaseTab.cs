namespace Tamberlow.UI;

/// <summary>Gets the clicks and presses of a list's buttons. A press that hits none comes without an object.</summary>
public interface IOnClickEventHandler
{
    void OnClickEvent(SceneObject go);

    void OnPressEvent(SceneObject? go, bool press);
}

/// <summary>A page of the building popup or of the full-size popup.</summary>
public abstract class BaseTab : Component, IOnClickEventHandler, IBackableUI
{
    /// <summary>
    /// Whether the page takes all the room of a building's window. It then stands in the window's middle, as in the full-size
    /// popup; the sheet is 1890 x 1018 with its own middle at 140 -16.
    /// </summary>
    public bool NeedsWholeWindow;

    /// <summary>The page is laid out and seen, two frames after <see cref="Initialize"/>.</summary>
    public virtual void OnTabOpen() { }

    public virtual void OnTabClose() { }

    public virtual void OnClickEvent(SceneObject go) { }

    public virtual void OnItemSelectEventAction(BaseDragButton selected) { }

    public virtual void OnListRefreshEventAction() { }

    /// <summary>Fills the page for its row of the table; it may not be visible yet, and may be filled again later.</summary>
    public virtual void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) { }

    public virtual bool OnBack() => false;

    public virtual void OnPressEvent(SceneObject? go, bool press) { }

    public virtual void OnBuildingLevelUp(int buildingIndex) { }

    /// <summary>Where the page counts something that the display does not; gains of it fly there.</summary>
    public virtual SceneObject? PlaceOf(AllResourceType kind) => null;

    /// <summary>What the menu's red dot tells of is read here, also what comes while the page is open.</summary>
    /// <param name="place">the place among the notices, from 1</param>
    protected void ReadNotices(int place)
    {
        Server.SendPlayer.CsSendReadNotification(place);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHomeNotificationsEvent, flags =>
        {
            if ((flags & 1 << place - 1) != 0)
                Server.SendPlayer.CsSendReadNotification(place);
        });
    }
}
