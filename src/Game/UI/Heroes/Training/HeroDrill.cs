using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A hero who trains: the weapon is raised, strikes and comes to rest, blow after blow.</summary>
public sealed class HeroDrill : Component
{
    const int WeaponPart = 1;
    const float Round = 1.7f, AtRest = 34, Lean = 0.09f, Step = 0.3f;

    /// <summary>How far the weapon is turned at some moments of a round, in degrees; the blow is the steep part.</summary>
    static readonly (float Moment, float Turn)[] Blow = [(0, AtRest), (0.5f, 52), (0.62f, -8), (0.78f, 0), (1.15f, AtRest), (Round, AtRest)];

    public Sprite Weapon = null!;
    public SceneObject Fighter = null!;

    Vector3 _place;
    float _late;

    /// <summary>Everybody has an own weapon and an own beat. Who carries none is lent a plain one.</summary>
    public void Show(VoUdHero? hero)
    {
        Object.SetActive(hero is not null);
        if (hero is null)
        {
            Put(AtRest);
            return;
        }
        var own = User.Item.GetOwnerHeroItem(hero.OwnerHeroID).Find(item => item.Part?.EPartsTypeID == WeaponPart)?.Part;
        Weapon.SpriteName = $"{(own ?? Lend(hero))?.ImageName}_full";
        _late = (float)(hero.OwnerHeroID * 0.61 % 1) * Round;
    }

    protected override void OnCreated() => _place = Fighter.Position;

    protected override void OnFrame()
    {
        var moment = (float)((Clock.Now + _late) % Round);
        var next = Array.FindIndex(Blow, pose => pose.Moment > moment);
        var from = Blow[next - 1];
        var to = Blow[next];
        Put(float.Lerp(from.Turn, to.Turn, Curve.EaseInOut.At((moment - from.Moment) / (to.Moment - from.Moment))));
    }

    /// <summary>The whole hero goes with the blow.</summary>
    void Put(float turn)
    {
        Object.Angles = new(0, 0, turn);
        Fighter.Angles = new(0, 0, (turn - AtRest) * Lean);
        Fighter.Position = _place - new Vector3((turn - AtRest) * Step, 0, 0);
    }

    static VoGdPartsItem? Lend(VoUdHero hero) =>
        Tables._item.GetPartItemData().Find(piece => piece.EPartsTypeID == WeaponPart && piece.MainEItemStatTypeID == (int)HeroStep.BlowOf(hero));
}
