/*
 * Takes the linked account's code, the time of the next link and the exchanged points into the
 * player's state. Linking, account info and exchange end in TellState, which remembers the week's
 * end and tells the screens; a mere change of id raises an event of its own and leaves
 * lastTimeReset alone.
 */
namespace Tamberlow.Net;

/// <summary>The wallet: an account on the partner's platform, where partner points are exchanged.</summary>
public sealed class NetReciveBank : NetReciveBase
{
    /// <summary>
    /// The week's end from the latest reply, 0 until one brings another value;
    /// ScReceiveBankExchange must compare it before TellState overwrites it.
    /// </summary>
    long lastTimeReset;

    protected internal override Replies Commands => new()
    {
        ["BANK_LINK_QIRO"] = data => ScReceiveBankLink(data, BankLinkAccountType.QIRO),
        ["BANK_CHANGE_QIRO_ID"] = data => ScReceiveBankLinkSimple(data, BankLinkAccountType.QIRO),
        ["BANK_INFO_QIRO"] = ScReceiveBankInfo,
        ["BANK_EXCHANGE_QIRO"] = ScReceiveBankExchange,
    };

    public void ScReceiveBankLink(NetObject data, BankLinkAccountType type)
    {
        var wallet = data.Read<WalletState>();
        Player.LinkedCodes[(int)type] = wallet.Code ?? "";
        Player.NextCodeLinkTime[(int)type] = wallet.NextLink ?? 0;
        Player.SetLootingP2EPoint(wallet.LaurelsToday);
        TellState(wallet.Relics, wallet.WeekEnds);
        AnalyticsEvent.WalletLink(true);
    }

    public void ScReceiveBankLinkSimple(NetObject data, BankLinkAccountType type)
    {
        var wallet = data.Read<WalletChanged>();
        Player.LinkedCodes[(int)type] = wallet.Code;
        Player.NextCodeLinkTime[(int)type] = wallet.NextLink;
        Events.ScBankAccountLinkChangedAction(type);
        AnalyticsEvent.WalletLink(false);
    }

    public void ScReceiveBankInfo(NetObject data)
    {
        var wallet = data.Read<WalletState>();
        Player.SetExchangeNFTPoint(wallet.LaurelsExchanged ?? Player.GetExchangeNFTPoint());
        Player.SetLootingP2EPoint(wallet.LaurelsToday);
        TellState(wallet.Relics, wallet.WeekEnds);
    }

    /// <summary>Points are exchanged up to a limit that is reset from time to time.</summary>
    public void ScReceiveBankExchange(NetObject data)
    {
        var exchanged = data.Read<LaurelsExchanged>();
        // Laurels is the sum exchanged so far, so only its growth is paid: 100 before, 130 now and
        // a balance of 500 leave 500 - (130 - 100) = 470. The stored sum must therefore be
        // replaced after this line.
        Player.UpdateP2EPoint(Player.GetP2EPoint() - (exchanged.Laurels - Player.GetExchangeNFTPoint()));
        Player.UpdateCoin(exchanged.Coin);
        if (exchanged.WeekEnds != 0 && lastTimeReset == 0)
            AnalyticsEvent.FirstSwap();
        Player.SetExchangeNFTPoint(exchanged.Laurels);
        TellState(exchanged.Relics, exchanged.WeekEnds);
    }

    void TellState(int relics, long weekEnds)
    {
        lastTimeReset = weekEnds;
        Events.ScBankInfoAction(relics, weekEnds);
    }
}
