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

    protected override void OnDestroyed()
    {
        foreach (var collider in Object.GetAllBelow<BoxCollider>(includeInactive: true))
            collider.Object.IgnorePress(OnPressEvent);
    }

    void OnPressEvent(SceneObject go, bool pressed) => SimpleDescPopup.Press(go, pressed, Explain());

    string? Explain()
    {
        config ??= ResourceTemplateConfig.Instance.Get(defaultType);
        if (config is not null)
            return CommonUtil.GetResourceDesc(config.ResourceTypeID, resourceID);
        return defaultString.Length == 0 ? CommonUtil.GetResourceDesc((int)defaultType, resourceID) : L10N.GetLang(defaultString, false);
    }
}
