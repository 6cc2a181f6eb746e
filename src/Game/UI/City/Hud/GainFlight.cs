using System.Numerics;

namespace Tamberlow.UI;

/// <summary>What the display counts flies there from where the player has earned it, and tells its amount on arrival.</summary>
public sealed class GainFlight : Component
{
    const int MostPieces = 8;
    const float BurstSeconds = 0.3f, FlightSeconds = 0.5f, SecondsBetween = 0.04f, Spread = 110;

    /// <summary>Where windows end, and how far above the display's amounts there is still room, for a smaller sum.</summary>
    const float TopOfWindows = 550, Headroom = 90, HeadroomScale = 0.7f;

    /// <summary>One of the flying things, and the amount at their goal. Both are copied.</summary>
    public Sprite _piece = null!;
    public GainSum _sum = null!;

    readonly Dictionary<AllResourceType, GainSum> _sums = [];

    /// <summary>Where the next gains come from, if not from where the player has pressed.</summary>
    public static SceneObject? Source { get; set; }

    /// <summary>Lets gains fly if the display counts each of them now; if not, they must be told in another way.</summary>
    public bool Take(ResourcePair[] gains)
    {
        if (!Array.TrueForAll(gains, gain => gain.count > 0 && VMMainUI.Instance?.PlaceOf(gain.resourceType) is not null))
            return false;
        var start = Start();
        foreach (var gain in gains)
            Fly(gain, start, Place(VMMainUI.Instance!.PlaceOf(gain.resourceType)!.WorldPosition));
        return true;
    }

    Vector3 Start()
    {
        var source = Source.OrNull();
        var pointer = Input.MousePosition;
        Source = null;
        return source is not null ? Place(source.WorldPosition)
            : pointer.X >= 0 && Camera.Main is { } camera ? Place(camera.ToWorld(pointer))
            : Vector3.Zero;
    }

    void Fly(ResourcePair gain, Vector3 start, Vector3 goal)
    {
        var count = Math.Min(gain.count, MostPieces);
        for (var i = 0; i < count; i++)
        {
            var piece = _piece.Object.Copy(Object);
            piece.Get<Sprite>()!.SpriteName = gain.GetIconName();
            piece.Position = start;
            piece.SetActive(true);
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            var burst = TweenPosition.Begin(piece, BurstSeconds, start + new Vector3(cos, sin, 0) * Spread);
            burst.Curve = Curve.EaseOut;
            var delay = i * SecondsBetween;
            var isLast = i == count - 1;
            burst.Finished = () => GoHome(piece, goal, delay, isLast ? gain : null);
        }
    }

    /// <summary>The last one brings the amount.</summary>
    void GoHome(SceneObject piece, Vector3 goal, float delay, ResourcePair? gain)
    {
        var way = TweenPosition.Begin(piece, FlightSeconds, goal);
        way.Curve = Curve.EaseIn;
        way.Delay = delay;
        way.Finished = () =>
        {
            piece.Destroy();
            if (gain is { } all)
                Arrive(all, goal);
        };
    }

    void Arrive(ResourcePair gain, Vector3 goal)
    {
        if (goal.Y < TopOfWindows && ShownPopups.Popups.Any())
            return; // the page is covered by what the gain has brought, as a new title
        if (!_sums.TryGetValue(gain.resourceType, out var sum))
            _sums[gain.resourceType] = sum = _sum.Object.Copy(Object).Get<GainSum>()!;
        var isOverTitle = ShownPopups.AreWindowsOpen && goal.Y > TopOfWindows;
        sum.Object.Position = isOverTitle ? goal with { Y = goal.Y + Headroom } : goal;
        sum.Object.Scale = isOverTitle ? new Vector3(HeadroomScale, HeadroomScale, 1) : Vector3.One;
        sum.Add(gain);
        AudioManager.Instance.PlayUISound(this, gain.resourceType switch
        {
            AllResourceType.Point => "Gain_Gold",
            AllResourceType.Food => "Gain_Food",
            _ => "Gain_Coin",
        });
    }

    Vector3 Place(Vector3 world) => Object.ToLocal(world) with { Z = 0 };
}

/// <summary>An amount that has arrived. What comes before it has faded is added to it.</summary>
public sealed class GainSum : Component
{
    public HelperLabelWithIcon _amount = null!;

    /// <summary>Seconds until it has faded.</summary>
    public float duration = 2;

    int _total;
    double _end;

    public void Add(ResourcePair gain)
    {
        _total = gain.count + (Clock.Now < _end ? _total : 0);
        _end = Clock.Now + duration;
        Object.SetActive(false);
        Object.SetActive(true);
        _amount.Setup($"+{CommonUtil.ConvNumToStr(_total)}", gain.GetIconName());
    }
}
