namespace Tamberlow.UI;

/// <summary>A city of the campaign, or the beast behind it, in the choice of where to go.</summary>
public sealed class BattleStageNode : BaseBattleNode
{
    public Sprite _sprUnit = null!, _sprFaction = null!, _sprFactionBG = null!, _sprAlreadyFought = null!;

    /// <summary>Lies in grey over the part of the lord's face that is still to be fought for.</summary>
    public Sprite _sprProgress = null!;
    public SceneObject _selected = null!, _locked = null!, _done = null!, _stageProgress = null!, _nameParent = null!;
    public Label _lbName = null!, _lbProgress = null!;

    bool bIsCleared;

    public VoGdBattleCity City { get; private set; } = new();
    public VoGdBattleBoss? Boss { get; private set; }

    public override object? Key => Boss?.GetCombatCountKey() ?? City.idx;
    public override bool IsCleared => bIsCleared;

    public override bool IsAvailable => Boss is { } boss
        ? CampaignRoad.IsOut(boss)
        : _prevNodes is null || User.BattleInfo.GetBattleClear(City.EBattleArmyID);

    /// <summary>Somebody there can still be faced alone, not only the beast.</summary>
    public bool HasArmies => Tables.GetArmyDatas(City.idx).Exists(army => !User.BattleInfo.GetBattleClear(army.idx));

    protected override string Obstacle =>
        Tables.GetBattleArmyData(Boss?.FrontEBattleArmyIDUpto ?? City.EBattleArmyID) is { } army ? StageGroupButton.Demand(army) : "";

    public void InitializeStage(VoGdBattleCity city, BattleStageNode[] prevNodes)
    {
        Initialize(prevNodes);
        City = city;
        Boss = null;
        UpdateStageInfo();
    }

    /// <summary>A beast shares the column of its own city.</summary>
    public void InitializeBoss(VoGdBattleCity city, VoGdBattleBoss boss, BattleStageNode? prevNode)
    {
        if (prevNode is not null)
        {
            Initialize([prevNode]);
            Depth -= prevNode.City.idx == city.idx ? 1 : 0;
        }
        City = city;
        Boss = boss;
        UpdateBossInfo();
    }

    /// <summary>The lord looks out of his city; when everybody there is beaten, the beast behind it does.</summary>
    public void UpdateStageInfo()
    {
        var records = IsAvailable ? User.BattleInfo.GetAreaInfo().GetValueOrDefault(City.idx) ?? [] : [];
        var cleared = records.Count(record => record.IsClear == 1);
        bIsCleared = records.Count > 0 && cleared == records.Count;
        Show(City.Name, bIsCleared && Tables.GetBattleBossToCityID(City.idx) is { } beast ? beast.imageName : Tables.GetLastArmyData(City.idx)?.ImageName);
        _stageProgress.SetActive(records.Count > 0);
        _lbName.Object.MoveTo(y: records.Count > 0 ? -_stageProgress.Position.Y : 0); // a locked city's name stands alone
        _lbProgress.Text = $"{cleared} / {records.Count}";
        _sprProgress.FillAmount = records.Count == 0 ? 1 : 1 - cleared / (float)records.Count;
        _sprProgress.Object.SetActive(!bIsCleared);
        _done.SetActive(bIsCleared);
        SetSelected(City.idx == User.Player.StageCity);
    }

    public void UpdateBossInfo()
    {
        Show(Boss!.title, Boss.imageName);
        _stageProgress.SetActive(false);
        _done.SetActive(false);
        var isOpen = IsAvailable && User.BattleInfo.GetArmyAttackCount(Boss.GetCombatCountKey()) < Boss.ConutryAttackCount;
        _sprProgress.Object.SetActive(!isOpen);
        _sprProgress.FillAmount = 1;
    }

    public void HideNameLabel() => _nameParent.SetActive(false);
    public void SetSelected(bool selected) => _selected.SetActive(selected);
    public void SetFought(bool fought) => _sprAlreadyFought.Object.SetActive(fought);

    void Show(string name, string? face)
    {
        _lbName.Text = L10N.GetLang(name);
        _sprUnit.SpriteName = face ?? "";
        _sprProgress.SpriteName = face ?? "";
        _sprFaction.SpriteName = City.ImageName;
        _locked.SetActive(!IsAvailable);
        SetFought(false);
    }
}
