using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A city on the map of the world: its town, and a ribbon in the colour of the nation that holds it.</summary>
public sealed class VBtnWorld : Component
{
    /// <summary>What the ribbon needs beside the name, and how far the sign of the city's kind stands inside.</summary>
    const float RibbonRoom = 64, SignInset = 12;

    /// <summary>The player lives here.</summary>
    public SceneObject OwnerMark = null!;
    public SceneObject _lamps = null!;
    public Label _lbMaxLevel = null!, _lbName = null!;
    public SceneObject _sign = null!;
    public Sprite _sprType = null!, _sprNameBg = null!;
    public WorldSprite _sprWorld = null!;

    /// <summary>How much larger the town is than one of the second size.</summary>
    public float Reach => 0.78f + 0.11f * Size;

    /// <summary>The higher the levels that a city takes, the greater it is, from 1 to 4.</summary>
    int Size => Math.Clamp((_data.LevelMinimum + 5) / 10, 1, 4);

    VoGdCity _data = null!;
    VoUdCity _userData = null!;

    public VoGdCity GetData() => _data;

    public VoUdCity GetUserData() => _userData;

    public void SetData(VoGdCity data, VoUdCity userData)
    {
        _data = data;
        _userData = userData;
        ShowTown();
        OwnerMark.SetActive(data.idx == User.Player.GetECityId());
        OwnerMark.Scale = _lamps.Scale = new Vector3(Reach, Reach, 1);
        _lbName.Text = L10N.GetLang(data.Name);
        _sprType.SpriteName = Tables.GetCityType(data.ECityTypeID)?.IconName ?? "";
        var level = User.Player.GetLevel();
        _lbMaxLevel.Text = $"Lv.{data.LevelMinimum} ~ {data.LevelLimit}";
        _lbMaxLevel.Object.Get<NightInk>()!.IsBad = level < data.LevelMinimum || level > data.LevelLimit;
        var width = _lbName.Width() + RibbonRoom;
        _sprNameBg.Object.Scale = _sprNameBg.Object.Scale with { X = width };
        _sign.MoveTo(SignInset - width / 2);
        Object.FeelOnSign(_sprNameBg);
    }

    void ShowTown()
    {
        var nation = _userData.ECountryTypeID;
        _sprWorld.ShowLand($"icon_localButton_{nation:D2}_{Size}");
        _sprNameBg.SpriteName = $"Label_LocalName_{nation:D2}";
    }
}
