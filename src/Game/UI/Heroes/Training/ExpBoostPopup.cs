using System.Globalization;

namespace Tamberlow.UI;

/// <summary>Lessons for a hero who trains: from books, until the drillmaster needs a rest, or from a master who is paid in gold.</summary>
public sealed class ExpBoostPopup : Component
{
    const int Book = 1006, MostAtOnce = 10;

    public UICounterWithButtons _lbCountExecution = null!;
    public Label _lbLeft = null!, _lbHeldBooks = null!, _lbHeldGold = null!, _lbTrainingExpGain = null!,
        _lbTrainingExpGainPercentage = null!, _lbLevelThen = null!;
    public GeneralResourceCounter _lbTrainingCostGold = null!, _lbTrainingCostBook = null!;
    public UILabelButton _btnExploit = null!, _btnGold = null!;
    public CooltimeWidget _coolTimeWidget = null!;

    /// <summary>How long the drillmaster needs to rest, if he has taught at all.</summary>
    public SceneObject _rest = null!;

    VoUdHero? _selectedHero;
    bool isOverheat;

    static VoGdWorldConfig Limits => Tables.GetWorldConfig();
    static HeroExpTimerController Schools => HeroExpTimerController.GetInstance();

    public int CountExecution => _lbCountExecution.count;

    /// <summary>Shows the lessons for a hero; <paramref name="overheated"/>: the drillmaster is resting.</summary>
    public void UpdateHeroInfo(VoUdHero hero, bool overheated)
    {
        _selectedHero = hero;
        isOverheat = overheated;
        UpdateLimit(hero);
        var count = CountExecution;
        var books = User.Player.GetExpBook();
        var canLearn = User.Player.GetLevel() >= hero.Level && _lbCountExecution.GetLimit() > 0;
        _btnGold.isEnabled = canLearn;
        _btnExploit.isEnabled = overheated || canLearn && books >= count;

        var exp = Schools.GetFastExp(hero) * count;
        _lbLeft.Text = CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_TRAINING_LESSONSLEFT"), hero.GetRemainBoostCount(), Limits.MaxHeroExpUpCount);
        _lbTrainingExpGain.Text = $"+{CommonUtil.ConvNumToStr1(exp, 100_000, false)}";
        _lbTrainingExpGainPercentage.Text = string.Create(CultureInfo.InvariantCulture, $"(+{exp * 100f / HeroProgress.Of(hero).Span:F1}%)");
        _lbLevelThen.Text = Schools.GetLevelAddExp(hero, count) is var level && level > hero.Level ? $"› {level}" : "";
        _lbHeldBooks.Text = TellHeld(books);
        _lbHeldGold.Text = TellHeld(User.Player.GetPoint());
        _lbTrainingCostGold.Set((int)AllResourceType.Point, Limits.HeroAddExp1Point * count, checkSufficient: true);
        ShowDrillmaster(count);
    }

