using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A city on the strip of all cities; the one where the player is stands out.</summary>
public sealed class VBtnMapMove : Component
{
    const float SelectedSize = 1.3f;

    public Label _MAP_NAME = null!;
    public Sprite _heroImg = null!, _lockImg = null!;

    public VoGdBattleCity? BattleCityData { get; private set; }

    public void SetCity(VoGdBattleCity city)
    {
        BattleCityData = city;
        _MAP_NAME.Text = L10N.GetLang(city.Name);
        _heroImg.SpriteName = city.ImageName;
    }

    public void SetLock(bool isLocked)
    {
        _lockImg.Object.SetActive(isLocked);
        Object.Get<BoxCollider>()?.Enabled = !isLocked;
    }

    public void Selected(bool selected)
    {
        var size = selected ? SelectedSize : 1;
        Object.Scale = new Vector3(size, size, 1);
    }
}
