namespace Tamberlow.UI;

/// <summary>
/// The choice of where to go: the chapters of the campaign above, the way through the chosen one below. As part of a raid
/// lobby it shows the beasts instead of the cities, and stays open.
/// </summary>
public sealed partial class BattleStageSelectPopup : BasePopup, IOnClickEventHandler
{
    public delegate void PopupDelegateInt(BattleStageSelectPopup popup, VoGdBattleCity city, VoGdBattleBoss? boss);

    public bool _asContent;

    /// <summary>What only a popup has: its window, its title and the shade behind it.</summary>
    public SceneObject _popupBackgrounds = null!;

    StageGroupData? targetStageGroupData;
    bool createNodes;

    public event PopupDelegateInt? OnStageSelectedEvent;

    IEnumerable<StageGroupButton> Groups => Object.GetAllBelow<StageGroupButton>().Where(tab => tab.CheckHasStages(_asContent)).ToList();

    public void OpenPopup(StageGroupData group)
    {
        createNodes |= group != targetStageGroupData;
        targetStageGroupData = group;
        OpenPopup();
        foreach (var tab in Groups)
            tab.Select(group.idx);
    }

    public override void OpenPopup()
    {
        if (!_asContent)
            base.OpenPopup();
        L10N.SetLang(Object, true);
        if (!createNodes || targetStageGroupData is not { } group)
            return;
        createNodes = false;
        _sprBackground.Picture = group.Land;
        CreateStages(group);
    }

    /// <summary>A chapter's tab was pressed. Where beasts are chosen, that means the one that lives there.</summary>
    public void Choose(StageGroupData group)
    {
        OpenPopup(group);
        if (!_asContent || _nodes.Count != 1)
            return;
        CheckFought();
        Take(_nodes[0]);
    }

    /// <summary>Chooses the next city that still stands, in this chapter or else in the one that follows.</summary>
    public void GoOn()
    {
        if (_nodes.Find(node => node is { IsAvailable: true, HasArmies: true }) is { } next)
            OnClickEvent(next.Object);
        else if (Groups.SkipWhile(tab => tab.data != targetStageGroupData).ElementAtOrDefault(1) is { IsOpen: true, data: { } chapter })
            OpenPopup(chapter);
    }

    public override bool OnBack() => !_asContent && base.OnBack();

    public void OnStageSelectedAction(BattleStageSelectPopup popup, VoGdBattleCity city, VoGdBattleBoss? boss) =>
        OnStageSelectedEvent?.Invoke(popup, city, boss);

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (go.Name == "CloseBtn")
            ClosePopup(false);
        if (go.Get<BattleStageNode>() is not { } node)
            return;
        if (!node.IsAvailable)
        {
            node.Refuse();
            return;
        }
        Take(node);
    }

    void Take(BattleStageNode node)
    {
        OnStageSelectedAction(this, node.City, node.Boss);
        if (_asContent)
            _nodes.ForEach(other => other.SetSelected(other == node));
        else
            ClosePopup(false);
    }

    public void OnPressEvent(SceneObject? go, bool press) => go?.Get<BattleStageNode>()?.Explain(press);

    /// <summary>Marks a beast as the chosen one.</summary>
    public void Select(VoGdBattleBoss? boss)
    {
        if (boss is not null)
            _nodes.Find(node => node.Boss == boss)?.SetSelected(true);
    }

    /// <summary>Marks the beasts that were hunted often enough today.</summary>
    public void CheckFought()
    {
        foreach (var node in _nodes)
            if (node.Boss is { } boss)
            {
                node.UpdateBossInfo();
                node.SetFought(User.BattleInfo.GetArmyAttackCount(boss.GetCombatCountKey()) >= boss.ConutryAttackCount);
            }
    }

    protected override void OnCreated()
    {
        _btnClose.OnClick(OnClickEvent);
        _leftArrow.OnClick(FollowRoad);
        _rightArrow.OnClick(FollowRoad);
    }

    /// <summary>As part of a page it stays where it is, and the page hears of the Escape key.</summary>
    protected override void OnShown()
    {
        if (!_asContent)
            base.OnShown();
    }

    protected override void OnHidden()
    {
        if (!_asContent)
            base.OnHidden();
    }

    protected override void OnFirstFrame()
    {
        _popupBackgrounds.SetActive(!_asContent);
        if (!_asContent)
            base.OnFirstFrame();
        if (targetStageGroupData is null && Groups.FirstOrDefault()?.data is { } first)
            OpenPopup(first);
    }
}
