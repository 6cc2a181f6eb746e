namespace Tamberlow.UI;

/// <summary>
/// What a level of the season gives in one pass: taken, to be taken, or still to come. A padlock marks what belongs to a pass
/// that the player does not have.
/// </summary>
public sealed class ShopBtnBattlePass : ListButton<VoGdBattlePassReward>
{
    const int Free = 1, Korvant = 2, LastLevel = 30;

    public GeneralResourceCounter rewardsResource = null!;

    /// <summary>Reward_Claimed, Reward_Available and Reward_Locked.</summary>
    public SwitchGroupSimple spReceived = new();
    public SceneObject _padlock = null!;

    /// <summary>Behind the last level: which one brings the next gift.</summary>
    public SceneObject? nextBonusReward;
    public Label? lb_level;

    /// <summary>Whether a press takes it.</summary>
    public bool IsAvailable { get; private set; }

    static DaoUdPlayer Player => User.Player;

    protected override void Show(VoGdBattlePassReward info)
    {
        var (isOwn, taken) = info.PassType switch
        {
            Free => (true, Player.freePassRewarded),
            Korvant => (Player.korvantPass, Player.korvantPassRewarded),
            _ => (Player.p2ePass, Player.p2ePassRewarded),
        };
        var next = Player.GetCurrentBattlePassRewardIndex(info.PassType);
        var isBonus = nextBonusReward is not null;
        var isTaken = isOwn && taken >= info.RewardStep;
        IsAvailable = isOwn && !isTaken && info.RewardStep < next && (!isBonus || taken >= LastLevel);

        spReceived.Select(isTaken ? "Reward_Claimed" : IsAvailable ? "Reward_Available" : "Reward_Locked");
        _padlock.SetActive(!isOwn);
        _spIcon!.SpriteName = isTaken || IsAvailable ? "Panel_Attendance_02" : "Panel_Attendance_01";
        var look = ColorTemplateConfig.Instance.Get(isTaken ? "Disabled_Icons" : isOwn ? "None" : "Lock");
        _spIcon.colorConfig = rewardsResource._icon.colorConfig = look;

        var count = info.RewardCount[0];
        rewardsResource.SetContentsOnly(info.RewardType[0], CommonUtil.ConvNumToStr(count), info.RewardsID[0] > 0 ? info.RewardsID[0] : -1);
        nextBonusReward?.SetActive(info.IsBonus);
        lb_level?.Text = $"{info.PassPoint / 100}";
    }
}
