using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>The player's guild as the server would send it, with those who belong to it, and those who would like to.</summary>
public sealed class MemberSamples : Component
{
    const int Own = 2, Master = 7;

    static readonly (string Name, int Level, int Title, int Given, double HoursAway, string Message)[] Members =
    [
        ("Quintus Falco", 41, Master, 1_230_000, 0.04, "Master of the oar, and of the list of who is late."), ("Octavia Rufa", 24, 4, 284_000, 0.07, "Will trade grain for gossip."),
        ("Marcella Dray", 38, 6, 967_400, 0.64, "Ask me about the harbour, not about the fish."), ("Orsin the Lame", 33, 6, 701_250, 3.2, "Slow on land. You should see me at sea."),
        ("Aelia Secunda", 29, 5, 655_000, 9.5, "The chest is locked. I have the key."), ("Marcus Tullio", 19, 3, 41_900, 150, "Back after the harvest."), ("Philon", 30, 2, 3_100, 1100, ""),
    ];

    static readonly (string Name, int Level, string Message)[] Askers =
    [
        ("Melitta", 27, "I bring my own oar, and most of a boat. The rest of it is on the way."),
        ("Spurio the Bull", 21, "The last guild and I have agreed to disagree. I can start today."), ("Corvo", 12, "Is there soup?"), ("Zerah", 9, ""),
    ];

    static NetReciveGuild Replies => SMReceiveManager.GetInstance().netReciveGuild;

    /// <summary>Opens a page of the guild for a member, or for its master.</summary>
    public void Open(int page) => Open(page, Own);

    public void OpenAsMaster(int page) => Open(page, 1);

    void Open(int page, int oneself)
    {
        UserDataManager.GetInstance().Player._player.OwnerPlayerID = oneself;
        Replies.ScGuildRequestJoin(new() { { "G1", Guild() }, { "G2", Member(oneself - 1) } });
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
        Replies.ScGuildMemberList(new() { { "List", new NetArray(Members.Select((_, i) => Member(i))) } });
        Replies.ScGuildResearch(Research());
        Replies.ScGuildRequestList(new()
        {
            { "List", new NetArray(Askers.Select((asker, i) => new NetObject
                {
                    { "G1", 100.0 + i }, { "G2", 1.0 }, { "G3", asker.Level }, { "G4", asker.Name }, { "G5", 3 }, { "G6", 4 }, { "G7", 1 }, { "G8", asker.Message },
                })) },
        });
    }

    /// <summary>Presses a button of the page.</summary>
    public void Press(string name) => Object.GetAllBelow<PointerListener>().Find(listener => listener.Object.Name == name)!.Click();

    /// <summary>Opens a member by his place in the list.</summary>
    public void Look(int place)
    {
        var page = Object.GetBelow<VGuildMemberTab>()!;
        page.OnClickEvent(page.GetButtons()[place - 1].Object.Children.First(part => part.Name == "btnOpenInfoPopup"));
    }

    /// <summary>Chooses a research by its number, and moves the knob to the middle.</summary>
    public void Learn(int research)
    {
        var page = Object.GetBelow<VGuildTechTap>()!;
        page.OnClickEvent(page.GetButtons().First(button => button is VBtnGuildTech tile && tile.GetTechIndex() == research).Object);
        page._slider.Value = 0.7f;
    }

    static NetObject Research()
    {
        var research = new NetObject { { "G_1", 8_400 }, { "G21", 0 }, { "G22", 126_500 } };
        for (var i = 0; i < 10; i++)
        {
            var level = i == 0 ? 7 : i == 9 ? 1 : 6 - i / 2;
            research.Add($"G{1 + 2 * i}", level);
            research.Add($"G{2 + 2 * i}", (int)(GameDataManager.GetInstance().GetGuildTechUpgradeInfor(level)!.Research[i] * 0.93));
        }
        return research;
    }

    static NetObject Guild()
    {
        var guild = new NetObject
        {
            { "G1", 1.0 }, { "G2", "Nine Oars" }, { "G3", 7 }, { "G4", 9 }, { "G5", 3 }, { "G6", 1 }, { "G7", Members.Length }, { "G8", 45 }, { "G9", Members[0].Name },
            { "G10", "The tenth oar is yours." }, { "G36", 0 }, { "G37", 126_500 },
        };
        for (var i = 0; i < 10; i++)
        {
            guild.Add($"G{11 + 2 * i}", i == 0 ? 7 : 7 - i / 2);
            guild.Add($"G{12 + 2 * i}", 30_000 * (10 - i));
        }
        return guild;
    }

    static NetObject Member(int i)
    {
        var (name, level, title, given, away, message) = Members[i];
        var seen = GameTime.GetTimeMillis(Clock.UtcNow.AddHours(-away));
        return new()
        {
            { "G1", 1.0 + i }, { "G2", 1.0 }, { "G3", name }, { "G4", 3 }, { "G5", level }, { "G6", 1 }, { "G7", given }, { "G8", title }, { "G9", i + 1 }, { "G10", message },
            { "G11", 2_400 }, { "G12", seen }, { "G13", seen }, { "G14", GameTime.GetTimeMillis(new DateTime(2026, 2, 4 + i)) },
        };
    }
}
