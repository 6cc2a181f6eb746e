using System.Numerics;

namespace Tamberlow.UI;

/// <summary>While a line-up is edited, a troop can also be carried from place to place.</summary>
public sealed partial class FormationTab
{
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
        (_carried, _letGo) = (null, from);
        from.PutDown();
        if (Camera.Main?.Pick(Input.Position)?.Object.Get<VBtnHeroFormationPosition>() is not { } place || place == from)
            return;
        Put(from.GetOwnerHeroId(), place);
        UpdateBoard();
    }
}
