namespace Tamberlow.UI;

/// <summary>An amount that a battle brought or cost. What it brought is larger, and counted out.</summary>
public sealed class BattleResultRewardButton : ListButton<ResourcePair>
{
    const float CountTime = 0.6f, Width = 188, Rise = 80, SizeOfLoss = 0.8f;

    public GeneralResourceCounter _lbValue = null!;

    /// <summary>The herald would double it.</summary>
    public SceneObject _twice = null!;

    public SceneObject _shine = null!;

    protected override void Show(ResourcePair info)
    {
        var isFull = info is { resourceType: AllResourceType.NFTPoint, count: 0 };
        _lbValue.SetContentsOnly((int)info.resourceType, isFull ? L10N.GetLang("UI_P2E_DESP_P2EAVAILABLE") : CommonUtil.ConvNumToStr(info.count), info.ItemId);
        _lbValue.defaultString = info.resourceType == AllResourceType.Soldier ? "UI_BATTLE_FALLEN" : "";
        _lbValue.SetLabelColor(isFull ? ColorTemplateConfig.Instance.Get("Bad") : ColorTemplateConfig.None);
        _shine.SetActive(info.count > 0);
    }

    /// <summary>Takes its room. Losses stay aside, and are small.</summary>
    /// <param name="way">how far the middle is from there</param>
    public void Stand(float way, float room)
    {
        var isLoss = Info is { resourceType: AllResourceType.Soldier };
        var size = isLoss ? SizeOfLoss : room / Width;
        Object.Position = isLoss ? default : new(way, Rise * (size - 1), 0);
        Object.Scale = new(size, size, 1);
    }

    protected override void OnShown()
    {
        if (Info is { count: > 1 } gain)
            StartTask(CountOut(gain.count));
    }

    IEnumerator<IWait?> CountOut(int count)
    {
        var start = Clock.Now;
        for (var share = 0.0; share < 1;)
        {
            share = Math.Min((Clock.Now - start) / CountTime, 1);
            _lbValue.IconHelper.Text = CommonUtil.ConvNumToStr((int)(count * share));
            yield return null;
        }
    }
}
