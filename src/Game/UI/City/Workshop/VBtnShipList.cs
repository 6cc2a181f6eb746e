/*
 * Holds one ship for a list entry and writes its translated name on a label. The label is found in
 * OnCreated, so SetData before that stores only the ship.
 */
namespace Tamberlow.UI;

/// <summary>A kind of ship that the yard can build.</summary>
public sealed class VBtnShipList : Component
{
    VoGdShip? _data;
    Label? _txtName;

    public VoGdShip? GetData() => _data;

    public void SetData(int ship) => SetData(Tables.GetEShip(ship));

    public void SetData(VoGdShip? ship)
    {
        _data = ship;
        _txtName?.Text = L10N.GetLang(ship?.Name);
    }

    protected override void OnCreated() => _txtName = Object.FindBelow("UI_SHIPBUILDING_SHIPS_1")?.Get<Label>();
}
