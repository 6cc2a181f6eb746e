using System.Numerics;

namespace Tamberlow.UI;

// What an army looks like: its frame tells how strong it is, its colours whether it can be fought.
public sealed partial class NPCUnitNode
{
    /// <summary>The pictures' sizes in the frame; an emblem has much free room around it.</summary>
    const float nonRaidIconSize = 340, raidIconSize = 560;

    /// <summary>How far the swords rise above what can be touched of any army.</summary>
    const float SwordsAbove = 128;

    /// <summary>Colossi and elephants at their full size would stand before the place that they guard.</summary>
    const float TallestGuard = 1.2f, TallestOfLong = 0.9f;

    const float SecondsToRise = 0.45f, SecondsToAppear = 0.6f;

    static readonly string[] Engines = ["Engine", "SiegeTower"];

    /// <summary>Others look at the face that they guard; these would hide it, and turn their backs.</summary>
    static readonly string[] LongBodies = ["Chariot", "Elephant", .. Engines];

    /// <summary>Engines have their crew behind them, who need so much room beside the face.</summary>
    const float Crew = 96;

    public SceneObject _scaleObj = null!, _labelObj = null!;
    public Sprite _spriteFrame = null!, _spriteFrameBG = null!, _spriteIcon = null!, _spriteOverlay = null!;
    public Label _lbLevel = null!, _lbName = null!;
    public Sprite _spriteLevelBG = null!, _spriteNameBG = null!;
    public int _spriteNamePaddingNormal = 40, _spriteNamePaddingRaid = 100;
    public Sprite _spriteRaidMark = null!, _spriteTopBattleCursor = null!, _sprReward = null!;
    public SceneObject _spriteTopFirstClearReward = null!, _spriteTopRaid = null!, _done = null!;

    /// <summary>The player's standard over whoever is beaten.</summary>
    public SceneObject _standard = null!;

    /// <summary>Soldiers who stand about the next army.</summary>
    public SceneObject _guard = null!;
    public Figure[] _soldiers = [];

    public static float lockedGrayScale { get; private set; }
    public static float lockedBrightness { get; private set; }

    static Atlas? atlas_Hero, atlas_Nation;

    LayoutElement _room = null!;
    BoxCollider _touchBox = null!;
    Vector3 _touchSize, _touchCenter;
    Vector2 _roomSize;
    float _nameHeight;
    Widget[] _widgets = [];

    /// <summary>How far from the face each soldier stands.</summary>
    float[] _posts = [];

    /// <summary>What the first victory brings; a thing of its own is shown as a chest.</summary>
    public static string GetRewardIcon(int type) =>
        ResourceTemplateConfig.Instance.Get(type) is { bItemResource: false } resource ? resource.IconSprite_Name : "icon_resouceTreasureBox";

    public void UpdateInfo(int level, string name, Atlas? atlas, string image, int backgroundType, int heroType)
    {
        var isRaid = backgroundType == RaidBackground;
        var scale = backgroundType switch { 1 => 0.85f, 3 => 1.15f, RaidBackground => 1.2f, _ => 1 };
        _room.MinWidth = _room.PreferredWidth = _roomSize.X * scale;
        _room.MinHeight = _room.PreferredHeight = _roomSize.Y * scale;
        _scaleObj.Get<TweenScale>()?.Stop();
        _scaleObj.Scale = new Vector3(scale, scale, 1);
        _labelObj.MoveTo(y: _nameHeight * scale);

        _spriteIcon.Object.Scale = new Vector3(new Vector2(isRaid ? raidIconSize : nonRaidIconSize), 1);
        _spriteIcon.Atlas = atlas;
        _spriteIcon.SpriteName = image;
        _spriteFrameBG.SpriteName = CommonUtil.GetHeroTypeBackground(heroType);
        _spriteFrame.SpriteName = CommonUtil.GetStageFrame(backgroundType);
        _spriteNameBG.SpriteName = $"Label_StageFrame_{backgroundType:D2}";
        _lbLevel.Text = CommonUtil.ConvNumToStr(level);
        _lbName.Text = name;
        _spriteNameBG.Object.Scale = _spriteNameBG.Object.Scale with { X = _lbName.Width() + (isRaid ? _spriteNamePaddingRaid : _spriteNamePaddingNormal) };
        _sprReward.SpriteName = GetRewardIcon(GameArmyInfo?.RewardType ?? 0);
        _spriteTopRaid.SetActive(isRaid && IsAvailable);
        _spriteRaidMark.Object.SetActive(isRaid);
        UpdateAvailablity();
    }

