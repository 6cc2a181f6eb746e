namespace Tamberlow.UI;

/// <summary>The ways to the city, its region and the world.</summary>
public sealed class VUIBottomLeft : Component
{
    const int SecondsToPrepare = 6;

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    protected override void OnFirstFrame() => CallLater(nameof(PrepareMaps), SecondsToPrepare);

    /// <summary>The great maps take a moment to be unrolled: that happens before the player asks for them.</summary>
    void PrepareMaps()
    {
        MapBook.Prepare();
        VMArea.Prepare();
        VMWorld.Prepare();
    }

    void OnClickEvent(SceneObject go)
    {
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        AudioManager.Instance.PlayUISound(this, "Click_General");
        GameDataManager.Road = null;
        switch (go.Name)
        {
            case "VBtnCity":
                GoTo(ScType.City);
                break;
            case "VBtnLocal":
                GoTo(ScType.Local);
                break;
            case "VBtnWorld":
                GoTo(ScType.World);
                break;
        }
    }

    /// <summary>Who is there already sees the screen light up; from a foreign region, its farms and its mines the way leads to one's own.</summary>
    public static void GoTo(ScType screen)
    {
        var isOfRegion = screen is ScType.Local or ScType.FarmProductMap or ScType.MineProductMap;
        var isThere = Tables.ScreenChange == (int)screen;
        var isAbroad = isOfRegion && User.currentArerIndex != User.Player.GetECityId();
        if (isThere)
            PopupEventDispatcher.GetInstance().CloseLargePopActiont(); // as any other screen does when it comes
        if (isThere && !isAbroad)
        {
            UIEventDispatcher.GetInstance().HighlightScreenAction();
            return;
        }
        if (isOfRegion)
        {
            User.currentArerIndex = User.Player.GetECityId();
            User.currentAreaPageIndex = User.Player.GetCurrentPageIndex();
            User.currResourcePage = 1;
        }
        Tables.ScreenChange = (int)screen;
        if (!isThere)
            return;
        VUIAreaNavBar.Instance?.ResetData(0);
        Scene.Get<VMArea>()?.Open(screen);
        Scene.Get<VResProductMap>()?.Open(screen);
    }
}
