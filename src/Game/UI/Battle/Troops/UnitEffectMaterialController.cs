namespace Tamberlow.UI;

/// <summary>Tints a figure: with the colour of a status effect, and with flashes of its own motions.</summary>
public sealed class UnitEffectMaterialController : Component
{
    const string Tintable = "UnitEffectMaterial";

    /// <summary>Squared distance below which two colours are the same.</summary>
    const float Nothing = 1e-10f;

    static Material? globalMaterial;

    public Color DefaultColor = new(1, 1, 1, 0);

    /// <summary>The colour of the status effect.</summary>
    public Color BaselineColor = new(1, 1, 1, 0);
    public bool BaselineUpdated;

    /// <summary>The colour of the moment, which the figure's motions change.</summary>
    public Color SolidColor { get; set; } = new(1, 1, 1, 0);
    public Color PrevSolidColor = new(1, 1, 1, 0);

    public WorldSprite[] renderers = [];

    Material? perUnitMaterial;

    public void SetBaseColor(Color color)
    {
        if (IsSame(color, BaselineColor))
            return;
        BaselineColor = color;
        BaselineUpdated = true;
    }

    public void SetupUnitRender() => SetTargetRenderer();
    public void Reset() => SetTargetRenderer();

    protected override void OnFirstFrame()
    {
        PrevSolidColor = SolidColor;
        SetTargetRenderer();
    }

    protected override void OnFrame()
    {
        if (!BaselineUpdated && IsSame(SolidColor, PrevSolidColor))
            return;
        var color = BaselineColor.A > SolidColor.A ? BaselineColor : SolidColor;
        if (IsSame(color, DefaultColor) || perUnitMaterial is null)
            Wear(globalMaterial);
        else
        {
            perUnitMaterial.Blend = color;
            Wear(perUnitMaterial);
        }
        BaselineUpdated = false;
        PrevSolidColor = SolidColor;
    }

    /// <summary>Finds the pictures that take a tint, but not those of another controller below.</summary>
    void SetTargetRenderer()
    {
        renderers = [.. Object.GetAllBelow<WorldSprite>(includeInactive: true).Where(sprite =>
            sprite.Object.GetAbove<UnitEffectMaterialController>() == this && sprite.Material?.Name.Contains(Tintable, StringComparison.Ordinal) == true)];
        if (renderers.Length == 0)
            return;
        globalMaterial ??= renderers[0].Material!.Copy();
        perUnitMaterial ??= globalMaterial.Copy();
        Wear(globalMaterial);
    }

    void Wear(Material? material)
    {
        foreach (var sprite in renderers)
            sprite.Material = material;
    }

    static bool IsSame(Color one, Color other)
    {
        var r = one.R - other.R;
        var g = one.G - other.G;
        var b = one.B - other.B;
        var a = one.A - other.A;
        return r * r + g * g + b * b + a * a < Nothing;
    }
}
