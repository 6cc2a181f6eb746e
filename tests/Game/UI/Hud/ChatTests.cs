/*
 * Checks the chat from the arrival of a message to the line that is read. Messages come in through
 * NetReciveChatting as if the server had sent them, or are typed into the fields, and are looked
 * for in the small strip, the large window or the count of unread ones. Tests of wording alone
 * skip the display and ask Tables.MakeMessage for the finished line. Where a test looks at lines
 * or taps them, it lets a frame pass first, so that they are laid out.
 */
namespace Tamberlow.Game.Tests.UI.Hud;

/// <summary>The chat beside the display: its channels, what is written there, and how news read.</summary>
public sealed class ChatTests : HudGame
{
    /// <summary>
    /// Marcus speaks here while the player is called Livia, so these count as the words of somebody
    /// else until a test renames the player.
    /// </summary>
    static void Say(int channel, string text) =>
        NetReciveChatting.OnChatReceive(new VoUdChatMsg { ChatType = channel, IsSystem = ChatKind.PlayerMessage, SendNick = "Marcus", ChatMsg = [text] });

    /// <summary>Somebody may speak during a battle, when there is no display.</summary>
    [Fact]
    public void The_only_line_of_the_chat_stands_in_the_middle_of_its_strip_whenever_it_came()
    {
        Game.Show("UI/Hud/Main");
        var display = Game.Find("Main");
        // The message arrives while the display is switched off, so its line has to find its place
        // when the display comes back.
        display.SetActive(false);
        NetReciveChatting.OnChatReceive(new VoUdChatMsg { IsSystem = ChatKind.PlayerMessage, ChatType = 1, SendNick = "Livia", ChatMsg = ["Salve!"] });
        display.SetActive(true);
        Game.RunFrame();
        var line = Game.Find("Small/Log").GetBelow<VChatLabel>()!;
        Assert.Equal(Game.Find("Small/Log").WorldPosition.Y, line.Object.ToWorld(line.boxCollider.Center).Y, 0.01);
    }

    [Fact]
    public void The_chat_shows_the_chosen_channels_and_keeps_one_of_them()
    {
        ShowHud();
        Say(1, "for all");
        Say(3, "for the guild");
        Game.Tap("BtnExpand");
        Game.RunFrame();
        Assert.Equal(InputField.Focused!.Placeholder, Game.TextOf("Large/Message")); // the cursor stands there, and the hint with it
        Assert.Contains("for the guild", Game.TextOf("Large/Log"), StringComparison.Ordinal);
        // Each tap takes one channel away. ReadAll comes last, when it is the only one left, and
        // therefore stays checked: the log would otherwise be empty for good.
        foreach (var filter in (string[])["ReadNation", "ReadGuild", "ReadNews", "ReadAll"])
            Game.Tap(filter);
        Assert.Contains("for all", Game.TextOf("Large/Log"), StringComparison.Ordinal);
        Assert.DoesNotContain("for the guild", Game.TextOf("Large/Log"), StringComparison.Ordinal);
        Assert.True(Game.Find<CheckBox>("ReadAll").IsChecked);

        Game.Tap("BtnMinimize");
        Say(4, "for you");
        // Whispers are counted while the large window is closed, and looking at their channel sets
        // the count back to zero. The next one, after the chat is shut entirely, must therefore
        // read 1 and not 2.
        Assert.Equal("1", Game.TextOf("Small/Unread"));
        Game.Tap("BtnExpand");
        Game.Tap("ReadWhispers");
        Assert.Equal(0, User.countWhisperNotChecked);

        Game.Tap("ExitCollider");
        Say(4, "are you there?");
        Assert.Equal("1", Game.TextOf("Closed/Unread"));
    }

