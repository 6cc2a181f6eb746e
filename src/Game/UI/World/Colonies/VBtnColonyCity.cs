namespace Tamberlow.UI;

/// <summary>A colony on the island, in the colours of the nation that holds it.</summary>
public sealed class VBtnColonyCity : Component
{
    const int Landing = 1, RibbonRoom = 40;

    /// <summary>The player's camp stands here, or could move here.</summary>
    public SceneObject _here = null!, _reach = null!;
    public WorldSprite _sprCity = null!;
    public Sprite _ground = null!;
    public Label _lbName = null!;

    /// <summary>How great the towns look, by the type of the colony from 1.</summary>
    static readonly int[] Sizes = [1, 1, 2, 4];

    public VoGdColonyCity Colony { get; private set; } = null!;

    /// <summary>Only one's own landing is open.</summary>
    public bool CanReach => Tables.GetColonyCity(User.Colony.GetPlayerColony()?.EColonyCityID ?? 0)?.Neighbours.Contains(Colony.idx) == true
        && (Colony.EColonyTypeID != Landing || Colony.idx == User.Player.GetECountryTypeID());

    public void SetData(VoGdColonyCity colony, int nation)
    {
        Colony = colony;
        _here.SetActive(User.Colony.GetPlayerColony()?.EColonyCityID == colony.idx);
        _reach.SetActive(CanReach);
        _sprCity.Picture = Assets.Load<Atlas>("atlas/Map")?.Find(colony.EColonyTypeID == Landing
            ? $"harbour_{nation:D2}" : $"icon_localButton_{nation:D2}_{Sizes[colony.EColonyTypeID - 1]}");
        _ground.SpriteName = $"Label_LocalName_{nation:D2}";
        _lbName.Text = L10N.GetLang(colony.Name);
        _ground.Object.Scale = _ground.Object.Scale with { X = _lbName.Width() + RibbonRoom };
        Object.FeelOnSign(_ground);
    }
}
