/*
 * Shows the parties that can be joined and the player's own one, and advertises the latter in the
 * chat. UpdateRoomDragList fills the list and ends in ShowSelected, while ShowRoom sets up the
 * page of the current party and leaves its members to SetupPartyMemberList. Room data is read anew
 * from User.ConfederationBattle at each refresh, so network events need only call the matching
 * method again.
 */
using System.Globalization;

namespace Tamberlow.UI;

// The parties of others, and one's own.
public sealed partial class VPartyMainLogic
{
    public DragListTab _partyDragList = null!;
    public SceneObject goPartyEmpty = null!;
    public Label _lbNoParties = null!, _lbNoneChosen = null!;

    public DragPartyMemberButton[] _members = [];
    public Label _lbPartyHeadCount = null!;
    public SceneObject _spCheckedAutoStart = null!, btnsOwnerRoom = null!, btnsMemberRoom = null!;
    public UILabelButton btnStartRaid = null!;

    VoUdBattleRoom? SelectedRoom => (_partyDragList.SelectedButton as VConfederationRoom)?.Info;

    /// <summary>
    /// A room bears the player ID of its owner, so comparing the two is enough. Without a room the
    /// left side is null and the result is false.
    /// </summary>
    static bool IsOwner => CurrentRoom?.RoomID == User.Player.GetOwnerPlayerID();

    void UpdateRoomDragList()
    {
        // Room events are heard on the other pages too, where refreshing the list would overwrite
        // what _infoTab shows there.
        if (currentState != Join)
            return;
        var rooms = User.ConfederationBattle.GetBattleRoomList();
        goPartyEmpty.SetActive(rooms.Count == 0);
        _partyDragList.Object.SetActive(rooms.Count > 0);
        var lord = Gatekeeper;
        _lbNoParties.Text = L10N.GetLang(lord is null ? "UI_RAID_NO_PARTIES" : "UI_RAID_UNAVAILABLE");
        _lbNoneChosen.Text = lord is null ? L10N.GetLang("UI_RAID_CHOOSE") : StageGroupButton.Demand(lord);
        _partyDragList.ShowAll(rooms, "DraggableBox_BtnPartyList", "btnPartyList", this);
        // The details follow the list, since filling it may have changed which row is selected.
        ShowSelected();
    }

    void ShowSelected()
    {
        _infoTab.Initialize(SelectedRoom);
        _infoTab.UpdateUI(SelectedRoom, SelectedRoom is not null);
    }

    void ShowRoom()
    {
        _infoTab.Initialize(CurrentRoom);
        _infoTab.UpdateUI(CurrentRoom, false);
        btnsOwnerRoom.SetActive(IsOwner);
        btnsMemberRoom.SetActive(!IsOwner);
        SetupPartyMemberList();
    }

    /// <summary>
    /// Called by ShowRoom and again whenever the server reports a change of members. Without a room
    /// or a known beast it leaves everything as it was.
    /// </summary>
    void SetupPartyMemberList()
    {
        if (CurrentRoom is not { } room || Tables.GetBattleBoss(room.eobj?.idx ?? 0) is not { } boss)
            return;
        // With room for 5 and 3 members, slots 0 to 2 get a member, 3 and 4 stay visible with
        // null, and later ones are hidden. The last argument is true only when the owner looks at
        // somebody else.
        for (var i = 0; i < _members.Length; i++)
        {
            var member = room.listusers.ElementAtOrDefault(i);
            _members[i].Object.SetActive(i < boss.MaxPlayerCount);
            _members[i].UpdateGeneralInfo(member, IsOwner && member is not null && member.OwnerPlayerID != User.Player.GetOwnerPlayerID());
        }
        var count = room.GetUserSize();
        // OnClickEvent lets the raid start only while this is set.
        btnStartRaid.Selected = count >= boss.MinPlayerCount;
        // Too small a number is coloured: 1 member where 2 are needed and 5 fit gives
        // "[FF6E6E]1[-] / 5".
        _lbPartyHeadCount.Text = $"{(count < boss.MinPlayerCount ? $"[FF6E6E]{count}[-]" : $"{count}")} / {boss.MaxPlayerCount}";
        _spCheckedAutoStart.SetActive(room.AutoStart);
        Server.SendCBattle.CsScout(boss.idx); // scouts think again of a party that has changed
    }

    /// <summary>Calls for company in the chat that fits the party.</summary>
    static void InviteAll(VoUdBattleRoom room)
    {
        const int Kind = (int)ChatType.PARTY_ADVERTISE, Everybody = 1, Nation = 2, Guild = 3;
        if (Tables.GetBattleBoss(room.eobj?.idx ?? 0) is not { } boss)
            return;
        if (room.GetUserSize() >= boss.MaxPlayerCount)
        {
            Notice.Show("UI_RAID_FULL"); // whoever came would be turned away
            return;
        }
        // Tested after the check for a full party, so that a refused call does not count as sent.
        if (!User.CheckChatInterval(Kind))
            return;
        User.ChatSent(Kind);
        Notice.Show("UI_TEAM_INVITE_MSG");
        var name = User.Player.GetNickName();
        // The message carries its parts in a fixed order: name, beast, members, places, room ID.
        // The ID is written culture-invariantly, so that it reads the same on every device. Any
        // option but nation or guild goes to everybody.
        Server.SendChatting.CsSendMsg(new()
        {
            ChatMsg = [name, boss.title, $"{room.GetUserSize()}", $"{boss.MaxPlayerCount}", room.RoomID.ToString(CultureInfo.InvariantCulture)],
            IsSystem = ChatKind.RaidInvitation, SendNick = name, ECountryTypeID = User.Player.GetECountryTypeID(), OwnerGuildID = User.Player.GetOwnerGuildID(),
            ChatType = room.RoomOption is Nation or Guild ? room.RoomOption : Everybody,
        });
        Tables.InviteCount++;
    }
}
