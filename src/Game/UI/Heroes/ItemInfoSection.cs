/*
 * Writes an item's name and description, both looked up through L10N, into the section's two
 * labels.
 */
namespace Tamberlow.UI;

/// <summary>Tells about an item.</summary>
public partial class ItemInfoSection : Component
{
    public Label _lbItemName = null!, _lbItemDesc = null!;

    public void SelectItem(VoGdItemBase item)
    {
        _lbItemName.Text = L10N.GetLang(item.Name, true);
        _lbItemDesc.Text = L10N.GetLang(item.ItemDesc, true);
    }
}
