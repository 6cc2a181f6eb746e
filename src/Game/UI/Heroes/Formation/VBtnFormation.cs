using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The number of a line-up: a padlock on one that is still to be opened, crossed swords on the one that fights.</summary>
public sealed class VBtnFormation : BaseDragButton
{
    public SceneObject _goLocked = null!, _goBattle = null!;
    public Label _lbNumber = null!;

    VoUdBattlePreset? userFormationData;

    public VoUdBattlePreset? UserFormationData
    {
        get => userFormationData;
        set
        {
            userFormationData = value;
            UpdateInfo();
        }
    }

    public bool IsUnlocked() => userFormationData is { OwnerBattlePresetID: >= 0 };

    public void UpdateInfo()
    {
        _goLocked.SetActive(!IsUnlocked());
        _lbNumber.Object.SetActive(IsUnlocked());
        _goBattle.SetActive(userFormationData?.IsSelected == 1);
    }

    public void SetFocused(bool focused)
    {
        if (focused)
            Select();
        else
            UnSelect();
    }
}

/// <summary>A place on the field with the hero who stands there and his troop.</summary>
public sealed class VBtnHeroFormationPosition : BaseHeroButton
{
    const float InFront = -22;

    /// <summary>Shown while a hero stands there.</summary>
    public SceneObject _goAvailable = null!;
    public Sprite _ground = null!, _spCheck = null!;
    public TroopPlace _troop = null!;

    /// <summary>Where troop and hero stand unless they are carried.</summary>
    (Vector3 Troop, Vector3 Hero)? _places;
    Vector2 _carriedBy;

    /// <summary>1 to 9.</summary>
    public int SlotIndex { get; set; }

    /// <summary>The second box reaches up to the heads of the troop. Without one, the place behind is seen there.</summary>
    BoxCollider Heads => Object.Components.OfType<BoxCollider>().Last();

    public void EmptySlot()
    {
        isEmpty = true;
        UserHeroData = null;
        GameHeroData = null;
        _troop.Clear();
        _goAvailable.SetActive(false);
        Heads.Enabled = false;
        _spCheck.Object.SetActive(false);
    }

    public void SetHeroInfo(VoUdHero hero)
    {
        UpdateGeneralInfo(hero);
        _goAvailable.SetActive(true);
        Heads.Enabled = true;
        _troop.Show(hero.ESoldierID);
    }

    /// <summary>There is room for the number alone.</summary>
    public override void SetHeroLevel(int level) => _lbHeroLevel.Text = CommonUtil.ConvNumToStr(level);

    /// <summary>-1 for an empty place.</summary>
    public double GetOwnerHeroId() => UserHeroData?.OwnerHeroID ?? -1;

    /// <summary>Takes the troop along with the pointer, in front of the others.</summary>
    public void Carry(Vector2 way)
    {
        _carriedBy += way;
        Move(new Vector3(_carriedBy, InFront));
    }

    public void PutDown()
    {
        _carriedBy = default;
        Move(default);
    }

    void Move(Vector3 way)
    {
        _places ??= (_troop.Object.Position, _goAvailable.Position);
        _troop.Object.Position = _places.Value.Troop + way;
        _goAvailable.Position = _places.Value.Hero + way;
    }

    /// <summary>The places light up while the line-up is edited.</summary>
    public void SetEditMode(bool edit) => _ground.Alpha = edit ? 0.95f : 0.5f;

    /// <summary>While a hero waits to be placed: what a click here would do with him.</summary>
    /// <param name="isNew">he does not stand in the line-up yet</param>
    public void PlayCheckAni(bool shown, bool isSelf, bool isNew)
    {
        _spCheck.Object.SetActive(shown);
        _spCheck.SpriteName = isSelf ? "Button_close" : IsEmpty && isNew ? "Button_add" : "Button_swap";
    }
}
