using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Troops of a line-up can be carried from place to place, and heroes from the column onto the field.</summary>
public sealed class TroopCarrier
{
    readonly VBtnHeroFormationPosition _newcomer;
    readonly Action<double, VBtnHeroFormationPosition> _put;
    readonly Action? _begin;

    /// <summary>Whose troop hangs on the pointer, and whose came back to its place and is not meant to be clicked.</summary>
    VBtnHeroFormationPosition? _carried, _letGo;
    bool _isOn;

    /// <param name="newcomer">the troop of a hero from the column, on its way to the field</param>
    /// <param name="put">a hero was put down on a place; his own means that he leaves</param>
    /// <param name="begin">somebody takes up a troop while this is turned off, and may want to turn it on</param>
    public TroopCarrier(IEnumerable<VBtnHeroFormationPosition> places, VBtnHeroFormationPosition newcomer,
        Action<double, VBtnHeroFormationPosition> put, Action? begin = null)
    {
        _newcomer = newcomer;
        _put = put;
        _begin = begin;
        foreach (var place in places)
        {
            place.Object.OnPress(OnPlacePressed);
            PointerListener.Of(place.Object).Dragged += Carry;
        }
    }

    /// <summary>Whether the click on a place is only the end of a way that led back to it.</summary>
    public bool HasLetGo(VBtnHeroFormationPosition place) => place == _letGo;

    /// <summary>Drags along the column still scroll it.</summary>
    public void Turn(bool isOn)
    {
        _isOn = isOn;
        Drop();
        foreach (var target in HeroSelectPanel.Instance?.Rows.SelectMany(row => new[] { row.Object, row._step.Object }) ?? [])
        {
            var listener = PointerListener.Of(target);
            listener.LetsListScroll = true;
            listener.Dragged -= CarryNewcomer;
            listener.Pressed -= OnRowPressed;
            if (!isOn)
                continue;
            listener.Dragged += CarryNewcomer;
            listener.Pressed += OnRowPressed;
        }
    }

    void Carry(SceneObject go, Vector2 way)
    {
        if (go.Get<VBtnHeroFormationPosition>() is not { IsEmpty: false } place)
            return;
        if (!_isOn)
            _begin?.Invoke();
        if (!_isOn)
            return;
        _carried = place;
        place.Carry(way);
    }

    void OnPlacePressed(SceneObject go, bool press)
    {
        _letGo = null;
        if (press || _carried is not { } from)
            return;
        _letGo = from;
        PutDown(from.GetOwnerHeroId(), from);
    }

    void CarryNewcomer(SceneObject held, Vector2 way)
    {
        if (!_isOn || held.GetAbove<HeroButton_Equipment>() is not { UserHeroData: { } hero } button)
            return;
        if (_carried is null) // the places show what would happen there
            HeroSelectPanel.Instance?.UpdateHeroInfo(button, onlySelect: true);
        var pointer = _newcomer.Object.Parent!.ToLocal(Camera.Main!.ToWorld(Input.Position));
        _newcomer.Object.MoveTo(pointer.X, pointer.Y);
        _newcomer.Object.SetActive(true);
        _newcomer.SetHeroInfo(hero);
        _carried = _newcomer;
    }

    void OnRowPressed(SceneObject held, bool press)
    {
        if (!press && _carried == _newcomer)
            PutDown(_newcomer.GetOwnerHeroId());
    }

    /// <summary>
    /// The troop that was carried takes the place below the pointer, if there is one. Whoever is carried home to the column
    /// leaves the line-up.
    /// </summary>
    /// <param name="own">the place where he has stood</param>
    void PutDown(double hero, VBtnHeroFormationPosition? own = null)
    {
        Drop();
        var below = Camera.Main?.Pick(Input.Position)?.Object;
        var place = below?.Get<VBtnHeroFormationPosition>();
        var isHome = below?.GetAbove<HeroSelectPanel>() is not null;
        if (place is not null && place.GetOwnerHeroId() != hero)
            _put(hero, place);
        else if (isHome && own is not null)
            _put(hero, own);
    }

    void Drop()
    {
        _carried?.PutDown();
        _carried = null;
        _newcomer.EmptySlot();
        _newcomer.Object.SetActive(false);
    }
}
