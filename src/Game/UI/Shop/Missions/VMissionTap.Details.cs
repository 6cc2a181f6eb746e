/*
 * Fills the pane beside the mission list from selectedQuest, the row that the list has selected,
 * and answers the pane's two buttons. OnCreated calls PrepareDetails; after that RefreshTab,
 * OnClickEvent and GoOn call UpdateUI whenever the selection or the list may have changed.
 * UpdateUI takes either the mission or the senate errand of the row, writes its texts and hands
 * its rewards to ShowRewards. GoOn then either collects through Accept or leaves for the place
 * that QuestPlace finds.
 */
namespace Tamberlow.UI;

// The right side: what the chosen mission asks and pays, and the way to where it is done or to its reward.
public sealed partial class VMissionTap
{
    /// <summary>
    /// The first is the id that goes with experience books paid as a NormalItem; the second is the
    /// index of the senate's view in _views, behind those picked by a mission's type id.
    /// </summary>
    const int ExperienceBook = 1006, Senate = 3;

    public Label _lbQuestName = null!, _lbQuestDesc = null!, _lbQuestReadme = null!, _lbRemark = null!;
    public SceneObject _questNotSelected = null!, _questSelected = null!;

    /// <summary>A view for each kind, the senate last.</summary>
    public SwitchGroupSimple _views = new();
    public GeneralResourceCounter[] _questRewardsList = [];
    public Grid _rewardsGrid = null!;
    public UILabelButton _btnShow = null!;

    /// <summary>Where several rewards wait.</summary>
    public SceneObject _btnCollectAll = null!;

    void PrepareDetails()
    {
        _btnShow.Object.OnClick(_ => GoOn());
        _btnCollectAll.OnClick(_ => CollectAll());
    }

    /// <summary>
    /// Works without a selection too: the labels of the last mission then keep their text, and the
    /// switched panels decide what is seen.
    /// </summary>
    void UpdateUI()
    {
        _questSelected.SetActive(selectedQuest is not null);
        // Asks the player to choose only while there are rows to choose from. ShowList sets
        // _nothing, so it has to run before this.
        _questNotSelected.SetActive(selectedQuest is null && !_nothing.ActiveSelf);
        _goForceReward.SetActive(IsUnderWay);
        // Counts over the combined list, whatever kind or filter the player has set, and needs at
        // least two: for a single finished mission its own button is enough.
        _btnCollectAll.SetActive(!isSenateQuest
            && Store.GetCombinedQuestList().Count(quest => !quest.isClaimed && ListedQuests.IsListed(quest) && ListedQuests.IsComplete(quest)) > 1);
        _lbRemark.Text = selectedQuest?.QuestInfo is { } mission ? RemarkOn(mission.eobj) : "";
        if (selectedQuest?.QuestInfo is { } quest)
        {
            quest.eobj.SetQuestLabels(_lbQuestName, _lbQuestDesc);
            _lbQuestReadme.Text = "";
            _views.Select(quest.eobj.GetEQuestTypeID());
            ShowRewards(RewardsOf(quest.eobj));
            _btnShow.Object.SetActive(!quest.isClaimed);
        }
        else if (selectedQuest?.SenateQuestInfo is { eobj: { } row } errand)
        {
            _lbQuestName.Text = L10N.GetLang(row.Name);
            _lbQuestDesc.Text = CommonUtil.ConvTagMsg(L10N.GetLang(row.Desc), errand.Level);
            _lbQuestReadme.Text = L10N.GetLang(row.ReadMe);
            _views.Select(Senate);
            // An errand without an item gives the amount 0, and ShowRewards leaves it out.
            ShowRewards([
                new(AllResourceType.Exploit, row.ExploitPN, -1),
                new(AllResourceType.Point, row.RecivePoint, -1),
                new(AllResourceType.PartsItem, errand.Item is null ? 0 : 1, errand.Item?.idx ?? -1),
            ]);
            // An errand that is not running has no place to go to yet; it is taken on with the
            // button in its row.
            _btnShow.Object.SetActive(IsUnderWay);
        }
        _btnShow.Text = L10N.GetLang(IsDone ? "UI_CITYHALL_TAXCOLLECT" : "UI_MISSION_SHOW");
    }

