namespace Tamberlow.UI;

// How many soldiers there are and should be, how many can be had, and for how much food.
public sealed partial class RecruitPopup
{
    float _soldierPerFood = 1, _maxRecruitable;

    /// <summary>Whether those who go to battle lead fewer soldiers than they could.</summary>
    public static bool IsTeamLacking => CountLacking(Team) > 0;

    public static List<VoUdHero> Team =>
        User.BattleFormation.GetSelectedBattlePreset()?.ListHero is { } team
        ? User.Hero.GetAllActiveHeros().FindAll(hero => team.Contains(hero.OwnerHeroID)) : [];

    /// <summary>Soldiers that all heroes' ranks are short of.</summary>
    static int Lacking => CountLacking(User.Hero.GetAllActiveHeros());

    /// <summary>What the barracks hold besides those who are there, and what the heroes lack.</summary>
    static int Room => User.Player.GetMaxSolderCount() - User.Player.GetSoldierCount() + Lacking;

    static int Drafts => Tables.GetWorldConfig().DailyFreeDraftCount - User.Player.ConscriptionFreeCount();

    /// <summary>Seconds until soldiers come for nothing again.</summary>
    static int DraftCooltime => Drafts > 0
        ? User.Player.ConscriptionFreeRemainTime()
        : (int)GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0).TotalSeconds;

    void UpdateArmy()
    {
        ShowSoldiers();
        ShowRecruits();
        ShowDrafts();
    }

    void ShowSoldiers()
    {
        _lbSoldierCount.Text = CommonUtil.ConvNumToStr(User.Player.GetSoldierCount());
        _lbMaxSoldierCount.Text = CommonUtil.ConvNumToStr(User.Player.GetMaxSolderCount());
        ShowLacking(_lbLackingSoldierCount, Lacking);
        ShowLacking(_lbTeamLackingSoldierCount, CountLacking(Team));
    }

    /// <summary>Begins anew with all that can be had.</summary>
    void ShowRecruits()
    {
        var barracks = User.Building.GetBuildingLevel(BuildingIdx.Barracks);
        _soldierPerFood = RecruitPrices.GetSoldiersPerFood(barracks, User.Research.GetResearchLevel(RecruitPrices.FoodResearch));
        _maxRecruitable = Math.Max(0, Math.Min(MathF.Floor(_soldierPerFood * User.Player.GetFood()), Room));
        _hungry.SetActive(_maxRecruitable < Lacking);
        var canRecruit = _maxRecruitable > 0;
        _sliderSoldier.SetUsable(canRecruit);
        _sliderSoldier.Value = canRecruit ? 1 : 0;
        UpdateRecruitValue(_sliderSoldier.Value);
    }

    void ShowDrafts()
    {
        var wait = DraftCooltime;
        var barracks = Tables.GetSaveLimitData(User.Building.GetBuildingLevel(BuildingIdx.Barracks));
        _lbDraftSoldierGain.Text = CommonUtil.ConvNumToStr(barracks?.FreeSoliderCount ?? 0);
        _lbRemainingDrafts.Text = $"{Drafts}";
        _btnDraft.Selected = Drafts > 0 && wait < 1 && Room > 0;
        _lbDraftCooldown.Object.Parent!.SetActive(wait > 0);
        _lbDraftCooldown.Text = GameTime.GetStrTime(wait);
    }

    void UpdateRecruitValue(float share)
    {
        var (soldiers, food) = Offer(share);
        _btnRecruit.Selected = soldiers > 0;
        _lbSoldierGain.Text = CommonUtil.ConvNumToStr(soldiers);
        _lbFoodConsumption.Text = CommonUtil.ConvNumToStr(food, 0);
    }

    /// <summary>The soldiers for a share of what can be had. Food is paid whole, and buys as many as it feeds.</summary>
    (int Soldiers, int Food) Offer(float share)
    {
        var wanted = MathF.Floor(Math.Min(_maxRecruitable * share, _maxRecruitable));
        if (wanted < 1)
            return (0, 0);
        var food = RecruitPrices.GetFood(wanted, _soldierPerFood);
        return ((int)Math.Min(_soldierPerFood * food, _maxRecruitable), food);
    }

    static int CountLacking(List<VoUdHero> heroes) => heroes.Sum(hero => Math.Max(0, hero.GetMaxSoldierCount(false) - hero.SoldierCount));

    static void ShowLacking(Label label, int lacking)
    {
        label.Text = lacking > 0 ? CommonUtil.ConvNumToStr(-lacking) : L10N.GetLang("UI_GENERAL_FULL");
        label.colorConfig = ColorTemplateConfig.Instance.Get(lacking > 0 ? "Bad" : "Good");
    }
}
