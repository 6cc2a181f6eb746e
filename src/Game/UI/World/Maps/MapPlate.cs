namespace Tamberlow.UI;

/// <summary>The sign below a place on a map: a level on its seal, a name, and perhaps a guild's emblem. It is as long as the name.</summary>
public sealed class MapPlate : Component
{
    /// <summary>What stands before the name, behind it, and behind it beside an emblem.</summary>
    public float Head = 58, Tail = 22, EmblemTail = 52;
    public Sprite Ground = null!;
    public Label Title = null!;
    public SceneObject Seal = null!, Emblem = null!;

    /// <summary>Lays the sign out anew after its name or its emblem has changed.</summary>
    public void Fit()
    {
        var width = Head + Title.Width() + (Emblem.ActiveSelf ? EmblemTail : Tail);
        Ground.Object.Scale = Ground.Object.Scale with { X = width };
        Seal.MoveTo(20 - width / 2);
        Title.Object.MoveTo(Head - width / 2);
        Emblem.MoveTo(width / 2 - 10);
        Object.GetAbove<Button>()?.Object.FeelOnSign(Ground);
    }
}