    /// <summary>Where the story waits for a greater city, nobody is to think that it has ended.</summary>
    static string RemarkOn(VoGdQuest quest) =>
        quest.GetRemark() is { Length: > 0 } remark ? remark
        : ListedQuests.StoryWaitsFor is { } level ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_QUEST_STORY_LATER"), level) : "";

    /// <summary>
    /// The order here is the order on screen. Amounts of 0 may stay in, since ShowRewards drops
    /// them; -1 stands where the kind alone says what is paid. An item counts only if it has a
    /// type, and a hero counts as one.
    /// </summary>
    public static QuestReward[] RewardsOf(VoGdQuest quest) =>
    [
        new(AllResourceType.Coin, quest.Coin, -1),
        new(AllResourceType.Exploit, quest.ExploitPN, -1),
        new(AllResourceType.Food, quest.Food, -1),
        new(AllResourceType.Fame, quest.Fame, -1),
        new(AllResourceType.MilitaryCommand, quest.MilitaryCommand, -1),
        new(AllResourceType.Point, quest.Point, -1),
        new(AllResourceType.NormalItem, quest.ExpBook, ExperienceBook),
        new(AllResourceType.NFTPoint, quest.P2EPoint, -1),
        new(AllResourceType.PassPoint, quest.FreePassPoint, -1),
        new(AllResourceType.AwakenA, quest.Insignia, -1),
        new(AllResourceType.AwakenB, quest.Wine, -1),
        new(AllResourceType.AwakenC, quest.Bread, -1),
        new((AllResourceType)quest.EItemTypeID, quest.EItemTypeID > 0 ? quest.ItemCount : 0, quest.EItemID),
        new(AllResourceType.Hero, quest.EHeroId > 0 ? 1 : 0, quest.EHeroId),
    ];

    /// <summary>
    /// Closes the gaps before filling: of 500 coins, 0 food and 20 fame, the first counter shows
    /// the coins, the second the fame, and the rest are hidden.
    /// </summary>
    void ShowRewards(QuestReward[] rewards)
    {
        var paid = Array.FindAll(rewards, reward => reward.Amount > 0);
        foreach (var (i, counter) in _questRewardsList.Index())
        {
            counter.Object.SetActive(i < paid.Length);
            if (i < paid.Length)
                counter.SetContentsOnly((int)paid[i].Kind, CommonUtil.ConvNumToStr(paid[i].Amount), paid[i].Id);
        }
        _rewardsGrid.Reposition();
    }

    /// <summary>
    /// False without a selection, because a missing status equals no status.
    /// </summary>
    bool IsUnderWay => selectedQuest?.ButtonStatus == DragQuestButton.QuestButtonStatus.FORFEIT;

    /// <summary>
    /// False for an errand even when its reward waits, so the button here goes on showing the way;
    /// the reward is taken in the row.
    /// </summary>
    bool IsDone => selectedQuest?.QuestInfo is { } quest && ListedQuests.IsComplete(quest);

    void GoOn()
    {
        if (!IsDone)
        {
            ShowPlace();
            return;
        }
        // IsDone has made sure that a row is selected. Accept clears the selection before it sends
        // the request, so the redraw that follows shows the pane without a mission.
        Accept(selectedQuest!);
        UpdateUI();
    }

    /// <summary>An errand goes forward with every victory of the campaign.</summary>
    void ShowPlace()
    {
        // Read before the popup closes, as the selection belongs to its list. An errand has no
        // VoGdQuest, so one of group 3 is made for it: QuestPlace maps that group to the battle
        // map and leads to the next city to be beaten.
        var quest = selectedQuest?.QuestInfo?.eobj ?? new VoGdQuest { EQuestGroupID = StageBattles };
        VMFullsizePopup.Instance?.CloseLargePopup();
        QuestPlace.Show(quest);
    }
}

/// <summary>What a mission pays; the id tells which thing of its kind.</summary>
public sealed record QuestReward(AllResourceType Kind, int Amount, int Id);
