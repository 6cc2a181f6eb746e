namespace Tamberlow.UI;

/// <summary>How a value of a hero or an item is shown.</summary>
public sealed class StatTemplate
{
    public int StatID = -1, AddedAbilityID = -1;
    public string StatName = "", iconSprite = "", colorTemplate = "";

    /// <summary>The value is a share and is shown in hundredths.</summary>
    public bool usePercentage;

    /// <summary>The most decimals shown.</summary>
    public int decimalVisibility;
}

public sealed class StatTemplateConfig : SingletonScriptableObject<StatTemplateConfig>
{
    public StatTemplate[] Configs = [];

    public StatTemplate? GetStat(int id) => Array.Find(Configs, template => template.StatID == id);

    public StatTemplate? GetAddedAbility(int id) => Array.Find(Configs, template => template.AddedAbilityID == id);
}
