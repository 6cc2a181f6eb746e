/*
 * Takes a code from the field to the server. Button and Enter both end in Use, which sends the
 * text, and the success event comes back to OnCouponUse, which empties the field for another code.
 * Whether sending is possible is kept in the button's state, set by OnCouponSubmit.
 */
namespace Tamberlow.UI;

/// <summary>A code for which the clerk writes a letter with gifts.</summary>
public sealed class OptionCoupon : OptionContentBase
{
    public enum OverwriteVisibility
    {
        DoNotOverride, ForceOn, ForceOff,
    }

    public OverwriteVisibility overwriteVisibility;
    public InputField _lbCoupon = null!;
    public UILabelButton _btnUseCoupon = null!;

    public override bool IsVisible => overwriteVisibility != OverwriteVisibility.ForceOff;

    public override void Initialize()
    {
        _lbCoupon.Text = "";
        // Called directly, so the button is off even if setting the text does not raise Changed.
        OnCouponSubmit("");
    }

    public override void OnClickEvent(SceneObject go)
    {
        base.OnClickEvent(go);
        if (go == _btnUseCoupon.Object)
            Use();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _lbCoupon.Placeholder = L10N.GetLang("UI_OPTION_COUPON_FIELD");
        _lbCoupon.Changed = OnCouponSubmit;
        _lbCoupon.Submitted = _ => Use();
        this.Hear(NetworkEventDispatcher.GetInstance().ScUseCouponEvent, OnCouponUse);
    }

    protected override void OnShown()
    {
        base.OnShown();
        _lbCoupon.Focus();
    }

    /// <summary>
    /// Blanks alone do not count: three spaces trim to length 0 and leave the button off.
    /// </summary>
    void OnCouponSubmit(string coupon) => _btnUseCoupon.isEnabled = coupon.Trim().Length > 0;

    void Use()
    {
        // Enter gets here without pressing the button, so its state has to be checked.
        if (!_btnUseCoupon.isEnabledCollision)
            return;
        _lbCoupon.Unfocus(); // Enter would send it once more
        Server.SendPlayer.CsCoupon(_lbCoupon.Text);
    }

    void OnCouponUse()
    {
        Initialize();
        Notice.Show("MSG_COUPON_SUCCESS", "UI_OPTION_COUPON");
    }
}
