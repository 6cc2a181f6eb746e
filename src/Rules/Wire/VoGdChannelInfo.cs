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
}
