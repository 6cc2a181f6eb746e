namespace Tamberlow.Server;

/// <summary>
/// All that is kept of a player, human or not. Each feature declares its own part beside its rules, in its file below
/// Features; here is what all of them need.
/// </summary>
public sealed partial class Player : Row
{
    static readonly Dictionary<AllResourceType, string> Shortages = new()
    {
        [Coin] = "ERROR_110001", [Food] = "ERROR_290032", [Exploit] = "ERROR_210001", [Point] = "ERROR_150102", [MilitaryCommand] = "ERROR_240001",
        [Trumpet] = "ERROR_COLONY_TRUMPETS", [Cart] = "ERROR_COLONY_CARTS", [Medal] = "ERROR_461701",
        [ExplosiveA] = "ERROR_641305", [ExplosiveB] = "ERROR_641305", [ExplosiveC] = "ERROR_641305",
        [ColPoint] = "ERROR_ARENA_POINTS",
    };

    /// <summary>The account that plays; 0 for a computer player.</summary>
    public double Account { get; set; }

    public string Name { get; set; } = "";

    public bool IsGameMaster { get; set; }

    /// <summary>1 to 3; 0 before the player has chosen one.</summary>
    public int Country { get; set; }

    /// <summary>Where the player's city stands: a city of the world, a page of its surroundings and a place on it, both from 1.</summary>
    public int City { get; set; }
    public int Page { get; set; }
    public int Place { get; set; }

    /// <summary>Coin, food, gold and everything else that is counted.</summary>
    public Dictionary<AllResourceType, int> Purse { get; set; } = [];

    /// <summary>What a new player brings along.</summary>
    public void FillPurse()
    {
        var start = Tables.GetPlayerConfig()!;
        Purse = new()
        {
            [Coin] = start.Coin, [Food] = start.Food, [Exploit] = start.Exploit, [Fame] = start.Fame, [Point] = start.Gold,
            [MilitaryCommand] = start.MilitaryCommand, [Soldier] = start.SoldierCount, [Offering] = start.Offering, [TreasureBox] = start.TreasureBox,
        };
    }

    /// <summary>What is counted anew every morning.</summary>
    public Today Today { get; set; } = new();

    /// <summary>How many ids this player's heroes, items and countdowns have taken.</summary>
    public int LastId { get; set; }

    public int this[AllResourceType kind]
    {
        get => Purse.GetValueOrDefault(kind);
        set => Purse[kind] = value;
    }

    public bool IsComputer => Account == 0;

    public bool HasKorvantPass { get; set; }
    public bool HasP2EPass { get; set; }

    /// <summary>What the account and its passes allow together.</summary>
    public VoGdVIP Rights => Tables.GetRights(HasKorvantPass, HasP2EPass);

    /// <summary>An id that nothing of this kind has anywhere in the world.</summary>
    public double NewId()
    {
        LastId++;
        return Id * 1_000_000 + LastId;
    }

    /// <summary>Takes a price, or refuses and says what is missing.</summary>
    public void Pay(AllResourceType kind, int price)
    {
        if (price < 0 || this[kind] < price)
            throw new Refusal(Shortages.GetValueOrDefault(kind, Refusal.General));
        this[kind] -= price;
        if (kind == Point) // what was given is spent before what was bought
            this[Point_Purchased] = Math.Min(this[Point_Purchased], this[Point]);
    }

    public void Earn(AllResourceType kind, int amount)
    {
        this[kind] = (int)Math.Clamp((long)this[kind] + amount, 0, int.MaxValue);
        if (kind == Fame)
            Glory.Fame += Math.Max(amount, 0);
    }
}

/// <summary>What a player has done today. A new morning brings a new one, so whatever is counted here begins at 0.</summary>
public sealed partial class Today
{
    /// <summary>The game day that this is about.</summary>
    public int Day { get; set; }
}
