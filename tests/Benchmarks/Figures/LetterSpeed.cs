/*
 * Opens the mail page, feeds it letters page by page as the server's replies would, and measures
 * one more page and then scrolling. Both measurements use the same tab, so the scrolled mailbox
 * also holds the pages added by the first.
 */
namespace Tamberlow.Benchmarks.Figures;

/// <summary>The mailbox of somebody with 1,000 letters, from a reply with the last of them to the picture, and a frame of scrolling.</summary>
sealed class LetterSpeed : IFigure
{
    const int Letters = 1000;

    public void Measure()
    {
        var window = Prefabs.Create<VMFullsizePopup>("Prefabs/Popup/VMFullsizePopup.prefab", Stage.Open());
        Samples.Prepare();
        window.OpenLargePopup((int)Enums.TabIdx.Mail_SYSTEM);
        var tab = window.Object.GetBelow<MailTab>()!;
        // Stops one page short of 1,000, which leaves the last page to the measured replies.
        for (var letter = 0; letter < Letters - MailRules.PageSize; letter += MailRules.PageSize)
            Receive(letter);
        Stage.Settle();

        var next = Letters;
        Figure.PrintMilliseconds("letters_1000_next_page_ms", () =>
        {
            // Each run, warming up included, brings letters with higher numbers than before, so
            // none comes twice.
            Receive(next += MailRules.PageSize);
            Stage.Frame();
        }, 10);
        Stage.Settle();
        var place = 0;
        Figure.PrintMilliseconds("letters_1000_scroll_ms", () =>
        {
            place = (place + 7) % Letters;
            tab._drag.SetRelativePosition(0, (float)place / Letters);
            Loop.Advance(1 / 60.0);
            Snapshot.Prepare();
        }, 300);
    }

    /// <summary>
    /// Count claims 2,000 letters in the box, more than the thousand of the name, whatever the page
    /// itself brings.
    /// </summary>
    static void Receive(int first) => SMReceiveManager.GetInstance().netReciveMail.ScReceiveMailList(new LettersListed
    {
        Letters = [.. Enumerable.Range(first, MailRules.PageSize).Select(LetterSamples.Gift)], Count = 2 * Letters, Box = 0,
    });
}
