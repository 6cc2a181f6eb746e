namespace Tamberlow.UI;

/// <summary>A value in a line: icon and name at the left, the number at the right.</summary>
public sealed class StatLabel
{
    public HelperLabelWithIcon stat = null!;
    public Label statValue = null!;

    public void SetActive(bool shown)
    {
        stat.Object.Parent?.SetActive(shown);
        statValue.Object.Parent?.SetActive(shown);
    }

    public void SetStat(StatTemplate? template, int value) => SetStat(template, CommonUtil.ConvNumToStr1(value, 1_000_000, false));

    public void SetStat(StatTemplate? template, float value, int mostDecimals) =>
        SetStat(template, mostDecimals > 0
            ? CommonUtil.ConvNumToStrAutoDecimal(value, mostDecimals) : CommonUtil.ConvNumToStr1((int)MathF.Round(value), 1_000_000, false));

    public void SetStat(StatTemplate? template, string value)
    {
        stat.Setup(L10N.GetLang(template?.StatName, true) ?? "", template?.iconSprite ?? "");
        if (template?.colorTemplate is { Length: > 0 } color)
            stat.LabelColor = ColorTemplateConfig.Instance.Get(color);
        statValue.Text = value;
    }

    /// <summary>An ability that was added: a share is shown in hundredths.</summary>
    public void SetAbility(int ability, double value)
    {
        var template = StatTemplateConfig.Instance.GetAddedAbility(ability);
        var isShare = template is { usePercentage: true };
        SetStat(template, (float)(isShare ? value * 100 : value), template?.decimalVisibility ?? 0);
        statValue.Text = $"+{statValue.Text}{(isShare ? "%" : "")}";
    }

    /// <summary>What a set gives; dimmed until enough of its pieces are worn.</summary>
    public void SetSetEffect(int ability, double value, bool active)
    {
        SetActive(true);
        SetAbility(ability, value);
        var look = ColorTemplateConfig.Instance.Get(active ? "None" : "Lock");
        stat.IconColor = look;
        stat.LabelColor = look;
        statValue.colorConfig = look;
    }
}
