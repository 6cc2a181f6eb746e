/*
 * Fills the sign of one camp on the colony map from its data and fits the plate to the length of
 * the name.
 */
namespace Tamberlow.UI;

/// <summary>A player's camp in a colony: level, name, and how much the walls still bear, if that is known.</summary>
public sealed class VBtnColony : Component
{
    const float SealInset = 20, NameInset = 58, ShieldInset = 92, DefenceInset = 68, PlateRoom = 176;

    public SceneObject _ownerMark = null!, _seal = null!, _sprDef = null!;
    public Label _txtName = null!, _txtLevel = null!, _txtDef = null!;
    public WorldSprite _sprBg = null!;
    public Sprite _plate = null!;

    VoUdPlayerColony _data = null!;

    /// <summary>
    /// Negative Defence stands for walls not yet scouted, while 0 is a known value and shown as
    /// "0".
    /// </summary>
    public static string DefenceOf(VoUdPlayerColony camp) => camp.Defence < 0 ? "??" : $"{camp.Defence}";

    public VoUdPlayerColony GetData() => _data;

    public void SetData(VoUdPlayerColony data)
    {
        _data = data;
        _ownerMark.SetActive(data.OwnerPlayerColonyID == User.Player.GetOwnerPlayerID());
        _txtName.Text = Label.Literal(data.Name);
        _txtLevel.Text = $"{data.Level}";
        _txtDef.Text = DefenceOf(data);
        _sprBg.Picture = Assets.Load<Atlas>("atlas/Map")?.Find($"area_city{data.ECountryTypeID:D2}");
        // Measured after the name is set, since the plate grows with it. All parts are placed from
        // the middle: a name 124 wide gives a plate of 300 and a half of 150, so the seal stands
        // at -130, the name at -92, the shield at 58 and the defence at 82.
        var half = (_txtName.Width() + PlateRoom) / 2;
        _plate.Object.Scale = _plate.Object.Scale with { X = half * 2 };
        _seal.MoveTo(SealInset - half);
        _txtName.Object.MoveTo(NameInset - half);
        _sprDef.MoveTo(half - ShieldInset);
        _txtDef.Object.MoveTo(half - DefenceInset);
        Object.FeelOnSign(_plate);
    }
}
