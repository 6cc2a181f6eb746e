using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A city or territory on the map of the summer battles, with what the player can do about it.</summary>
public sealed class VBtnEventBattleObject : Component
{
    const int Castle = 1, Nobody = -1;

    /// <summary>The three capitals, which nobody can take.</summary>
    const int Capitals = 3;
    const string MoveLater = "iconcol02", AttackLater = "AtteckDImage";

    /// <summary>Where the player stands; what can be attacked, entered, or neither yet; and what a skill would hit.</summary>
    public SceneObject AnimationGO = null!, AttackAnimationGO = null!, MoveAnimationGO = null!, SkillEffectAnimationGO = null!;
    public Sprite Move2AnimationGO = null!;

    /// <summary>Plunder pays more here: twice, four times, or beyond that.</summary>
    public SceneObject BonusAnimationGO = null!, MiddleBonusAnimationGO = null!, GreatBonusAnimationGO = null!;
    public Sprite sprFlag = null!, sprBg = null!;
    public Label txtRemain = null!;

    VoUdSummerEventCity cityUserData = null!;
    VoGdSummerEventCity cityGameData = null!;
    bool isAttack, isMove, isWait;

    public bool IsAttack => isAttack && !isWait;
    public bool IsMove => isMove && !isWait;
    public bool IsRange { get; private set; }
    public bool IsOwner { get; private set; }
    public bool IsBonus { get; private set; }
    public bool IsHighBonus { get; private set; }
    public bool IsGreatBonus { get; private set; }

    public VoGdSummerEventCity GetData => cityGameData;
    public int GetContry => cityUserData.ECountryTypeID;
    public int GetUserCount => cityUserData.GetUserCount();

    static UserDataManager User => UserDataManager.GetInstance();

    bool IsFriendly => GetContry == User.Player.GetECountryTypeID();

    public void SetData(VoUdSummerEventCity uData, VoGdSummerEventCity data)
    {
        (cityUserData, cityGameData) = (uData, data);
        Object.Position = new Vector3(data.xPos, data.yPos, -1);
        sprBg.SpriteName = data.CityTypeID == Castle ? $"Castle{GetContry}" : $"Territory{data.Level - 1}";
        sprFlag.Object.SetActive(GetContry != Nobody);
        if (GetContry != Nobody)
            sprFlag.SpriteName = $"areaplag0{GetContry}";
        SetScan(false);
        SetAnimationState();
    }

    public void SetAnimationState()
    {
        var (place, idx) = (User.SummerEvent.GetEventUser()?.GetCityid() ?? 0, cityGameData.idx);
        var bonus = User.SummerEvent.GetBounsCityID();
        var (first, second) = (idx == bonus[0], idx == bonus[1]);
        (IsGreatBonus, IsBonus, IsHighBonus) = (first && second, first && !second, second && !first);
        (IsOwner, isWait) = (place == idx, User.SummerEvent.GetMoveTime() > 0);
        IsRange = place > 0 && Neighbours.Contains(place);
        isMove = IsRange && (IsFriendly || (GetContry == Nobody && idx > Capitals));
        isAttack = IsRange && !isMove && idx > Capitals;
        setAnimation();
    }

    /// <summary>Shows how many players stand there.</summary>
    public void SetScan(bool bScan)
    {
        txtRemain.Object.SetActive(bScan);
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
        if (skillId == 1)
            Mark(IsFriendly && !IsOwner ? MoveAnimationGO : null, MoveLater);
        else
            Mark(isHostile && (skillId == 3 || IsRange) ? SkillEffectAnimationGO : null, AttackLater);
    }

    int[] Neighbours => [cityGameData.MoveCityID1, cityGameData.MoveCityID2, cityGameData.MoveCityID3, cityGameData.MoveCityID4, cityGameData.MoveCityID5, cityGameData.MoveCityID6];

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
    }
}
