using System.Numerics;

namespace Tamberlow.UI;

/// <summary>While a line-up is edited, troops can also be carried: from place to place, and from the column onto the field.</summary>
public sealed partial class FormationTab
{
    /// <summary>The troop of a hero from the column, on its way to the field.</summary>
    public VBtnHeroFormationPosition _newcomer = null!;

    /// <summary>Whose troop hangs on the pointer, and whose came back to its place and is not meant to be clicked.</summary>
    VBtnHeroFormationPosition? _carried, _letGo;

    void Carry(SceneObject go, Vector2 way)
    {
        if (!_editMode || go.Get<VBtnHeroFormationPosition>() is not { IsEmpty: false } place)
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
        PutDown(from.GetOwnerHeroId());
    }

    /// <summary>Drags along the column still scroll it.</summary>
    void LetColumnCarry(bool isOn)
    {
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

    void CarryNewcomer(SceneObject held, Vector2 way)
    {
        if (held.GetAbove<HeroButton_Equipment>() is not { UserHeroData: { } hero } button)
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

    /// <summary>The troop that was carried takes the place below the pointer, if there is one.</summary>
    void PutDown(double hero)
    {
        DropCarried();
        if (Camera.Main?.Pick(Input.Position)?.Object.Get<VBtnHeroFormationPosition>() is { } place && place.GetOwnerHeroId() != hero)
        {
            Put(hero, place);
            _isSelectHero = false;
        }
        UpdateBoard();
    }

    void DropCarried()
    {
        _carried?.PutDown();
        _carried = null;
        _newcomer.EmptySlot();
        _newcomer.Object.SetActive(false);
    }
}
