/*
 * Shows the reminder switches as pairs of on and off boxes, each pair standing for one bool in
 * GameConfig. Initialize ticks the boxes from the stored values. A click stores the new value,
 * passes it to Reminders, to GamebaseManager or to both, and then lets UpdateUI show or hide what
 * depends on it.
 */
namespace Tamberlow.UI;

/// <summary>What the game may remind of. What depends on another switch is there only while that one is on.</summary>
public sealed class OptionPush : OptionContentBase
{
    const int Cooldowns = 1, Tasks = 2;

    public CheckBox PushOnAll = null!, PushOffAll = null!, PushSystemOn = null!, PushSystemOff = null!, PushCooldownOn = null!, PushCooldownOff = null!;
    public CheckBox PushTaskOn = null!, PushTaskOff = null!, PushEventOn = null!, PushEventOff = null!;

    /// <summary>What follows the main switch, what follows that of the city's own reminders, and what the operators send.</summary>
    public SceneObject goPushOptionOn = null!, goPushSystemOn = null!, goPushEvent = null!;

    static GameNotificationsManager Reminders => GameNotificationsManager.Instance;

    public override void Initialize()
    {
        Tick(PushOnAll, PushOffAll, GameConfig.PushNotificationAll);
        Tick(PushSystemOn, PushSystemOff, GameConfig.PushSystem);
        Tick(PushCooldownOn, PushCooldownOff, GameConfig.PushSystem_Cooldown);
        Tick(PushTaskOn, PushTaskOff, GameConfig.PushSystem_Task);
        Tick(PushEventOn, PushEventOff, GameConfig.PushEvent);
        UpdateUI();
    }

    public override void OnClickEvent(SceneObject go)
    {
        base.OnClickEvent(go);
        if (IsOneOf(PushOnAll, PushOffAll))
        {
            // The click is known to be on one of the two boxes, so comparing with the on box is
            // enough: a click on PushOffAll gives false.
            GameConfig.PushNotificationAll = IsOn(PushOnAll);
            // Reminders need both switches: with the main one on and PushSystem off they stay off.
            // PushSystem itself is left as it is, so the earlier choice counts again when the main
            // switch comes back on.
            Reminders.SetEnable(GameConfig.PushNotificationAll && GameConfig.PushSystem);
            GamebaseManager.Instance.UpdateNotification();
        }
        else if (IsOneOf(PushSystemOn, PushSystemOff))
        {
            GameConfig.PushSystem = IsOn(PushSystemOn);
            Reminders.SetEnable(GameConfig.PushSystem);
        }
        else if (IsOneOf(PushCooldownOn, PushCooldownOff))
        {
            GameConfig.PushSystem_Cooldown = IsOn(PushCooldownOn);
            Reminders.SetEnableNotificationByGroup(Cooldowns, GameConfig.PushSystem_Cooldown);
        }
        else if (IsOneOf(PushTaskOn, PushTaskOff))
        {
            GameConfig.PushSystem_Task = IsOn(PushTaskOn);
            Reminders.SetEnableNotificationByGroup(Tasks, GameConfig.PushSystem_Task);
        }
        else if (IsOneOf(PushEventOn, PushEventOff))
        {
            GameConfig.PushEvent = IsOn(PushEventOn);
            GamebaseManager.Instance.UpdateNotification();
        }
        UpdateUI();

        bool IsOneOf(CheckBox on, CheckBox off) => go == on.Object || go == off.Object;
        bool IsOn(CheckBox on) => go == on.Object;
    }

    void UpdateUI()
    {
        goPushOptionOn.SetActive(GameConfig.PushNotificationAll);
        goPushSystemOn.SetActive(GameConfig.PushSystem);
        // Depends on the service and not on a setting, so no click on this page changes it
        // directly.
        goPushEvent.SetActive(GamebaseManager.Service.SendsMessages);
    }

    static void Tick(CheckBox on, CheckBox off, bool isOn)
    {
        // Both boxes are set from the one value, so that exactly one of them is ticked.
        on.IsChecked = isOn;
        off.IsChecked = !isOn;
    }
}
