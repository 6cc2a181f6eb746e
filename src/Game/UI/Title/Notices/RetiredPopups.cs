namespace Tamberlow.UI;

/// <summary>Popups of old layouts: whatever shows one, it goes at once.</summary>
public abstract class RetiredPopup : Component
{
    protected override void OnShown() => Object.SetActive(false);
}

public sealed class VFacebookPopup : RetiredPopup;

public sealed class VFacebookPopup2 : RetiredPopup;

public sealed class VChangePasswd : Component;
