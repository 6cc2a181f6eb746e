namespace Tamberlow.UI;

/// <summary>A unit's face at the edge of the field. It greys from above as its soldiers fall.</summary>
public sealed class UnitStatusPortrait : Component
{
    public Sprite _portraitBG = null!, _hpBG = null!, _hpPortrait = null!;

    /// <summary>The spirit up to what the hero's skill takes, what is above that, and what is below nothing.</summary>
    public Sprite _spBar = null!, _spBarOver = null!, _spBarMinus = null!;

    /// <summary>The first one for heroes; else by the size of the soldiers.</summary>
    public Sprite[] _iconPortrait = [];
    public Sprite _iconDeath = null!;
    public Label _lbLevel = null!;

    /// <summary>The frame of who acts and who is aimed at.</summary>
    public Sprite turnIndicator = null!;
    public Color myTurnColor = new(0.37f, 1, 0.93f), allyTargetColor = new(0.37f, 0.58f, 1), enemyTargetColor = new(1, 0.36f, 0.38f);

    float portraitStart, portraitRatio;

    public VBattleNpc? NPCData { get; private set; }

    public void Init(VBattleNpc data)
    {
        NPCData = data;
        data._myPortrait = this;
        ShowFace(data);
        _iconDeath.Object.SetActive(false);
        turnIndicator.Object.SetActive(false);
        _lbLevel.Text = $"{data.Level}";
        SetHP(data.CurSoldierPercent, 0);
        SetSpirit(data.FightingSpirit / 100f);
    }

    public void SetHP(float hpRatio, int delta)
    {
        var isDead = hpRatio <= 0;
        if (isDead)
            _iconDeath.Object.SetActive(true);
        _hpBG.FillAmount = isDead ? 1 : 1 - hpRatio;
        _hpPortrait.FillAmount = isDead ? 1 : portraitStart + (1 - hpRatio) * portraitRatio;
    }

    public void SetSpirit(float spRatio)
    {
        _spBar.FillAmount = Math.Clamp(spRatio, 0, 1);
        _spBarOver.FillAmount = Math.Max(spRatio - 1, 0);
        _spBarMinus.FillAmount = Math.Max(-spRatio, 0);
    }

    public void SetMyTurn(bool flag) => Mark(flag, myTurnColor);
    public void SetOnTarget(bool flag) => Mark(flag, enemyTargetColor);
    public void SetOnFriendlyTarget(bool flag) => Mark(flag, allyTargetColor);

    void Mark(bool flag, Color color)
    {
        turnIndicator.Object.SetActive(flag);
        if (flag)
            turnIndicator.Color = color;
    }

    void ShowFace(VBattleNpc data)
    {
        foreach (var other in _iconPortrait)
            other.Object.SetActive(false);
        var icon = _iconPortrait[data.hero.HasHeroImage() ? 0 : data.GetUnitType()];
        icon.Object.SetActive(true);
        icon.SpriteName = _hpPortrait.SpriteName = data.HeroImgName;
        _portraitBG.SpriteName = CommonUtil.GetHeroTypeBackground(data.hero.HeroType);

        var over = _hpPortrait.Object;
        var place = icon.Object.Position;
        over.Position = place with { Z = place.Z - 0.1f };
        over.Scale = icon.Object.Scale;
        var full = over.Scale.Y;
        var ground = _hpBG.Object.Scale.Y;
        portraitRatio = ground / full;
        portraitStart = ((full - ground) * 0.5f + over.Position.Y) / full;
    }
}
