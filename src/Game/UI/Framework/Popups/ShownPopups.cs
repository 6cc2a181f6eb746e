namespace Tamberlow.UI;

/// <summary>What popups do whenever they appear and disappear: speak the player's language, stand in the list of shown popups.</summary>
static class ShownPopups
{
    public static void Enter(SceneObject popup)
    {
        L10N.SetLang(popup, false);
        var shown = UIEventDispatcher.GetInstance().PopupList;
        if (!shown.Contains(popup))
            shown.Add(popup);
    }

    public static void Leave(SceneObject popup) => UIEventDispatcher.GetInstance().PopupList.Remove(popup);
}
