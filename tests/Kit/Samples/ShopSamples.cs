using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for the shop, as the server would answer.</summary>
public sealed class ShopSamples : Component
{
    static DaoGdShop Shop => Tables.Shop;

    /// <summary>Opens a shelf, with laurels to spend. There is a store when its gold is looked at.</summary>
    public void Shelf(int category)
    {
        User.Player.p2ePoint = 320;
        var shop = Object.GetBelow<VShoppingPopup>(includeInactive: true)!;
        shop.OpenPopup();
        Offer(category == (int)VShoppingPopup.Category.Resource);
        Sold("");
        shop.SelectButton(category);
    }

    /// <summary>Scrolls to the end of the shelf.</summary>
    public void Last() => StartTask(ScrollToLast());

    /// <summary>What was bought already: "purse 3, books 1".</summary>
    public static void Sold(string products)
    {
        var bought = products.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(product => product.Split(' ')).ToDictionary(part => part[0], part => int.Parse(part[1], CultureInfo.InvariantCulture));
        Shop.OnServerProductListUpdate(Shop.GetAllData().ToDictionary(product => product.productid, product => bought.GetValueOrDefault(product.productid)));
        NetworkEventDispatcher.GetInstance().ScShopItemUpdateAction();
    }

    /// <summary>The offer of a level, for so many more hours.</summary>
    public void Offer(string levelAndHours)
    {
        var numbers = levelAndHours.Split(' ');
        Offer(isForMoney: false);
        Sold("");
        Shop.GetItem($"offer_{numbers[0]}")!.limitedPurchasDate = Clock.UtcNow.AddHours(double.Parse(numbers[1], CultureInfo.InvariantCulture));
        Object.GetBelow<ShopLimitPurchasePanel>(includeInactive: true)!.OpenPopup();
    }

    /// <summary>So many days are left of what was bought for a month.</summary>
    public static void Running(int days)
    {
        var player = User.Player;
        (player.LoginBonusType1, player.TimeAdFreePackExpire) =
            (days, Clock.UtcNow.AddDays(days).Ticks / TimeSpan.TicksPerMillisecond - DateTime.UnixEpoch.Ticks / TimeSpan.TicksPerMillisecond);
    }

    /// <summary>One package by itself.</summary>
    public void Package(string product) => Object.GetBelow<ShopPackagePurchasePopup>()!.Select(Shop.GetItem(product)!);

    static void Offer(bool isForMoney)
    {
        foreach (var product in Shop.GetAllData())
        {
            product.gbAvailable = isForMoney || !product.IsForMoney;
            product.price_en = "$ 4.99";
        }
    }

    /// <summary>The rows find their places first.</summary>
    IEnumerator<IWait?> ScrollToLast()
    {
        yield return null;
        Object.GetBelow<ShopListPanel>()!.dragListTab._drag.SetRelativePosition(0, 1);
    }
}
