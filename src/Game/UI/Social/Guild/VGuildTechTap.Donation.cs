namespace Tamberlow.UI;

// The player's gift: a share of what he owns and may still give today.
public sealed partial class VGuildTechTap
{
    public SceneObject _goDonation = null!;
    public Slider _slider = null!, _gaugeLimit = null!;

    /// <summary>The parts of the slider, grey when there is nothing to give.</summary>
    public Widget[] _sliderParts = [];
    public Label _lbAmount = null!, _lbLeft = null!, _lbToday = null!, _lbRemainingTime = null!;
    public UILabelButton _btnDonate = null!;

    int currentAmount, _givenBefore;

    static int GivenToday => User.Guild.GetPlayerGuildMember()?.DayDonationCoin ?? 0;

    static int Limit => User.Guild.GetMaxDonation();

    /// <summary>The most that the player can give now.</summary>
    static int Available => Math.Min(User.Player.GetCoin(), GetMaxAmount(GivenToday));

    /// <summary>What may still be given today.</summary>
    public static int GetMaxAmount(int donated) => Math.Max(0, Limit - donated);

    /// <summary>Others give too: what the player is about to give stays as it is then.</summary>
    void OnDonation()
    {
        if (GivenToday > _givenBefore)
        {
            AudioManager.Instance.PlayUISound(Object, "Click_CollectTax");
            _slider.Value = 0;
        }
        Refresh();
    }

    /// <summary>What was given today, and how long the day lasts.</summary>
    void UpdateLeftPanel()
    {
        _lbToday.Text = $"{CommonUtil.ConvNumToStrOnlyComma(GivenToday)} / {CommonUtil.ConvNumToStrOnlyComma(Limit)}";
        _gaugeLimit.Value = Limit > 0 ? (float)GivenToday / Limit : 0;
        var left = GameTime.GetInstance().GetTargetServerDailyResetRemainingTime(GameDay.Hour, 0);
        _lbRemainingTime.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_ANEW"), $"{(int)left.TotalHours:D2}:{left:mm\\:ss}");
    }

    void UpdateDonationSlider()
    {
        var canGive = Available > 0;
        _slider.Object.Get<BoxCollider>()!.Enabled = canGive;
        foreach (var part in _sliderParts)
            part.colorConfig = ColorTemplateConfig.Instance.Get(canGive ? "None" : "Lock");
        if (!canGive)
            _slider.Value = 0;
        OnSliderChange(_slider.Value);
    }

    void OnSliderChange(float value)
    {
        currentAmount = (int)(Available * value);
        _lbAmount.Text = CommonUtil.ConvNumToStrOnlyComma(currentAmount);
        if (Selected is not { } selected)
            return;
        _btnDonate.Selected = selected.IsUnlocked() && currentAmount > 0;
        _lbLeft.Text = selected.IsUnlocked()
            ? CommonUtil.ConvTagMsg(L10N.GetLang("UI_GUILD_MORE_TODAY"), CommonUtil.ConvNumToStrOnlyComma(GetMaxAmount(GivenToday)))
            : CommonUtil.ConvTagMsg(L10N.GetLang("UI_MESSAGE_UNLOCK"), L10N.GetLang("UI_GENERAL_GUILD"), selected.GetBuildingLevelPN());
        _gaugeGift.Value = (float)(Done(selected) + currentAmount) / Step(selected);
    }

    void Donate()
    {
        if (Selected is { } selected && checkDonation(selected))
            Server.SendGuild.CsGuildResearchDonation(selected.GetTechIndex(), currentAmount);
    }

    bool checkDonation(VBtnGuildTech selected)
    {
        if (!selected.IsUnlocked())
            Notice.Show("ERROR_50704");
        else if (User.Player.GetCoin() < Math.Max(currentAmount, 1))
            Check.ShowNeedCoinPopup("");
        else if (GetMaxAmount(GivenToday) == 0)
            Notice.Show("ERROR_50701");
        else
            return currentAmount > 0;
        return false;
    }
}
