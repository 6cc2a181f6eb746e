using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Net;

/// <summary>Applies what a reply grants, of whatever kinds, and lists it for the popup that shows it.</summary>
public sealed partial class NetReciveItem
{
    /// <summary>What the last reward brought into the inventory, and what had no room there.</summary>
    public static readonly List<VoUdItem> lastReceivedItem = [];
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
        if (rewards is null)
            return null;
        if (eventOnClose is not null)
            PopupEventDispatcher.GetInstance().CloseAlarmPopEvent.Add(eventOnClose);
        lastReceivedItem.Clear();
        ItemsInMailbox.Clear();
        if (rewards.Length == 0)
            return null;

        var gains = new OrderedDictionary<string, ResourcePair>();
        var points = 0;
        foreach (var (index, reward) in rewards.Index())
        {
            var (kind, id, amount, total) = ((AllResourceType)reward.Kind, reward.Id, reward.Amount, reward.Total);
            var key = $"{kind}{id}";
            switch (kind)
            {
                case NormalItem or PartsItem or BoxItem when reward.Item is { } thing:
                    if (TakeItem(thing, id) is not { } equipment)
                        break;
                    gains[$"{equipment.OwnerItemID}"] = new ResourcePair(amount, PartsItemReceived, equipment.OwnerItemID);
                    continue;
                case NormalItem or PartsItem or BoxItem:
                    SetItemCount(id, total);
                    break;
                case Jewerly:
                    if (total > User.Item.Jewelry.GetJewelryCount(id))
                        User.Item.SetJewelryCount(id, total);
                    break;
                case Point:
                    Player.UpdatePoint(Math.Max(total, Player.GetPoint()));
                    points += amount;
                    continue;
                case Point_Purchased:
                    Player.BoughtPoint += Math.Max(total - Player.GetPoint(), 0);
                    if (total > 0)
                        Player.UpdatePoint(total);
                    points += amount;
                    continue;
                case NFTPoint:
                    key = $"NFTPoint{index}";
                    amount = TakePartnerPoints(reward, amount, total);
                    break;
                case KorvantPassPoint or P2EPassPoint:
                    continue;
                default:
                    if (Totals.TryGetValue(kind, out var held) && total > held.Get())
                        held.Set(total);
                    break;
            }
            gains[key] = new ResourcePair(amount + gains.GetValueOrDefault(key).count, kind, id);
        }

        if (points > 0)
            gains["Point"] = new ResourcePair(points, Point, 0);
        if (showPopup)
            PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([.. gains.Values], rewardString);
        return [.. gains.Values];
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
        return Keep(item) ? item : null;
    }

    static void SetItemCount(int itemId, int count)
    {
        if (User.Item.GetItem(itemId) is { EItemTypeID: (int)ItemType.PartsItem } item)
            lastReceivedItem.Add(item);
        User.Item.SetCount(itemId, count);
    }

    /// <summary>Returns how many really came.</summary>
    static int TakePartnerPoints(Reward reward, int amount, int total)
    {
        if (reward.LaurelsToday is { } today)
            Player.SetTodayP2EPoint(today);
        var gained = total - Player.GetP2EPoint();
        if (gained <= 0)
            return amount;
        Player.UpdateP2EPoint(total);
        return gained;
    }
}
