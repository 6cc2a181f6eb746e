namespace Tamberlow.UI;

/// <summary>A player's city on the map of an area, with signs for what stands between its owner and the player.</summary>
public sealed class VBtnArea : Component
{
    /// <summary>How great a city looks, from 1.</summary>
    public int _cityType;
    public Sprite _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public WorldSprite _background = null!, _backgroundShadow = null!;

    /// <summary>This is the player's city, its lord's, or a vassal's.</summary>
    public SceneObject _ownerMark = null!, _masterMark = null!, _affiliateMark = null!;
    public SceneObject _protectIndicator = null!;
    public Sprite _eHostilityMark = null!, _gracePeriod = null!;
    public HelperLabelMultiIcon _lbStatusAndName = null!;
    public Sprite _cityLevelBackground = null!;
    public Label _cityLevel = null!;

    /// <summary>Holds name, level and emblem.</summary>
    public MapPlate _plate = null!;

    VoUdOccupation? _data;

    public bool isMyCity => _ownerMark.ActiveSelf;

    /// <summary>The picture of a city, by the nation that its owner follows; 0 for none.</summary>
    public static string SetBackground(int countryId, int cityType) =>
        countryId == 0 ? $"Object_City{cityType:D2}" : $"Object_City{cityType:D2}_{countryId:D2}";

    public VoUdOccupation? GetData() => _data;

    public void SetData(VoUdOccupation data)
    {
        _data = data;
        SetRelation(data);
        ShowArmistice();
        _background.ShowLand(SetBackground(data.ECountryTypeID, _cityType));
        _backgroundShadow.Picture = _background.Picture;
        GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, data.EGuildMarkID, data.GuildMarkLevel, data.ECountryTypeID);
        _cityLevel.Text = CommonUtil.ConvNumToStr(data.Level);
        _lbStatusAndName.Set([Label.Literal(data.NickName)], ["icon_cityLevel", "icon_hostality_07"]);
        setMark(data.EHostilityID);
        _plate.Fit();
    }

    protected override void OnCreated() => this.Hear(TimerController.OnUpdate, ShowArmistice);

    /// <summary>One may end while the player looks at the map.</summary>
    void ShowArmistice()
    {
        var isProtected = _data is { SuspensionTime: > 0 };
        _protectIndicator.SetActive(isProtected);
        _gracePeriod.Object.SetActive(isProtected);
    }

    /// <summary>The list of an area does not tell lords and vassals, but the player knows his own.</summary>
    void SetRelation(VoUdOccupation data)
    {
        var own = User.Occupation.GetPlayerOccupation();
        _ownerMark.SetActive(data.OwnerPlayerID == User.Player.GetOwnerPlayerID());
        _masterMark.SetActive(own?._lordPlayer?.OwnerPlayerID == data.OwnerPlayerID);
        _affiliateMark.SetActive(own?._listLiegePlayer.Exists(liege => liege.OwnerPlayerID == data.OwnerPlayerID) == true);
    }

    void setMark(int hostility)
    {
        _eHostilityMark.Object.SetActive(hostility > 0);
        if (hostility > 0)
            _eHostilityMark.SpriteName = $"icon_hostality_0{hostility}";
    }
}
