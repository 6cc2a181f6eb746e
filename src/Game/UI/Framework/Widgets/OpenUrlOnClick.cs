namespace Tamberlow.UI;

/// <summary>Opens a web page when its area is clicked.</summary>
public sealed class OpenUrlOnClick : Component
{
    public BoxCollider TargetBox = null!;
    public string url = "";

    protected override void OnCreated() => TargetBox.Object.OnClick(_ => Browser.Open(url));
}
