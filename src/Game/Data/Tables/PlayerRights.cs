namespace Tamberlow.Data;

/// <summary>What the tables hold for the player of this game.</summary>
public static class PlayerRights
{
    static DaoUdPlayer Player => User.Player;

    public static bool IsFeatureUnlocked(this GameDataManager tables, FeatureLevelLimit type) => tables.IsFeatureUnlocked(type, Player.GetLevel());

    /// <summary>A key that no feature has is open to everybody.</summary>
    public static bool IsFeatureUnlocked(this GameDataManager tables, string featureTypeKeyString) =>
        Player.GetLevel() >= tables.GetFeatureUnlockLevel(featureTypeKeyString);

    /// <summary>What the player's account and passes allow together.</summary>
    public static VoGdVIP GetVIPByLevel(this GameDataManager tables) => tables.GetRights(Player.korvantPass, Player.p2ePass);

    /// <summary>The key of why the player may not enter, if so; game masters always may.</summary>
    public static string? GetRefusal(this VoGdChannelInfo channel, bool hasCharacter) => channel.Status switch
    {
        _ when User.IsGameMaster != 0 => null,
        1 or 2 => "ERR_SERVER_NOTOPEN",
        3 when !hasCharacter => "ERR_SERVER_NOTOPEN1",
        _ => null,
    };
}
