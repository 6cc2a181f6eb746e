namespace Tamberlow.Server;

/// <summary>
/// The season pass: quests bring it forward, and each of its levels gives something in every pass that the player has. Seasons
/// last four weeks and begin with a player's first day, so that nobody comes too late.
/// </summary>
public sealed class SeasonPass : Feature
{
    const int Days = 28, LongPass = 3, SeasonsKept = 3;
    const int Free = 1, Korvant = 2, P2E = 3;

    public override Commands Commands => new()
    {
        { "SPass.INFO", "SEASONPASS_INFO", turn => Report(turn.Player) },
        { "SPass.REWARD", "SEASONPASS_REWARD", turn => Claim(turn, isBonus: false) },
        { "SPass.BONUS", "SEASONPASS_BONUS", turn => Claim(turn, isBonus: true) },
    };

    public override void Begin(World world, Player player) => player.SeasonsSince = world.Day;

    /// <summary>A season that was only over because the clock was ahead goes on as it was, with the passes that were bought since.</summary>
    public override void FollowClock(World world, Player player, Correction correction)
    {
        player.SeasonsSince = correction.Move(world, player.SeasonsSince);
        while (player.PassSeason > (world.Day - player.SeasonsSince) / Days && player.PastSeasons.Count > 0)
        {
            Close(world, player);
            var past = player.PastSeasons[^1];
            player.PastSeasons.RemoveAt(player.PastSeasons.Count - 1);
            var gone = player.PassSeason - past.Season;
            SetPaid(player, past.Korvant + PaidFor(player).Korvant - Math.Max(past.Korvant - gone, 0),
                past.P2E + PaidFor(player).P2E - Math.Max(past.P2E - gone, 0));
            player.PassSeason = past.Season;
            player[PassPoint] = past.Points;
            player.PassSteps = past.Steps;
        }
    }

    /// <summary>A season begins today for whoever is older than the seasons, and for whom the clock was set back to before it.</summary>
    public override void Describe(World world, Player player, NetObject snapshot)
    {
        if (player.SeasonsSince == 0 || player.SeasonsSince + player.PassSeason * Days > world.Day)
            player.SeasonsSince = world.Day - player.PassSeason * Days;
    }

    public override void NewDay(World world, Player player)
    {
        var season = (world.Day - player.SeasonsSince) / Days;
        if (player.IsComputer || player.SeasonsSince == 0 || season <= player.PassSeason)
            return;
        Close(world, player);
        var (korvant, p2e) = PaidFor(player);
        player.PastSeasons = [.. player.PastSeasons.TakeLast(SeasonsKept - 1), new(player.PassSeason, player[PassPoint], player.PassSteps, korvant, p2e)];
        SetPaid(player, korvant - (season - player.PassSeason), p2e - (season - player.PassSeason));
        if (korvant > 0 && !player.HasKorvantPass)
            Letters.Write(world, player, LetterKind.PassOver, ["UI_BATTLEPASS_KORVANTPASS"]);
        if (p2e > 0 && !player.HasP2EPass)
            Letters.Write(world, player, LetterKind.PassOver, ["UI_BATTLEPASS_P2EPASS"]);
        player.PassSeason = season;
        player[PassPoint] = 0;
        player.PassSteps = new int[P2E];
        world.Tell(player, "SEASONPASS_INFO", Report(player));
        world.Tell(player, "PLAYER_DEVELOPSLOT", new WorkPlaces { Trainers = player.TrainingSlots, Builders = player.BuildSlots, Gold = player[Point] });
    }

    /// <summary>What the player has reached and not taken comes by letter.</summary>
    static void Close(World world, Player player)
    {
        foreach (var gifts in Left(player).Chunk(Letter.MostGifts))
            Letters.Write(world, player, LetterKind.PassRewards, [], [.. gifts]);
        player.PassSteps =
            [.. player.PassSteps.Select((taken, i) => Math.Max(taken, Waiting(player, i + 1).Select(step => step.RewardStep).DefaultIfEmpty().Max()))];
    }

    /// <summary>For how many seasons the passes are paid, with this one.</summary>
    static (int Korvant, int P2E) PaidFor(Player player) =>
        (player.HasKorvantPass ? 1 + player.KorvantSeasons : 0, player.HasP2EPass ? 1 + player.P2ESeasons : 0);

    static void SetPaid(Player player, int korvant, int p2e)
    {
        player.HasKorvantPass = korvant > 0;
        player.KorvantSeasons = Math.Max(korvant - 1, 0);
        player.HasP2EPass = p2e > 0;
        player.P2ESeasons = Math.Max(p2e - 1, 0);
    }

    /// <summary>The player's season and the next one, as a homecoming tells them. Their numbers go on, while the rewards come round again.</summary>
    public static PassSeason[] GetSeasons(World world, Player player) => [.. Enumerable.Range(player.PassSeason, 2).Select(season => new PassSeason
    {
        Season = season + 2, Begins = world.MorningOf(player.SeasonsSince + season * Days), Ends = world.MorningOf(player.SeasonsSince + (season + 1) * Days),
    })];

