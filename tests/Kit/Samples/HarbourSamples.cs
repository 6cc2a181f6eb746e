/*
 * Sets up harbours on the map, and the battle for one of them, from made-up guilds and replies.
 * Meet builds the state around one harbour, from season and clock to holder and challengers, and
 * then opens it as a click on the map would. Gather stages a raid, turns its away team into the
 * player's guild and opens the waiting window; Guard and Strengthen then change that battle, so
 * they come after it. Owner makes the ownership record for both Meet and the list of all harbours.
 */
namespace Tamberlow.Kit;

/// <summary>Harbours and their wars as the server would tell of them.</summary>
public sealed class HarbourSamples : Component
{
    const int Own = 1, Nobody = -1, Hours = 3_600_000;

    /// <summary>
    /// Guilds are numbered from 1, so number n is at index n - 1, and the first row is the player's
    /// own, as Own says.
    /// </summary>
    static readonly (string Name, int Emblem, int Level, int Nation)[] Guilds =
        [("Tide Runners", 15, 4, 2), ("First Cohort", 2, 2, 1), ("Night Watch", 39, 3, 2), ("Oak and Ash", 41, 2, 3)];

    /// <summary>All harbours: one in five is free.</summary>
    public static NetArray Owners => new(Tables.GetHarborList().Select(harbour => Owner(harbour.idx, harbour.idx % (Guilds.Length + 1))));

    static SMReceiveManager Replies => SMReceiveManager.GetInstance();

    /// <summary>Opens a harbour.</summary>
    /// <param name="state">
    /// its number; which of the four days it is, and the hour; the guild that holds it, from 1, the player's own first, or 0; and how many have declared war
    /// </param>
    public void Meet(string state)
    {
        // Takes exactly five whole numbers. "3 2 20 1 2" is harbour 3, season 2, hour 20, held by
        // the player's guild, with two challengers. A wrong count ends in the exception below, a
        // word that is no number in one from int.Parse.
        if (Array.ConvertAll(state.Split(' '), int.Parse) is not [var harbour, var season, var hour, var holder, var challengers])
            throw new ArgumentException($"\"{state}\" is no harbour.");
        var now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds();
        User.Player.UpdateESeasonID(season);
        // Puts the reference time the given number of hours before now, ahead of the reset check
        // that follows. The cast keeps the product out of int, which would overflow from 597 hours
        // on.
        GameTime.GetInstance().SetServerReferenceTime(now - (long)hour * Hours);
        SeasonTimer.GetInstance().CheckServerReset();
        User.Player._player.OwnerGuildID = Own;
        User.Guild.SetPlayerGuild(new() { OwnerGuildID = Own, MemberCount = 14 });
        User.Guild.UpdateFund(148_200);
        User.Guild.SetPlayerGuildMember(new() { OwnerGuildID = Own, EGuildTitleID = VoGdGuildTitle.Master });
        Replies.netReciveCity.ScCityList(
            new() { { "C1", new NetArray() }, { "C2", new NetObject { { "I1", 1 }, { "I2", 0 } } }, { "C3", new NetArray([Owner(harbour, holder)]) } });
        // The popup may still be inactive, hence the wider search. It is activated before the
        // harbour's reply and the click on the map reach it.
        var popup = Object.GetBelow<VPortPopup>(includeInactive: true)!;
        popup.AddEvent();
        popup.Object.SetActive(true);
        var info = new NetObject
        {
            { "H1", 3 }, { "H2", 1 }, { "H3", holder > 0 ? (double)holder : Nobody }, { "H5", harbour }, { "H6", holder == Own }, { "H7", true },
        };
        // A free harbour goes without these four entries, and H3 is then -1. A held one has been
        // held for twelve days.
        if (holder > 0)
        {
            info.Add("H4", Guilds[holder - 1].Name);
            info.Add("H8", Guilds[holder - 1].Emblem);
            info.Add("H9", Guilds[holder - 1].Level);
            info.Add("H10", now - 12L * 24 * Hours);
        }
        // Challengers start at the second guild, so the player's own is not among them and three
        // is the most the table allows. Their times are half an hour apart, from a quarter of an
        // hour before now: -15, +15 and +45 minutes.
        info.Add("C", new NetArray(Enumerable.Range(1, challengers).Select(place => new NetObject
        {
            { "1", place + 1.0 }, { "2", Guilds[place].Name }, { "3", Guilds[place].Emblem }, { "4", Guilds[place].Level },
            { "5", Guilds[place].Nation }, { "6", now + (place - 1) * Hours / 2 - Hours / 4 },
        })));
        Replies.netReciveHarbor.ScHarborInfo(info);
        WorldEventDispatcher.GetInstance().WorldMapPortClickAction(Tables.GetHarbor(harbour)!);
    }

