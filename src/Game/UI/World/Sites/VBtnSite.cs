namespace Tamberlow.UI;

/// <summary>A farm or a mine on its map, with who holds it, and for how long.</summary>
public abstract class VBtnSite : Component
{
    /// <summary>Which of the pictures this is.</summary>
    public int _type;

    /// <summary>Lies around what the player holds.</summary>
    public SceneObject _ownerMark = null!;

    public WorldSprite _land = null!;

    /// <summary>The same place with the tents and the flag of an army.</summary>
    public WorldSprite _sprFlag = null!;
    public Sprite _sprEmblemFrame = null!, _sprEmblemMark = null!, _sprEmblemBG = null!;
    public Label _lbUserName = null!, _lbLevel = null!, _lbTime = null!;
    public SceneObject _timeGO = null!;

    /// <summary>Holds name, level and emblem.</summary>
    public MapPlate _plate = null!;

    double _time;
    int _shownTime;
    bool _isOthers;

    public ProductionSite Data { get; private set; } = null!;

    /// <summary>Another player holds it no more, and only the server knows who does.</summary>
    public bool IsOver => _isOthers && _time <= 0;

    /// <summary>Asks the server how the place stands now.</summary>
    public abstract void Ask();

    public void SetData(ProductionSite data)
    {
        Data = data;
        var isArmy = data.OwnerPlayerID < 0;
        _land.ShowLand(VResourcePopup.GetPicture(data));
        _sprFlag.ShowLand($"{VResourcePopup.GetPicture(data)}_occupied");
        _sprFlag.Object.SetActive(isArmy);
        _lbUserName.Text = isArmy ? L10N.GetLang(data.Name) : Label.Literal(data.Name);
        GuildEmblem.Show(_sprEmblemFrame, _sprEmblemMark, _sprEmblemBG, isArmy ? 0 : data.EGuildMarkID, data.GuildMarkLevel, data.ECountryTypeID);
        _lbLevel.Text = CommonUtil.ConvNumToStr(data.Level);
        _ownerMark.SetActive(data.OwnerPlayerID == User.Player.GetOwnerPlayerID());
        _isOthers = !isArmy && !_ownerMark.ActiveSelf;
        _plate.Fit();
        _time = isArmy ? 0 : data.RemainTime;
        _shownTime = -1;
        ShowTime();
    }

    protected override void OnCreated() =>
        this.Hear(TimerController.Skipped, seconds => _time = Math.Max(_time - seconds, Math.Min(_time, double.Epsilon))); // the next frame shows it

    protected override void OnFrame()
    {
        if (_time <= 0)
            return;
        _time -= Clock.Delta;
        ShowTime();
    }

    void ShowTime()
    {
        _timeGO.SetActive(_time > 0);
        if (_time <= 0 || (int)_time == _shownTime)
            return;
        _shownTime = (int)_time;
        _lbTime.Text = GameTime.GetStrTime(_shownTime);
    }
}

public sealed class VBtnFarm : VBtnSite
{
    public override void Ask() => Server.SendResourceProduct.CsFarmInfo(Data.OwnerID);
}

public sealed class VBtnMine : VBtnSite
{
    public override void Ask() => Server.SendResourceProduct.CsMineInfo(Data.OwnerID);
}
