namespace Tamberlow.UI;

/// <summary>Stands on the road for the lords of the campaign who were beaten, and becomes richer with their number.</summary>
public sealed class TriumphalArch : Component
{
    /// <summary>With how many lords the arch is built, gilded, and given its horses.</summary>
    static readonly int[] Steps = [1, 4, 8];

    /// <summary>Whose chapters open with a season or a level come back every year, or once more.</summary>
    static int BeatenLords => StageGroupConfig.Instance.StageGroupDatas.Count(chapter => chapter is { reqEvent: < 1, reqLevel: 0 }
        && Tables.GetLastArmyData(chapter.endEBattleCityIdx) is { } lord && User.BattleInfo.GetBattleNpcClear(lord.idx, lord.idx) == 1);

    /// <summary>Returns whether there is more to see than before.</summary>
    public bool Show()
    {
        if (User.BattleInfo.GetAreaInfo().Count == 0) // the server has not told yet
            return false;
        var step = Steps.Count(lords => lords <= BeatenLords);
        var hasGrown = step > User.BattleInfo.ArchStep;
        if (step == User.BattleInfo.ArchStep && Object.ActiveSelf == step > 0)
            return false;
        User.BattleInfo.ArchStep = step;
        Object.SetActive(step > 0);
        if (step > 0)
            Object.Get<SeasonPicture>()!.Change($"landmark_Arch_{step}");
        return hasGrown;
    }

    protected override void OnCreated()
    {
        Object.OnPress((go, isPressed) => SimpleDescPopup.Press(go, isPressed, Explain()));
        Object.OnClick(go => SimpleDescPopup.Tell(go, Explain()));
    }

    static string Explain() => CommonUtil.ConvTagMsg(L10N.GetLang("UI_CITY_ARCH"), BeatenLords);
}
