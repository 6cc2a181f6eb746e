/*
 * Builds the sheet of news from one SummaryPopupInfo. SetSummary fills the battle column and the
 * activity list, measures both, then sizes the sheet and places the columns. That order matters:
 * the height comes from the filled contents, and the columns are placed from the height that
 * Resize has set. The three ListButton classes below draw the rows, each taking one tuple that
 * ShowActivities has made. A group without entries gets no row, and a column without news is
 * hidden.
 */
using System.Globalization;
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Tells who comes back what has happened: battles on the left, everything that was finished or earned on the right.</summary>
public sealed class VSummaryPopup : BasePopup
{
    /// <summary>
    /// Narrow is the width for one column, Wide for two. Walls is the height of the city picture,
    /// and Highest caps the height of the whole sheet.
    /// </summary>
    const int Highest = 1200, Narrow = 900, Wide = 1700, Walls = 240, Margin = 24;

    public Sprite bgSprite = null!;

    /// <summary>The frame's parts, which stand at its edges: close button and title.</summary>
    public SceneObject btnClose = null!, lbTitle = null!;

    /// <summary>The city as it stands, across the head of the sheet.</summary>
    public ClipPanel _walls = null!;
    public Sprite _edge = null!;
    public LayoutGroup battleReportRoot = null!;
    public SceneObject resourceTakenRoot = null!, conquererRoot = null!;
    public Label lbWinCount = null!, lbLoseCount = null!, lbConquererName = null!;
    public GeneralResourceCounter lbCoinLost = null!, lbFoodLost = null!, lbP2ELost = null!;
    public DragListTab dragAsWhole = null!;

    /// <summary>Added to the height of what is told.</summary>
    public int sizePadding;

    public override bool SurvivesScreens => true;

    public void SetSummary(SummaryPopupInfo info)
    {
        var hasBattles = info.winCount + info.loseCount > 0;
        ShowBattles(info);
        // Must run before the size is read below, since it empties the list and fills it anew.
        var hasNews = ShowActivities(info);
        battleReportRoot.Object.SetActive(hasBattles);
        dragAsWhole.Object.SetActive(hasNews);
        // The lines switched on or off above change the column's height, so it is laid out again
        // before ContentSize is read.
        Layout.Rebuild(battleReportRoot.Object);
        // The taller column decides; a hidden one counts as 0, so its size cannot stretch the
        // sheet.
        var content = Math.Max(hasBattles ? battleReportRoot.ContentSize.Y : 0, hasNews ? dragAsWhole.GetWholeListSize() : 0);
        // The cast comes first, so the division drops the remainder and the height grows in steps
        // of 100. A content of 437 counts as 400, which with Walls makes 640 plus sizePadding;
        // anything above Highest becomes 1200.
        Resize(hasBattles && hasNews ? Wide : Narrow, Math.Min(sizePadding + Walls + (int)content / 100 * 100, Highest));
        PutColumns(hasBattles, hasNews);
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go.Name == "Button_close")
            ClosePopup(false);
    }

    /// <summary>
    /// Clicks on the popup's parts all arrive in OnClickEvent, which picks out the close button by
    /// its object name. Renaming that object would leave the button dead.
    /// </summary>
    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    void ShowBattles(SummaryPopupInfo info)
    {
        lbWinCount.Text = info.winCount.ToString(CultureInfo.InvariantCulture);
        lbLoseCount.Text = info.loseCount.ToString(CultureInfo.InvariantCulture);
        ShowLoss(lbCoinLost, AllResourceType.Coin, info.coinLost);
        ShowLoss(lbFoodLost, AllResourceType.Food, info.foodLost);
        ShowLoss(lbP2ELost, AllResourceType.NFTPoint, info.p2eLost);
        lbConquererName.Text = Label.Literal(info.lordNameConquered);
        // A defeat that cost nothing shows no losses, and neither do losses without a defeat.
        resourceTakenRoot.SetActive(info.loseCount >= 1 && info.coinLost + info.foodLost + info.p2eLost > 0);
        conquererRoot.SetActive(info.lordNameConquered.Length > 0);
    }

    static void ShowLoss(GeneralResourceCounter counter, AllResourceType kind, int count)
    {
        counter.Object.SetActive(count > 0);
        counter.Set((int)kind, count, checkSufficient: false);
    }

    /// <summary>
    /// Fills the list in the order buildings, training, profit, and returns whether anything stands
    /// in it.
    /// </summary>
    bool ShowActivities(SummaryPopupInfo info)
    {
        dragAsWhole.CleanList();
        // Zip pairs the lists by position and stops at the shorter one: three buildings with two
        // levels give two rows.
        AddRow("Buildings", "icon_buildingUpgrade", "UI_SUMMARY_BUILDING", "UI_summary_building", info.buildingIndexes.Zip(info.buildingLevels).ToArray());
        AddRow("Training", "icon_TrainingLvlup", "UI_SUMMARY_TRAINING", "UI_summary_training",
            info.ownerHeroIDs.Zip(info.previousExp, info.currentExp).ToArray());
        (int, int)[] profits = [(info.mineCoin, 0), (0, info.farmFood)];
        // Each pair has only one side filled, which is how SummaryFacilityList tells mine from
        // farm. With 500 coins and no food, only (500, 0) is left.
        AddRow("Profit", "icon_mainLocal", "UI_SUMMARY_PROFIT", "UI_summary_Facility", Array.FindAll(profits, profit => profit.Item1 + profit.Item2 > 0));
        return dragAsWhole.GetButtons().Count + dragAsWhole.GetWholeListSize() > 0;
    }

    void AddRow<T>(string name, string icon, string title, string button, T[] entries)
    {
        // Leaves out the group's title as well, so no heading stands over nothing.
        if (entries.Length == 0)
            return;
        var row = MultiButtonsDragPanel_FlexibleSize.GetNewDragPanel("DragPanelSummary", name, [], null);
        row.SetHelperLabel(icon, L10N.GetLang(title));
        // Without clean: false a group would not simply join those added before it; the list is
        // emptied once, in ShowActivities.
        dragAsWhole.AddCustomPanel(entries, row, button, clean: false);
    }

    /// <summary>
    /// Positions count from the middle of the sheet, so its upper edge lies at height / 2. At a
    /// height of 640 that is 320, and the city picture goes to (640 - 240) / 2 - 24 = 176, which
    /// puts its top at 296, one Margin below the edge.
    /// </summary>
    void Resize(int width, int height)
    {
        bgSprite.Object.Scale = new Vector3(width, height, 1);
        btnClose.MoveTo(width / 2 - 24, height / 2 - 24);
        lbTitle.MoveTo(y: height / 2 - 4);
        _walls.ClipRange = new(0, 0, width - 2 * Margin, Walls);
        // The edge is 8 larger than the picture both ways, so that it shows 4 on each side.
        _edge.Object.Scale = new(width - 2 * Margin + 8, Walls + 8, 1);
        _walls.Object.MoveTo(y: (height - Walls) / 2 - Margin);
        _edge.Object.MoveTo(y: (height - Walls) / 2 - Margin);
    }

    /// <summary>
    /// Needs Resize to have run, because it reads the height back from the background's scale.
    /// </summary>
    void PutColumns(bool hasBattles, bool hasNews)
    {
        // Two columns stand a quarter of the width from the middle, at -425 and 425; a single one
        // stands in the middle.
        var column = hasBattles && hasNews ? Wide / 4 : 0;
        // Just below the city picture: for a height of 640 it is 320 - 240 - 48 - 16 = 16.
        var top = bgSprite.Object.Scale.Y / 2 - Walls - 2 * Margin - 16;
        battleReportRoot.Object.MoveTo(-column, top);
        dragAsWhole.Object.MoveTo(column, top);
    }
}