    /// <summary>The player's guild gathers to take a harbour.</summary>
    /// <param name="seconds">until the fight</param>
    public void Gather(int seconds)
    {
        // The value is thrown away; the line counts only for what reading the property sets off
        // before the raid is staged.
        _ = GameContent.Tables;
        StagedRaid.Prepare(beast: 1, level: 34, players: 13, seed: 1);
        StagedRaid.Divide();
        var harbour = User.Harbor;
        var own = User.Harbor.GetAwayTeam()!;
        harbour.SetCurrentPort(harbour.GetHarbor(2));
        // The player joins the guild of the away team, and the guild records below carry the same
        // number, so that the attackers are his own side.
        User.Player._player.OwnerGuildID = own._ownerGuildID;
        own._attackBuff = 12;
        own._defenceBuff = 8;
        harbour.GetHomeTeam()!._defenceBuff = 15;
        harbour.remaintime = seconds;
        own._battleDataList[0].OwnerPlayerID = User.Player.GetOwnerPlayerID();
        own._battleDataList[0].AtkBuff = 12;
        own._battleDataList[1].DefBuff = 8;
        harbour.GetHomeTeam()!._battleDataList[0].OwnerPlayerID = -Own;
        User.Player.AttBuff = 12;
        User.Player.DefBuff = 0;
        User.Player.UpdatePoint(1250);
        User.Player.UpdateExploit(3912);
        User.Guild.SetPlayerGuild(new() { OwnerGuildID = own._ownerGuildID, MemberCount = 14 });
        User.Guild.UpdateFund(48_200);
        User.Guild.SetPlayerGuildMember(new() { OwnerGuildID = own._ownerGuildID, EGuildTitleID = VoGdGuildTitle.Master });
        // Comes last, so the window opens on teams, buffs and funds that are already in place.
        Prefabs.Create<VMultiBattle>("Battle/BattleType/VMMultiBattlePlay", Object).Open(ScType.HarborBattleWaitting);
    }

    /// <summary>No guild holds the harbour: its own guards keep it.</summary>
    public void Guard()
    {
        // The new team replaces the one from the raid, along with the defence buff that Gather
        // gave it, before the enter action is raised.
        User.Harbor.SetHomeTeam(new VoUdHarborBattleTeam(2));
        NetworkEventDispatcher.GetInstance().ScHarborEnterAction();
    }

    /// <summary>Buys a percent for the attack; or somebody was faster.</summary>
    public void Strengthen(bool success)
    {
        // Needs the away team that Gather has set up. Success raises the 12 percent from there to
        // 13, while failure repeats 12; the other numbers are the same either way.
        var own = User.Harbor.GetAwayTeam()!;
        Replies.netReciveHarbor.ScHarborBuff(new()
        {
            { "H1", 3912 }, { "H2", 1240 }, { "H3", success ? 13 : 12 }, { "H4", 0 }, { "H5", User.Player.GetOwnerPlayerID() },
            { "H6", own._ownerGuildID }, { "H7", success }, { "H8", success ? 13 : 12 }, { "H9", 8 },
            { "H10", 48_200 },
        });
    }

    /// <summary>Presses a button of the open window.</summary>
    public void Press(string name) => PointerListener.Of(Object.GetAllBelow<BoxCollider>().Find(button => button.Object.Name == name)!.Object).Click();

    static NetObject Owner(int harbour, int holder)
    {
        // The two tuples differ in their names, so the result has only Item1 to Item4: name,
        // emblem, level and nation. Holder 2 gives "First Cohort"; 0 gives an empty name, -1 for
        // emblem and level, and nation 0.
        var guild = holder > 0 ? Guilds[holder - 1] : ("", Nobody, Nobody, 0);
        return new()
        {
            { "1", harbour }, { "2", holder > 0 ? (double)holder : Nobody }, { "3", guild.Item1 },
            { "4", guild.Item4 }, { "5", guild.Item2 }, { "6", guild.Item3 },
        };
    }
}
