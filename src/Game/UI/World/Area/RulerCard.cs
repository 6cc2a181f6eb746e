/*
 * Fills a card with a city, its owner and guild, and the gold of the last tribute. Show sets
 * everything once, while ShowPayment runs again at each timer update so that the time since the
 * payment keeps up.
 */
namespace Tamberlow.UI;

/// <summary>A lord or a vassal: the city, its owner, and the tribute that was paid last.</summary>
public sealed class RulerCard : Component
{
    const int Threshold = 1_000_000, DaysOfMonth = 30;

    public Label Level = null!, Owner = null!, Office = null!, Alliance = null!, Area = null!;
    public Sprite City = null!, Land = null!, Plate = null!, EmblemFrame = null!, EmblemMark = null!, EmblemBG = null!;

    /// <summary>Shown when one of the two protects the other, and when there was a tribute.</summary>
    public SceneObject Protection = null!, Tribute = null!;
    public HelperLabelWithIcon TotalGold = null!;
    public Label RecentTribute = null!;

    /// <summary>From so many days on months are told, and no more of them than that.</summary>
    public int LastDay = DaysOfMonth, MostMonths = int.MaxValue;

    /// <summary>
    /// Milliseconds in Java's count, kept for ShowPayment; Show changes it only when there is a
    /// tribute.
    /// </summary>
    double _paidAt;

    protected override void OnCreated() => this.Hear(TimerController.OnUpdate, ShowPayment);

    public void Show(VoUdOccupationPlayer ruler, bool isProtected, int coin, double paidAt)
    {
        var hasGuild = ruler.GuildName.Length > 0;
        Level.Text = $"{ruler.Level}";
        Owner.Text = Label.Literal(ruler.NickName);
        Office.Text = L10N.GetLang(Tables.GetPlayerTitleData(ruler.EPlayerTitleID)?.Name);
        Alliance.Text = hasGuild ? Label.Literal(ruler.GuildName) : "-";
        Area.Text = L10N.GetLang(Tables.GetCity(ruler.ECityID)?.Name);
        City.ShowLand(VBtnArea.SetBackground(ruler.ECountryTypeID, VAreaPopup.GetCityIconIndex(ruler.Level)));
        Land.ShowLand("view_city");
        Plate.SpriteName = VOccupationTab.GetNameBackgroundSprite(ruler.ECountryTypeID);
        GuildEmblem.ShowOrNation(EmblemFrame, EmblemMark, EmblemBG, hasGuild, ruler.GuildEmblem, ruler.GuildEmblemLevel, ruler.ECountryTypeID);
        Protection.SetActive(isProtected);
        Tribute.SetActive(coin > 0);
        // Without a tribute its part is hidden, so its old texts may stay.
        if (coin < 1)
            return;
        _paidAt = paidAt;
        TotalGold.Setup(CommonUtil.ConvNumToStr1(coin, Threshold, false));
        ShowPayment();
    }

    void ShowPayment() => RecentTribute.Text = TimeSince(GameTime.ConvertJavaMiliSecondToDateTimeUTC((long)_paidAt));

    string TimeSince(DateTime time)
    {
        var past = Clock.UtcNow - time;
        // The first match wins, from the longest span down. With LastDay at 30, a payment 30 days
        // old is told in days, 31 days give 31 / 30 = 1 month and 65 give 2. Twenty seconds, or a
        // time slightly ahead of this clock, give 1 minute.
        var (key, number) = past switch
        {
            _ when past.Days > LastDay => ("UI_GUILD_LASTMONTH", Math.Min(past.Days / DaysOfMonth, MostMonths)),
            { Days: >= 1 } => ("UI_GUILD_LASTDAY", past.Days),
            { Hours: >= 1 } => ("UI_GUILD_LASTHOUR", past.Hours),
            _ => ("UI_GUILD_LASTMINUTE", Math.Max(past.Minutes, 1)),
        };
        return CommonUtil.ConvTagMsg(L10N.GetLang(key), number);
    }
}