    public static PassState Report(Player player) => new()
    {
        Season = SeasonOf(player), Free = new() { Points = player[PassPoint], Taken = player.PassSteps[Free - 1] },
        First = player.HasKorvantPass ? new() { Taken = player.PassSteps[Korvant - 1] } : null,
        Second = player.HasP2EPass ? new() { Taken = player.PassSteps[P2E - 1] } : null,
    };

    /// <summary>Opens a pass that was paid, for this season or for three. Nobody pays twice for the same season.</summary>
    public static void Open(Player player, SHOP_ITEMTYPE product)
    {
        var seasons = product is SHOP_ITEMTYPE.KORVANT_PASS3 or SHOP_ITEMTYPE.P2E_PASS3 ? LongPass : 1;
        if (product is SHOP_ITEMTYPE.KORVANT_PASS1 or SHOP_ITEMTYPE.KORVANT_PASS3 && !player.HasKorvantPass)
        {
            player.HasKorvantPass = true;
            player.KorvantSeasons = seasons - 1;
        }
        else if (product is SHOP_ITEMTYPE.P2E_PASS1 or SHOP_ITEMTYPE.P2E_PASS3 && !player.HasP2EPass)
        {
            player.HasP2EPass = true;
            player.P2ESeasons = seasons - 1;
        }
        else
            throw new Refusal("ERROR_STILL_YOURS");
    }

    /// <summary>Gives all that the player has reached in a pass and not yet taken.</summary>
    static NetObject Claim(Turn turn, bool isBonus)
    {
        var player = turn.Player;
        var pass = turn.Data.GetByte("1");
        var steps = Waiting(player, pass).ToList();
        if (steps.Count == 0 || steps[0].IsBonus != isBonus)
            throw new Refusal();
        steps = [.. steps.TakeWhile(step => step.IsBonus == isBonus)];
        player.PassSteps[pass - 1] = steps[^1].RewardStep;
        return new PassRewarded
        {
            Pass = pass, Taken = steps[^1].RewardStep, Rewards = [.. Sum(steps).Select(gift => player.Give(gift.Kind, gift.Id, gift.Amount))],
        };
    }

    static IEnumerable<Gift> Left(Player player) => Sum(Enumerable.Range(Free, P2E).SelectMany(pass => Waiting(player, pass)));

    static int SeasonOf(Player player)
    {
        var last = Tables._battlePassReward.GetRewardsList().Max(step => step.SeasonID);
        return player.PassSeason % last + 1;
    }

    /// <summary>The steps that the player has reached in a pass and not yet taken.</summary>
    public static IEnumerable<VoGdBattlePassReward> Waiting(Player player, int pass) => Has(player, pass)
        ? Tables.GetBattlePassRewards(SeasonOf(player))
            .Where(step => step.PassType == pass && step.RewardStep > player.PassSteps[pass - 1] && step.PassPoint <= player[PassPoint])
        : [];

    static bool Has(Player player, int pass) => pass switch
    {
        Free => true,
        Korvant => player.HasKorvantPass,
        P2E => player.HasP2EPass,
        _ => false,
    };

    /// <summary>The rewards of several steps, those of one kind as one.</summary>
    static IEnumerable<Gift> Sum(IEnumerable<VoGdBattlePassReward> steps) => steps
        .SelectMany(step => Enumerable.Range(0, step.RewardType.Length)
            .Select(i => new Gift((AllResourceType)step.RewardType[i], step.RewardsID[i], step.RewardCount[i])))
        .Where(gift => gift is { Kind: > 0, Amount: > 0 })
        .GroupBy(gift => (gift.Kind, gift.Id), (thing, gifts) => new Gift(thing.Kind, thing.Id, gifts.Sum(gift => gift.Amount)));
}

public sealed partial class Player
{
    /// <summary>The day on which the first season began, and how many are over.</summary>
    public int SeasonsSince { get; set; }
    public int PassSeason { get; set; }

    /// <summary>For each pass the last step whose reward was taken.</summary>
    public int[] PassSteps { get; set; } = new int[3];

    /// <summary>For how many more seasons the bought passes are paid.</summary>
    public int KorvantSeasons { get; set; }
    public int P2ESeasons { get; set; }

    /// <summary>The last seasons as they ended: a clock that was wrong may have ended them too soon.</summary>
    public List<PastSeason> PastSeasons { get; set; } = [];
}

/// <param name="Season">how many were over before it</param>
/// <param name="Points">how far the player had come</param>
/// <param name="Steps">for each pass the last step whose reward was given</param>
/// <param name="Korvant">for how many seasons the pass was paid, with this one</param>
/// <param name="P2E">the same of the other pass</param>
public sealed record PastSeason(int Season, int Points, int[] Steps, int Korvant, int P2E);
