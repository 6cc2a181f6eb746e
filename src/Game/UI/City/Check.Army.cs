namespace Tamberlow.UI;

// Whether the army can march: it needs soldiers, heroes and rest. And what would make it stronger.
public sealed partial class Check
{
    /// <summary>An army with a smaller share of its soldiers is exhausted; where the odds are known and poor, a smaller gap matters too.</summary>
    const double Exhausted = 0.75, Thinned = 0.95;

    public bool IsCheckCanDoBattle(bool checkSoldiers)
    {
        if (checkSoldiers && !HasSoldiers)
        {
            Notice.Ask("ERROR_340203", "lb_RecruitBtn", onOk: BuySolder);
            return false;
        }
        if (User.BattleFormation.GetSelectedBattlePreset() is { } team && !team.ListHero.Exists(hero => hero > 0))
        {
            Tell("ERROR_BF_NOHERO", "");
            return false;
        }
        return true;
    }

    /// <summary>Whether anybody would march: those who follow the heroes already, or those in the barracks, who join them by themselves.</summary>
    static bool HasSoldiers => User.Player.GetSoldierCount() > 0
        || User.BattleFormation.GetSelectedBattlePreset()?.ListHero.Exists(hero => User.Hero.GetHero(hero)?.SoldierCount > 0) == true;

    /// <summary>Offers to end the pause between two battles.</summary>
    public void CheckBattleWattingTime(VoUdWaittingTime wbTimeList) => OfferToEnd(wbTimeList, rest =>
    {
        var (price, item) = Tables.GetPriceOfEnd(WaittingTimeType.Battle, rest.RemainTime);
        var held = User.Item.GetCount(item);
        var name = L10N.GetLang(Tables.GetNormalItemData(item)?.Name);
        (string Key, object[] Values, (int, int)[] Costs) offer = held switch
        {
            0 => ("UI_SPEED_BATTLEGOLD3", [price], [(Gold, price)]),
            _ when held >= price => ("UI_SPEED_BATTLEGOLD", [name, held, price], [(item, price)]),
            _ => ("UI_SPEED_BATTLEGOLD2", [name, held, price - held], [(item, held), (Gold, price - held)]),
        };
        return new(CommonUtil.ConvTagMsg(L10N.GetLang(offer.Key), offer.Values), offer.Costs);
    });

    /// <summary>Whether the army can march again; if not, the end of its rest is offered.</summary>
    public bool HasArmyRested()
    {
        if (User.WaittingTime.GetWaittingTime((int)WaittingTimeType.Battle) is not { IsWait: 1 } rest)
            return true;
        CheckBattleWattingTime(rest);
        return false;
    }

    /// <summary>Goes where soldiers are hired, once there are barracks.</summary>
    public void BuySolder()
    {
        if (User.Building.GetBuildingLevel(BuildingIdx.Barracks) < 1)
        {
            Tell("ERROR_290004", "");
            return;
        }
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
        HireHere();
    }

    /// <summary>Whoever was about to attack finds the enemy again behind the recruits, and hears at once what they are worth.</summary>
    public static void HireHere() => PopupEventDispatcher.GetInstance().OpenSolderPopupAction();

    /// <summary>What would help the army most before a battle: recruits as long as they find work, else a better line-up.</summary>
    public static string ArmyHelp => NeedsRecruits ? "lb_RecruitBtn" : "UI_MENU_LINEUP";

    /// <summary>Goes there; whoever comes back finds the enemy again.</summary>
    public static void HelpArmy()
    {
        if (NeedsRecruits)
            HireHere();
        else
            HeroStep.LineUp.GoThere();
    }

    /// <summary>An army with gaps marches only if the player wants it to, unless it will win all the same.</summary>
    /// <param name="odds">victories in ten battles, where scouts were sent</param>
    public static void AskTheExhausted(int? odds, Action march)
    {
        var (soldiers, most) = Marching;
        if (!HasGaps(odds))
            march();
        else
            VMController.GetInstance()?.OpenMsgPopupCustomized(
                1, CommonUtil.ConvTagMsg(L10N.GetLang("UI_BATTLE_EXHAUSTED"), CommonUtil.ConvNumToStr(soldiers), CommonUtil.ConvNumToStr(most)), "",
                L10N.GetLang("UI_LESSON_RECRUIT"), L10N.GetLang("UI_BATTLE_ATTACK_ANYWAY"), Hire, march.Invoke, "Button_general_sky", "Button_general_white");

        static void Hire()
        {
            if (PointerListener.Source?.Get<UILabelButton>() is not null) // the cross and Escape only close the question
                HireHere();
        }
    }

    /// <summary>Whether the odds are poor and so many soldiers are missing that it may be their fault.</summary>
    public static bool HasGaps(int? odds) => !(odds >= VBattlePopup.Fair) && IsMissing(odds is null ? Exhausted : Thinned);

    /// <summary>Whether recruits would find work, however the next battle ends.</summary>
    public static bool NeedsRecruits => IsMissing(Thinned);

    static bool IsMissing(double share) => Marching is var (soldiers, most) && soldiers < most * share;

    /// <summary>The soldiers who follow the heroes into the next battle, and those whom they could lead.</summary>
    static (int Soldiers, int Most) Marching
    {
        get
        {
            var team = User.BattleFormation.GetSelectedBattlePreset()?.GetOwnerHeros().Select(User.Hero.GetHero).OfType<VoUdHero>().ToArray() ?? [];
            return (team.Sum(hero => hero.SoldierCount), team.Sum(hero => hero.GetMaxSoldierCount(false)));
        }
    }
}
