namespace Tamberlow.UI;

/// <summary>
/// The road before the trading post. Who wants to come in waits at the gate; one's own caravan leaves it behind, and the land goes by
/// for as long as the caravan is away.
/// </summary>
public sealed class CaravanRoad : Component
{
    /// <summary>Units in a second, which hooves and wheels are made for, and the share of them that the distant land goes.</summary>
    const float Pace = 60, Distance = 0.2f;

    /// <summary>After so many units the whole caravan is seen, and the gate no longer.</summary>
    const float Length = 960, UntilGone = 1400;

    /// <summary>Where land and road begin anew.</summary>
    const float LandLength = 3764, RoadLength = 2040;

    /// <summary>How long somebody has been on his way of whom the game did not see him leave.</summary>
    const double Unseen = 90;

    /// <summary>Whose caravan was seen last, and when it left.</summary>
    static (double Caravan, double At) _left;

    public SceneObject _land = null!, _ground = null!, _home = null!, _own = null!;
    public SceneObject[] _guests = [];

    bool _isKnown;

    /// <param name="caravan">the id of one's own, if it is away</param>
    public void Show(int guests, double? caravan)
    {
        var hasChanged = _own.ActiveSelf && caravan is null;
        for (var i = 0; i < _guests.Length; i++)
        {
            hasChanged |= _guests[i].ActiveSelf != i < guests;
            _guests[i].SetActive(i < guests);
        }
        if (caravan is { } own && own != _left.Caravan)
            _left = (own, Clock.Now - (_isKnown ? 0 : Unseen));
        if (_isKnown && hasChanged)
            VMController.GetInstance()?.GrowOutOfLast(0.4f);
        _isKnown = true;
        _own.SetActive(caravan is not null);
        Move(caravan is null ? 0 : Clock.Now - _left.At);
    }

    protected override void OnFrame()
    {
        if (_own.ActiveSelf)
            Move(Clock.Now - _left.At);
    }

    /// <summary>The caravan comes into the picture first, then it stays there and the land moves.</summary>
    void Move(double seconds)
    {
        var way = seconds * Pace;
        var gone = Math.Max(way - Length, 0);
        _own.MoveTo(x: (float)Math.Min(way - Length, 0));
        _land.MoveTo(x: (float)(-gone * Distance % LandLength));
        _ground.MoveTo(x: (float)(-gone % RoadLength));
        _home.MoveTo(x: (float)-gone);
        _home.SetActive(gone < UntilGone);
    }
}
