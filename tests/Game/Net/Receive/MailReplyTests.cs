namespace Tamberlow.Game.Tests.Net;

public sealed class MailReplyTests() : ReplyTests(
    SmallGame.Table("emaileventtype.csv", [.. new[] { 1, 21, 22 }.Select(id => new VoGdMailEventType { idx = id })]))
{
    const int Letter = -1, GuildLetter = 38, GameMaster = 999;

    static NetObject Mail(double id, int kind, string sender = "Brun", long expiry = 0, string[]? parameters = null, params (int Kind, int Amount)[] attached)
    {
        NetObject mail = new()
        {
            { "MS1", id }, { "MS2", sender }, { "MS3", "Livia" }, { "MS4", "Title" }, { "MS5", "Text" }, { "MS6", kind }, { "MS7", parameters ?? [] },
            { "MS9", 0d }, { "MS10", 0 }, { "MS11", 1 }, { "MS12", expiry }, { "MS13", (byte)0 },
        };
        for (var n = 1; n <= 6; n++)
        {
            var (type, amount) = attached.ElementAtOrDefault(n - 1);
            mail.Add($"MT{n}", (byte)type);
            mail.Add($"MI{n}", 0);
            mail.Add($"MN{n}", amount);
        }
        return mail;
    }

    static string Attachments(NetObject data)
    {
        var mail = MailConverter.ConvertMail(data)!;
        return $"{mail.rewardCount}: " + string.Join(", ", mail.reward_type.Zip(mail.reward_num).Where(slot => slot.First > 0).Select(slot => $"{slot.Second} {(AllResourceType)slot.First}"));
    }

    [Fact]
    public void Bought_points_are_added_to_given_ones()
    {
        Assert.Equal("1: 150 Point", Attachments(Mail(1, GameMaster, attached: [(8, 100), (24, 50)])));
        Assert.Equal("1: 10 Coin, 50 Point", Attachments(Mail(1, GameMaster, attached: [(24, 50), (5, 10)])));
        Assert.Equal("1: 30 Food", Attachments(Mail(1, 21, parameters: ["30"])));
    }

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
    public void The_mailbox_leaves_out_what_the_player_wrote_to_the_guild()
    {
        Player.UpdateNickName("Livia");
        Receive("MAIL_RECEIVELIST", new()
        {
            { "M1", new NetArray([Mail(1, Letter), Mail(2, GuildLetter, "Livia"), Mail(3, GuildLetter)]) }, { "M2", 2 }, { "M3", 1 },
        });
        Assert.Equal([1, 3], User.Mail.ListReceiveMail.Select(mail => mail.OwnerMailID));

        Receive("MAIL_DELETE", new() { { "M1", 1d }, { "M2", 2 }, { "M3", new NetArray([Mail(4, Letter)]) } });
        Assert.Equal([3, 4], User.Mail.ListReceiveMail.Select(mail => mail.OwnerMailID));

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

        Receive("MAIL_REWARD", new() { { "1", true }, { "R", new NetArray([Reward(AllResourceType.Coin, 0, 5, 5)]) } });
        Assert.Equal((0, 1), (told, Messages));

        Receive("MAIL_REWARD", new() { { "1", false }, { "R", new NetArray([Reward(AllResourceType.Coin, 0, 5, 10)]) } });
        MailEventDispatcher.GetInstance().OnReceiveReward.Remove(Count);
        Assert.Equal((1, 1), (told, Messages));
        Assert.Equal(["5 Coin", "5 Coin"], Gains);
    }
}
