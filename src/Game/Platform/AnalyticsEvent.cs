/*
 * Turns what happens in the game into named events and hands them to the listeners of Sent, in the
 * caller's own thread. The short methods fix the name and parameter of an event and go through
 * SendEvent; with no listener the event is lost. FirebaseManager listens from its start and writes
 * each event as a line of text.
 */
namespace Tamberlow.Platform;

/// <summary>What the game counts.</summary>
public static class AnalyticsEvent
{
    /// <summary>An event with its one parameter, or none.</summary>
    public static event Action<string, string?, object?>? Sent;

    public static void SendEvent(string name) => Sent?.Invoke(name, null, null);
    public static void SendEvent(string name, string parameterName, object value) => Sent?.Invoke(name, parameterName, value);

    public static void SignUp(string platform) => SendEvent("sign_up", "method", platform);
    public static void InitialHeroChanged() => SendEvent("hero_changed");
    public static void NotificationPopupClosed() => SendEvent("noti_popup_closed");
    public static void InitialTutorialBegin() => SendEvent("tutorial_begin");
    public static void InitialTutorialCanceled() => SendEvent("tutorial_cancel");
    public static void InitialTutorialComplete() => SendEvent("tutorial_complete");
    public static void PlayerLevel(long level) => SendEvent("level_up", "level", level);
    /// <summary>
    /// Nothing here checks that it is the first time; the caller has to, unlike with FirstPurchase.
    /// </summary>
    public static void FirstBattleClear(int stageId) => SendEvent("stage_battle", "stage_id", stageId);
    public static void FirstRaidClear(int raidId) => SendEvent("raid_battle", "raid_id", raidId);
    public static void EnterShop() => SendEvent("enter_shop");
    public static void EnterBattlepassPage() => SendEvent("battlepass_page");
    public static void PurchaseCanceled() => SendEvent("purchase_cancel");
    public static void FirstSwap() => SendEvent("first_swap");
    public static void WalletLink(bool bLink) => SendEvent(bLink ? "wallet_on" : "wallet_off");

    /// <summary>
    /// The player's own flag decides: it is cleared after the event, so that later purchases send
    /// nothing.
    /// </summary>
    public static void FirstPurchase()
    {
        var player = User.Player;
        if (!player.GetFirstPurchase())
            return;
        SendEvent("first_purchae");
        player.UpdateFirstPurchase(false);
    }
}
