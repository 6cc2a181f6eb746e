using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A city or territory on the map of the summer battles, with what the player can do about it.</summary>
public sealed class VBtnEventBattleObject : Component
{
    const int Nobody = -1;

    /// <summary>The three capitals, which nobody can take.</summary>
    const int Capitals = 3;

    /// <summary>How much wider the ribbon is than the name, and how strong the ring around a place is that has to wait.</summary>
    const float RibbonRoom = 36, Faint = 0.75f;

    /// <summary>What lies farther down stands before the rest, and all of it before the map.</summary>
    const float DepthOfRow = 0.01f, Nearest = 8;
    /// <summary>How much larger the rings around a capital are.</summary>
    static readonly Vector3 Wide = new(1.32f, 1.32f, 1);

    /// <summary>How large a flag is when it goes up, and for how long.</summary>
    static readonly Vector3 Large = new(2.4f, 2.4f, 1);
    const float RaiseSeconds = 1.2f;

    static readonly Color Evening = new(0.66f, 0.6f, 0.76f, 1);

    const string MoveLater = "iconcol02", AttackLater = "AtteckDImage";

    /// <summary>Where the player stands; what can be attacked, entered, or neither yet; and what a skill would hit.</summary>
    public SceneObject AnimationGO = null!, AttackAnimationGO = null!, MoveAnimationGO = null!, SkillEffectAnimationGO = null!;
    public Sprite Move2AnimationGO = null!;

    /// <summary>Plunder pays more here: twice, four times, or beyond that.</summary>
    public SceneObject BonusAnimationGO = null!, MiddleBonusAnimationGO = null!, GreatBonusAnimationGO = null!;
    public WorldSprite sprFlag = null!, sprBg = null!, _ring = null!;

    /// <summary>The lights of the town, which are lit as it grows dark.</summary>
    public WorldSprite _lamps = null!;
    public Sprite _ribbon = null!;
    public Label txtRemain = null!, _lbName = null!;

    VoUdSummerEventCity cityUserData = null!;
    VoGdSummerEventCity cityGameData = null!;
    bool isAttack, isMove, isWait;

    /// <summary>Who held it when it was drawn last; the record itself is written anew.</summary>
    int _owner;

    public bool IsAttack => isAttack && !isWait;
    public bool IsMove => isMove && !isWait;
    public bool IsRange { get; private set; }
    public bool IsOwner { get; private set; }
    public bool IsBonus { get; private set; }
    public bool IsHighBonus { get; private set; }
    public bool IsGreatBonus { get; private set; }

    /// <summary>Whether the skill that is shown would do something here.</summary>
    public bool IsTarget { get; private set; }

    public VoGdSummerEventCity GetData => cityGameData;
    public int GetContry => cityUserData.ECountryTypeID;
    public int GetUserCount => cityUserData.GetUserCount();

    public string Name => L10N.GetLang($"SUMMER_{cityGameData.idx:D2}_NAME");

    bool IsFriendly => GetContry == User.Player.GetECountryTypeID();

    public void SetData(VoUdSummerEventCity uData, VoGdSummerEventCity data)
    {
        var isTaken = cityUserData is not null && _owner != uData.ECountryTypeID;
        cityUserData = uData;
        cityGameData = data;
        _owner = uData.ECountryTypeID;
        Object.Position = new Vector3(data.xPos, data.yPos, data.yPos * DepthOfRow - Nearest);
        var atlas = Assets.Load<Atlas>("atlas/Map");
        sprBg.Picture = atlas?.Find(data.IsCapital ? $"Castle{GetContry}" : $"Territory{data.Level - 1}");
        AnimationGO.Scale = _ring.Object.Scale = data.IsCapital ? Wide : Vector3.One;
        sprFlag.Object.SetActive(GetContry != Nobody && !data.IsCapital); // a castle has its own
        if (GetContry != Nobody)
            sprFlag.Picture = atlas?.Find($"areaplag0{GetContry}");
        if (isTaken)
            RaiseFlag();
        _ribbon.SpriteName = $"Label_LocalName_{Math.Max(GetContry, 0):D2}";
        _lbName.Text = Name;
        _ribbon.Object.Scale = _ribbon.Object.Scale with { X = _lbName.Width() + RibbonRoom };
        Object.FeelOnSign(_ribbon);
        SetScan(false);
        SetAnimationState();
    }

