/*
 * Shows one team with its ship, its head count and a mark for whether the player may join. SetData
 * stores the room first, because Members and IsJoin are worked out from it. OnCreated finds the
 * labels by object name, and one that is missing is skipped.
 */
namespace Tamberlow.UI;

/// <summary>A team that builds a ship together, and whether there is room in it.</summary>
public sealed class VBtnShipRoomList : Component
{
    const int MostMembers = 3;

    VoUdMakeShipRoom? _data;
    bool _isJoin;
    Label? _txtName, _txtCount, _txtShip;
    Sprite? _sprBtn;

    /// <summary>Whether the player may join.</summary>
    public bool IsJoin => _isJoin && Members < MostMembers;

    /// <summary>
    /// The room's own count goes first; if it is 0, the listed workers are counted. Without a room
    /// it is 0.
    /// </summary>
    int Members => _data is null ? 0 : _data.MemberCount != 0 ? _data.MemberCount : _data.Workers.Count;

    public VoUdMakeShipRoom? GetData() => _data;

    public void SetData(VoUdMakeShipRoom room, bool isJoin)
    {
        _data = room;
        _isJoin = isJoin;
        _txtName?.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_SHIPBUILDING_TEAM_ITEM_NAME"), room.NickName, room.ship?.Level);
        _txtCount?.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_SHIPBUILDING_TEAM_ITEM_NUM"), Members, MostMembers);
        _txtShip?.Text = L10N.GetLang(room.ship?.Name);
        // Reads IsJoin, not the argument: a team of 3 is full and gets teamjoinn even if isJoin is
        // true.
        _sprBtn?.SpriteName = IsJoin ? "teamjoin" : "teamjoinn";
    }

    protected override void OnCreated()
    {
        _txtName = Object.FindBelow("UI_SHIPBUILDING_TEAM_ITEM_NAME")?.Get<Label>();
        _txtCount = Object.FindBelow("UI_SHIPBUILDING_TEAM_ITEM_NUM")?.Get<Label>();
        _txtShip = Object.FindBelow("UI_SHIPBUILDING_SHIPS_1")?.Get<Label>();
        _sprBtn = Object.FindBelow("Checkmark")?.Get<Sprite>();
        Object.FindBelow("UI_SHIPBUILDING_TEAM_ITEM_BTN")?.Get<Label>()?.Text = L10N.GetLang("UI_SHIPBUILDING_TEAM_ITEM_BTN");
    }
}
