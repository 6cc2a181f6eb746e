/*
 * Keeps the code of a player's wallet and exchanges laurels for relics, with a price in coin, up
 * to a weekly limit. Link and Change both store the code through Write, and Exchange refuses while
 * it is empty. The weekly sum lives on the player as Exchanged together with ExchangeWeek, and is
 * to be read through LaurelsExchanged, which ignores a sum from another week.
 */
namespace Tamberlow.Server;

/// <summary>Laurels become relics for whoever has linked a wallet, as many as the week allows.</summary>
public sealed class Bank : Feature
{
    const int LongestCode = 100, DaysOfWeek = 7;

    public override Commands Commands => new()
    {
        { "Bank.LINK_QIRO", "BANK_LINK_QIRO", Link },
        { "Bank.BANK_CHANGE_QIRO_ID", "BANK_CHANGE_QIRO_ID", Change },
        { "Bank.INFO_QIRO", "BANK_INFO_QIRO", turn => Show(turn) },
        { "Bank.EXCHANGE_QIRO", "BANK_EXCHANGE_QIRO", Exchange },
    };

    /// <summary>Without a code the wallet is unlinked.</summary>
    static NetObject Change(Turn turn)
    {
        // The text is tested untrimmed: an empty one unlinks, while one of blanks alone goes on to
        // Write and is refused there.
        if (turn.Data.GetText("1").Length == 0)
            turn.Player.Wallet = "";
        else
            Write(turn);
        return new WalletChanged { Code = turn.Player.Wallet };
    }

    static NetObject Link(Turn turn)
    {
        Write(turn);
        return Show(turn) with { Code = turn.Player.Wallet, NextLink = 0 };
    }

    /// <summary>Remembers the code of the player's wallet.</summary>
    static void Write(Turn turn)
    {
        var code = turn.Data.GetText("1").Trim();
        if (code.Length is 0 or > LongestCode)
            throw new Refusal("ERROR_WALLET_CODE");
        turn.Player.Wallet = code;
    }

    static WalletState Show(Turn turn) => new()
    {
        Relics = turn.Player[Relic], LaurelsExchanged = turn.Player.LaurelsExchanged(turn.World), WeekEnds = EndOfWeek(turn.World),
        LaurelsToday = turn.Player.Today.Laurels,
    };

    static NetObject Exchange(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var relics = turn.Count("1");
        var rights = player.Rights;
        // Multiplied as long, so that a huge count cannot overflow and slip under the weekly
        // limit; the casts to int come after that check.
        var laurels = (long)relics * player.Rights.ExchangeP2EPoint;
        if (player.Wallet.Length == 0 || relics % rights.ExchangeRelicUnit != 0 || player[NFTPoint] < rights.MinExchangeP2EPoint
            || player.LaurelsExchanged(world) + laurels > rights.MaxExchangeP2EPoint)
            throw new Refusal();
        player.Pay(NFTPoint, (int)laurels);
        player.Pay(Coin, relics * rights.ExchangeP2EPointCoin);
        player.Earn(Relic, relics);
        // Must come before ExchangeWeek is set, because LaurelsExchanged compares that week. With
        // 300 from last week and 100 now, this gives 0 + 100; in the other order the old 300 would
        // count again.
        player.Exchanged = player.LaurelsExchanged(world) + (int)laurels;
        player.ExchangeWeek = Week(world);
        return new LaurelsExchanged { Relics = player[Relic], Laurels = player.Exchanged, WeekEnds = EndOfWeek(world), Coin = player[Coin] };
    }

    /// <summary>
    /// Whole division: days 7 to 13 are week 1, which ends on the morning of day 14.
    /// </summary>
    internal static int Week(World world) => world.Day / DaysOfWeek;

    static long EndOfWeek(World world) => world.MorningOf((Week(world) + 1) * DaysOfWeek);
}

public sealed partial class Player
{
    /// <summary>The code of the wallet that takes the relics; empty until one is linked.</summary>
    public string Wallet { get; set; } = "";

    /// <summary>Laurels that were exchanged in a week, and its number.</summary>
    public int Exchanged { get; set; }
    public int ExchangeWeek { get; set; }

    public int LaurelsExchanged(World world) => ExchangeWeek == Bank.Week(world) ? Exchanged : 0;
}
