namespace Tamberlow.UI;

/// <summary>A click on it closes the popup that it stands in.</summary>
public sealed class PopupCloser : Component
{
    protected override void OnCreated() => Object.OnClick(_ => Object.GetAbove<IClosablePopup>()?.ClosePopup(false));
}
