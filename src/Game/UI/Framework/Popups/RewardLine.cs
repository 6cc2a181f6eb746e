using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A line of the reward list. The only gift stands large above the window, which then holds nothing but its name.</summary>
public sealed class RewardLine : RewardItemButton
{
    const float Above = 372, Size = 2.1f, PictureX = -332, NameX = -240, GroundX = 32;

    /// <summary>The picture with its frame, and what lies below the name.</summary>
    public SceneObject _picture = null!, _ground = null!;

    public void StandAlone(bool isAlone)
    {
        _picture.MoveTo(isAlone ? 0 : PictureX, isAlone ? Above : 0);
        _picture.Scale = isAlone ? new(Size, Size, 1) : Vector3.One;
        _ground.MoveTo(isAlone ? 0 : GroundX);
        _lbItemName.Pivot = isAlone ? Pivot.Center : Pivot.Left;
        _lbItemName.Object.MoveTo(isAlone ? 0 : NameX);
    }
}