    /// <summary>Beaten armies are in full colour, the next ones have a grey face, and what cannot be reached is all grey.</summary>
    public void UpdateAvailablity()
    {
        var isAvailable = IsAvailable;
        var isNext = isAvailable && !IsCleared;
        foreach (var widget in _widgets)
            if (widget != _spriteOverlay && widget != _spriteTopBattleCursor)
                (widget.grayScale, widget.brightness) = isAvailable ? (0, 0) : (lockedGrayScale, lockedBrightness);
        if (!IsCleared)
            (_spriteIcon.grayScale, _spriteFrameBG.grayScale) = isAvailable ? (0.35f, 0.35f) : (lockedGrayScale, lockedGrayScale);
        _done.SetActive(IsCleared);
        _standard.SetActive(IsCleared);
        ShowGuard(isNext);
        var hasSwords = isNext && GameArmyInfo is not null;
        _spriteTopBattleCursor.Object.SetActive(hasSwords);
        var above = hasSwords ? SwordsAbove : 0; // they call for a click themselves
        var scale = SizeOf(_scaleObj).X;
        _touchBox.Size = _touchSize with { X = _touchSize.X * scale, Y = (_touchSize.Y + above) * scale };
        _touchBox.Center = _touchCenter with { Y = _touchCenter.Y + above * scale / 2 };
        _spriteTopFirstClearReward.SetActive(isNext && GameArmyInfo is { RewardType: not 0 });
        _spriteOverlay.Object.SetActive(!isAvailable);
        foreach (var line in Lines)
            line.UpdateAvailablity();
    }

    /// <summary>It has just been beaten: the player's standard rises over it.</summary>
    public void RaiseStandard() => Rise(_standard, SecondsToRise);

    /// <summary>The way to it has just been opened.</summary>
    public void Appear()
    {
        Rise(_scaleObj, SecondsToRise + SecondsToAppear);
        Rise(_guard, SecondsToRise + SecondsToAppear);
    }

    static void Rise(SceneObject part, float delay)
    {
        var size = SizeOf(part);
        part.Scale = size * 0.01f;
        var rise = TweenScale.Begin(part, SecondsToRise, size);
        rise.Delay = delay;
        rise.Curve = Curve.EaseOutBack;
    }

    /// <summary>Also while it rises.</summary>
    static Vector3 SizeOf(SceneObject part) => part.Get<TweenScale>() is { IsPlaying: true } rising ? rising.To : part.Scale;

    void ShowGuard(bool isNext)
    {
        var soldier = isNext && GameArmyInfo is { } army ? Tables.GetBattleNpcReadonly(army.idx)?.GetSoldierUnits().FirstOrDefault() : null;
        _guard.SetActive(soldier is not null);
        if (soldier is null)
            return;
        var (size, isLong) = SizeOf(soldier);
        var width = isLong ? size : -size;
        foreach (var (figure, post) in _soldiers.Zip(_posts))
        {
            var side = MathF.Sign(post);
            figure.Unit = soldier;
            figure.Object.Scale = new(width * side, size, 1);
            figure.Object.MoveTo(post + (Engines.Contains(Figure.Book?.Figures.GetValueOrDefault(soldier)?.Body) ? side * Crew : 0));
        }
    }

    /// <summary>How much smaller than usual a soldier stands on the map, and whether he is long.</summary>
    public static (float Size, bool IsLong) SizeOf(string soldier)
    {
        var look = Figure.Book?.Figures.GetValueOrDefault(soldier);
        var isLong = LongBodies.Contains(look?.Body);
        return (Math.Min(1, (isLong ? TallestOfLong : TallestGuard) / look?.Scale ?? 1), isLong);
    }

    protected override void OnCreated()
    {
        atlas_Hero = Assets.Load<Atlas>("atlas/UI/Atlas_HeroPortrait");
        atlas_Nation = Assets.Load<Atlas>("atlas/UI/Atlas_Merged");
        if (ColorTemplateConfig.Instance.Get("Lock") is { } locked)
        {
            lockedGrayScale = locked.GrayScale;
            lockedBrightness = locked.Brightness;
        }
        _room = Object.Get<LayoutElement>()!;
        _touchBox = Object.Get<BoxCollider>()!;
        _touchSize = _touchBox.Size;
        _touchCenter = _touchBox.Center;
        _roomSize = new(_room.PreferredWidth, _room.PreferredHeight);
        _nameHeight = _labelObj.Position.Y;
        _posts = [.. _soldiers.Select(soldier => soldier.Object.Position.X)];
        _widgets = [.. _scaleObj.GetAllBelow<Widget>(includeInactive: true), .. _labelObj.GetAllBelow<Widget>(includeInactive: true)];
    }
}
