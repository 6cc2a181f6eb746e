using System.Numerics;

namespace Tamberlow.UI;

/// <summary>
/// The beast of a raid. It watches from before its lair and strikes, boasts and staggers with its army; when its own ring fights,
/// it leaps down into it, and whoever beats it there throws it back to its lair, where it falls.
/// </summary>
public sealed class LairBeast : Component
{
    const float LeapTime = 0.7f, Height = 300;
    const string Boast = "CHEER";

    /// <summary>What flies passes before everybody on the field.</summary>
    const float Near = -5;

    /// <summary>What it looks like up here, and its figure in a ring, which stands for it while it fights there.</summary>
    SceneObject? _figure;
    VBattleNpc? _fighter;
    Animator _motion = null!;
    Routine? _flight;
    Vector3 _home, _size;
    string _name = "";
    bool _isAway, _hasFallen;

    /// <summary>On its way, or not yet lying still.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>How many times faster than usual everything is told.</summary>
    public float Pace { get; set; } = 1;

    public void Show(string beast)
    {
        _name = beast;
        _home = Object.Position;
        _size = Object.Scale;
        _figure = Prefabs.Create($"Prefabs/Unit/{beast}", Object);
        _motion = _figure.GetBelow<Animator>()!;
    }

    /// <summary>Where few fight, it stands nearer, and is larger.</summary>
    /// <param name="room">how much of the field is free below its lair</param>
    public void ComeForward(float room)
    {
        const float Farthest = 130, Growth = 0.0018f;
        var way = Math.Min(room / 2, Farthest);
        Object.Position -= new Vector3(0, way, 0);
        Object.Scale *= new Vector3(1 + Growth * way, 1 + Growth * way, 1);
    }

    /// <summary>Troops have changed places: perhaps the beast is needed in a ring, or has nobody left to fight there.</summary>
    public void Follow(IEnumerable<VMultiBattleGroup> rings)
    {
        if (_figure is null || _hasFallen)
            return;
        var isNeeded = false;
        foreach (var ring in rings)
        {
            if (ring.EnemyNpcList.Find(unit => unit.heroSoldier.SoldierUnit == _name) is { } fighter)
            {
                isNeeded = ring.IsFighting;
                _fighter = fighter;
            }
        }
        if (isNeeded != _isAway)
            Leap(isNeeded ? JumpDown() : JumpBack());
        else if (!IsMoving)
            ShowFighter(_isAway);
    }

    /// <summary>Does with its army what that does, unless it fights itself.</summary>
    public void Join(string motion)
    {
        if (_figure is null || _isAway || IsMoving || _hasFallen)
            return;
        _motion.SetTrigger(motion);
        if (motion == Boast)
            Sound("Beast_Boast");
    }

    /// <summary>Whoever has beaten it in the ring throws it back before its lair.</summary>
    public void CheckHealth()
    {
        if (_isAway && _fighter is { IsAlive: false })
            Fall();
    }

    /// <summary>Its army is beaten, or it is.</summary>
    public void Fall()
    {
        if (_figure is null || _hasFallen)
            return;
        _hasFallen = true;
        Leap(FallAtHome());
    }

    void Leap(IEnumerator<IWait?> way)
    {
        _flight?.Stop();
        _flight = StartTask(way);
    }

    /// <summary>Threatens first, while its opponents march up.</summary>
    IEnumerator<IWait?> JumpDown()
    {
        const float Threat = 0.9f;
        _isAway = IsMoving = true;
        ShowFighter(false);
        _motion.SetTrigger(Boast);
        Sound("Beast_Boast");
        yield return Wait.Seconds(Threat / Pace);
        _motion.SetTrigger("IDLE");
        _motion.SetTrigger("WALK");
        yield return StartTask(Fly(PlaceOfFighter(), SizeOfFighter(), Height));
        _figure!.SetActive(false);
        ShowFighter(true);
        Stir(_fighter!.Object, 1);
    }

    IEnumerator<IWait?> JumpBack()
    {
        TakeFightersPlace();
        _motion.SetTrigger("WALK");
        yield return StartTask(Fly(_home, _size, Height));
        _motion.SetTrigger("IDLE");
        Stir(Object, 3);
    }

    IEnumerator<IWait?> FallAtHome()
    {
        const float Collapse = 1.1f;
        if (_isAway)
        {
            TakeFightersPlace();
            _motion.SetTrigger("STUN");
            yield return StartTask(Fly(_home, _size, Height));
            Stir(Object, 3);
        }
        IsMoving = true;
        _motion.SetTrigger("DIE");
        yield return Wait.Seconds(Collapse);
        IsMoving = false;
    }

    void TakeFightersPlace()
    {
        _isAway = false;
        ShowFighter(false);
        if (_figure!.ActiveSelf)
            return;
        Object.Position = PlaceOfFighter();
        Object.Scale = SizeOfFighter();
        _figure.SetActive(true);
    }

    /// <summary>Leaps in an arc, and grows or shrinks on the way.</summary>
    IEnumerator<IWait?> Fly(Vector3 place, Vector3 size, float height)
    {
        var from = Object.Position;
        var before = Object.Scale;
        var start = Clock.Now;
        IsMoving = true;
        Sound("Beast_Leap");
        for (var share = 0f; share < 1; )
        {
            share = Math.Min((float)(Clock.Now - start) * Pace / LeapTime, 1);
            Object.Position = Vector3.Lerp(from, place, share) with { Z = Near } + new Vector3(0, height * 4 * share * (1 - share), 0);
            Object.Scale = Vector3.Lerp(before, size, share);
            yield return null;
        }
        Object.Position = place;
        IsMoving = false;
        Sound("Beast_Land");
    }

    void Sound(string name) => AudioManager.Instance.PlayCombatSound(this, name);

    Vector3 PlaceOfFighter() => Object.Parent!.ToLocal(_fighter!.Object.WorldPosition);

    Vector3 SizeOfFighter()
    {
        var share = MathF.Abs(_fighter!.units[0].Object.WorldScale.X / Object.Parent!.WorldScale.X);
        return new(-share, share, _size.Z);
    }

    void ShowFighter(bool isSeen) => _fighter?.Object.GetBelow<Figure>()?.Color = Color.White with { A = isSeen ? 1 : 0 };

    static void Stir(SceneObject ground, float size) => NPCEffectManager.Stir(ground, new(0, 30 * size, -1), size);
}
