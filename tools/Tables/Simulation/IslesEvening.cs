using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>A whole evening on the summer isles, from eight to nine, with usual players of some level, each of another nation.</summary>
public sealed class IslesEvening : IDisposable
{
    const int Neighbours = 6, Step = 2, Hour = 3600;

    readonly Simulation _simulation;

    public IslesEvening(int level, int players, int seed)
    {
        Random chance = new(seed * 100 + level);
        _simulation = new(Habit.All[3], Neighbours, Provide(0), seed);
        Stewards = [_simulation.Steward, .. Enumerable.Range(1, players - 1).Select(other => _simulation.Invite($"Guest{other}", Provide(other)))];
        var world = _simulation.World;
        world.Change(() => Stewards.ForEach(steward => world.Touch(steward.Player).Muster(world)));
        while (world.Season != SummerBattles.Config.ESeasonID)
            _simulation.Pass(Hour);
        _simulation.Pass((int)((world.TimeOf(world.Day, SummerBattles.Config.StartTime) - world.Milliseconds) / 1000));
        Stewards.ForEach(steward => steward.Enter());
        Before = Stewards.ConvertAll(steward => Ledger.Count(steward.Player));
        for (var second = 0; second < Hour; second += Step)
        {
            var held = Isles?.Holders.ToArray();
            _simulation.Pass(second == 0 ? 1 : Step); // the last moment is still before nine
            Changes[second * Changes.Length / Hour] += held is null ? 0 : Isles!.Holders.Zip(held).Count(isle => isle.First != isle.Second);
            foreach (var steward in Stewards)
                while (steward.FightOnIsles()) { }
        }
        _simulation.Pass(Step);

        Action<Player> Provide(int number) => player => Usual.Provide(player, level, 1 + (seed + number) % Nations.Count, chance);
    }

    public List<Steward> Stewards { get; }

    /// <summary>What each had at eight.</summary>
    public List<long[]> Before { get; }

    /// <summary>How often isles have changed hands in each sixth of the hour.</summary>
    public int[] Changes { get; } = new int[6];

    public World World => _simulation.World;
    public Isles? Isles => World.Isles.FirstOrDefault();
    public List<string> Faults => _simulation.Faults;

    /// <summary>The coins that came by letter at nine.</summary>
    public int ShareOf(Player player) => World.Letters.Where(letter => letter.Owner == player.Id && letter.Kind is LetterKind.IslesWon or LetterKind.IslesShare)
        .Sum(letter => letter.Gifts.Where(gift => gift.Kind == Coin).Sum(gift => gift.Amount));

    public void Dispose() => _simulation.Dispose();
}