    public void SetAnimationState()
    {
        var place = User.SummerEvent.GetEventUser()?.GetCityid() ?? 0;
        var idx = cityGameData.idx;
        var bonus = User.SummerEvent.GetBounsCityID();
        var first = idx == bonus[0];
        var second = idx == bonus[1];
        IsGreatBonus = first && second;
        IsBonus = first && !second;
        IsHighBonus = second && !first;
        IsOwner = place == idx;
        isWait = User.SummerEvent.GetMoveTime() > 0;
        IsRange = cityGameData.Neighbours.Contains(place);
        isMove = IsRange && (IsFriendly || (GetContry == Nobody && idx > Capitals));
        isAttack = IsRange && !isMove && idx > Capitals;
        IsTarget = false;
        setAnimation();
    }

    /// <summary>Lets the town lie in the evening's light, from 0 in the sun to 1 after it has gone down.</summary>
    public void SetLight(float night)
    {
        sprBg.Color = sprFlag.Color = Color.Lerp(Color.White, Evening, night);
        _lamps.Color = _lamps.Color with { A = night };
        _lamps.Object.SetActive(night > 0);
    }

    /// <summary>Shows how many players stand there.</summary>
    public void SetScan(bool bScan)
    {
        txtRemain.Object.Parent!.SetActive(bScan);
        if (bScan)
            txtRemain.Text = $"{GetUserCount}";
    }

    /// <summary>Shows where a skill can be used: 1 moves to any friendly city, 2 and 3 strike at others, 2 only beside the player.</summary>
    public void SetSkillEffect(int skillId, bool bShow)
    {
        if (skillId is not (1 or 2 or 3))
            return;
        if (!bShow)
        {
            SetAnimationState();
            return;
        }
        var isHostile = GetContry >= 1 && !IsFriendly && cityGameData.idx > Capitals;
        IsTarget = skillId == 1 ? IsFriendly && !IsOwner : isHostile && (skillId == 3 || IsRange);
        SkillEffectAnimationGO.Get<Sprite>()!.SpriteName = $"EventBattleSkill{skillId + 1}";
        if (skillId == 1)
            Mark(IsTarget ? MoveAnimationGO : null, MoveLater);
        else
            Mark(IsTarget ? SkillEffectAnimationGO : null, AttackLater);
    }

    /// <summary>The new colours go up, large enough to be seen from any isle.</summary>
    void RaiseFlag()
    {
        sprFlag.Object.Scale = Large;
        TweenScale.Begin(sprFlag.Object, RaiseSeconds, Vector3.One);
    }

    void setAnimation()
    {
        Mark(isMove ? MoveAnimationGO : isAttack ? AttackAnimationGO : null, isMove ? MoveLater : AttackLater);
        AnimationGO.SetActive(IsOwner);
        BonusAnimationGO.SetActive(IsBonus);
        MiddleBonusAnimationGO.SetActive(IsHighBonus);
        GreatBonusAnimationGO.SetActive(IsGreatBonus);
    }

    /// <summary>Shows one marker, or that the player has to wait for it.</summary>
    void Mark(SceneObject? marker, string later)
    {
        foreach (var other in new[] { AttackAnimationGO, MoveAnimationGO, SkillEffectAnimationGO })
            other.SetActive(other == marker && !isWait);
        Move2AnimationGO.Object.SetActive(marker is not null && isWait);
        Move2AnimationGO.SpriteName = later;
        _ring.Object.SetActive(marker is not null);
        _ring.Picture =
            Assets.Load<Atlas>("atlas/Map")?.Find(marker == MoveAnimationGO ? "mark_chosen" : marker == AttackAnimationGO ? "mark_attack" : "mark_skill");
        _ring.Color = _ring.Color with { A = isWait ? Faint : 1 };
    }
}
