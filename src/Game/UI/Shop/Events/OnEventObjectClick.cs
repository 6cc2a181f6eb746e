namespace Tamberlow.UI;

/// <summary>What a press on an event's icon or banner does.</summary>
public abstract class OnEventObjectClickBase : Component
{
    public abstract void OnClickEvent(SceneObject go);
}

/// <summary>Opens a popup of its own.</summary>
public sealed class OnEventObjectClickOpenBasePopup : OnEventObjectClickBase
{
    public string popupPrefab = "";

    public override void OnClickEvent(SceneObject go) => BasePopup.CreatePopup(popupPrefab).OpenPopup();
}

/// <summary>Opens the event's page in its frame.</summary>
public sealed class OnEventObjectClickOpenEventPopup : OnEventObjectClickBase
{
    const string EventPopupPrefabPath = "Prefabs/Popup/MediumPopup/EventPopup.prefab";

    public string EventPopupContentPrefab = "";

    public override void OnClickEvent(SceneObject go)
    {
        if (!Prefabs.Exists(EventPopupContentPrefab))
            return;
        VMController.GetInstance()?.ClosePopups();
        var popup = (EventPopup)BasePopup.CreatePopup(EventPopupPrefabPath);
        var content = Prefabs.Create<EventPopupContentBase>(EventPopupContentPrefab, popup.eventContentHolder);
        content.SetEvent(Object.Get<EventBase>()?.targetEvent);
        popup.SetContent(content);
        popup.OpenPopup();
    }
}

/// <summary>Opens the stages of a battle city.</summary>
public sealed class OnEventObjectClickOpenBattleMap : OnEventObjectClickBase
{
    public int TargetBattleCityIdx;

    public override void OnClickEvent(SceneObject go) => VUIStageNavBar.OpenStageSelectPopup(TargetBattleCityIdx);
}

/// <summary>Opens the season pass in the shop.</summary>
public sealed class OnEvnetObjectClickOpenBattlePass : OnEventObjectClickBase
{
    public override void OnClickEvent(SceneObject go) => VMController.GetInstance()?.ShowShopPopup((int)VShoppingPopup.Category.BattlePass, false);
}

/// <summary>Opens the mailbox.</summary>
public sealed class OnEvnetObjectClickOpenMailTab : OnEventObjectClickBase
{
    public override void OnClickEvent(SceneObject go)
    {
        VMController.GetInstance()?.ClosePopups();
        VMMainUI.Instance?.CloseAllSubPanels();
        PopupEventDispatcher.GetInstance().OpenLargePopAction((int)TabIdx.Mail_SYSTEM);
    }
}

/// <summary>Opens a shelf of the shop.</summary>
public sealed class OnEvnetObjectClickOpenShopSelected : OnEventObjectClickBase
{
    public VShoppingPopup.Category tabToOpen;

    public override void OnClickEvent(SceneObject go) => VMController.GetInstance()?.ShowShopPopup((int)tabToOpen, false);
}
