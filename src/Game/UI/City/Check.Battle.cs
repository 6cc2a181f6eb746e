namespace Tamberlow.UI;

// What a battle needs: soldiers, heroes, a rested army and marching orders.
public sealed partial class Check
{
    /// <summary>An army with a smaller share of its soldiers is exhausted; where the odds are known and poor, a smaller gap matters too.</summary>
    const double Exhausted = 0.75, Thinned = 0.95;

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

    /// <summary>Whether there is a marching order for a battle of a kind; if not, some are offered.</summary>
    public bool CheckHaveEnoughMC(int bt)
    {
        if (User.Player.GetGameBuff(bt) > 0 || User.Player.GetMilitaryCommand() > 0)
            return true;
        BuyMC();
        return false;
    }

    /// <summary>What the march to a battle of a kind costs: one order, or none while some battles are free today.</summary>
    public static string PriceOfMarch(int bt, string free = "UI_BATTLE_ORDER_FREE") =>
        User.Player.GetGameBuff(bt) is > 0 and var left ? CommonUtil.ConvTagMsg(L10N.GetLang(free), left) : "1";

    /// <summary>Offers one marching order, as many as are missing, and some for an advertisement. Each costs more than the last.</summary>
    public void BuyMC()
    {
        var bought = User.Player.GetMCBuyCount();
        var missing = MissingOrders;
        if (missing < 1)
        {
            Tell("UI_ORDERS_FULL", "");
            return;
        }
        var title = L10N.GetLang("UI_ORDERS_BUY");
        var first = Tables.GetPriceOfOrders(bought, 1);
        var all = Tables.GetPriceOfOrders(bought, missing);
        var advertised = Tables.RewardAd.GetRewardData((int)AD_REWARD_ID.BATTLECOMMAND);
        var free = advertised is not null && User.AdCount.GetCount(advertised.idx) < advertised.DailyMax ? advertised.RewardNum : 0;
        VMController.GetInstance()?.OpenTwoOptionsPurchasePopup(
            title, () => AskForOrders(title, 1), () => AskForOrders(title, missing), first, all, missing, AllResourceType.MilitaryCommand,
            () => Server.SendPlayer.CsBuyMilitaryCommand(free, true), free);
    }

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

    /// <summary>
    /// Begins a battle: of a stage (0), for a farm (1), against a player (2), for a mine (3) or for a player's area (4), whose
    /// id <paramref name="btIdx"/> then is.
    /// </summary>
    public void CheckBattleTimeAcc(int bt, double btIdx, NPCUnitNode.NPCUnitNodeData? npcBattleInfo, int forcedAttackCount, bool adWatched)
    {
        if (!IsCheckCanDoBattle(true) || !HasArmyRested() || !CheckHaveEnoughMC(bt))
            return;
        if (adWatched) // asked before the herald spoke
            Start();
        else
            AskTheExhausted(User.BattleInfo.Odds, Start);

        void Start() => Begin(bt, btIdx, npcBattleInfo, forcedAttackCount, adWatched);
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

    static void Begin(int bt, double btIdx, NPCUnitNode.NPCUnitNodeData? npcBattleInfo, int forcedAttackCount, bool adWatched)
    {
        switch (bt)
        {
            case 0 when btIdx >= 0:
                StartStage(btIdx, npcBattleInfo, adWatched);
                break;
            case 0:
                ForceStage(npcBattleInfo, forcedAttackCount, adWatched);
                break;
            case 1:
                TakeSite(User.ResourceProduct.GetFarm(btIdx), () => Server.SendResourceProduct.CsFarmOccupation(btIdx));
                break;
            case 2:
                EndPeace(() => Server.SendArea.CsAreaAttack(btIdx));
                break;
            case 3:
                TakeSite(User.ResourceProduct.GetMine(btIdx), () => Server.SendResourceProduct.CsMineOccupation(btIdx));
                break;
            case 4:
                EndPeace(() => Server.SendArea.CsAreaOccupation(btIdx));
                break;
        }
    }

    /// <summary>A stage that was won is fought again only for an advertisement, or while attempts are left.</summary>
    static void StartStage(double attemptsLeft, NPCUnitNode.NPCUnitNodeData? node, bool adWatched)
    {
        if (adWatched || attemptsLeft > 0 || node?.UserArmyInfo?.IsClear != 1)
            Server.RequestSingleBattleStart(User.Player.GetPlayBattleEArmyData()?.GetBaseArmyData()?.idx ?? -1, false, adWatched);
        else
            Tell("ERROR_240307", "");
    }

    static void ForceStage(NPCUnitNode.NPCUnitNodeData? node, int forcedBefore, bool adWatched)
    {
        var army = node?.GameArmyInfo?.idx ?? -1;
        void Start() => Server.RequestSingleBattleStart(army, true, adWatched);
        if (adWatched)
        {
            Start();
            return;
        }
        new WaitOffer(Offer, gold => PayGold(gold, Start)).Open("");

        WaitOffer.Terms? Offer()
        {
            if (User.BattleInfo.GetArmyAttackCount(army) < node?.GameArmyInfo?.MaxBattleCount)
                return null; // a new day has begun
            var price = Tables.GetPriceOfBattle(node?.GameArmyInfo?.EBattleArmyTypeID ?? 0, forcedBefore, User.Player.GetDayForceBattleCount());
            return new(CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_NPC_STORM_NEED_MONEY"), price, CommonUtil.ConvNumToStr(User.Player.GetPoint())),
                (Gold, price));
        }
    }

    /// <summary>Only players count as attacked: a farm's or a mine's own army has no armistice with anybody.</summary>
    static void TakeSite(ProductionSite? site, Action march)
    {
        if (site?.OwnerPlayerID >= 0)
            EndPeace(march);
        else
            March(march);
    }

    /// <summary>Whoever attacks gives up the own protection.</summary>
    static void EndPeace(Action attack)
    {
        if (User.Player.GetProtectTime() < 1)
        {
            March(attack);
            return;
        }
        var time = GameTime.GetStrTime_hms(User.Player.GetProtectTime(), true, true, true).TrimStart();
        Notice.AskText(CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_END_PROTECT_WARNING"), time), () => March(attack));
    }

    static void March(Action attack) => VMController.GetInstance()?.March(attack);

    public static int MissingOrders => User.Player.GetMaxMilitaryCommand() - User.Player.GetMilitaryCommand();

    /// <summary>Some may come by themselves while the player thinks.</summary>
    static void AskForOrders(string title, int most)
    {
        new WaitOffer(() => Count() > 0 ? Offer(Count()) : null,
            gold => PayGold(gold, () => Server.SendPlayer.CsBuyMilitaryCommand(Count(), false))).Open(title);

        int Count() => Math.Min(most, MissingOrders);

        static WaitOffer.Terms Offer(int count) =>
            new($"{L10N.GetLang("ITEMTYPE_NAME9")}: {count}\n{L10N.GetLang("UI_GEM_COMFIG_MESSAGE_001")}",
                (Gold, Tables.GetPriceOfOrders(User.Player.GetMCBuyCount(), count)));
    }
}
