namespace Tamberlow.UI;

// The way into a battle, with all questions that come before it.
public sealed partial class Check
{
    /// <summary>The kinds of battles: of the campaign, for a farm, against a player, for a mine, and for a player's land.</summary>
    public const int Stage = 0, Farm = 1, Attack = 2, Mine = 3, Conquest = 4;

    /// <summary>Begins a battle if the army is ready for it.</summary>
    /// <param name="btIdx">the id of the farm, the mine or the player; for a stage how many attempts are left, or less than 0 to buy another one</param>
    public void CheckBattleTimeAcc(int bt, double btIdx, NPCUnitNode.NPCUnitNodeData? npcBattleInfo, int forcedAttackCount, bool adWatched)
    {
        if (!IsCheckCanDoBattle(true) || !HasArmyRested() || !CheckHaveEnoughMC(bt))
            return;
        var isRising = User.Occupation.IsLord(btIdx);
        if (adWatched) // asked before the herald spoke
            Start();
        else
            AskTheExhausted(User.BattleInfo.Odds, Start);

        void Start() => Begin(bt, btIdx, npcBattleInfo, forcedAttackCount, adWatched, isRising);
    }

    static void Begin(int bt, double btIdx, NPCUnitNode.NPCUnitNodeData? npcBattleInfo, int forcedAttackCount, bool adWatched, bool isRising)
    {
        switch (bt)
        {
            case Stage when btIdx >= 0:
                StartStage(btIdx, npcBattleInfo, adWatched);
                break;
            case Stage:
                ForceStage(npcBattleInfo, forcedAttackCount, adWatched);
                break;
            case Farm:
                TakeSite(User.ResourceProduct.GetFarm(btIdx), () => Server.SendResourceProduct.CsFarmOccupation(btIdx));
                break;
            case Attack:
                EndPeace(() => Server.SendArea.CsAreaAttack(btIdx));
                break;
            case Mine:
                TakeSite(User.ResourceProduct.GetMine(btIdx), () => Server.SendResourceProduct.CsMineOccupation(btIdx));
                break;
            case Conquest:
                EndPeace(() => Conquer(btIdx, isRising));
                break;
        }
    }

    /// <summary>Whoever would rise may be let go while he is asked. He does not march to rule his lord instead.</summary>
    static void Conquer(double player, bool isRising)
    {
        if (!isRising || User.Occupation.IsLord(player))
            Server.SendArea.CsAreaOccupation(player);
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
}
