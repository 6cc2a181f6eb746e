using static Tamberlow.Core.Enums;

namespace Tamberlow.UI;

/// <summary>An amount that a battle brought or cost.</summary>
public sealed class BattleResultRewardButton : ListButton<ResourcePair>
{
    public GeneralResourceCounter _lbValue = null!;

    protected override void Show(ResourcePair info)
    {
        var type = (int)info.resourceType;
        if (info is not { resourceType: AllResourceType.NFTPoint, count: 0 })
        {
            _lbValue.Set(type, info.count, checkSufficient: false);
            return;
        }
        _lbValue.Set(type, L10N.GetLang("UI_P2E_DESP_P2EAVAILABLE"));
        _lbValue.SetLabelColor(ColorTemplateConfig.Instance.Get("Bad"));
    }
}
