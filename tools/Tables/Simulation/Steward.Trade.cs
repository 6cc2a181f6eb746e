using Tamberlow.Net;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

// Caravans, merchants, the market and the shop.
public sealed partial class Steward
{
    /// <summary>
    /// How many people the player looks at before he sends an army, and to how many he tries to send a caravan: as it leaves he
    /// is told what it would bring, and may call it back.
    /// </summary>
    const int Looks = 24, Tries = 4;

    const int FirstWare = 1101, LastWare = 1108;

    bool LetIn()
    {
        var guests = _world.Players.Where(sender => sender.Caravan?.To == _id).Select(sender => sender.Caravan!.Id).Take(Player.GuestsLeft).ToArray();
        return guests.Length > 0 && Ask("Trade.RACCEPT", new() { { "T1", guests } });
    }

    /// <summary>To whom the way is worth most: great posts, in cities with other prices.</summary>
    bool SendCaravan()
    {
        if (Player.LevelOf(BuildingIdx.Trading) < 1 || Player.Caravan is not null || Player.CaravansLeft < Player.Post.TraderCount)
            return false;
        var hosts = _world.Players.Where(host => host != Player && host.LevelOf(BuildingIdx.Trading) > 0 && host.GuestsLeft > 0
            && TradeRules.CanTrade(Player.Country, host.Country)).ToList();
        if (hosts.Count == 0)
            return false;
        var best = Enumerable.Range(0, Tries).Select(_ => hosts[_world.Dice.Next(hosts.Count)]).MaxBy(host =>
            (Player.LevelOf(BuildingIdx.Trading) + host.LevelOf(BuildingIdx.Trading))
            * (50 + Math.Abs(_world.Towns.Find(Player.City)!.PriceLevel - _world.Towns.Find(host.City)!.PriceLevel)))!;
        _seconds = Tries * Click;
        return Ask("Trade.SEND", new() { { "T1", best.Id } });
    }

    /// <summary>The best merchant whom one can pay, while there is room for what he brings.</summary>
    bool SendMerchant()
    {
        if (Player.LevelOf(BuildingIdx.Trading) < 1 || !IsOpen(Player, FeatureLevelLimit.DISPATCH)
            || Player.BagCount >= Player.InventorySize || Player.Quay.MustRest(_world))
            return false;
        if (Player.Quay.Trade == 0)
            return Ask("Dispatch.INFO");
        var best = Player.Quay.Ranks.Select(rank => Tables.GetDispatchDealer(Player.Quay.Trade, rank, Player.Level))
            .Where(merchant => merchant.NeedCoin <= Spare)
            .MaxBy(merchant => merchant.DealerLevel);
        return best is not null && Ask("Dispatch.START", new() { { "D1", best.idx } });
    }

    /// <summary>Food is sold before it spoils outside a full storehouse; what the market does not take any more today goes through the back door.</summary>
    bool SellHarvest() => Player[Food] > 0.9 * Player.MaxFood && (Trade(-Harvest, isCheap: false) || Player[Food] >= Player.MaxFood && SellAtBackDoor(Harvest));

    /// <summary>What the next evening's soldiers leave over, and always what does not fit into the storehouse tomorrow.</summary>
    int Harvest => Math.Max(Player[Food] - (int)Provisions(Saved), Player[Food] / 10);

    bool SellAtBackDoor(int food) => Player.LevelOf(BuildingIdx.Market) > 0
        && Math.Min(food, (int)((Player.MaxCoin - Player[Coin]) / (Market.Visit(_world, Player.City).FoodPrice * MarketPrices.BlackYield)) - 1) is var count
        && count > Player.MaxFood / 10
        && Ask("Market.BLACK", new() { { "M1", count }, { "M2", 1 } });

    /// <summary>Food is bought for days when it is cheap, and sold when it is dear, if soldiers leave any.</summary>
    bool Bargain()
    {
        if (Player.LevelOf(BuildingIdx.Market) < 1)
            return false;
        var config = Tables.GetWorldConfig();
        var price = Market.Visit(_world, Player.City).FoodPrice * 2 / (config.MinFoodPrice + config.MaxFoodPrice);
        return price > 1.1 && Player[Food] > Provisions(Saved) && Trade(-Harvest, isCheap: false)
            || price < 0.9 && Player[Food] < 0.75 * Player.MaxFood && Trade(Player.MaxFood / 4, isCheap: true);
    }

    /// <summary>For whoever has never traded.</summary>
    bool TryMarket() => Trade(-Player.MaxFood / 20, isCheap: true) || Trade(Player.MaxFood / 20, isCheap: true);

    /// <summary>What the market does not trade any more today, soldiers' food comes through the back door.</summary>
    /// <param name="food">so much is bought, or sold if below 0</param>
    /// <param name="isCheap">only spare coin is spent</param>
    bool Trade(int food, bool isCheap)
    {
        if (Player.LevelOf(BuildingIdx.Market) < 1)
            return false;
        var left = Tables.GetMaxTradeValue(Player.LevelOf(BuildingIdx.Market)) - Player.Today.FoodTraded;
        var isBlack = food > 0 && !isCheap && left < food;
        var price = Market.Visit(_world, Player.City).FoodPrice * (isBlack ? MarketPrices.BlackCost : 1);
        var coin = food < 0 ? Player.MaxCoin - Player[Coin] : isCheap ? Spare : Player[Coin];
        var count = new[] { Math.Abs(food), isBlack ? food : left, (int)(coin / price) - 1, food < 0 ? int.MaxValue : Player.MaxFood - Player[Food] }.Min();
        if (count < (food > 0 && !isCheap ? Math.Min(food, Player.MaxFood / 50) : Player.MaxFood / 50))
            return false;
        return isBlack ? Ask("Market.BLACK", new() { { "M1", count }, { "M2", 0 } }) : Ask(food < 0 ? "Market.SELL" : "Market.BUY", new() { { "M1", count } });
    }

