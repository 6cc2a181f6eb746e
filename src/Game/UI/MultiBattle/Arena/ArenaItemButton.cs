/*
 * Draws one shop offer as a button: the offer's item id leads to the gear row that gives icon and
 * grade frame, while the count is read from the player's store anew at each ShowCount.
 */
namespace Tamberlow.UI;

/// <summary>A piece of arena gear, with how many of it lie in store.</summary>
public sealed class ArenaItemButton : ListButton<VoGdColosseumShopItem>
{
    public Sprite _grade = null!;
    public Label _lbItemCnt = null!;

    public static int CountOf(int item) => User.Colosseum._listitems.Find(owned => owned.EColosseumItemID == item)?.Count ?? 0;

    /// <summary>
    /// Empty both without an offer and when none lies in store.
    /// </summary>
    public void ShowCount() => _lbItemCnt.Text = Info is { } offer && CountOf(offer.SellItemID) is > 0 and var count ? CommonUtil.ConvNumToStr(count) : "";

    protected override void Show(VoGdColosseumShopItem offer)
    {
        if (Tables.ArenaItem(offer.SellItemID) is not { } item)
            return;
        SetIcon(item.IconName, null);
        _grade.SpriteName = $"Frame_itemBG_0{item.EColosseumItemGrade}";
        ShowCount();
    }
}
