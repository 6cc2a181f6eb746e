namespace Tamberlow.UI;

/// <summary>
/// What there is to do: the player's story, goals and today's missions, or the errands of the senate. The chosen one tells at the
/// right what it pays.
/// </summary>
public sealed partial class VMissionTap : BaseTab
{
    enum questType
    {
        BASIC_TUTORIAL = 0,
        NORMAL_DAILY = 1,
        ALL = 2,
    }

    /// <summary>The place of the missions among the notices.</summary>
    const int Notification = 3;

    public DragListTab _dragListTab = null!;
    public SceneObject _goNormalQuestLayout = null!, _goSenateQuestLayout = null!;

    /// <summary>What the list shows, in the order of their kinds.</summary>
    public CheckBox[] _types = [];
    public CheckBox _checkCompletedOnlyFilter = null!;

    /// <summary>Stands where the list has nothing to show.</summary>
    public SceneObject _nothing = null!;

    bool isSenateQuest, onlyClaimable;

    /// <summary>Until the player has chosen a mission himself, the first one is shown, or the errand that runs.</summary>
    bool _hasChosen;

    questType currentType = questType.ALL;

    static DaoUdQuest Store => User.Quest;

    DragQuestButton? selectedQuest => _dragListTab.SelectedButton as DragQuestButton;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos)
    {
        isSenateQuest = tabInfo.Idx != (int)TabIdx.MissionTap;
        _goNormalQuestLayout.SetActive(!isSenateQuest);
        _goSenateQuestLayout.SetActive(isSenateQuest);
        Server.SendQuest.CsDailyQuestInfo();
        RefreshTab(true);
    }

    public override void OnClickEvent(SceneObject go)
    {
        if (go.GetAbove<DragQuestButton>() is not { } row)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go == row._btnAcceptReward.Object)
            Accept(row);
        else if (go == row._btnForfeitQuest.Object)
            Server.SendQuest.CsGiveUpSenateQuest();
        else
        {
            _dragListTab.Select(row);
            _hasChosen = true;
        }
        UpdateUI();
    }

    protected override void OnCreated()
    {
        this.Hear(QuestEventDispatcher.GetInstance().OnQuestUpdateEvent, () => RefreshTab(false));
        foreach (var (type, box) in _types.Index())
            box.Object.OnClick(_ => ChangeType((questType)type));
        _checkCompletedOnlyFilter.Changed += OnCompleteFilterChanges;
        PrepareSenate();
        PrepareDetails();
        ReadNotices(Notification);
    }

    protected override void OnDestroyed() => Store._questToFocus = null;

    void ChangeType(questType type)
    {
        var isNew = type != currentType;
        currentType = type;
        _types[(int)type].IsChecked = true;
        RefreshTab(isNew);
    }

    void OnCompleteFilterChanges(bool isChecked)
    {
        onlyClaimable = isChecked;
        RefreshTab(true);
    }

    /// <summary>
    /// Fills the list anew; <paramref name="needChange"/> also begins a new selection, with the quest that led here if there is one.
    /// Only to a new selection does the list scroll: progress comes while the player reads.
    /// </summary>
    void RefreshTab(bool needChange)
    {
        if (needChange)
        {
            _dragListTab.Select(null);
            _hasChosen = false;
        }
        var isNew = selectedQuest is null;
        if (isSenateQuest)
            UpdateSenateUI();
        else
            ShowQuests();
        VMFullsizePopup.Instance?.SetNotification((int)TabIdx.MissionHardTap, !isSenateQuest && Store._senateQuest.IsCarriedOut);
        if (needChange && Store._questToFocus is { } focus && Rows.FirstOrDefault(row => row.QuestInfo == focus) is { } asked)
        {
            _dragListTab.Select(asked);
            _hasChosen = true;
            Store._questToFocus = null;
        }
        else if (!_hasChosen)
            _dragListTab.Select(Rows.FirstOrDefault(row => !isSenateQuest || row.ButtonStatus != DragQuestButton.QuestButtonStatus.START));
        if (isNew)
            _dragListTab.FocusTo(selectedQuest ?? _dragListTab.GetFirstItem(), _dragListTab.GetButtons());
        UpdateUI();
    }

    IEnumerable<DragQuestButton> Rows => _dragListTab.GetButtons().Cast<DragQuestButton>().Where(row => row.Object.ActiveSelf);

    /// <summary>What can be collected comes first, what was collected last.</summary>
    void ShowQuests()
    {
        var quests = GetQuestList().Where(ListedQuests.IsListed).Where(quest => !onlyClaimable || (!quest.isClaimed && ListedQuests.IsComplete(quest)))
            .OrderBy(quest => quest.isClaimed).ThenByDescending(ListedQuests.IsComplete).ThenBy(quest => quest.eobj.GetEQuestTypeID())
            .ThenBy(quest => quest.eobj.UIOrder).ThenByDescending(quest => quest.eobj.EQuestGroupID).ToList();
        ShowList(quests.Count > 0);
        _dragListTab.ShowAll(quests, "DraggableBox_Quest", "NormalQuest", this);
    }

    /// <summary>Whoever has done everything sees the baths in its place.</summary>
    void ShowList(bool isThereAnything)
    {
        _dragListTab.Object.SetActive(isThereAnything);
        _nothing.SetActive(!isThereAnything);
    }

    List<VoUdQuestObject> GetQuestList() => currentType switch
    {
        questType.BASIC_TUTORIAL => Store.GetBasicQuestList(),
        questType.NORMAL_DAILY => Store.GetDailyQuestList(),
        _ => Store.GetCombinedQuestList(),
    };

    void CollectAll()
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        _dragListTab.Select(null);
        _hasChosen = false;
        Server.SendQuest.CsQuestReceiveAll();
    }

    /// <summary>Takes what a mission pays, or takes on an errand.</summary>
    void Accept(DragQuestButton row)
    {
        _dragListTab.Select(null);
        _hasChosen = false;
        if (row.QuestInfo is { } quest)
            Server.SendQuest.CsQuestReceiveRequital(quest.eobj.idx);
        else if (row.ButtonStatus == DragQuestButton.QuestButtonStatus.REWARD)
            Server.SendQuest.CsSenateQuestRequital();
        else
            Server.SendQuest.CsSenateQuestAccept(row.SenateQuestIndexThisSession);
    }
}
