namespace Tamberlow.Engine;

/// <summary>A named look: a colour with the grey-scale and brightness that go with it.</summary>
public sealed class ColorTemplate
{
    public string? TemplateName;
    public Color Color = Color.White;
    public float GrayScale;
    public float Brightness;
}
