using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for a steward's honours, guests and merchants.</summary>
public sealed class CourtSamples : Component
{
    /// <summary>A title, and the fame of its owner.</summary>
    public void Title(string title)
    {
        var numbers = Numbers(title);
        User.Player.UpdateEPlayerTitleID(numbers[0]);
        User.Player.UpdateFame(numbers[1]);
        Pay(0);
    }

    /// <summary>The pay is there; the city takes gifts again after so many seconds.</summary>
    public void Pay(int seconds) => Tell(isPaid: false, seconds);

    /// <summary>The same without pay.</summary>
    public void Paid(int seconds) => Tell(isPaid: true, seconds);

    /// <summary>Lives in another city.</summary>
    public void Live(int city) => User.Player._player.ECityID = city;

    public void Promote() => Prefabs.Create<PromotionMsgPopup>("Prefabs/Popup/PromotionMsgPopup.prefab", Object).OpenPopup();

    /// <summary>The city's loyalty, and how many banquets it had today.</summary>
    public void Banquets(string banquets)
    {
        var numbers = Numbers(banquets);
        User.Player.UpdateCityLoyalty(numbers[0]);
        User.Player.UpdateDayBanquet(numbers[1]);
    }

    public static void Feast() => NetworkEventDispatcher.GetInstance().ScBuyPublicOpinionAction();

    /// <summary>Merchants on the quay: their trade, the ranks that are there, and how long the crews must rest; a minus before it lets others sail.</summary>
    public void Merchants(string quay)
    {
        var numbers = Numbers(quay);
        var ranks = $"{numbers[1]}";
        int At(int rank) => ranks.Contains($"{rank}", StringComparison.Ordinal) ? numbers[0] * 10 + rank : 0;
        User.Player.SetDispatch(new()
        {
            DealerStatus1 = At(1), DealerStatus2 = At(2), DealerStatus3 = At(3), DealerStatus4 = At(4), RemainTime = Math.Abs(numbers[2]),
            IsWait = numbers[2] > 0, NextDealerTime = 8_073,
        });
        NetworkEventDispatcher.GetInstance().ScDispatchInfoAction();
    }

    /// <summary>One of them is back with a piece of equipment.</summary>
    public void Back(int piece)
    {
        var row = Tables.GetPartItemData(piece)!;
        NetworkEventDispatcher.GetInstance().ScDispatchStartAction(new()
        {
            OwnerItemID = 900, EItemID = piece, EItemTypeID = (int)AllResourceType.PartsItem, Count = 1, MainStat = row.MainInitialStat,
            SubStat = row.SubInitialStat, EJewelryID = [0, 0, -1, -1],
        });
    }

    /// <summary>The partner's platform, a linked wallet, laurels and those that were exchanged this week.</summary>
    public void Wallet(string wallet)
    {
        Config.WalletURL = "https://wallet.example";
        var parts = wallet.Split(' ');
        User.Player.LinkedCodes = [parts[0] == "none" ? "" : parts[0]];
        User.Player.UpdateP2EPoint(int.Parse(parts[1], CultureInfo.InvariantCulture));
        User.Player.SetExchangeNFTPoint(int.Parse(parts[2], CultureInfo.InvariantCulture));
    }

    public void Relics(int count) =>
        NetworkEventDispatcher.GetInstance().ScBankInfoAction(count, new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds() + 274_320_000);

    protected override void OnDestroyed() => Config.WalletURL = "";

    static void Tell(bool isPaid, int seconds)
    {
        User.Player.UpdatePromotion(!isPaid, seconds);
        SMReceiveManager.GetInstance().netRecivePromotion.isInfoReceived = true;
        NetworkEventDispatcher.GetInstance().ScPromotioinInfoAction();
    }

    static int[] Numbers(string text) => Array.ConvertAll(text.Split(' '), part => int.Parse(part, CultureInfo.InvariantCulture));
}