/// <summary>A building that was finished, with its new level.</summary>
public sealed class SummaryBuildingList : ListButton<(int Building, int Level)>
{
    public Label _lbBuildingName = null!, _lbBuildingLevel = null!;
    public int buttonHeight = 76;

    public override int GetButtonHeight() => buttonHeight;

    protected override void Show((int Building, int Level) info)
    {
        _lbBuildingName.Text = DaoUdBuilding.GetBuildingName(info.Building);
        _lbBuildingLevel.Text = info.Level.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>A hero who has trained, with what it has learned.</summary>
public sealed class SummaryTrainingList : ListButton<(double Hero, int Before, int Now)>
{
    public Label _lbHeroName = null!, _lbHeroPrevLevel = null!, _lbHeroLevel = null!, _lbHeroExpAdded = null!;
    public Sprite _spriteFrame = null!;
    public int buttonHeight = 112;

    public override int GetButtonHeight() => buttonHeight;

    protected override void Show((double Hero, int Before, int Now) info)
    {
        // A hero whom the player no longer has, or who has no table row, leaves the row's labels
        // untouched.
        if (User.Hero.GetHero(info.Hero) is not { } hero || Tables.GetHeroData(hero.EHeroID) is not { } row)
            return;
        // The old level is worked out from the old experience and held to the player's level, so
        // experience beyond that limit does not show as a higher level.
        var before = Math.Min(User.Player.GetLevel(), Tables.GetCurrentLevel(info.Before));
        var now = hero.Level;
        _lbHeroName.Text = L10N.GetLang(row.Name);
        _lbHeroPrevLevel.Text = before.ToString(CultureInfo.InvariantCulture);
        _lbHeroLevel.Text = now.ToString(CultureInfo.InvariantCulture);
        // The gain is counted in levels, whole ones plus the difference of the shares. From level
        // 4 at 0.80 to level 5 at 0.25 it is 5 - 4 + 0.25 - 0.80 = 0.45, shown as +45%.
        var gain = now - before + HeroProgress.Of(now, info.Now).Share - HeroProgress.Of(before, info.Before).Share;
        // Gains under a tenth of a level keep one decimal, so 0.043 reads +4.3% and small progress
        // does not round to nothing.
        _lbHeroExpAdded.Text = string.Create(CultureInfo.InvariantCulture, $"+{MathF.Round(gain * 100, gain < 0.1f ? 1 : 0)}%");
        _spriteFrame.SpriteName = CommonUtil.GetStageFrame(row.Grade);
        SetIcon(row.GetImageName(), null);
    }
}

/// <summary>What the player's farm or mine has brought in.</summary>
public sealed class SummaryFacilityList : ListButton<(int Coin, int Food)>
{
    public Sprite _spFacilityName = null!;
    public Label _lbFacilityName = null!;
    public HelperLabelWithIcon _lbProfit = null!;
    public int buttonHeight = 112;

    public override int GetButtonHeight() => buttonHeight;

    protected override void Show((int Coin, int Food) info)
    {
        // Any coins mean the mine, otherwise it is the farm; a pair with both would show only its
        // coins.
        var (title, picture, amount, type) = info.Coin >= 1
            ? ("MAIL_FACILITY_PROFIT_MINE_TITLE", "OBJ_mine03", info.Coin, AllResourceType.Coin)
            : ("MAIL_FACILITY_PROFIT_FARM_TITLE", "OBJ_farm03", info.Food, AllResourceType.Food);
        _lbFacilityName.Text = L10N.GetLang(title);
        _spFacilityName.SpriteName = picture;
        _lbProfit.Setup(CommonUtil.ConvNumToStr(amount), type);
    }
}
