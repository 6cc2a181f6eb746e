namespace Tamberlow.Net;

/// <summary>The wallet: an account on the partner's platform, where partner points are exchanged.</summary>
public sealed class NetReciveBank : NetReciveBase
{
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
        Player.LinkedCodes[(int)type] = data.GetText("5");
        Player.NextCodeLinkTime[(int)type] = data.GetLong("6");
        Player.SetLootingP2EPoint(data.GetInt("4"));
        TellState(data);
        AnalyticsEvent.WalletLink(true);
    }

    public void ScReceiveBankLinkSimple(NetObject data, BankLinkAccountType type)
    {
        Player.LinkedCodes[(int)type] = data.GetText("1");
        Player.NextCodeLinkTime[(int)type] = data.GetLong("2");
        Events.ScBankAccountLinkChangedAction(type);
        AnalyticsEvent.WalletLink(false);
    }

    public void ScReceiveBankInfo(NetObject data)
    {
        Player.SetExchangeNFTPoint(data.GetInt("2"));
        Player.SetLootingP2EPoint(data.GetInt("4"));
        TellState(data);
    }

    /// <summary>Points are exchanged up to a limit that is reset from time to time.</summary>
    public void ScReceiveBankExchange(NetObject data)
    {
        var exchanged = data.GetInt("2");
        Player.UpdateP2EPoint(Player.GetP2EPoint() - (exchanged - Player.GetExchangeNFTPoint()));
        Player.UpdateCoin(data.GetInt("4"));
        if (data.GetLong("3") != 0 && lastTimeReset == 0)
            AnalyticsEvent.FirstSwap();
        Player.SetExchangeNFTPoint(exchanged);
        TellState(data);
    }

    void TellState(NetObject data)
    {
        lastTimeReset = data.GetLong("3");
        Events.ScBankInfoAction(data.GetInt("1"), lastTimeReset);
    }
}
