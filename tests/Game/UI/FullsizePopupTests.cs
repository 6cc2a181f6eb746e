/*
 * Checks the full-size popup against a small table of three pages: which tabs it shows, which it
 * refuses, and what it tells the page inside. LoggingTab stands in the template that the pages
 * name and writes its calls into the static list Heard. The test swaps the shared layout table for
 * its own, opens page 21, taps its way through the others and finally goes back, and then compares
 * the whole log.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>A page of the full-size popup that writes down what happens to it.</summary>
public sealed class LoggingTab : BaseTab
{
    /// <summary>
    /// The popup creates the page itself, so the list is static for the test to reach it, and it
    /// must be cleared before use.
    /// </summary>
    public static List<string> Heard { get; } = [];

    /// <summary>
    /// Without additional information the text would end in a space, hence Trim: page 22 is logged
    /// as "22".
    /// </summary>
    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => Heard.Add($"{tabInfo.Idx} {additionalInfos?[0]}".Trim());

    public override void OnTabClose() => Heard.Add("closed");
}

[Collection(RunningGame.Name)]
public sealed class FullsizePopupTests : IDisposable
{
    /// <summary>
    /// Pages 21 and 22 ask for level 1 and page 23 for level 30, so a player of level 5 finds the
    /// third one locked.
    /// </summary>
    const string Pages = """
        idx,Group,Name,Level,PfName,Layout,IconName,Help,PageKey,RefreshWhenTabChange
        21,50,One,1,Logging,False,a,Help,,True
        22,50,Two,1,Logging,False,b,,,False
        23,50,Three,30,Logging,True,c,,,True
        """;

    readonly Headless _game = GameContent.Start("city");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_full_size_popup_shows_a_tab_for_every_page_of_the_group()
    {
        using var template = GameContent.AddTemplate("Popup/FullScreenPopup/Logging", """<Object Component="LoggingTab" />""");
        var layout = Tables._uiConfTable;
        Tables._uiConfTable = new DaoUiConfig(TableSource.Of(
            ("uilargepopup.csv", Pages),
            ("VoUiBuilding2.xml", File.ReadAllText(Path.Combine(GameContent.Folder, "Data/Tables/VoUiBuilding2.xml")))));
        User.Player._player.Level = 5;
        LoggingTab.Heard.Clear();
        var popup = VMFullsizePopup.Instance ?? Scene.Get<VMFullsizePopup>(includeInactive: true)!;

        popup.OpenLargePopup(21, ["hello"]);
        _game.RunFrame();
        Assert.Equal([true, true, true, false], popup._vbtns.Take(4).Select(button => button.Object.ActiveSelf));
        // The buttons run against the order of the table: button 0 is page 23, button 1 is page 22
        // and button 2 is page 21.
        Assert.Equal([23, 22, 21], popup._vbtns.Take(3).Select(button => button.tempData!.Idx));

        popup.SetNotification(22, true);
        popup.SetNotification(23, true);
        _game.Tap(popup._vbtns[1].Object);
        // The second tap falls on the page that is open already and must not start it again: the
        // log holds "22" once.
        _game.Tap(popup._vbtns[1].Object);
        // This page is locked, so page 22 stays open and the news of page 23 stays unseen.
        _game.Tap(popup._vbtns[0].Object);
        Assert.True(popup.IsOpen(22));
        // Who looks at one page has not seen the other's news.
        Assert.Equal([true, false], popup._vbtns.Take(2).Select(button => button.notificiationObj!.ActiveSelf));

        _game.Press(popup._vbtns[0].Object);
        Assert.Contains("UI_MESSAGE_UNLOCK", _game.TextOf("SimpleDescPopup"), StringComparison.Ordinal);
        _game.Release();
        _game.Run(1.5);
        Assert.True(_game.IsShown("SimpleDescPopup")); // a click is too short to read it
        _game.Run(1.5);
        Assert.False(_game.IsShown("SimpleDescPopup"));

        _game.Back();
        // The greeting reaches the page that was opened with it and no later one. Going from 21 to
        // 22 logs no closing; leaving the popup does.
        Assert.Equal(["21 hello", "22", "closed"], LoggingTab.Heard);
        Assert.False(popup.IsOpen(22));
        Tables._uiConfTable = layout;
    }
}
