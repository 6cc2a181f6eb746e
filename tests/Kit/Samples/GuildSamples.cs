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

    static NetReciveGuild Replies => SMReceiveManager.GetInstance().netReciveGuild;
    static DaoUdPlayer Player => UserDataManager.GetInstance().Player;

    VGuildJoinTab List => Object.GetBelow<VGuildJoinTab>()!;

    /// <summary>Looks for a guild; <paramref name="asked"/> is the place of the one that was asked already, -1 for none.</summary>
    public void Find(int asked)
    {
        Open();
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

    public void Found(string name)
    {
        var form = List._infoTab;
        form._btnSecondary.Object.Get<PointerListener>()!.Click();
        List.OnClickEvent(List._emblemListTab.GetButtons()[16].Object);
        (form._inputName.Text, form._inputMessage.Text) = (name, "Sideways, but always forward.");
    }

    public void Confirm() => List._infoTab._btnCreate.Object.Get<PointerListener>()!.Click();

    void Open()
    {
        Player._player.ECountryTypeID = League;
        Player.UpdateOwnerGuildID(-1);
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(1);
    }

    static NetObject Describe(int place)
    {
        var guild = Guilds[place];
        var data = new NetObject
        {
            { "G1", place + 1.0 }, { "G2", guild.Name }, { "G3", guild.Level }, { "G4", guild.Mark }, { "G5", guild.MarkLevel }, { "G6", League }, { "G7", guild.Members }, { "G8", 45 },
            { "G9", guild.Master }, { "G10", guild.Message }, { "G34", guild.Master }, { "G35", Founded }, { "G36", 0 }, { "G37", 0 },
        };
        for (var key = 11; key <= 30; key++)
            data.Add($"G{key}", 1);
        return data;
    }
}
