namespace Tamberlow.UI;

/// <summary>A harbour on the map of the world: its name, and the guild that holds it.</summary>
public sealed class VBtnPort : Component
{
    /// <summary>What the plate needs beside the name, and how far its sign stands inside.</summary>
    const float PlateRoom = 84, SignInset = 26, BarePlate = 56;

    public Label _lbName = null!, _lbGuild = null!;
    public SceneObject _sign = null!, goKorvantInfo = null!, goMyPort = null!;
    public Sprite _plate = null!, _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public WorldSprite _quay = null!;

    VoGdHarbor _data = null!;

    public VoGdHarbor GetData() => _data;

    public void SetData(VoGdHarbor data)
    {
        _data = data;
        _lbName.Text = L10N.GetLang(data.Name);
        Arrange();
    }

    /// <summary>From far away there is only room for the anchor and the guild's emblem.</summary>
    public void ShowNames(bool areShown)
    {
        if (_lbName.Object.ActiveSelf == areShown)
            return;
        _lbName.Object.SetActive(areShown);
        _lbGuild.Object.SetActive(areShown);
        Arrange();
    }

    void Arrange()
    {
        var width = _lbName.Object.ActiveSelf ? _lbName.Width() + PlateRoom : BarePlate;
        _plate.Object.Scale = _plate.Object.Scale with { X = width };
        _sign.MoveTo(SignInset - width / 2);
        goKorvantInfo.MoveTo(width / 2 + 4);
        Object.FeelOnSign(_plate);
    }

    /// <summary>While it is fought for, a harbour is nobody's own.</summary>
    public void SetKorvantData(VoUdHarbor harbor)
    {
        var isHeld = harbor.ECountryType > 0;
        _quay.ShowLand($"harbour_{Math.Max(0, harbor.ECountryType):D2}");
        goKorvantInfo.SetActive(isHeld);
        if (isHeld)
            GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, harbor.GuildEmblem, harbor.GuildEmblemLevel, harbor.ECountryType);
        _lbGuild.Text = Label.Literal(harbor.GuildName);
        goMyPort.SetActive(harbor.OwnerGuildID > 0 && harbor.OwnerGuildID == User.Player.GetOwnerGuildID() && !PortWarPhase.IsWar);
    }
}
