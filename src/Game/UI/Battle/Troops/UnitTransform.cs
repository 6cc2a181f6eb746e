namespace Tamberlow.UI;

/// <summary>The top of a soldier's template.</summary>
public sealed class UnitTransform : Component
{
    /// <summary>How many such figures make a full troop.</summary>
    public UnitSizeType type = UnitSizeType.SMALL;

    /// <param name="isEnemySide">changes nothing: the parent mirrors a whole troop</param>
    public void Setup(float pos_x, float pos_y, float pos_z, float scale, SceneObject parentTransform, bool isEnemySide)
    {
        Object.SetParent(parentTransform);
        Object.Position = new(pos_x, pos_y, pos_z);
        Object.Scale = new(scale, scale, 1);
        Object.SetActive(true);
    }
}
