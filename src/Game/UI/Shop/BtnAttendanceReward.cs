using System.Globalization;
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>One day of the gifts for coming: gold while it is to come, marble with a tick when one has it.</summary>
public sealed class BtnAttendanceReward : BaseDragButton
{
    const float StampSeconds = 0.35f, StampFrom = 2.6f;

    /// <summary>What keeps its colour when the rest is grey.</summary>
    static readonly string[] Coloured = ["spBack", "icon_claimed", "Rays", "Edge"];

    /// <summary>Shown on the day that was taken last.</summary>
    public SceneObject spCursor = null!;
    public Label lbDay = null!;
    public Sprite spBack = null!;

    /// <summary>The places for what is counted, and those for boxes, which are called by their names.</summary>
    public AttendanceGift[] rewardsResource = [], rewardsItem = [];

    public List<VoGdRewardAttendance> GameData { get; private set; } = [];

    public void SetData(int day, int today, bool isBonus)
    {
        var isReceived = today >= day;
        lbDay.Text = isBonus ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_ATTENDANCE_DAY"), day) : day.ToString(CultureInfo.InvariantCulture);
        spCursor.SetActive(today == day);
        GameData = Tables.RewardAttendance.GetRewardData(day);
        SetReward(isReceived);
        if (isBonus)
            return;
        spBack.SpriteName = isReceived ? "Panel_Attendance_01" : "Panel_Attendance_02";
        var look = ColorTemplateConfig.Instance.Get(isReceived ? "Disable" : "None");
        UIGrayScaler.SetGrayScaled(Object, look?.GrayScale ?? 0, look?.Brightness ?? 0, Coloured);
    }

    /// <summary>Presses the tick on what was taken just now.</summary>
    public void Stamp()
    {
        foreach (var gift in rewardsResource.Concat(rewardsItem))
            gift.Stamp(StampFrom, StampSeconds);
    }

    void SetReward(bool isReceived)
    {
        foreach (var gift in rewardsResource.Concat(rewardsItem))
            gift.Object.SetActive(false);
        foreach (var (i, reward) in GameData.Index())
        {
            var places = reward.RewardType == (int)AllResourceType.BoxItem && i < rewardsItem.Length ? rewardsItem : rewardsResource;
            if (i < places.Length)
                places[i].Show(reward, isReceived);
        }
    }
}

/// <summary>What a day brings, with its tick.</summary>
public sealed class AttendanceGift : Component
{
    public GeneralResourceCounter resource = null!;
    public Label? resourceName;
    public SceneObject resourceReceived = null!;

    Vector3? _size;

    public void Show(VoGdRewardAttendance reward, bool isReceived)
    {
        var isThing = reward.RewardID > 0;
        resource.SetContentsOnly(reward.RewardType, isThing ? $"x{reward.RewardNum}" : CommonUtil.ConvNumToStrOnlyComma(reward.RewardNum),
            isThing ? reward.RewardID : -1);
        resourceName?.Text = L10N.GetLang(CommonUtil.GetItemName(reward.RewardType, reward.RewardID));
        resourceReceived.SetActive(isReceived);
        Object.SetActive(true);
    }

    public void Stamp(float from, float seconds)
    {
        _size ??= resourceReceived.Scale;
        var stamp = TweenScale.Begin(resourceReceived, seconds, _size.Value);
        stamp.From = stamp.To * from;
        stamp.Curve = Curve.EaseIn;
    }
}
