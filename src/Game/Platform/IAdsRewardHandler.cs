namespace Tamberlow.Platform;

/// <summary>What an advertisement gave, as its service reports it.</summary>
public sealed record AdReward(string Label, int Amount);

/// <summary>Hears how an advertisement ended that the player was shown for a reward.</summary>
public interface IAdsRewardHandler
{
    void OnReward(AdReward reward);

    /// <summary>There will be no reward; <paramref name="noMoreAds"/> tells that there is nothing to show at present.</summary>
    void OnWatchFailed(string error, bool noMoreAds);
}
