using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Lets a box be ticked by a click on the text beside it, and not beside that, however long it is.</summary>
public sealed class BoxText : Component
{
    const float Edge = 32;

    protected override void OnFirstFrame()
    {
        var text = Object.GetBelow<Label>()!;
        var end = text.Object.Position.X + text.Width() + Edge / 2;
        var area = Object.Get<BoxCollider>()!;
        area.Size = area.Size with { X = Edge + end };
        area.Center = new Vector3((end - Edge) / 2, 0, 0);
    }
}