    [Fact]
    public void Whoever_whispers_sees_what_was_said()
    {
        ShowHud();
        Game.Tap("Small/BtnExpand");
        Game.Tap("ChatJumptBtn");
        Assert.True(Game.Find<VChatTab>("UIChat").OnBack()); // out of the choice alone
        Assert.Equal((true, false), (Game.IsShown("UIChat/Large"), Game.IsShown("ToOne")));
        Game.Tap("ChatJumptBtn");
        Game.Tap("ToOne");
        // Enter after the name moves on to the message, and Enter after the message sends it. The
        // name stays in its field for the next whisper.
        foreach (var line in (string[])["Valens", "not so loud"]) // from field to field without the mouse
        {
            Game.Type(line);
            Game.PressKey(Key.Enter);
        }
        Assert.Equal("Valens", Game.Find<InputField>("Receiver").Text);
        Assert.Equal((int)ChatType.Whisper, GameDataManager.ChatType);
        // While whispering, the large window leaves out what is said to all, but the strip still
        // shows it, so nothing is missed.
        Say(1, "who comes along?");
        Assert.DoesNotContain("who comes along?", Game.TextOf("Large/Log"), StringComparison.Ordinal);
        Game.Tap("BtnMinimize");
        Assert.Contains("who comes along?", Game.TextOf("Small/Log"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_chat_in_a_corner_hears_its_own_channels()
    {
        // The 4 is not the number of a channel: with it the corner takes in channel 3 and leaves
        // out channel 1.
        GameContent.AddTemplate("Test/GuildChat", """<Include Template="UI/Parts/Chat" Channels="4" />""");
        // Said before the corner exists, so it can only come from the messages that were kept; the
        // later ones arrive while it is open.
        Say(3, "the roof");
        Game.Show("Test/GuildChat");
        Game.RunFrame();
        Say(1, "wine for sale");
        Say(3, "still leaks");
        var lines = Game.TextOf("Log");
        Assert.Contains("the roof", lines, StringComparison.Ordinal);
        Assert.Contains("still leaks", lines, StringComparison.Ordinal);
        Assert.DoesNotContain("wine", lines, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(40)]
    [InlineData(60)] // the oldest lines make room for new ones
    public void Whoever_reads_back_in_a_corner_goes_on_reading_until_he_speaks(int lines)
    {
        GameContent.AddTemplate("Test/Chat", """<Include Template="UI/Parts/Chat" />""");
        for (var line = 0; line < lines; line++)
            Say(1, $"{line}");
        Game.Show("Test/Chat");
        Game.RunFrame();
        var log = Game.Find("Log").Get<ChatLog>()!;
        log.View.SetRelativePosition(0, 0.5f);
        var place = PlaceOf("30");
        Say(1, "wine for sale");
        Assert.Equal(place, PlaceOf("30"), 1f);
        // From now on Marcus is the player himself, so the next line is his own and the log leaves
        // the place where he was reading.
        User.Player.UpdateNickName("Marcus");
        Say(1, "not for me");
        Assert.NotEqual(place, PlaceOf("30"), 1f);

        // The label is looked up by its words each time, and the scale of the screen is divided
        // out, so that the tolerance of 1 does not depend on the size of the window.
        float PlaceOf(string words) =>
            log.Object.GetAllBelow<VChatLabel>().Find(line => line.ChatData!.ChatMsg[0] == words)!.Object.WorldPosition.Y / Engine.Screen.RootScale;
    }

    [Theory]
    [InlineData("", "ERROR_100012")]
    [InlineData("100", null)]
    [InlineData("101", "ERROR_100013")]
    public void A_message_has_a_length_to_keep(string length, string? refusal)
    {
        using var texts = new KeyTexts("ERROR_100012", "ERROR_100013");
        ShowHud();
        Game.Tap("BtnExpand");
        var field = Game.Find<InputField>("Message");
        // The field's own limit is lifted, so that 101 letters can get in and the refusal must
        // come from the chat.
        field.CharacterLimit = 0;
        field.Text = length.Length == 0 ? "" : new string('a', int.Parse(length, System.Globalization.CultureInfo.InvariantCulture));
        var told = MessagesOf(() => field.Submitted!(field.Text));
        Assert.Equal(refusal is null ? [] : [refusal], told);
        // Only a message that was sent empties the field; one that is too long stays to be
        // shortened. The empty message leaves an empty field too, so the second half keeps it from
        // counting as sent.
        Assert.Equal(refusal is null, field.Text.Length == 0 && length.Length > 0);
    }

    /// <summary>
    /// A player's bracket gets an invisible character behind it, so that [red] is read as text and
    /// not as a tag, while the server's own colours stay. An unknown kind, or words where a number
    /// is needed, leave just the sender's name and must not throw.
    /// </summary>
    [Theory]
    [InlineData(1, -1, "Marcus", "[red] hi", "[FFFFFF][All] Marcus: [\u2060red] hi")]
    [InlineData(4, -1, "Marcus", "hi", "[A3ACFF][Marcus]: hi")]
    [InlineData(1, 0, "", "[FF0000]Fire![-]", "[FFC257][City clerk] [FF0000]Fire![-]")]
    [InlineData(5, 999, "", "hi", "[FFC257][City clerk] ")]
    [InlineData(5, 30, "", "no number", "[FFC257][City clerk] ")]
    public void Chat_lines_wear_the_colour_of_their_channel(int channel, int kind, string sender, string text, string line)
    {
        var message = new VoUdChatMsg { ChatType = channel, IsSystem = kind, SendNick = sender, ChatMsg = [text] };
        var names = line.Replace("All", L10N.GetLang("UI_GENERAL_ALL"), StringComparison.Ordinal)
            .Replace("City clerk", L10N.GetLang("UI_MAIL_SENDER_SYSTEM"), StringComparison.Ordinal);
        Assert.Equal(names, Tables.MakeMessage(message));
    }

    /// <summary>
    /// The message brings what is left, and the loss is the difference to what the player had:
    /// 1,000,000 - 970,000 = 30,000 coins and 50,000 - 48,500 = 1,500 food. In the second case no
    /// food is gone, so it gets no line.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, 970_000, 50_000, 48_500, "30,000", "1,500")]
    [InlineData(99_999, 99_998, 100, 100, "1")]
    public void Who_was_attacked_reads_all_that_is_gone(int coin, int coinLeft, int food, int foodLeft, params string[] losses)
    {
        var player = User.Player;
        player.UpdateCoin(coin);
        player.UpdateFood(food);
        var line = Tables.MakeMessage(new() { ChatType = 5, IsSystem = 10, ChatMsg = ["Marcus", "1", "", $"{foodLeft}", $"{coinLeft}", "0"] });
        // The first line is the headline. Each one after it names a loss, whose number stands
        // between the minus and the closing colour tag.
        Assert.Equal(losses, line.Split('\n').Skip(1).Select(loss => loss.Split(" -")[1].Replace("[-]", "", StringComparison.Ordinal)));
    }

    /// <summary>Else only their beginning would be seen, and in the smallest letters.</summary>
    [Fact]
    public void The_strip_tells_all_that_is_gone_on_one_line()
    {
        User.Player.UpdateCoin(100);
        ShowHud();
        NetReciveChatting.OnChatReceive(new() { ChatType = 5, IsSystem = 10, ChatMsg = ["Marcus", "1", "", "0", "60", "0"] });
        Game.RunFrame();
        var line = Game.Find("Small/Log").GetBelow<VChatLabel>()!._text.Text;
        Assert.Contains("-40", line, StringComparison.Ordinal);
        Assert.DoesNotContain('\n', line);
    }

    [Fact]
    public void A_lord_reads_at_whose_gate_his_army_fights()
    {
        using var texts = new KeyTexts(("AREA_VASSAL_ATTACKED", "{1} > {2}"));
        var player = User.Player;
        // Food and coins left equal what the player has, so no losses follow and the line can end
        // with the name.
        var line =
            Tables.MakeMessage(new() { ChatType = 5, IsSystem = 10, ChatMsg = ["Marcus", "1", "Icilia", $"{player.GetFood()}", $"{player.GetCoin()}", "0"] });
        Assert.EndsWith(" > Icilia", line, StringComparison.Ordinal); // and nothing is gone
    }

    [Fact]
    public void A_boast_can_be_read_on_the_dark_ground_of_the_chat()
    {
        var thing = $"{Tables._item.GetPartItemData().First(part => part.EGradeID == 2).idx}";
        var line = Tables.MakeMessage(new() { ChatType = 1, IsSystem = ChatKind.ItemBoast, SendNick = "Marcus", ChatMsg = [thing] });
        // The last piece of six characters between brackets is the colour of the thing. Its red,
        // green and blue must add up to more than 384, an average above half: FFC257 would give
        // 255 + 194 + 87 = 536.
        var ink = Convert.ToInt32(line.Split('[', ']').Last(part => part.Length == 6), 16);
        Assert.True((ink >> 16) + (ink >> 8 & 255) + (ink & 255) > 3 * 128, line);

        ShowHud();
        NetReciveChatting.OnChatReceive(
            new() { ChatType = 1, IsSystem = ChatKind.ItemBoast, SendNick = "Marcus", ChatMsg = [thing, .. Enumerable.Repeat("0", 14)] });
        Game.RunFrame();
        Game.Tap(Game.Find("Small/Log").GetBelow<VChatLabel>()!.Object);
        Assert.True(Game.IsShown("RewardItemInfoPopup(Clone)"));
    }

    [Fact]
    public void A_whisper_that_nobody_hears_is_not_lost()
    {
        ShowHud();
        Game.Tap("BtnExpand");
        Game.Tap("Message");
        Game.Type("Psst");
        Game.PressKey(Key.Enter);
        var field = Game.Find<InputField>("Message");
        Assert.Equal(("", true), (field.Text, field.IsFocused)); // the next line
        // Enter on an empty field lets go of it without the complaint that submitting an empty
        // text brings.
        Assert.Empty(MessagesOf(() => Game.PressKey(Key.Enter))); // nothing more to say
        Assert.False(field.IsFocused);
        // The refusal comes from the server after the field was emptied, so the chat must have
        // kept the words to put them back.
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command("ERROR", new() { { "Message", "ERROR_CHAT_AWAY" } }));
        Assert.Equal("Psst", field.Text);
    }
}
