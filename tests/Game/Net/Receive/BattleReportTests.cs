/*
 * Turns battle and notice mails into text with MailConverter.ConvertMail and compares the title
 * and contents that come out. The static constructor adds a pack of short texts once, before the
 * first test; the instance constructor then gives the base class its tables and sets the language
 * and player name for each case. Read builds the raw mail around a kind, a replay number and the
 * parameters.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Game.Tests.Net;

/// <summary>Letters that the game writes itself, in a language of these tests' own.</summary>
public sealed class BattleReportTests : ReplyTests
{
    const string Win = "BATTLEREPORT_WIN", Lose = "BATTLEREPORT_LOSE";

    static BattleReportTests()
    {
        GameContent.Open();
        // Placeholders count from one: for kind 2, "{1}" in TITLE becomes Livia and "{2}" in ATK
        // becomes Brun.
        Assets.Add(Pack.Open(SmallPack.Of(("Data/assetbundle/lang/lang_cn_s.txt", string.Join('\n',
            "BATTLEREPORT_SUMMARY|{1} {2}, {3} {4}", $"{Win}|won", $"{Lose}|lost", "BATTLEREPORT_ATTACK|Attack:", "BATTLEREPORT_DEFENSE|Defence:",
            "ITEMTYPE_NAME5|Coins", "ITEMTYPE_NAME4|Food", "UI_RESOURCE_P2EPOINT|Laurels", "TITLE|{1}", "ATK|{2}",
            "DEF|{1}", "NEW|Level {1}", "FEATURE_FARM_NAME|Farms", "USE|They feed you."))))!);
    }

    public BattleReportTests() : base(
        SmallGame.Table("efeatureLimit.csv",
            new VoGdLevelLimit { idx = 1, Level = 6, FeatureName = "FARM", FeatureNameUI = "FEATURE_FARM_NAME", FeatureDesc = "USE" }),
        SmallGame.Table("emaileventtype.csv",
        new VoGdMailEventType { idx = 2, MailTitle = "TITLE", MailContents = "ATK", Status_Attacker = Win },
        new VoGdMailEventType { idx = 5, MailTitle = "TITLE", MailContents = "DEF", Status_Defender = Lose },
        new VoGdMailEventType { idx = 8, MailTitle = "TITLE", MailContents = "ATK", Status_Attacker = Win, Status_Lord = Lose },
        new VoGdMailEventType { idx = 10, MailTitle = "TITLE", MailContents = "DEF", Status_Defender = Lose },
        new VoGdMailEventType { idx = 11, MailTitle = "TITLE", MailContents = "ATK", Status_Defender = Lose },
        new VoGdMailEventType { idx = 64, MailTitle = "TITLE", MailContents = "DEF" },
        new VoGdMailEventType { idx = 201, MailTitle = "TITLE", MailContents = "NEW" }))
    {
        L10N.Use(LanguageType.Chinese_Simple);
        // The reports take the player's own name from here: the row of kind 8 passes Cato and
        // Brun, yet expects "Livia won".
        Player.UpdateNickName("Livia");
    }

    public override void Dispose()
    {
        L10N.ReloadLang();
        base.Dispose();
    }

    /// <summary>
    /// The third parameter lists coins, food and laurels in that order. The winning attacker Livia
    /// reads 500 as +500, the beaten defender Livia reads it as -500, and without that parameter
    /// the text ends after the name.
    /// </summary>
    [Theory]
    [InlineData(2, "Livia|Brun|500,20,3", "Attack: Livia",
        "Livia won, Brun lost\n\nBrun\n\n -Coins [50572E]+500[-]\n -Food [50572E]+20[-]\n -Laurels [50572E]+3[-]")]
    [InlineData(5, "Brun|Livia|500,20,3", "Defence: Brun",
        "Brun won, Livia lost\n\nBrun\n\n -Coins [A8322D]-500[-]\n -Food [A8322D]-20[-]\n -Laurels [A8322D]-3[-]")]
    [InlineData(8, "Cato|Brun", "Attack: Cato", "Livia won, Brun lost\n\nCato")]
    [InlineData(10, "Cato|Livia", "Defence: Cato", "Cato won, Livia lost\n\nCato")]
    [InlineData(11, "Brun|Cato|Livia", "Attack: Brun", "Brun won, Livia lost\n\nCato")]
    public void A_report_tells_who_won_and_what_it_brought(int kind, string parameters, string title, string text)
    {
        var mail = Read(kind, replay: 7, parameters.Split('|'));
        Assert.Equal((title, text), (mail.Title, mail.Contents));
    }

    /// <summary>
    /// Kind 201 looks up the feature whose Level equals the parameter, so 6 finds the farm row and
    /// adds its name and description. Kind 64 gets a text key and must show its translation.
    /// </summary>
    [Theory]
    [InlineData(201, "6", "Level 6\n\n- Farms\nThey feed you.")]
    [InlineData(64, "FEATURE_FARM_NAME", "Farms")]
    public void Everything_has_the_name_that_players_know(int kind, string parameter, string text) =>
        Assert.Equal(text, Read(kind, replay: -1, parameter).Contents);

    static VoUdMail Read(int kind, double replay, params string[] parameters) => MailConverter.ConvertMail(new()
    {
        Id = 1, From = "", To = "", Title = "", Text = "", Kind = kind, Details = parameters, Battle = replay, Sent = 0, IsRead = 0, IsPersonal = 0, Ends = 0,
        IsTaken = 0, Gifts = [],
    })!;
}
