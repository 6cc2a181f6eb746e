/*
 * Checks how screens that are open together get along: which one takes the taps, which one Escape
 * closes, and whether a fault in one keeps news from the rest. Open makes several popups from one
 * prefab and tells them apart by name only. The two tests share a city, so each closes what it has
 * opened.
 */
namespace Tamberlow.Desktop.Tests;

/// <summary>Several screens at once, in a city with a server.</summary>
public sealed class ManyScreensTests(CityGame city) : IClassFixture<CityGame>
{
    const string Recruits = "Prefabs/Popup/RecruitPopup.prefab";

    /// <summary>
    /// The name is set before the popup opens, since Find and IsShown go by it.
    /// </summary>
    static BasePopup Open(string name)
    {
        var popup = BasePopup.CreatePopup(Recruits);
        popup.Object.Name = name;
        popup.OpenPopup();
        return popup;
    }

    [Fact]
    public void A_second_popup_and_a_question_cover_the_first_and_Escape_leads_back_to_it()
    {
        var game = city.Enter();
        VMLargePopup.Instance!.OpenTap((int)BuildingIdx.Barracks, "", false, "");
        game.Run(0.1);
        Open("First");
        game.Run(0.1);
        Open("Second");
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, "Sure?", "", null, []);
        game.Run(0.1);
        // Tap refuses a button that lies under another screen, and the message of that exception
        // is the proof that it is covered.
        foreach (var covered in (string[])["VMLargePopup", "First", "Second"])
            Assert.Contains("is in the way", Assert.Throws<InvalidOperationException>(() => game.Tap(game.Find(covered).FindBelow("RecruitBtn")!)).Message,
                StringComparison.Ordinal);

        List<string> closed = [];
        foreach (var front in (string[])["VMMsgPopup", "Second", "First", "VMLargePopup"])
        {
            // Fails if an earlier step back has closed two screens at once.
            Assert.True(game.IsShown(front));
            game.Back();
            game.RunFrame();
            if (!game.IsShown(front))
                closed.Add(front);
        }
        Assert.Equal(["VMMsgPopup", "Second", "First", "VMLargePopup"], closed);
    }

    [Fact]
    public void The_fault_of_one_screen_costs_no_other_its_news()
    {
        var game = city.Enter();
        var events = NetworkEventDispatcher.GetInstance();
        var level = User.Building.GetBuildingLevel(BuildingIdx.Cityhall);
        var coins = User.Player.GetCoin();
        var broken = Open("Broken");
        var hasFailed = false;
        broken.Hear(events.UpdateCoinUpdateEvent, _ =>
        {
            // Fails only the first time, so that later news about coins adds no second fault to
            // the one expected.
            if (hasFailed)
                return;
            hasFailed = true;
            throw new InvalidOperationException("a fault in some screen");
        });
        game.ExpectFault("a fault in some screen");
        SMSendManager.GetInstance().RequestBuildingUpgrade((int)BuildingIdx.Cityhall, -1);
        // The coins change although one listener has thrown, and the new level below must have
        // arrived as well.
        game.Await(() => User.Player.GetCoin() != coins);
        game.Run(0.1);
        Assert.Equal(level + 1, User.Building.GetBuildingLevel(BuildingIdx.Cityhall));
        broken.ClosePopup(false);
        game.RunFrame();
    }
}
