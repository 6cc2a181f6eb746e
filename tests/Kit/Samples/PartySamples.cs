/*
 * Shows the raid pages with parties kept in the static confederation battle data. Open clears the
 * rooms, adds the listed parties and, for one's own party, has Gather join a room before the popup
 * appears. Look picks a party on the open page, and OpenEmpty removes the rooms again once the
 * page is up.
 */
namespace Tamberlow.Kit;

/// <summary>Parties that wait for company, as the server would tell of them.</summary>
public sealed class PartySamples : Component
{
    /// <summary>
    /// Bramble is a number in the Beast column and also the beast of the player's own room.
    /// </summary>
    const int Bramble = 3, LastBeaten = 2306;

    /// <summary>
    /// Rooms are numbered from 100 in this order, so Little Gaius leads room 104.
    /// </summary>
    static readonly (string Leader, int Beast, int Option, int Level, int Members)[] Parties =
    [
        ("Falco of the Fens", Bramble, 1, 20, 4), ("Hild", 4, 2, 28, 2), ("Marsh King", Bramble, 1, 0, 3), ("Nerina Salt", 2, 3, 0, 2),
        ("Little Gaius", 1, 1, 0, 1), ("Tullian", 2, 1, 15, 3), ("Old Corvo", 1, 1, 0, 2),
    ];

    static readonly VoUdBattleUser[] Members =
    [
        new() { OwnerPlayerID = 2, NickName = "Nerina Salt", Level = 29, ECountryTypeID = 2, GuildName = "Harbour Watch", EGuildMarkID = 15, MarkLevel = 3 },
        new() { OwnerPlayerID = 3, NickName = "Tullian", Level = 24, ECountryTypeID = 3 },
    ];

    static DaoUdConfederatonBattle Lobby => User.ConfederationBattle;

    /// <summary>Opens a page of the raids: 12 for a new party, 13 for those of others, 14 for one's own.</summary>
    public void Open(int page)
    {
        Object.Add<StageSamples>().Beat(LastBeaten);
        // The rooms are shared by all samples, so old ones go before new ones are added.
        Lobby.ClearGameRoom();
        User.BattleInfo.RaidOdds = (Bramble, 9, 5);
        foreach (var (i, party) in Parties.Index())
            Lobby.AddRoom(new(100 + i, party.Beast, party.Leader, party.Option, party.Members, party.Level, true, 3, 0, false));
        // Comes after the odds above, because Gather replaces them with those of its own room, and
        // before the popup, which opens on the joined room.
        if (page == (int)TabIdx.TeamRoomTap)
            Gather();
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
    }

    /// <summary>Chooses the first party.</summary>
    public void Look() => Object.GetBelow<VPartyMainLogic>()!.OnClickEvent(Object.GetBelow<VConfederationRoom>()!.Object);

    /// <summary>The same without anybody.</summary>
    public void OpenEmpty(int page)
    {
        Open(page);
        Lobby.ClearGameRoom();
        // The rooms vanish after the page has opened, so the event is raised to let the page know.
        NetworkEventDispatcher.GetInstance().ScJoinGuestRoomAction();
    }

    /// <summary>
    /// The player leads the room and is added as its first user, ahead of the two others.
    /// </summary>
    static void Gather()
    {
        var player = User.Player;
        VoUdBattleRoom room = new(player.GetOwnerPlayerID(), Bramble, player.GetNickName(), 1, 3, 20, true, 1, 0, false);
        room.AddUser(new()
        {
            OwnerPlayerID = player.GetOwnerPlayerID(), NickName = player.GetNickName(), Level = player.GetLevel(), ECountryTypeID = 1,
            GuildName = "Owls of Varrow", EGuildMarkID = 10, MarkLevel = 4,
        });
        Array.ForEach(Members, room.AddUser);
        Lobby.SetCurrentJoinRoom(room);
        // Read after the users were added, so the last number follows the room's real size.
        User.BattleInfo.RaidOdds = (Bramble, 4, room.GetUserSize());
    }
}