    /// <summary>Wares are there to be sold. When the bag is nearly full, the least of what nobody wears goes too.</summary>
    bool SellThings()
    {
        if (Player.Items.Find(item => item.Type == (int)NormalItem && item.Kind is >= FirstWare and <= LastWare) is { } wares)
            return Ask(new SellItem { Item = wares.Id, Count = wares.Count });
        if (Player.BagCount <= Player.InventorySize - 6)
            return false;
        var worst = Player.Items.Where(item => item.Wearer == 0 && Equipment(item) is not null && item.Sockets.All(gem => gem <= 0))
            .MinBy(item => Equipment(item)!.WearLevel + LevelsAGrade * Equipment(item)!.EGradeID);
        return worst is not null && Ask(new SellItem { Item = worst.Id, Count = 1 });
    }

    /// <summary>A finer piece is as good as a plain one for somebody who has come so much further.</summary>
    const int LevelsAGrade = 5;

    /// <summary>What lasts for a month is worth saving for; then gold goes for whatever there is enough for. Event coins are worth nothing tomorrow.</summary>
    bool Shop()
    {
        if (Player.Level < 8)
            return false;
        var shelf = Tables.Shop.GetAllData().Where(product => product.price > 0).ToList();
        var isSaving = shelf.Exists(IsWished);
        var goods = shelf.FindAll(product => IsWished(product) ? IsWorth(product.price, 1) : CanBuy(product) && (!isSaving || product.priceID != (int)Point));
        return goods.Count > 0 && goods[_world.Dice.Next(goods.Count)] is var chosen
            && Ask(chosen.priceID == (int)NFTPoint ? "Point.BUYP2E" : "Point.BUYITEM", new() { { "1", chosen.idx } });
    }

    /// <summary>A pass or daily deliveries that the player has not got.</summary>
    bool IsWished(VoGdPurchasableItem product) => (SHOP_ITEMTYPE)product.type switch
    {
        SHOP_ITEMTYPE.KORVANT_PASS1 => !Player.HasKorvantPass,
        SHOP_ITEMTYPE.P2E_PASS1 => !Player.HasP2EPass,
        SHOP_ITEMTYPE.LOGIN_VALUE or SHOP_ITEMTYPE.LOGIN_PREMIUM =>
            !Player.Deliveries.ContainsKey(product.idx) && Player.CountBought(_world, product) < product.limit_num,
        _ => false,
    };

    bool CanBuy(VoGdPurchasableItem product) =>
        Server.Shop.IsOnSale(_world, Player, product) && (product.limit_num < 1 || Player.CountBought(_world, product) < product.limit_num)
        && IsNeeded(product) && (SHOP_ITEMTYPE)product.type switch
        {
            SHOP_ITEMTYPE.KORVANT_PASS1 or SHOP_ITEMTYPE.KORVANT_PASS3 or SHOP_ITEMTYPE.P2E_PASS1 or SHOP_ITEMTYPE.P2E_PASS3
                or SHOP_ITEMTYPE.LOGIN_VALUE or SHOP_ITEMTYPE.LOGIN_PREMIUM or SHOP_ITEMTYPE.PURCHASED_ADPACK => false,
            SHOP_ITEMTYPE.PURCHASED_RAIDPACK => Player.RaidPack.IsOver(_world) && _habit.War > _habit.City && IsWorth(product.price),
            SHOP_ITEMTYPE.PURCHASED_WITH_P2EPoint => product.price <= Player[NFTPoint],
            SHOP_ITEMTYPE.PURCHASED_WITH_EVENTPoint => product.price <= (Player.FindStack(NormalItem, product.priceID)?.Count ?? 0),
            _ => IsWorth(product.price),
        };

    /// <summary>Nobody buys what he has plenty of.</summary>
    bool IsNeeded(VoGdPurchasableItem product) => (AllResourceType)product.reward_type switch
    {
        Coin => Player[Coin] + product.reward_num < Player.MaxCoin && product.reward_num > product.price * CoinForGold,
        Food => Player[Food] < Player.MaxFood / 4,
        MilitaryCommand => Player[MilitaryCommand] < 10,
        NormalItem => (Player.FindStack(NormalItem, product.reward_id)?.Count ?? 0) < product.reward_num,
        AwakenA or AwakenB or AwakenC => Player[(AllResourceType)product.reward_type] < 2 * product.reward_num,
        _ => true,
    };

    bool TakeHarbourShare() => !Harbours.IsOnProbation(_world, Player) && !Harbour.IsTimeOfWar(_world)
        && Harbours.HeldBy(_world, Player.Guild) is not null && Player.Today.HarbourShares == 0 && IsFirstTime("harbour") && Ask("Harbor.TRANSPORT");
}
