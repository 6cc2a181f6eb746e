using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>A mailbox with letters of every kind, as the server would send them.</summary>
public sealed class LetterSamples : Component
{
    static readonly (int Kind, string[] Details, (int Kind, int Id, int Amount)[] Gifts)[] Clerk =
    [
        (102, [], [(4, 0, 20_000), (5, 0, 15_000), (8, 0, 50), (2, 1013, 1), (1, 1002, 2), (14, 4010, 1)]), (60, [], [(2, 1015, 1)]), (201, ["9"], []), (200, ["6"], []), (22, ["12500"], []),
        (50, [], [(8, 0, 50), (5, 0, 17_000)]), (19, ["1", "Nine Oars"], []), (51, [], [(5, 0, 2_500)]),
    ];

    static double Now => GameTime.GetTimeMillis(Clock.UtcNow);

    /// <summary>Opens a page of the mailbox (7 clerk, 8 battles, 9 players) with its first letter.</summary>
    public void Open(int page)
    {
        var replies = SMReceiveManager.GetInstance().netReciveMail;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
        replies.ScReceiveMailList(new() { { "M1", new NetArray(page switch { 7 => ByClerk(), 8 => Battles(), _ => ByPlayers() }) }, { "M2", 40 }, { "M3", page == 7 ? 0 : 1 } });
        var tab = Object.GetBelow<MailTab>()!;
        tab.OnClickEvent(tab.GetButtons()[page == 7 ? 1 : 0].Object);
    }

    public void Write() => Object.GetBelow<MailTab>()!._btnCompose.Object.Get<PointerListener>()!.Click();

    public void Address(string name) => Object.Get<SendMailPopup>()!.OpenPopup(name, fixedReceiver: true, reset: true, guildMail: false);

    static IEnumerable<NetObject> ByClerk() => Clerk.Select((letter, i) => Letter(i, letter.Kind, "", "", "", letter.Details, -1, letter.Gifts));

    static IEnumerable<NetObject> ByPlayers() =>
    [
        Letter(1, -1, "Quintus Falco", "Spears for the harbour", "The harbour opens at eight, and we are six spears short. Can you spare some?\n\nI would not ask if it were not for the lighthouse."),
        Letter(2, -1, "Octavia Rufa", "Olives", "The olives are on their way."), Letter(3, 38, "Aelia Secunda", "To all of us", "The hall has a roof at last."),
    ];

    static IEnumerable<NetObject> Battles() => [Letter(1, 5, "", "", "", ["Brannoc", "Octavia Rufa", "1200,800,0"], 7), Letter(2, 2, "", "", "", ["Octavia Rufa", "Aedra", "900,400,0"], 8), Letter(3, 4, "", "", "", ["Philon", "Octavia Rufa"], 9)];

    /// <summary>One of many letters with something in it; a higher number is older.</summary>
    public static NetObject Gift(int number) => Letter(number, 102, "", "", "", [], -1, (5, 0, 100 + number));

    static NetObject Letter(int number, int kind, string from, string title, string text, string[]? details = null, double battle = -1, params (int Kind, int Id, int Amount)[] gifts)
    {
        var letter = new NetObject
        {
            { "MS1", 100.0 + number }, { "MS2", from }, { "MS3", "Quintus Falco" }, { "MS4", title }, { "MS5", text }, { "MS6", kind }, { "MS7", details ?? [] }, { "MS8", battle },
            { "MS9", Now - number * 9_000_000 }, { "MS10", number > 3 ? 1 : 0 }, { "MS11", from.Length > 0 ? 1 : 0 }, { "MS12", (long)Now + 600_000_000 }, { "MS13", (byte)(number > 6 ? 1 : 0) },
        };
        for (var i = 0; i < 6; i++)
        {
            var gift = i < gifts.Length ? gifts[i] : default;
            letter.Add($"MT{i + 1}", (byte)gift.Kind);
            letter.Add($"MI{i + 1}", gift.Id);
            letter.Add($"MN{i + 1}", gift.Amount);
        }
        return letter;
    }
}
