namespace Tamberlow.UI;

/// <summary>The long table in the baths: every banquet of the day covers more of it, and the guests are as merry as the city is loyal.</summary>
public sealed class BanquetHall : Component
{
    const int Looks = 7;

    /// <summary>How often somebody moves, and how high he jumps for joy.</summary>
    const float Pause = 0.28f, FeastPause = 0.09f, Leap = 14;

    /// <summary>What is not served yet can be seen through. Bread and wine are always there.</summary>
    const float Ordered = 0.45f;
    const int Always = 2;

    static readonly string[] Moods = ["Waits", "Drinks", "Cheers", "Sulks"];

    /// <summary>The picture of each look in each mood.</summary>
    static readonly string[][] Pictures = [.. Enumerable.Range(0, Looks).Select(look => Array.ConvertAll(Moods, mood => $"guest_{look:D2}_{mood}"))];

    enum Mood { Waits, Drinks, Cheers, Sulks }

    public Sprite[] _guests = [], _dishes = [];

    readonly Random _chance = new(7);
    float _loyalty;
    int _laid;

    /// <summary>The banquet is being held.</summary>
    public bool IsFeast { get; set; }

    /// <param name="loyalty">the share of the guests who are content</param>
    /// <param name="given">the share of the table that today's banquets have covered</param>
    /// <param name="ordered">the same with those that the player is about to give</param>
    public void Show(float loyalty, float given, float ordered)
    {
        var served = Count(loyalty < 1 ? given : 1); // a city that is won over has all that it wants
        var laid = Math.Max(Count(ordered), served);
        for (var i = 0; i < _dishes.Length; i++)
        {
            var dish = _dishes[i];
            dish.Object.SetActive(i < laid);
            dish.Alpha = i < served ? 1 : Ordered;
            if (i >= _laid && i < laid)
                Serve(dish.Object);
        }
        _laid = laid;
        if (_loyalty == loyalty)
            return;
        _loyalty = loyalty;
        for (var i = 0; i < _guests.Length; i++)
            Show(i, IsContent(i) ? Mood.Waits : Mood.Sulks);

        int Count(float share) => Always + (int)MathF.Ceiling(Math.Clamp(share, 0, 1) * (_dishes.Length - Always));
    }

    protected override void OnShown() => StartTask(Talk());

    protected override void OnHidden()
    {
        IsFeast = false;
        StopAllTasks();
    }

    /// <summary>Now this one lifts his cup, now that one.</summary>
    IEnumerator<IWait?> Talk()
    {
        while (true)
        {
            yield return Wait.Seconds(IsFeast ? FeastPause : Pause);
            var guest = _chance.Next(_guests.Length);
            if (IsFeast)
            {
                Show(guest, _chance.Next(4) == 0 ? Mood.Drinks : Mood.Cheers);
                Jump(_guests[guest].Object);
            }
            else
                Show(guest, !IsContent(guest) ? Mood.Sulks : _chance.Next(3) == 0 ? Mood.Drinks : Mood.Waits);
        }
    }

    /// <summary>The content ones sit among the others.</summary>
    bool IsContent(int guest) => (guest * 5 + 3) % _guests.Length < _loyalty * _guests.Length;

    void Show(int guest, Mood mood) => _guests[guest].SpriteName = Pictures[guest * 3 % Looks][(int)mood];

    static void Jump(SceneObject guest)
    {
        if (guest.Get<TweenPosition>() is { IsPlaying: true })
            return;
        var seat = guest.Position;
        var jump = TweenPosition.Begin(guest, 0.16f, seat with { Y = seat.Y + Leap });
        jump.Loop = TweenLoop.BackAndForth;
        jump.Loops = 2;
    }

    static void Serve(SceneObject dish)
    {
        var size = dish.Get<TweenScale>() is { IsPlaying: true } last ? last.To : dish.Scale;
        dish.Scale = size * 0.5f;
        TweenScale.Begin(dish, 0.25f, size).Curve = Curve.EaseOutBack;
    }
}