    /// <summary>Reads books; without any, exploit is told instead.</summary>
    public void AddTrainingExpByExploit(int count)
    {
        var refusal = _selectedHero is not { } hero ? "ERROR_110009"
            : hero.ETrainingTimeID < 1 ? "ERROR_110303"
            : WouldOutgrowCity(hero, count) ? "ERROR_110006"
            : User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Training) is { IsWait: 1 } ? "ERROR_110308"
            : User.Player.GetExpBook() < 1 && User.Player.GetExploit() < Tables.GetTrainingNeedRes(User.Player.GetLevel())?.NeedExploit ? "ERROR_210001"
            : hero.GetRemainBoostCount() < CountExecution ? "ERROR_TRAINING_NOBOOSTCOUNT"
            : null;
        if (refusal is not null)
            Notice.Show(refusal);
        else
            Server.SendHero.CsExploitAddExp(_selectedHero!.OwnerHeroID, count);
    }

    public void AddTrainingExpByGold() => AddTrainingExpByGold(_selectedHero!, CountExecution);

    static void AddTrainingExpByGold(VoUdHero hero, int count)
    {
        if (WouldOutgrowCity(hero, count))
            Notice.Show("ERROR_110006");
        else
            Check.PayGold(Limits.HeroAddExp1Point * count, () => Server.SendHero.CsPointAddExp(hero.OwnerHeroID, count));
    }

    protected override void OnCreated()
    {
        _btnExploit.Object.OnClick(OnClickEvent);
        _btnGold.Object.OnClick(OnClickEvent);
        _coolTimeWidget.Initialize("", Limits.TrainingTime);
        _lbCountExecution.Most = CountPossible;
        _lbCountExecution.OnCountUpAction += OnCount;
        _lbCountExecution.OnCountDownAction += OnCount;
        _lbCountExecution.OnDirectInputAction += OnCount;
    }

    /// <summary>As many as lift the hero to the city's level: after that, others need the drillmaster more.</summary>
    int CountPossible() => Enumerable.Range(1, MostAtOnce).Count(count =>
        _selectedHero is { } hero && Schools.GetLevelAddExp(hero, count - 1) < User.Player.GetLevel() && !WouldOutgrowCity(hero, count));

    static bool WouldOutgrowCity(VoUdHero hero, int count)
    {
        var level = Schools.GetLevelAddExp(hero, count);
        var most = User.Player.GetLevel();
        return level > most || level == most && hero.Exp >= Tables.GetTotalExp(most);
    }

    void OnCount(int count)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (_selectedHero is not null)
            UpdateHeroInfo(_selectedHero, isOverheat);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go == _btnGold.Object)
            AskForMaster();
        else if (isOverheat)
            Check.GetInstance().CheckExpAccTraining();
        else
            AddTrainingExpByExploit(CountExecution);
    }

    /// <summary>The answer is about the hero and the number that were asked about.</summary>
    void AskForMaster()
    {
        if (_selectedHero is not { } hero)
            return;
        var count = CountExecution;
        if (hero.GetRemainBoostCount() < count)
            Notice.Show("ERROR_TRAINING_NOBOOSTCOUNT");
        else
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
                1, L10N.GetLang("UI_TRAINING_INSTANTLY"), L10N.GetLang("UI_LEFTMSG_TRAIN"), () => AddTrainingExpByGold(hero, count),
                [((int)AllResourceType.Point, Limits.HeroAddExp1Point * count)]);
    }

    /// <summary>Ends at the first number that would lift the hero above the city, and at today's last lesson.</summary>
    void UpdateLimit(VoUdHero hero)
    {
        var level = User.Player.GetLevel();
        var limit = level == hero.Level ? 0 : MostAtOnce;
        if (limit > 0 && Schools.GetLevelAddExp(hero, Math.Max(CountExecution, 1)) > level)
            limit = Enumerable.Range(1, MostAtOnce - 1).FirstOrDefault(count => Schools.GetLevelAddExp(hero, count) > level, _lbCountExecution.GetLimit());
        _lbCountExecution.SetCountLimit(Math.Min(limit, hero.GetRemainBoostCount()), 1);
    }

    /// <summary>While the drillmaster rests, the button ends the rest.</summary>
    void ShowDrillmaster(int count)
    {
        var rest = User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Training);
        _rest.SetActive(rest is not null);
        _coolTimeWidget.UpdateTime(rest?.RemainTime ?? -1, isOverheat);
        _btnExploit.SetBg(isOverheat ? "Button_general_yellow" : "Button_general_blue");
        _btnExploit.Text = L10N.GetLang(isOverheat ? "UI_GENERAL_RESET" : "UI_HERO_BTN_ADD_EXP");
        if (!isOverheat || rest is null)
        {
            _lbTrainingCostBook.Set((int)AllResourceType.NormalItem, count, checkSufficient: true, id: Book);
            return;
        }
        rest.GetNeedPointAndItem(out var gold, out var item, out var items);
        _lbTrainingCostBook.Set((int)(items > 0 ? AllResourceType.NormalItem : AllResourceType.Point),
            items > 0 ? items : gold, checkSufficient: true, id: items > 0 ? item : -1);
        _lbHeldBooks.Text = items > 0 && gold > 0
            ? CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_HERO_ANDGOLD"), gold) : TellHeld(_lbTrainingCostBook.GetHaveCount());
    }

    static string TellHeld(int count) => CommonUtil.ConvTagMsg(L10N.GetLang("UI_EXCHANGE_HELD"), CommonUtil.ConvNumToStr(count));
}
