namespace Tamberlow.Server;

/// <summary>Something that takes time: a building that grows, or scholars who need a rest.</summary>
public sealed class Countdown
{
    public double Id { get; set; }
    public WaittingTimeType Type { get; set; }

    /// <summary>Server time in milliseconds.</summary>
    public long Ends { get; set; }

    /// <summary>What it is about, and a second value: for a building its id and the level that it will have.</summary>
    public int Subject { get; set; }
    public int Value { get; set; }

    /// <summary>Nothing more of this kind can be done until it is over.</summary>
    public bool Blocks { get; set; }

    public int SecondsLeft(World world) => world.SecondsUntil(Ends);

    public WaitState ToWire(World world) => new()
    {
        Id = Id, Type = (int)Type, Left = SecondsLeft(world), Blocks = Blocks ? 1 : 0, Subject = Subject, Value = Value, Ends = Ends,
    };
}

public sealed partial class Player
{
    public List<Countdown> Countdowns { get; set; } = [];

    public Countdown Start(World world, WaittingTimeType type, int seconds, int subject, int value)
    {
        var countdown = new Countdown
        {
            Id = NewId(), Type = type, Ends = world.Milliseconds + seconds * 1000L, Subject = subject, Value = value, Blocks = true,
        };
        Countdowns.Add(countdown);
        return countdown;
    }

    /// <summary>
    /// Work that tires those who do it: each time adds to one wait that all of its kind share. From <paramref name="limit"/>
    /// seconds on, it must be over before they go on.
    /// </summary>
    public Countdown Tire(World world, WaittingTimeType type, int seconds, int limit)
    {
        var wait = Countdowns.Find(countdown => countdown.Type == type);
        if (wait is null)
        {
            wait = new() { Id = NewId(), Type = type, Ends = world.Milliseconds };
            Countdowns.Add(wait);
        }
        wait.Ends = Math.Max(wait.Ends, world.Milliseconds) + seconds * 1000L;
        wait.Blocks = wait.SecondsLeft(world) >= limit;
        return wait;
    }

    public bool IsTired(WaittingTimeType type) => Countdowns.Exists(countdown => countdown.Type == type && countdown.Blocks);
}
