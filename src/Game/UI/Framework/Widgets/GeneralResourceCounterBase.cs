namespace Tamberlow.UI;

/// <summary>Something that stands for a resource and explains it while it is pressed.</summary>
public class GeneralResourceCounterBase : Component
{
    /// <summary>The resource's kind where no template describes it.</summary>
    public AllResourceType defaultType;

    /// <summary>The key of a fixed explanation.</summary>
    public string defaultString = "";

    protected ResourceTemplate? config;
    protected int resourceID = -1;

    protected override void OnCreated() => Object.OnAnyPress(OnPressEvent);

    void OnPressEvent(SceneObject go, bool pressed) => SimpleDescPopup.Press(go, pressed, Explain());

    string? Explain()
    {
        if (defaultString.Length > 0)
            return L10N.GetLang(defaultString, false);
        config ??= ResourceTemplateConfig.Instance.Get(defaultType);
        var type = config?.ResourceTypeID ?? (int)defaultType;
        // No name stands beside it.
        return CommonUtil.GetResourceDesc(type == (int)AllResourceType.NormalItem && resourceID > 0 ? resourceID : type, resourceID);
    }
}
