/*
 * Gives up a city through the settings, founds another in the same run, then starts the game once
 * more and expects to enter the second city, told by its player's name.
 */
namespace Tamberlow.Desktop.Tests;

public sealed class FarewellTests(TestServer test) : IClassFixture<TestServer>
{
    [Fact]
    public void Whoever_gives_a_city_up_can_found_another_at_once_and_come_back_to_it()
    {
        using var home = new OwnComputer();
        // This game is disposed at the end of the block, before the later one starts; the computer
        // is declared outside and outlives both.
        using (var game = Beginning.Start(test, new GuestAccount()))
        {
            game.SignIn();
            game.TakeOffice("Sabina");
            game.DismissTheGuide();
            VMController.GetInstance()!.ShowOptionPopup((int)VOptionPopup.SettingMenu.General);
            game.Await(() => !game.IsShown("VMLoading/Overlay"));
            game.Run(0.5);
            foreach (var button in (string[])["General/Delete", "Understood", "DeleteForGood", "Okbtn"])
                game.Tap(button);
            game.Await(() => Scene.Name == "Login" && game.IsShown("VMMsgPopup"));
            game.Tap("Okbtn");
            Assert.False(game.Find("Logout/Button").Get<BoxCollider>()!.Enabled); // nobody is signed in
            game.SignIn();
            game.TakeOffice("Fulvia");
        }
        using var later = Beginning.Start(test, new GuestAccount());
        later.EnterCity();
        Assert.Equal("Fulvia", User.Player.GetNickName());
    }
}
