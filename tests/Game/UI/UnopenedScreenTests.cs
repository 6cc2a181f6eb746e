/*
 * Opens login screens directly from their templates, since no path through the game leads to them,
 * and taps through them as a player would. Show hangs a screen on the running game's controller
 * and lets it run briefly. The merge test fills static configuration, channel tables and user data
 * before that, and Dispose empties them again.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Game.Tests.UI;

/// <summary>Screens for servers with operators, who ask for consent, run trials and merge channels. This game opens none of them.</summary>
[Collection(RunningGame.Name)]
public sealed class UnopenedScreenTests : IDisposable
{
    readonly Headless _game = GameContent.Start("city");

    /// <summary>
    /// These values are static and outlive the game, so a later test would otherwise find merged
    /// servers.
    /// </summary>
    public void Dispose()
    {
        Config.MergeServerIdx = [];
        Config.MergeSourceChannel = -1;
        Tables.ChannelInfo = null;
        User.UserChannel = null;
        _game.Dispose();
    }

    /// <summary>
    /// The tenth of a second lets the screen set itself up before a test reads or taps it.
    /// </summary>
    SceneObject Show(string template)
    {
        var shown = Prefabs.Create<Component>(template, VMControllerBase.GetInstance()!.Object).Object;
        shown.Position = new(0, 0, -500);
        _game.Run(0.1);
        return shown;
    }

    [Fact]
    public void Of_the_cities_on_merged_servers_one_is_kept_after_two_consents()
    {
        // The order matters: the buttons follow this list, so Severa of channel 3 comes before
        // Marcus of channel 2, and Livia of channel 1 is left out.
        Config.MergeServerIdx = [3, 2];
        Tables.ChannelInfo =
            [.. new[] { 1, 2, 3 }.Select(idx => new VoGdChannelInfo { Idx = idx, ChannelName = $"Sea {idx}", version = Config.ChannelServerVersion })];
        User.UserChannel =
        [
            new() { ChannelId = 1, Idx = 1, userid = 7, NickName = "Livia", herotype = 1 },
            new() { ChannelId = 2, Idx = 2, userid = 7, NickName = "Marcus", herotype = 5 },
            new() { ChannelId = 3, Idx = 3, userid = 7, NickName = "Severa", herotype = 3 },
        ];
        var screen = Show("login/VServerChange");
        Assert.Equal(["Severa", "Marcus"], screen.GetAllBelow<VBtnServerChange>().Select(button => button.CharacterName.Text));
        Assert.Equal(["Hero_400", "Hero_397"], screen.GetAllBelow<VBtnServerChange>().Select(button => button._cFace.SpriteName));

        // A channel whose version differs from the configured one keeps the choice from opening
        // the popup. A game master gets past that, so the same tap then succeeds.
        Tables.ChannelInfo![0].version++;
        _game.Tap("ServerBtn1");
        Assert.False(_game.IsShown("CheckPopup"));
        _game.Tap("CancelBtn");
        User.IsGameMaster = 1;
        _game.Tap("ServerBtn1");
        User.IsGameMaster = 0;
        Assert.Equal((3, 3, "Severa"), (Config.MergeSourceChannel, User.SelectHeroType, User.LoginUserNickName));
        // Without the tick this only brings up a notice, which Okbtn closes. After the tick the
        // same button leads to the second question, which is declined here.
        _game.Tap("ServerChangeBtn"); // the box comes first
        _game.Tap("Okbtn");
        _game.Tap("agreecheckbox");
        _game.Tap("ServerChangeBtn");
        _game.Tap("CancelBtn");
        _game.Tap("CheckPopup/Message/CloseBtn");
        // Closing the popup also takes the choice back: the hero type returns to -1.
        Assert.Equal((-1, false), (User.SelectHeroType, _game.IsShown("CheckPopup")));
    }

    [Fact]
    public void Who_agrees_to_both_terms_goes_on()
    {
        // The terms come from a small pack made for this test. Its five strings are split two and
        // three: "ab" for the use of the game, "cde" for personal data.
        var terms =
            Pack.Open(SmallPack.Of(("Data/assetbundle/lang/agree_k.txt",
                "<r><string>a</string><string>b</string><string>c</string><string>d</string><string>e</string></r>")))!;
        Assets.Add(terms);
        var popup = Show("login/TermsPopup").Get<TermsPopup>()!;
        // The popup has read its texts by now, so the pack can be taken out before other tests
        // look for assets.
        Assets.Replace([terms], []);
        Assert.Equal(("[422828]ab", "[422828]cde"), (popup._gameuse.Text, popup._personal.Text));
        // The confirm button opens only with both boxes ticked. The third tap unticks the first
        // box and must close it again.
        foreach (var (box, isOpen) in new[] { ("CheckTerms1", false), ("CheckTerms2", true), ("CheckTerms1", false), ("CheckTerms1", true) })
        {
            _game.Tap(box);
            Assert.Equal(isOpen, popup._confirm.isEnabledCollision);
        }
        _game.Tap("TermsConfirmBtn");
        Assert.False(popup.IsAlive());
    }

    [Fact]
    public void A_trial_is_told_once()
    {
        var notice = Show("login/BetaPopup");
        _game.Tap("Btn_Okay");
        // The flag is what remembers that the notice was read, so hiding the popup alone is not
        // enough.
        Assert.True(GameConfig.CheckBetaPopup && !notice.ActiveSelf);
    }
}
