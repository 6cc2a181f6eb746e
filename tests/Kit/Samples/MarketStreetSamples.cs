using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>The steps of <see cref="Play"/> for gifts, the wheel and the season pass.</summary>
public sealed class MarketStreetSamples : Component
{
    static UserDataManager User => UserDataManager.GetInstance();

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

    public void Spin(int prize) => Object.Get<RoulettePopup>()!.OnServerSpin(prize, [new(20, Enums.AllResourceType.Point)]);
}
