namespace Tamberlow.UI;

/// <summary>An amount that a battle brought or cost.</summary>
public sealed class BattleResultRewardButton : ListButton<ResourcePair>
{
    public GeneralResourceCounter _lbValue = null!;

    /// <summary>The herald would double it.</summary>
    public SceneObject _twice = null!;

    protected override void Show(ResourcePair info)
    {
        var isFull = info is { resourceType: AllResourceType.NFTPoint, count: 0 };
        _lbValue.SetContentsOnly((int)info.resourceType, isFull ? L10N.GetLang("UI_P2E_DESP_P2EAVAILABLE") : CommonUtil.ConvNumToStr(info.count), info.ItemId);
        _lbValue.defaultString = info.resourceType == AllResourceType.Soldier ? "UI_BATTLE_FALLEN" : "";
        _lbValue.SetLabelColor(isFull ? ColorTemplateConfig.Instance.Get("Bad") : ColorTemplateConfig.None);
    }
}
