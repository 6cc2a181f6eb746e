/*
 * Opens the settings at a chosen entry, after showing or hiding each entry as its page demands.
 */
namespace Tamberlow.UI;

/// <summary>The player's settings: a column of entries, and a page for each.</summary>
public sealed class VOptionPopup : VLeftAlignedPopup
{
    public enum SettingMenu
    {
        /// <summary>
        /// The order has to match the buttons, as the number is used as their index.
        /// </summary>
        General, Graphic, Sound, Notification, Coupon, FriendReferral,
    }

    public override void OpenPopup() => OpenPopupSelected(SettingMenu.General);

    public void OpenPopupSelected(SettingMenu openMenu)
    {
        base.OpenPopup();
        for (var i = 0; i < _buttonsKey.Length; i++)
        {
            var page = groupButtons.Get(i).GetBelow<OptionContentBase>(includeInactive: true);
            // An entry without a page fails both patterns and is hidden.
            _buttons[i].isEnabledCollision = page is { IsAvailable: true };
            _buttons[i].Object.SetActive(page is { IsVisible: true });
        }
        SelectButton((int)openMenu);
    }
}
