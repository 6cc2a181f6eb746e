using System.Text.Json.Serialization;

namespace Tamberlow.Data;

/// <summary>A game server that a player can choose.</summary>
public sealed class VoGdChannelInfo
{
    public int Idx, sortIdx, Status, Max, Count, Port, version, ismerge;
    [JsonPropertyName("recommend")]
    public int recommended;
    public string Ip = "", ZoneName = "", ChannelName = "", Channelkey = "";
    [JsonIgnore]
    public string NickName = "";

    /// <summary>The key of why the player may not enter, if so; game masters always may.</summary>
    public string? GetRefusal(bool hasCharacter) => Status switch
    {
        _ when UserDataManager.GetInstance().IsGameMaster != 0 => null,
        1 or 2 => "ERR_SERVER_NOTOPEN",
        3 when !hasCharacter => "ERR_SERVER_NOTOPEN1",
        _ => null,
    };
}

// What replies leave here for the screens to read.
public sealed partial class GameDataManager
{
    /// <summary>Where the next battle starts in the table of random numbers.</summary>
    public int RandomSeed { get; set; }
    public int IsFullHP { get; set; }
    /// <summary>A battle from a mail is being replayed.</summary>
    public bool MailReplay { get; set; }
    /// <summary>The battle is an arena fight.</summary>
    public bool ColosseumBatle { get; set; }

    /// <summary>The arena's fight was over long ago.</summary>
    public bool IsColosseumReplay { get; set; }
    public bool IsColosseumBattleFormationLoadComp { get; set; }

    public int isRoulette { get; set; }
    public bool isResearchLoadComp { get; set; }
    public bool isArousal { get; set; }
    public bool IsTempItemLoadComp { get; set; }
    public bool IsLoadComplateJarTable { get; set; }

    public bool IsOpenNpcClearAlarm { get; set; }

    /// <summary>Nobody stands in the battle's city any more, and its people give these things.</summary>
    public bool isNpcAllClaerAlarm { get; set; }
    public ResourcePair[] NpcAllClearBonus { get; set; } = [];

    public bool isFCodeUser { get; set; }
    public long FCodeUserOwnerPlayerId { get; set; }
    public int InviteCount { get; set; }

    /// <summary>The chat channels shown, as a mask.</summary>
    public static int ChatType { get; set; }
    /// <summary>The stage map was opened by the button of the winter or the autumn event.</summary>
    public static bool IsWBattleClick { get; set; }
    public static bool IsAutmnBattleClick { get; set; }

    /// <summary>When the armies of the day's event battles stand up again, on the server's clock; the last time when they will not.</summary>
    public DateTime BattleArmyResetTime
    {
        get
        {
            const int Morning = 5;
            var now = GameTime.GetInstance().GetServerTime();
            var day = now.AddHours(-Morning).Date;
            DateTime[] resets = [.. GetSessionData(UserDataManager.GetInstance().Player.GetESeasonID())?.ArmyResetHours.Select(hour => day.AddHours(hour)) ?? []];
            return resets.FirstOrDefault(reset => reset > now, resets.LastOrDefault());
        }
    }

    public List<VoGdChannelInfo>? ChannelInfo { get; set; }

    public VoGdChannelInfo? GetChannelInfo(int idx) => ChannelInfo?.Find(c => c.Idx == idx);

    /// <summary>No service keeps achievements.</summary>
    public void IncAchievement(string key, int numStep) { }
}
