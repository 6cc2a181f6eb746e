namespace Tamberlow.Data;

/// <summary>A season of the season pass. Times are milliseconds since 1970, UTC.</summary>
public sealed class VoUdBattlePassSeason
{
    public int seasonID;
    public long startTime, endTime;
    public long korvantHalfPassStartTime, p2eHalfPassStartTime;
    public byte isKorvantPassOpen, isP2ePassOpen;
}
