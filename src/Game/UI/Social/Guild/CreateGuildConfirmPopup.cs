/*
 * Shows the guild and the cost given to SetupInfo, and founds nothing itself: the confirm button
 * calls PopupConfirmEventAction and then closes the popup, while the close button just closes it.
 */
namespace Tamberlow.UI;

/// <summary>The last look before a guild is founded.</summary>
public sealed class CreateGuildConfirmPopup : BasePopup
{
    public VGuildInfoSection _section = null!;
    public HelperLabelWithIcon _lbCost = null!;
    public SceneObject _btnConfirm = null!, _btnClose = null!;

    public override bool KeepsNewsWaiting => true;

    public void SetupInfo(VoUdGuild guild, AllResourceType paidWith, string cost)
    {
        _section.UpdateInfo(guild);
        _lbCost.Setup(cost, paidWith);
    }

    protected override void OnCreated()
    {
        _btnClose.OnClick(_ => ClosePopup(false));
        _btnConfirm.OnClick(_ =>
        {
            PopupConfirmEventAction();
            ClosePopup(false);
        });
    }
}
