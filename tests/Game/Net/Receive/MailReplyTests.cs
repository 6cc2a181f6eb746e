/*
 * Checks how letters from the server become mails and how the lists in User.Mail change as replies
 * come in. Mail builds a letter, which a test gives to MailConverter directly or sends in a MAIL
 * command through Receive. In these tests box 0 fills ListReceiveSysMail, while boxes 1 and 2 both
 * add to ListReceiveMail. The tables hold the event types 1, 21, 22 and 200 and six building
 * levels.
 */
namespace Tamberlow.Game.Tests.Net;

public sealed class MailReplyTests() : ReplyTests(
    SmallGame.Table("emaileventtype.csv", [.. new[] { 1, 21, 22, 200 }.Select(id => new VoGdMailEventType { idx = id })]),
    SmallGame.Table("ebuilding.csv", [.. Enumerable.Range(1, 6).Select(level => new VoGdBuilding { Idx = level, ProductLevel = level })]))
{
    const int Letter = -1, GuildLetter = 38, GameMaster = 999;

    // Fills up to six gift slots: ElementAtOrDefault gives kind 0 and amount 0 where nothing is
    // attached. An expiry of 0 means that the letter does not end.
    static LetterInfo Mail(double id, int kind, string sender = "Brun", long expiry = 0,
        string[]? parameters = null, params (int Kind, int Amount)[] attached) => new()
    {
        Id = id, From = sender, To = "Livia", Title = "Title", Text = "Text", Kind = kind,
        Details = parameters ?? [], Sent = 0, IsRead = 0, IsPersonal = 1, Ends = expiry, IsTaken = 0,
        Gifts = [.. Enumerable.Range(0, 6).Select(attached.ElementAtOrDefault)
            .Select(gift => new LetterGift { Kind = (byte)gift.Kind, Id = 0, Amount = gift.Amount })],
    };

    // Puts the reward count before the used slots, in slot order. Slots of kind 0 are empty and
    // left out.
    static string Attachments(LetterInfo data)
    {
        var mail = MailConverter.ConvertMail(data)!;
        return $"{mail.rewardCount}: " + string.Join(", ",
            mail.reward_type.Zip(mail.reward_num).Where(slot => slot.First > 0).Select(slot => $"{slot.Second} {(AllResourceType)slot.First}"));
    }

    [Fact]
    public void Bought_points_are_added_to_given_ones()
    {
        // Kind 24 is shown as Point. Beside kind 8 it is added to the same entry, 100 + 50 = 150,
        // and alone it still comes after the coins although it was attached first.
        Assert.Equal("1: 150 Point", Attachments(Mail(1, GameMaster, attached: [(8, 100), (24, 50)])));
        Assert.Equal("1: 10 Coin, 50 Point", Attachments(Mail(1, GameMaster, attached: [(24, 50), (5, 10)])));
        // Nothing is attached here; the food comes from the letter's first parameter.
        Assert.Equal("1: 30 Food", Attachments(Mail(1, 21, parameters: ["30"])));
    }

    // One dash stands for one level told. A second parameter of 3 beside level 5 gives three,
    // while 9, which is above 5, and a word that is no number both leave it at one.
    [Theory]
    [InlineData("5", 1)]
    [InlineData("5 3", 3)]
    [InlineData("5 9", 1)]
    [InlineData("5 five", 1)]
    public void A_letter_about_new_buildings_can_tell_of_several_levels(string levels, int told) =>
        Assert.Equal(told, MailConverter.ConvertMail(Mail(1, 200, parameters: levels.Split(' ')))!.Contents.Count(letter => letter == '-'));

    [Theory]
    [InlineData(-1000, false)]
    [InlineData(1000, true)]
    [InlineData(null, true)]
    public void Mails_expire(int? milliseconds, bool isThere)
    {
        var expiry = milliseconds is { } left ? SmallGame.Today.ToUnixTimeMilliseconds() + left : 0;
        Assert.Equal(isThere, MailConverter.ConvertMail(Mail(1, Letter, expiry: expiry)) is not null);
    }

    [Fact]
    public void Letters_that_the_clerk_has_exchanged_are_forgotten_and_those_of_later_pages_are_not()
    {
        // The second list lacks 2, so 2 is forgotten. The third is a full page starting at 5, so 3
        // and 4 may lie on a later page and stay: the result runs from 3 to PageSize + 4.
        List(2, 3);
        List(3, 4);
        Assert.Equal([3, 4], Known());
        List([.. Enumerable.Range(5, MailRules.PageSize)]);
        Assert.Equal([.. Enumerable.Range(3, MailRules.PageSize + 2)], Known());

        void List(params int[] letters) =>
            Receive("MAIL_RECEIVELIST",
                new LettersListed { Letters = [.. letters.Reverse().Select(id => Mail(id, GuildLetter))], Count = letters.Length, Box = 0 });
        IEnumerable<double> Known() => User.Mail.ListReceiveSysMail.Select(mail => mail.OwnerMailID).Order();
    }

    [Fact]
    public void Battle_reports_that_have_made_room_for_newer_ones_leave_the_open_list()
    {
        // The list of box 2 drops report 7 when only 8 comes back, but must not touch the letter
        // of box 1, which has no replay. Adding 10 to the battle number gives the letters
        // different ids.
        List(MailRules.NoReplay, box: 1);
        List(7, box: 2);
        List(8, box: 2);
        Assert.Equal([MailRules.NoReplay, 8], User.Mail.ListReceiveMail.Select(mail => mail.OwnerMailReplayID));

        void List(double battle, int box) =>
            Receive("MAIL_RECEIVELIST", new LettersListed { Letters = [Mail(10 + battle, Letter) with { Battle = battle }], Count = 1, Box = box });
    }

    [Fact]
    public void The_mailbox_leaves_out_what_the_player_wrote_to_the_guild()
    {
        // The nickname must be known before the list arrives, since a guild letter is left out by
        // comparing its sender with it. Letter 3 has the same kind but another sender and stays.
        Player.UpdateNickName("Livia");
        Receive("MAIL_RECEIVELIST", new LettersListed { Letters = [Mail(1, Letter), Mail(2, GuildLetter, "Livia"), Mail(3, GuildLetter)], Count = 2, Box = 1 });
        Assert.Equal([1, 3], User.Mail.ListReceiveMail.Select(mail => mail.OwnerMailID));

        // The letters in Next fill the gap at the end of the list, after 3.
        Receive("MAIL_DELETE", new LetterGone { Letter = 1, Box = 2, Next = [Mail(4, Letter)] });
        Assert.Equal([3, 4], User.Mail.ListReceiveMail.Select(mail => mail.OwnerMailID));

        // A letter the player has just sent goes to the front. It is kept despite its sender
        // because it is not a guild letter.
        Receive("MAIL_SEND", new() { { "M1", Mail(5, Letter, "Livia") } });
        Assert.Equal([5, 3, 4], User.Mail.ListReceiveMail.Select(mail => mail.OwnerMailID));
        Assert.Empty(User.Mail.GetReceiveBattleReportMailList());
    }

    [Fact]
    public void A_full_inventory_is_told_beside_what_was_taken()
    {
        var told = 0;
        void Count() => told++;
        MailEventDispatcher.GetInstance().OnReceiveReward.Add(Count);

        // With true in key 1 a message opens and OnReceiveReward is not raised; with false it is
        // the other way round. The gains are shown in both cases.
        Receive("MAIL_REWARD", new() { { "1", true }, { "R", new NetArray([Reward(AllResourceType.Coin, 0, 5, 5)]) } });
        Assert.Equal((0, 1), (told, Messages));

        Receive("MAIL_REWARD", new() { { "1", false }, { "R", new NetArray([Reward(AllResourceType.Coin, 0, 5, 10)]) } });
        MailEventDispatcher.GetInstance().OnReceiveReward.Remove(Count);
        Assert.Equal((1, 1), (told, Messages));
        Assert.Equal(["5 Coin", "5 Coin"], Gains);
    }
}
