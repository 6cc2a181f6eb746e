/*
 * Trades exploit for loyalty, one banquet at a time, within a daily number that depends on the
 * level of the baths.
 */
namespace Tamberlow.Server;

/// <summary>Banquets in the baths: exploit makes the people like their steward.</summary>
public sealed class Banquets : Feature
{
    static VoGdTaxTable Rates => Tables.GetTaxTableData();

    public override Commands Commands => new() { { "Player.PUBLIC_OPINION", "PLAYER_PUBLIC_OPINION", Give } };

    static NetObject Give(Turn turn)
    {
        var player = turn.Player;
        var count = turn.Count("1");
        var baths = player.LevelOf(BuildingIdx.Opera);
        if (baths < 1 || player.Loyalty >= Loyalty.Full || count > Rates.GetBanquets(baths) - player.Today.Banquets)
            throw new Refusal();
        // Stops early once loyalty is full, so fewer banquets may be given and paid for than were
        // asked. The price is looked up anew in each round, since it depends on the banquets
        // already given today.
        for (; count > 0 && player.Loyalty < Loyalty.Full; count--)
        {
            player.Pay(Exploit, Rates.GetPriceOfBanquets(player.Level, player.Today.Banquets, 1));
            player.Today.Banquets++;
            // Next leaves out its upper bound, so the + 1 lets the highest gain occur.
            player.Loyalty = Loyalty.Raise(player.Loyalty, turn.World.Dice.Next(1, Rates.GetMostLoyalty(baths) + 1));
            player.Did(Deed.BanquetsGiven);
        }
        return new BanquetsGiven { Exploit = player[Exploit], Loyalty = player.Loyalty, Today = player.Today.Banquets };
    }
}

public sealed partial class Today
{
    public int Banquets { get; set; }
}
