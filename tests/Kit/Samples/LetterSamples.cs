/*
 * Fills the mailbox with made-up letters by calling the receive handler directly, so no server
 * takes part. Open calls Arrive and then clicks a letter; Arrive opens the popup and hands over
 * the list that belongs to the page. The three lists build their letters through Letter, which
 * derives age, read state and taken state from one number. Write and Address lead on to composing
 * a letter.
 */
namespace Tamberlow.Kit;

/// <summary>A mailbox with letters of every kind, as the server would send them.</summary>
public sealed class LetterSamples : Component
{
    /// <summary>
    /// The index of an entry becomes its letter's number, so order matters: of 0 to 7, those from 4
    /// on are read, and the last alone has its gifts taken.
    /// </summary>
    static readonly (int Kind, string[] Details, (int Kind, int Id, int Amount)[] Gifts)[] Clerk =
    [
        (102, [], [(4, 0, 20_000), (5, 0, 15_000), (8, 0, 50), (2, 1013, 1), (1, 1002, 2), (14, 4010, 1)]),
        (60, [], [(2, 1015, 1)]), (201, ["9"], []), (200, ["6"], []), (22, ["12500"], []),
        (50, [], [(8, 0, 50), (5, 0, 17_000)]), (19, ["1", "Nine Oars"], []), (51, [], [(5, 0, 2_500)]),
    ];

    static double Now => GameTime.GetTimeMillis(Clock.UtcNow);

    /// <summary>Opens a page of the mailbox (7 clerk, 8 battles, 9 players) with its first letter.</summary>
    public void Open(int page)
    {
        // Arrive has to come first, since it brings the tab and the letters that are looked up
        // next.
        Arrive(page);
        var tab = Object.GetBelow<MailTab>()!;
        // The first letter is the second button on page 7, but the first button on the other
        // pages.
        tab.OnClickEvent(tab.GetButtons()[page == 7 ? 1 : 0].Object);
    }

    /// <summary>Opens a page of the mailbox, where no letter is chosen yet.</summary>
    public void Arrive(int page)
    {
        var replies = SMReceiveManager.GetInstance().netReciveMail;
        Object.Get<VMFullsizePopup>()!.OpenLargePopup(page);
        replies.ScReceiveMailList(
            new LettersListed { Letters = [.. page switch { 7 => ByClerk(), 8 => Battles(), _ => ByPlayers() }], Count = 40, Box = page == 7 ? 0 : 1 });
    }

    /// <summary>
    /// Needs the tab on screen, so Open or Arrive goes before it.
    /// </summary>
    public void Write() => Object.GetBelow<MailTab>()!._btnCompose.Object.Get<PointerListener>()!.Click();

    public void Address(string name) => Object.Get<SendMailPopup>()!.OpenPopup(name, fixedReceiver: true, reset: true, guildMail: false);

    static IEnumerable<LetterInfo> ByClerk() => Clerk.Select((letter, i) => Letter(i, letter.Kind, "", "", "", letter.Details, -1, letter.Gifts));

    static IEnumerable<LetterInfo> ByPlayers() =>
    [
        Letter(1, -1, "Quintus Falco", "Spears for the harbour",
            "The harbour opens at eight, and we are six spears short. Can you spare some?\n\nI would not ask if it were not for the lighthouse."),
        Letter(2, -1, "Octavia Rufa", "Olives", "The olives are on their way."), Letter(3, 38, "Aelia Secunda", "To all of us", "The hall has a roof at last."),
    ];

    /// <summary>
    /// An empty sender makes these impersonal, and the last argument gives each a battle number
    /// where other letters keep -1.
    /// </summary>
    static IEnumerable<LetterInfo> Battles() =>
        [
            Letter(1, 5, "", "", "", ["Brannoc", "Octavia Rufa", "1200,800,0"], 7), Letter(2, 2, "", "", "", ["Octavia Rufa", "Aedra", "900,400,0"], 8),
            Letter(3, 4, "", "", "", ["Philon", "Octavia Rufa"], 9),
        ];

    /// <summary>One of many letters with something in it; a higher number is older.</summary>
    public static LetterInfo Gift(int number) => Letter(number, 102, "", "", "", [], -1, (5, 0, 100 + number));

    /// <summary>
    /// Each number is 9,000,000 ms, or two and a half hours, of age: number 4 has id 104, was sent
    /// ten hours ago, is read and not taken. Gifts are padded to six places, and a missing one
    /// becomes kind, id and amount 0.
    /// </summary>
    static LetterInfo Letter(int number, int kind, string from, string title, string text, string[]? details = null,
        double battle = -1, params (int Kind, int Id, int Amount)[] gifts) => new()
    {
        Id = 100 + number, From = from, To = "Quintus Falco", Title = title, Text = text, Kind = kind, Details = details ?? [], Battle = battle,
        Sent = Now - number * 9_000_000, Ends = (long)Now + 600_000_000, IsRead = number > 3 ? 1 : 0,
        IsPersonal = from.Length > 0 ? 1 : 0, IsTaken = (byte)(number > 6 ? 1 : 0),
        Gifts = [.. Enumerable.Range(0, 6).Select(gifts.ElementAtOrDefault)
            .Select(gift => new LetterGift { Kind = (byte)gift.Kind, Id = gift.Id, Amount = gift.Amount })],
    };
}
