/*
 * Turns the reward entries of a reply into changes of the player's holdings and into a list of
 * gains for a popup. ScUpdateRewardArray passes the entries one by one to Take, which applies an
 * entry and returns what to show of it, and AddTo merges that into the list. Entries carry both a
 * Total, which is stored, and an Amount, which is mostly just displayed. Items go through
 * ConvertItem and Keep in the other half of the class. The two static lists describe the latest
 * reward, so they must be read before the next one clears them.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Net;

/// <summary>Applies what a reply grants, of whatever kinds, and lists it for the popup that shows it.</summary>
public sealed partial class NetReciveItem
{
    /// <summary>What the last reward brought into the inventory, and what had no room there.</summary>
    public static readonly List<VoUdItem> lastReceivedItem = [];
    /// <summary>
    /// Holds ids from the reply's entries, not owner ids, because an item that went to the mailbox
    /// has no VoUdItem. ScItemComposition clears and fills this list too.
    /// </summary>
    public static readonly List<int> ItemsInMailbox = [];

    /// <summary>Totals that a reward may raise but never lower: a fresher one may have come before it.</summary>
    internal static readonly Dictionary<AllResourceType, (Func<int> Get, Action<int> Set)> Totals = new()
    {
        [Food] = (() => Player.GetFood(), total => Player.UpdateFood(total)),
        [Coin] = (() => Player.GetCoin(), total => Player.UpdateCoin(total)),
        [Exploit] = (() => Player.GetExploit(), total => Player.UpdateExploit(total)),
        [Fame] = (() => Player.GetFame(), total => Player.UpdateFame(total)),
        [MilitaryCommand] = (() => Player.GetMilitaryCommand(), total => Player.UpdateMilitaryCommand(total)),
        [AwakenA] = (() => Player.GetAwakeningCount_A(), total => Player.UpdateAwakeningCount_A(total)),
        [AwakenB] = (() => Player.GetAwakeningCount_B(), total => Player.UpdateAwakeningCount_B(total)),
        [AwakenC] = (() => Player.GetAwakeningCount_C(), total => Player.UpdateAwakeningCount_C(total)),
        [TreasureBox] = (() => Player.GetTreasureBox(), total => Player.UpdateTreasureBox(total)),
        [ColPoint] = (() => User.Colosseum.GetStatPoint(), total => User.Colosseum.SetStatPoint(total)),
        [Cart] = (() => User.Colony.GetPlayerCart(), total => User.Colony.SetPlayerCart(total)),
        [Medal] = (() => User.Colony.GetPlayerMedal(), total => User.Colony.SetPlayerMedal(total)),
        [Trumpet] = (() => User.Colony.GetPlayerBugle(), total => User.Colony.SetPlayerBugle(total)),
        [ExplosiveA] = (() => User.Colony.GetExplosiveCount(0), total => User.Colony.SetPlayerExplosive(0, total)),
        [ExplosiveB] = (() => User.Colony.GetExplosiveCount(1), total => User.Colony.SetPlayerExplosive(1, total)),
        [ExplosiveC] = (() => User.Colony.GetExplosiveCount(2), total => User.Colony.SetPlayerExplosive(2, total)),
        [Offering] = (() => Player.GetOffering(), total => Player.UpdateOffering(total)),
        [HighOffering] = (() => Player.GetHighOffering(), total => Player.UpdateHighOffering(total)),
        [PassPoint] = (() => Player.CurrentPassPoint, total => Player.CurrentPassPoint = total),
    };

    /// <summary>Applies the rewards of a reply, if it has any; the action waits for the popup to close.</summary>
    public static List<ResourcePair>? ScUpdateRewardArray(
        NetObject data, bool showPopup, string rewardString, PopupEventDispatcher.CloseAlarmPopEventDelegate? eventOnClose) =>
        ScUpdateRewardArray(data.Read<Rewards>().List, showPopup, rewardString, eventOnClose);

    public static List<ResourcePair>? ScUpdateRewardArray(
        Reward[]? rewards, bool showPopup, string rewardString, PopupEventDispatcher.CloseAlarmPopEventDelegate? eventOnClose = null)
    {
        // A missing array returns before the lists are touched, so what the previous reward left
        // there stays; an empty array clears them. Both give null, so a caller can take null as
        // nothing received.
        if (rewards is null)
            return null;
        // The callback must be registered before the popup is opened further down.
        if (eventOnClose is not null)
            PopupEventDispatcher.GetInstance().CloseAlarmPopEvent.Add(eventOnClose);
        lastReceivedItem.Clear();
        ItemsInMailbox.Clear();
        if (rewards.Length == 0)
            return null;

        List<ResourcePair> gains = [];
        // Gold is summed apart so that Point and Point_Purchased entries end up in one line after
        // the other gains: 50 of one and 100 of the other show as 150. A sum of zero adds no line.
        var gold = 0;
        foreach (var reward in rewards)
        {
            if (Take(reward) is not { } gain)
                continue;
            if (gain.resourceType == Point)
                gold += gain.count;
            else
                AddTo(gains, gain);
        }
        if (gold > 0)
            gains.Add(new(gold, Point, 0));
        if (showPopup)
            PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([.. gains], rewardString);
        return gains;
    }

    /// <summary>Applies a reward, and tells what is to be shown of it; pass points have a page of their own.</summary>
    static ResourcePair? Take(Reward reward)
    {
        var kind = (AllResourceType)reward.Kind;
        switch (kind)
        {
            // Case order matters: an entry that carries the item itself is stored as a new one,
            // while the next case, without an item, only sets a count. Equipment is shown by its
            // owner id; other items, and those sent to the mailbox, fall through to the common
            // line by Id.
            case NormalItem or PartsItem or BoxItem when reward.Item is { } thing:
                if (TakeItem(thing, reward.Id) is { } equipment)
                    return new(reward.Amount, PartsItemReceived, equipment.OwnerItemID);
                break;
            case NormalItem or PartsItem or BoxItem:
                SetItemCount(reward.Id, reward.Total);
                break;
            // Like the entries of Totals, a gem count is only raised, so an older total can't undo
            // a newer one.
            case Jewerly:
                if (reward.Total > User.Item.Jewelry.GetJewelryCount(reward.Id))
                    User.Item.SetJewelryCount(reward.Id, reward.Total);
                break;
            case Point:
                Player.UpdatePoint(Math.Max(reward.Total, Player.GetPoint()));
                break;
            case Point_Purchased:
                // The difference has to be taken before UpdatePoint overwrites the balance: with
                // 300 held and a Total of 500, BoughtPoint grows by 200. Max keeps it from
                // shrinking, and a Total of 0 leaves the balance as it is.
                Player.BoughtPoint += Math.Max(reward.Total - Player.GetPoint(), 0);
                if (reward.Total > 0)
                    Player.UpdatePoint(reward.Total);
                return new(reward.Amount, Point);
            case NFTPoint:
                return new(TakePartnerPoints(reward), kind, reward.Id);
            case KorvantPassPoint or P2EPassPoint:
                return null;
            // A kind that Totals doesn't know changes no holding here but is still listed with its
            // Amount.
            default:
                if (Totals.TryGetValue(kind, out var held) && reward.Total > held.Get())
                    held.Set(reward.Total);
                break;
        }
        return new(reward.Amount, kind, reward.Id);
    }

    /// <summary>All of a kind stand in one line, but for a partner's points.</summary>
    static void AddTo(List<ResourcePair> gains, ResourcePair gain)
    {
        // Index -1 forces a line of its own. Otherwise kind and additionalInfo must both match:
        // Food of 10 and 5 with the same info becomes 15, in the place of the first.
        var line = gain.resourceType == NFTPoint ? -1
            : gains.FindIndex(other => other.resourceType == gain.resourceType && other.additionalInfo.Equals(gain.additionalInfo));
        if (line < 0)
            gains.Add(gain);
        else
            gains[line] = gain with { count = gains[line].count + gain.count };
    }

    /// <summary>Stores a new item and returns it when it is equipment, which the popup shows by itself.</summary>
    static VoUdItem? TakeItem(ItemState thing, int itemId)
    {
        if (ConvertItem(thing) is not { } item)
        {
            ItemsInMailbox.Add(itemId);
            return null;
        }
        lastReceivedItem.Add(item);
        // Keep stores the item in either case; null here only means that it needs no line of its
        // own as equipment.
        return Keep(item) ? item : null;
    }

    static void SetItemCount(int itemId, int count)
    {
        // Equipment is looked up as held before the new count is set, and is listed so that the
        // popup's data includes it.
        if (User.Item.GetItem(itemId) is { EItemTypeID: (int)ItemType.PartsItem } item)
            lastReceivedItem.Add(item);
        User.Item.SetCount(itemId, count);
    }

    /// <summary>Returns how many really came.</summary>
    static int TakePartnerPoints(Reward reward)
    {
        if (reward.LaurelsToday is { } today)
            Player.SetTodayP2EPoint(today);
        // Taken before the update, since afterwards the difference would be zero. With 100 held, a
        // Total of 120 returns 20; a Total of 100 or less leaves the balance alone and returns the
        // entry's Amount.
        var gained = reward.Total - Player.GetP2EPoint();
        if (gained <= 0)
            return reward.Amount;
        Player.UpdateP2EPoint(reward.Total);
        return gained;
    }
}
