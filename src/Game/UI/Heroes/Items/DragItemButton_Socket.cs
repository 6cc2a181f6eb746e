/*
 * Extends the item slot with what a list of equipment needs: level, wearer and gem sockets.
 * UpdateInfo lets the base class fill the slot first, because the game data it reads next is set
 * there. SetEmptySlot likewise adds its own parts to those the base hides.
 */
namespace Tamberlow.UI;

/// <summary>A piece of equipment in a list, with its level, the face of its wearer and its sockets.</summary>
public sealed class DragItemButton_Socket : DragItemButton
{
    public SceneObject _gemSockets = null!;

    /// <summary>The sockets, and in each of them its gem and its padlock.</summary>
    public SceneObject[] _sockets = [];
    public Sprite[] _gems = [], _locks = [];
    public Label _lbLevel = null!;
    public Sprite _spWearer = null!;

    public override object? Key => ItemUserInfo?.OwnerItemID;

    public override void UpdateInfo(VoUdItem item, int count)
    {
        base.UpdateInfo(item, count);
        var part = ItemGameInfo as VoGdPartsItem;
        var isWearable = part is { IsComposition: not 1 };
        _lbLevel.Object.SetActive(isWearable && ItemListPanel.showItemLevel && item.Level > 0);
        _lbLevel.Text = $"+{item.Level}";
        _gemSockets.SetActive(isWearable && ItemListPanel.showGemSockets);
        var wearer = isWearable && item.OwnerHeroID > 0 ? User.Hero.GetHero(item.OwnerHeroID) : null;
        _spWearer.Object.SetActive(wearer is not null);
        _spWearer.SpriteName = Tables.GetHeroData(wearer?.EHeroID ?? 0)?.ImageName ?? "";
        if (isWearable)
            ShowGemSockets(item, Tables.GetJewelrySlotCnt(part!.EGradeID));
    }

    public override void SetEmptySlot()
    {
        base.SetEmptySlot();
        foreach (var part in new[] { _gemSockets, _lbLevel.Object, _spWearer.Object })
            part.SetActive(false);
    }

    /// <summary>
    /// The first open sockets are shown: with open at 2, sockets 0 and 1. In each, a number above 0
    /// is a gem, one below 0 shows the padlock, and 0 shows neither. EJewelryID, _gems and _locks
    /// must be at least as long as _sockets, or the index throws.
    /// </summary>
    void ShowGemSockets(VoUdItem item, int open)
    {
        for (var socket = 0; socket < _sockets.Length; socket++)
        {
            var gem = item.EJewelryID[socket];
            _sockets[socket].SetActive(socket < open);
            _gems[socket].Object.SetActive(gem > 0);
            _locks[socket].Object.SetActive(gem < 0);
            if (Tables.GetJewelry(gem) is { } row)
                _gems[socket].SpriteName = row.IconName;
        }
    }
}
