namespace Tamberlow.UI;

/// <summary>Asks its layout for as much room as the outermost frame below it takes up.</summary>
public sealed class AutoLayoutElementTargetSlicedSprite : LayoutElement
{
    const int Margin = 40;

    public void ForceRecalculateTargetSize()
    {
        var frame = Object.GetAllBelow<Sprite>(includeInactive: true)
            .Where(sprite => sprite.Kind == SpriteKind.Sliced)
            .MinBy(sprite => CalculateDepth(sprite.Object));
        if (frame is null)
        {
            Log.Error($"There is no framed sprite below {Object.Path}.");
            return;
        }
        var (size, around) = (frame.Object.Scale, frame.Object.Parent?.Scale ?? System.Numerics.Vector3.One);
        (MinWidth, MinHeight) = (size.X - around.X * Margin, size.Y - around.Y * Margin);
    }

    /// <summary>How many objects lie between this one and one below it.</summary>
    public int CalculateDepth(SceneObject below)
    {
        var depth = 0;
        for (var above = below.Parent; above is not null && above != Object; above = above.Parent)
            depth++;
        return depth;
    }
}
