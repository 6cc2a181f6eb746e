/*
 * Fills one line of the city's queue list from a record handed to UpdateInfo, directly or through
 * UpdateGeneralInfo. The owner id in the record decides between a running job, with its time left,
 * and an idle queue, with what could be done. Both branches first move on a static counter shared
 * by the lines, which picks one of two backgrounds, and then set the two texts. The room for the
 * main text is measured last, because it depends on the sub text.
 */
namespace Tamberlow.UI;

/// <summary>A line that tells what the city is doing, or what it could do.</summary>
public sealed class VStatusLabel : BaseDragButton
{
    const float Gap = 12;

    /// <summary>Lines change their ground in turn; whoever fills a list begins anew.</summary>
    public static int idxCurrentSpriteIdle, idxCurrentSpriteWaiting;

    public Label _mainText = null!, _subText = null!;
    public Sprite _spBackground = null!;

    /// <summary>
    /// Starts as an empty record, so it can be read before the first UpdateInfo.
    /// </summary>
    public VoUdWaittingTime TimeData { get; private set; } = new();

    public string MainText
    {
        get => _mainText.Text;
        set => _mainText.Text = value;
    }

    public string SubText
    {
        get => _subText.Text;
        set => _subText.Text = value;
    }

    public override void UpdateGeneralInfo(object info)
    {
        // Anything else, null included, is ignored, and the line keeps what it shows.
        if (info is VoUdWaittingTime data)
            UpdateInfo(data);
    }

    public void UpdateInfo(VoUdWaittingTime data)
    {
        TimeData = data;
        // ShowSlots may have left the sub text in the "Bad" colour, so both start from white on
        // each update.
        _mainText.Color = _subText.Color = Color.White;
        if (data.OwnerWaittingTimeID != 0)
            UpdateWaiting(data);
        else
            UpdateIdle((WaittingTimeType)data.EWaittingTimeTypeID);
        // The sub text takes its width and the gap from the left of its position. With the main
        // text at 0, the sub text at 300 and 60 wide, 300 - 0 - (60 + 12) leaves 228; with an
        // empty sub text it is the whole 300.
        _mainText.Fit = _subText.Object.Position.X - _mainText.Object.Position.X - (SubText.Length > 0 ? _subText.Width() + Gap : 0);
    }

    void UpdateWaiting(VoUdWaittingTime data)
    {
        idxCurrentSpriteWaiting++;
        // Gives 3 or 4, while idle lines use 1 or 2: a counter just raised to 1 takes background
        // 4, the next one 3.
        SetBackground(idxCurrentSpriteWaiting % 2 + 3, -2);
        var time = $"[ff7955][{GameTime.ConvertSecToMin(data.RemainTime)}][-]";
        (MainText, SubText) = (WaittingTimeType)data.EWaittingTimeTypeID switch
        {
            WaittingTimeType.Tax => (L10N.GetLang("UI_LEFTMSG_LEVY_END"), ""),
            WaittingTimeType.Trade => (DescribeCaravan(data.info_id), ""),
            WaittingTimeType.Technical => (L10N.GetLang("UI_WAITINGSTATUS_RESEARCHING"), time),
            WaittingTimeType.Training => (DescribeTraining(data), time),
            WaittingTimeType.Strength => (L10N.GetLang("UI_LEFTMSG_WEAPONUP_COOLING"), time),
            WaittingTimeType.Build => (DescribeBuilding(data.info_id), time),
            WaittingTimeType.Battle => (L10N.GetLang("UI_TIPS_MAIN_BATTLE_CD"), time),
            _ => (L10N.GetLang("UI_LEFTMSG_WEAPONUP_EMPTY"), ""),
        };
    }

    /// <summary>
    /// A type without a case here, such as Battle, gets a new background but keeps its former
    /// texts.
    /// </summary>
    void UpdateIdle(WaittingTimeType type)
    {
        idxCurrentSpriteIdle++;
        SetBackground(idxCurrentSpriteIdle % 2 + 1, 0);
        var player = User.Player;
        switch (type)
        {
            case WaittingTimeType.Build:
                Offer("UI_IDLESTATUS_BUILDING");
                ShowSlots(player.GetMaxDevelopBuildingCount(), player.GetCurDevelopBuildingCount());
                break;
            case WaittingTimeType.Training:
                Offer("UI_IDLESTATUS_TRAINING");
                ShowSlots(player.GetMaxHeroTrainingCount(), User.Hero.GetCountTrainHero());
                break;
            case WaittingTimeType.Tax:
                Offer("UI_IDLESTATUS_TAXCOLLECT", $"{User.Tax.GetDayReceiveTaxCount()}/{Tables.GetTaxesADay(player.GetESeasonID(), Tables.GetVIPByLevel())}");
                break;
            case WaittingTimeType.Technical:
                Offer("UI_IDLESTATUS_RESEARCH");
                break;
            case WaittingTimeType.Trade:
                Offer("UI_IDLESTATUS_DISPATCH");
                break;
            case WaittingTimeType.Strength:
                Offer("UI_IDLESTATUS_ENHANCE");
                break;
        }
    }

    void Offer(string key, string count = "")
    {
        MainText = L10N.GetLang(key);
        SubText = count;
    }

    /// <summary>More may be at work than there are places: a pass that has ended stops nobody.</summary>
    void ShowSlots(int all, int used)
    {
        // With 3 places and 1 in use this reads "2/3"; with 4 in use it reads "0/3", not "-1/3".
        // Without a "Bad" colour in the templates the text stays white.
        SubText = $"{Math.Max(all - used, 0)}/{all}";
        if (all <= used && ColorTemplateConfig.Instance.Get("Bad") is { } bad)
            _subText.Color = bad.Color;
    }

    void SetBackground(int number, float z)
    {
        // The zero is part of the name, so the number must have one digit.
        _spBackground.SpriteName = $"Panel_QueueInfo_list_0{number}";
        _spBackground.Object.Position = _spBackground.Object.Position with { Z = z };
    }

    /// <summary>
    /// A state without a text of its own gives back the text already on the label, which is read
    /// before the new one is assigned.
    /// </summary>
    string DescribeCaravan(int state) => state switch
    {
        -1 => L10N.GetLang("UI_LEFTMSG_CARAVAN_END"),
        1 => L10N.GetLang("UI_LEFTMSG_CARAVAN_APPLYED"),
        2 => L10N.GetLang("UI_LEFTMSG_CARAVAN_APPLY"),
        _ => MainText,
    };

    string DescribeBuilding(int building) => Tables.GetBuilding(building) is { } row
        ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_WAITINGSTATUS_BUILDING"), L10N.GetLang(row.Name))
        : MainText;

    /// <summary>
    /// A known hero wins over the cooldown text, which is looked at only when the id finds no hero.
    /// </summary>
    static string DescribeTraining(VoUdWaittingTime data)
    {
        if (Tables.GetHeroData(data.info_id) is { } hero)
            return $"[{L10N.GetLang("UI_MENU_TRAIN")}] [ffd480]{L10N.GetLang(hero.Name)}[-]";
        return data.IsWait != 0 ? L10N.GetLang("UI_LEFTMSG_TRAIN_COOLDOWN") : "this shouldn't be displayed";
    }
}
