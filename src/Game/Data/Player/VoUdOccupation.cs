namespace Tamberlow.Data;

/// <summary>A city's place in the order of lords and lieges, as the area map shows it.</summary>
public sealed class VoUdOccupation
{
    public double OwnerPlayerID;
    public string NickName = "";
    public int Level;
    public string Message = "", GuildName = "";
    public int GuildMarkLevel, EGuildMarkID, ECountryTypeID;

    /// <summary>Seconds of protection from attacks left.</summary>
    public int SuspensionTime;
    public int EHostilityID, PageIndex, EObjectPositionID;

    /// <summary>The liege whom this player protects; 0 for none.</summary>
    public double ProtectPlayerID;
    public bool isProtected;
    [Daily] public bool HaveUsedProtectToday;
    public int sentCoin;
    public double lastSentTime;
    public long timeFameAvailable;

    /// <summary>Those who would defend the city, and how many of ten battles the player would win; nothing if nobody knows.</summary>
    public int? Defenders, Odds;

    /// <summary>What a caravan would bring from there; nothing where none can go.</summary>
    public int? Caravan;

    /// <summary>The coin that a vassal would pay in a day.</summary>
    public int? Tribute;

    /// <summary>How many times this player can still march for conquest today; nothing if nobody knows.</summary>
    public int? Conquests;

    /// <summary>How many of ten battles for the city's oath the player would win, where others would fight them than its defenders.</summary>
    public int? ConquestOdds;

    public VoUdOccupationPlayer? _lordPlayer;
    public List<VoUdOccupationPlayer> _listLiegePlayer = [];

    /// <summary>Takes over what a newer record of the same player says; both then share one list of lieges.</summary>
    public void SetOccupation(VoUdOccupation other)
    {
        if (other.OwnerPlayerID != OwnerPlayerID)
            return;
        Level = other.Level;
        Message = other.Message;
        GuildName = other.GuildName;
        GuildMarkLevel = other.GuildMarkLevel;
        EGuildMarkID = other.EGuildMarkID;
        ECountryTypeID = other.ECountryTypeID;
        SuspensionTime = other.SuspensionTime;
        EHostilityID = other.EHostilityID;
        PageIndex = other.PageIndex;
        EObjectPositionID = other.EObjectPositionID;
        SetOccupationInfo(other);
    }

    public void SetOccupationInfo(VoUdOccupation other)
    {
        if (other.OwnerPlayerID != OwnerPlayerID)
            return;
        _lordPlayer = other._lordPlayer;
        _listLiegePlayer = other._listLiegePlayer;
    }

    public void AddLordPlayer(VoUdOccupationPlayer? player) => _lordPlayer = player;
    public void AddLiegePlayer(VoUdOccupationPlayer player) => _listLiegePlayer.Add(player);

    public void DeleteLiege(double playerId) => _listLiegePlayer.RemoveLast(liege => liege.OwnerPlayerID == playerId);
    public void DeleteLiege() => _listLiegePlayer.Clear();

    public void DeleteLord(double playerId)
    {
        if (_lordPlayer?.OwnerPlayerID == playerId)
            _lordPlayer = null;
    }

    public void DeleteLord() => _lordPlayer = null;

    public void SetProtectPlayerID(double playerId) => ProtectPlayerID = playerId;
    public double GetProtectPlayerID() => ProtectPlayerID;
}

public sealed class VoUdOccupationPlayer
{
    public double OwnerPlayerID;
    public string NickName = "";
    public int Level, EPlayerTitleID, ECountryTypeID;
    public string GuildName = "";
    public int GuildEmblem = -1, GuildEmblemLevel = -1;
    public int ECityID;

    /// <summary>Coin to collect, and when it was last collected.</summary>
    public int Coin;
    public double LastReceiveTime;
}
