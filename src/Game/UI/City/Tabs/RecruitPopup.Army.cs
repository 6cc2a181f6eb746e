namespace Tamberlow.UI;

// How many soldiers can be had, and for how much food.
public sealed partial class RecruitPopup
{
    int _soldierCount, _maxSoldierCount, _lackingSoldierCount;
    float _soldierPerFood = 1, _maxRecruitable;

    /// <summary>What the barracks hold besides those who are there, and what the heroes lack.</summary>
    int Room => _maxSoldierCount - _lackingSoldierCount - _soldierCount;

    static int Drafts => Tables.GetWorldConfig().DailyFreeDraftCount - User.Player.ConscriptionFreeCount();

    /// <summary>Seconds until soldiers come for nothing again.</summary>
    static int DraftCooltime => Drafts > 0
        ? User.Player.ConscriptionFreeRemainTime()
        : (int)GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0).TotalSeconds;

    void UpdateArmy()
    {
        if (_initializing)
            return;
        var barracks = User.Building.GetBuildingLevel(BuildingIdx.Barracks);
        _soldierPerFood = RecruitPrices.GetSoldiersPerFood(barracks, User.Research.GetResearchLevel(RecruitPrices.FoodResearch));
        _maxRecruitable = Math.Max(0, Math.Min(MathF.Floor(_soldierPerFood * User.Player.GetFood()), Room));
        _hungry.SetActive(_maxRecruitable < -_lackingSoldierCount);
        var canRecruit = _maxRecruitable > 0;
        _sliderSoldier.SetUsable(canRecruit);
        _sliderSoldier.Value = canRecruit ? 1 : 0;
        UpdateRecruitValue(_sliderSoldier.Value);
        _lbDraftSoldierGain.Text = CommonUtil.ConvNumToStr(Tables.GetSaveLimitData(barracks)?.FreeSoliderCount ?? 0);
        ShowDrafts();
    }

    void ShowDrafts()
    {
        var wait = DraftCooltime;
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
}
