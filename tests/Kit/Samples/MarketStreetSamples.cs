using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for gifts, the wheel and the season pass.</summary>
public sealed class MarketStreetSamples : Component
{
    static long In(double days) => new DateTimeOffset(Clock.UtcNow.AddDays(days)).ToUnixTimeMilliseconds();

    /// <summary>So many mornings.</summary>
    public void Come(int day) => Object.GetBelow<AttendancePopup>(includeInactive: true)!.SaveRewards([], day, In(day == 8 ? 0.5 : 14.5 - day));

    /// <summary>Free turns of the wheel.</summary>
    public void Turns(int count)
    {
        User.Player.UpdateOffering(count);
        Object.SetActive(false);
        Object.SetActive(true);
    }

    public void Spin(int prize) => Object.Get<RoulettePopup>()!.OnServerSpin(prize, [new(20, AllResourceType.Point)]);

    /// <summary>
    /// Points, the last steps taken in the three passes (-1 for one that the player does not have), and what is shown: 0 what the
    /// passes give, 1 the rewards, 2 the shop.
    /// </summary>
    public void Pass(string state)
    {
        var numbers = Array.ConvertAll(state.Split(' '), part => int.Parse(part, CultureInfo.InvariantCulture));
        var player = User.Player;
        player.CurrentSeasonIdx = 3;
        player.CurrentPassPoint = numbers[0];
        player.freePassRewarded = numbers[1];
        player.korvantPass = numbers[2] >= 0;
        player.korvantPassRewarded = numbers[2];
        player.p2ePass = numbers[3] >= 0;
        player.p2ePassRewarded = numbers[3];
        User.BattlePassSeason.SetSeasonInfo([new() { seasonID = 4, startTime = In(-9.8), endTime = In(18.2) }]);
        foreach (var product in Tables.Shop.GetAllData())
            product.gbAvailable = product.sAvailable = !product.IsForMoney;
        if (numbers[4] < 2)
            BattlePassPopup.OpenPopup(numbers[4] > 0);
        else
            Object.GetBelow<VShoppingPopup>(includeInactive: true)!.OpenPopup((int)VShoppingPopup.Category.BattlePass, false);
    }
}
