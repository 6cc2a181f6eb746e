namespace Tamberlow.Engine;

/// <summary>Tells the group above how much room its object wants; the room it got is its size.</summary>
public class LayoutElement : LayoutArea
{
    public float MinWidth, MinHeight;

    /// <summary>The room it would like; it gets no less than the minimum.</summary>
    public float PreferredWidth, PreferredHeight;
}
