using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>The guilds of the League of Thessel, and Octavia Rufa on her way into one of them, as the server would tell.</summary>
public sealed class GuildSamples : Component
{
    const int League = 2;
    const long Founded = 1_773_446_400_000;

    static readonly (string Name, int Mark, int MarkLevel, int Level, int Members, string Master, string Message)[] Guilds =
    [
        ("Nine Oars", 15, 4, 12, 38, "Quintus Falco", "Eight row, one tells stories. There is a place at the oar."),
        ("The Late Ferry", 39, 3, 10, 31, "Thaleia Brine", "We arrive after everybody else, and stay longer."),
        ("Lamps of Lythene", 31, 3, 9, 25, "Philon", "Research every evening. Bring oil."), ("Eight Good Reasons", 16, 2, 7, 45, "Zerah", "Harbour war on Saturdays, octopus on Sundays."),
        ("Small Catch", 27, 1, 3, 4, "Nestor of Kelos", "New, few, and polite. Somebody has to be first."), ("Wet Sandals", 33, 1, 2, 2, "Hamilco", "The sea comes to us."),
    ];

    static readonly (int Writer, string Name, string Text)[] Opinions =
    [
        (7, "Nestor of Kelos", "Which harbour? I know three."), (2, "Marcella Dray", "I have found the boat. It is green. I am keeping it anyway, and the oars as well."),
        (3, "Orsin the Lame", "Eight in the morning or eight in the evening?"), (1, "Quintus Falco", "Yes."), (6, "Octavia Rufa", "I can bring 1,800 spears, and bread for half of them."),
    ];

    const string Notice = "The harbour of Lythene opens at eight on Saturday. Bring every spear you have, and something to eat.\n\n"
        + "Research goes to the farms this week. The horses can wait, they are good at it.\n\nWhoever finds the blue rowing boat may keep it.";

    static NetReciveGuild Replies => SMReceiveManager.GetInstance().netReciveGuild;
    static DaoUdPlayer Player => UserDataManager.GetInstance().Player;

    VGuildJoinTab List => Object.GetBelow<VGuildJoinTab>()!;

    /// <summary>Looks for a guild; <paramref name="asked"/> is the place of the one that was asked already, -1 for none.</summary>
    public void Find(int asked)
    {
        Open();
        ListGuilds(asked);
    }

    static void ListGuilds(int asked)
    {
        var list = new NetObject { { "G1", new NetArray(Guilds.Select((_, i) => Describe(i))) }, { "G2", 40 } };
        if (asked >= 0)
        {
            list.Add("G4", new NetObject { { "G1", 6.0 }, { "G2", asked + 1.0 }, { "G3", 24 }, { "G4", "Octavia Rufa" }, { "G5", 3 }, { "G6", 1 }, { "G7", 5 } });
            list.Add("G5", Describe(asked));
        }
        Replies.ScGuildList(list);
    }

    public void FindNone()
    {
        Open();
        Replies.ScGuildList(new() { { "G1", new NetArray() }, { "G2", 0 } });
    }

    /// <summary>Shows those without a free place too.</summary>
    public void ShowFull()
    {
        List._available.IsChecked = false;
        List._available.Object.Get<PointerListener>()!.Click();
    }

    public void Found(string name)
    {
        var form = List._infoTab;
        form._btnSecondary.Object.Get<PointerListener>()!.Click();
        List.OnClickEvent(List._emblemListTab.GetButtons()[16].Object);
        (form._inputName.Text, form._inputMessage.Text) = (name, "Sideways, but always forward.");
    }

    /// <summary>Stands in the hall of the Nine Oars with a rank: 7 leads it.</summary>
    public void Enter(int rank)
    {
        Player._player.ECountryTypeID = League;
        Player._player.OwnerPlayerID = 6;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(4);
        (string Name, int Rank)[] members =
        [
            ("Quintus Falco", rank == 7 ? 6 : 7), ("Marcella Dray", 6), ("Orsin the Lame", 5), ("Aelia Secunda", 5), ("Drusus Longinus", 4), ("Octavia Rufa", rank), ("Nestor of Kelos", 4),
            ("Livia Corvina", 3), ("Sabina Lorel", 3), ("Marcus Tullio", 3), ("Vessa Marenne", 2), ("Hamilco", 2), ("Philon", 1),
        ];
        var records = members.Select((member, i) => Member(i + 1, member.Name, member.Rank)).ToArray();
        UserDataManager.GetInstance().Guild.SetPlayerGuildMember(NetReciveGuild.ConvertGuildMember(records[5]));
        Replies.ScSetGuildNotice(new() { { "G1", Describe(0, members.First(member => member.Rank == 7).Name) }, { "G2", new NetArray(Opinions.Select(Say)) }, { "G3", Opinions.Length } });
        Replies.ScGuildMemberList(new() { { "List", new NetArray(records) } });
    }

    /// <summary>Looks around among the other guilds.</summary>
    public void LookAround()
    {
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(1);
        ListGuilds(-1);
    }

    public void ReadBoard() => Object.GetBelow<VGuildIntroTab>()!._btnOpinions.Get<PointerListener>()!.Click();

    public void Write() => Object.GetBelow<GuildNotice>()!._btnModify.Object.Get<PointerListener>()!.Click();

    public void WriteMore() => Object.GetBelow<GuildNotice>()!._input.Type(string.Join("\n", Enumerable.Repeat("Nobody leaves the table before the bread is gone, and nobody takes two.", 8)));

    /// <summary>The button itself would take this for the second half of a double click.</summary>
    public void Confirm() => List._infoTab.Object.Send("Confirm");

    void Open()
    {
        Player._player.ECountryTypeID = League;
        Player.UpdateOwnerGuildID(-1);
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(1);
    }

    static NetObject Describe(int place, string? master = null)
    {
        var guild = Guilds[place];
        var data = new NetObject
        {
            { "G1", place + 1.0 }, { "G2", guild.Name }, { "G3", guild.Level }, { "G4", guild.Mark }, { "G5", guild.MarkLevel }, { "G6", League }, { "G7", guild.Members }, { "G8", 45 },
            { "G9", master ?? guild.Master }, { "G10", guild.Message }, { "G31", Notice }, { "G32", guild.Master }, { "G33", (double)Founded }, { "G34", guild.Master }, { "G35", Founded }, { "G36", 0 }, { "G37", 0 },
        };
        for (var key = 11; key <= 30; key++)
            data.Add($"G{key}", 1);
        return data;
    }

    static NetObject Member(int place, string name, int rank) => new()
    {
        { "G1", (double)place }, { "G2", 1.0 }, { "G3", name }, { "G4", 3 }, { "G5", 42 - place }, { "G6", 5 }, { "G7", 100_000 / place }, { "G8", rank }, { "G9", place }, { "G10", "" }, { "G11", 0 },
        { "G12", Founded }, { "G13", Founded }, { "G14", Founded },
    };

    static NetObject Say((int Writer, string Name, string Text) opinion, int place) => new()
    {
        { "G1", place + 1.0 }, { "G2", (double)opinion.Writer }, { "G3", opinion.Name }, { "G4", "" }, { "G5", opinion.Text }, { "G6", (double)Founded + 3_600_000 * place },
    };
}
