namespace Tamberlow.UI;

/// <summary>The slot in which every item of the game is shown.</summary>
public partial class DragItemButton : BaseDragButton
{
    /// <summary>The player's item, or none for one that is only offered or promised.</summary>
    public VoUdItem? ItemUserInfo { get; protected set; }

    /// <summary>Shows an item's values beside the pointer.</summary>
    public static void OpenInfoPopup(VoGdItemBase item, SceneObject beside) => ItemInfoDescPopup.Instance?.Open(item, beside);

    public static void CloseInfoPopup() => ItemInfoDescPopup.Instance?.Close(0);
}
