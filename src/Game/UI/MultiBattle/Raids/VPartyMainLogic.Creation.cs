/*
 * Founds a party: picks a beast to start with, shows its terms and asks the server for a room.
 * SetState calls ShowCreation, which settles who may be invited and then passes the chosen beast
 * to OnSelectStage, as a choice in the stage popup does later. selectedBoss and the confirm
 * button's Selected flag carry the outcome to CreateBattleRoom. The check boxes and the level
 * counter are read afresh whenever the terms are written or the room is requested.
 */
namespace Tamberlow.UI;

// A new party: whom it hunts, and who may come along.
public sealed partial class VPartyMainLogic
{
    const int Nobody = -1;

    public BattleStageSelectPopup _stageSelectPopup = null!;
    public CheckBox _checkNoRestriction = null!, _checkSameCountryOnly = null!, _checkSameGuildOnly = null!, _startBattleWhenFull = null!;
    public Label _lbCountry = null!, _lbGuild = null!;
    public UICounterWithButtons _minimumLevelCounter = null!;
    public UILabelButton btnCreatePartyConfirm = null!;

    /// <summary>The beast cannot be hunted now: it is still locked, or was hunted often enough today.</summary>
    public SwitchToggleGroupSimple goCanFightOrNot = new();
    public Label _lbWhyNot = null!;

    /// <summary>
    /// Holds the idx of the last beast shown, so that ShowCreation can come back to it when the
    /// page is opened again.
    /// </summary>
    int selectedBoss;

    void ShowCreation()
    {
        var beasts = Tables.GetBattleBosses();
        // Each source is asked only if the one before gave null: the beast chosen here before, the
        // one from the map, the one of the last city, then the last unlocked one fair for the
        // player's level.
        var chosen = beasts.Find(beast => beast.idx == selectedBoss) ?? User.Player._BattleArmy?._mapBossData
            ?? Tables.GetBattleBossToCityID(User.Player.GetLastCBattleID())
            // The first one says what opens its lock.
            ?? beasts.FindLast(beast => CampaignRoad.IsOut(beast) && beast.IsFairFor(User.Player.GetLevel())) ?? beasts.FirstOrDefault();
        _infoTab.Initialize(null);
        // OnSelectStage returns early without a beast, so the button has to be switched off here
        // or it would keep its former state.
        btnCreatePartyConfirm.Selected = false;
        _stageSelectPopup.OpenPopup(StageGroupConfig.Instance.GetFromEBattleCityIdx(chosen?.EBattleCityID ?? 0, getDefault: true)!);
        // Has to come before OnSelectStage, which writes the terms from the check boxes that this
        // call may change.
        OfferCompany();
        if (chosen is not null)
            OnSelectStage(null, Tables.GetBattleCity(chosen.EBattleCityID), chosen);
        _stageSelectPopup.CheckFought();
        _stageSelectPopup.Select(chosen);
    }

    /// <summary>Whose people may come along: everybody, the player's nation, or his guild as long as he has one.</summary>
    void OfferCompany()
    {
        Offer(_checkSameGuildOnly, _lbGuild, User.Player.GetOwnerGuildID() > 0, Label.Literal(User.Player.GetGuildName()), "UI_RAID_ONLY_GUILD");
        Offer(_checkSameCountryOnly, _lbCountry, User.Player.GetECountryTypeID() > 0,
            L10N.GetCountryName(User.Player.GetECountryTypeID()), "UI_RAID_ONLY_NATION");
    }

    /// <summary>
    /// Can be called on whatever page is open. The terms are written only during creation, because
    /// the list and the room show their own party in the same _infoTab.
    /// </summary>
    void OnGuildChanged()
    {
        _infoTab.ShowSpoils();
        OfferCompany();
        if (currentState == Create)
            ShowTerms();
    }

    void Offer(CheckBox option, Label label, bool isPossible, string name, string general)
    {
        // A choice that is no longer possible falls back to no restriction, which
        // UpdateOptionsFlag tests first.
        if (!isPossible && option.IsChecked)
            _checkNoRestriction.IsChecked = true;
        option.Enabled = isPossible;
        option.Object.Get<Panel>()?.Alpha = isPossible ? 1 : 0.5f;
        label.Text = isPossible ? name : L10N.GetLang(general);
    }

    void OnSelectStage(BattleStageSelectPopup? popup, VoGdBattleCity? city, VoGdBattleBoss? boss)
    {
        if (boss is null)
            return;
        selectedBoss = boss.idx;
        _infoTab.UpdateBoss(city, boss);
        // The count must be below the limit: with a limit of 3, counts 0 to 2 allow a hunt and 3
        // does not.
        var canFight = CampaignRoad.IsOut(boss) && User.BattleInfo.GetArmyAttackCount(boss.GetCombatCountKey()) < boss.ConutryAttackCount;
        goCanFightOrNot.Toggle(canFight);
        // Written even when the beast can be hunted; the press handler from OnCreated shows it
        // only while the button is not Selected.
        _lbWhyNot.Text = L10N.GetLang(CampaignRoad.IsOut(boss) ? "UI_RAID_SPENT" : "UI_RAID_UNAVAILABLE");
        btnCreatePartyConfirm.Selected = canFight;
        if (canFight)
            Server.SendCBattle.CsCBattleCount(boss.idx);
        ShowTerms();
    }

    void ShowTerms() => _infoTab.UpdateRestrictionText(UpdateOptionsFlag(), User.Player.GetECountryTypeID(), _minimumLevelCounter.count);

    /// <summary>
    /// The first checked box wins: 1 for everybody, 2 for the nation, 3 for the guild, and Nobody
    /// if none is checked. InviteAll compares a room's option with the same 2 and 3.
    /// </summary>
    int UpdateOptionsFlag() => _checkNoRestriction.IsChecked ? 1 : _checkSameCountryOnly.IsChecked ? 2 : _checkSameGuildOnly.IsChecked ? 3 : Nobody;

    void CreateBattleRoom()
    {
        // Clicks arrive here even when the button is not Selected, so the flag is tested before
        // the army's rest.
        if (!btnCreatePartyConfirm.Selected || !Check.GetInstance().HasArmyRested())
            return;
        if (CurrentRoom is not null)
            Notice.Show("ERROR_CON_JOINROMM_2");
        else
            Server.SendCBattle.CsMakeGameRoom(selectedBoss, _minimumLevelCounter.count, UpdateOptionsFlag(), _startBattleWhenFull.IsChecked);
    }
}
