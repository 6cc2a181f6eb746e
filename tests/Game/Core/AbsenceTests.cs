/*
 * Checks what Absence.CatchUp takes off the stored countdowns when the player was away for a given
 * time. SmallGame.Start supplies the state, the test sets countdowns in it, runs CatchUp and reads
 * them back. The shared collection keeps these tests from running beside others that use the
 * running game.
 */
namespace Tamberlow.Game.Tests.Core;

[Collection(RunningGame.Name)]
public sealed class AbsenceTests : IDisposable
{
    readonly UserDataManager _user = SmallGame.Start();

    /// <summary>Nobody is to be reminded of these mines.</summary>
    public void Dispose() => _user.ResourceProduct.InitOwnMineList();

    /// <summary>
    /// The two whole-number countdowns lose 125 of the 125.7, from 300 to 175 and from 200 to 75,
    /// while the float keeps the fraction, 174.3. An absence of 900 ends at 0, not below.
    /// </summary>
    [Theory]
    [InlineData(125.7, 175, 174.3f, 75)]
    [InlineData(900, 0, 0f, 0)]
    public void Countdowns_lose_the_time_away_but_never_more_than_they_have(double away, int donation, float investment, int protection)
    {
        _user.Player.UpdateDonationRemainTime(300);
        _user.Player.UpdateInvestmentRemainTime(300);
        _user.Player.UpdateProtectTime(200);
        new Absence(away).CatchUp();
        Assert.Equal((donation, investment, protection),
            (_user.Player.GetDoationRemainTime(), _user.Player.GetInvestmentRemainTime(), _user.Player.GetProtectTime()));
    }

    [Fact]
    public void Places_whose_time_is_over_are_asked_about_or_become_free()
    {
        _user.Player.UpdateOwnerPlayerID(1);
        _user.ResourceProduct.AddOwnMineList(new VoUdMine { OwnerMineID = 1, OwnerPlayerID = 1, EResourceProductID = 1, RemainTime = 30 });
        _user.ResourceProduct.AddOwnMineList(new VoUdMine { OwnerMineID = 2, OwnerPlayerID = 1, EResourceProductID = 2, RemainTime = 50 });
        _user.ResourceProduct.GetFarmList().Add(new VoUdFarm { OwnerFarmID = 3, OwnerPlayerID = 7, ECountryTypeID = 2, RemainTime = 40 });

        // After 40 the mines stand at -1 and 10, and the farm, exactly at its end, is free. The
        // further 5 takes the second mine to 5 but must leave the -1 alone.
        new Absence(40).CatchUp();
        new Absence(5).CatchUp();

        Assert.Equal([-1, 5], _user.ResourceProduct.GetOwnMineList().Select(mine => mine.RemainTime));
        Assert.Equal((-1, 0, 0), _user.ResourceProduct.GetFarmList().Select(farm => (farm.OwnerPlayerID, farm.ECountryTypeID, farm.RemainTime)).Single());
    }
}
