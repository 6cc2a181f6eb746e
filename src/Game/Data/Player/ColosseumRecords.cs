namespace Tamberlow.Data;

/// <summary>A player of the arena. Opponents have an id, a nickname and a hero; the player's own record has the rest.</summary>
public sealed class VoUdColosseumPlayer
{
    public double OwnerPlayerID;
    public string NickName = "";
    public int RankingPoint, StatPoint;

    /// <summary>The ranking points that the last fight has brought.</summary>
    public int LastPoints;

    [Daily] public int BattleCountOfDay;
    public int MaxBattleCount;
    public int EHeroID, HeroLevel;

    /// <summary>What scouts tell of a rival: victories in ten fights.</summary>
    public int? Odds;

    /// <summary>Seconds until the next battle.</summary>
    public int RemainBattleTime;
    public int Ranking;
    [Daily] public bool ReceiveRequital;
    public int RandomCount;
    [Daily] public int TodayPullCount;

    public void SetPlayerColosseum(VoUdColosseumPlayer other)
    {
        OwnerPlayerID = other.OwnerPlayerID;
        NickName = other.NickName;
        RankingPoint = other.RankingPoint;
        StatPoint = other.StatPoint;
        BattleCountOfDay = other.BattleCountOfDay;
        MaxBattleCount = other.MaxBattleCount;
        EHeroID = other.EHeroID;
        HeroLevel = other.HeroLevel;
        Odds = other.Odds;
        RemainBattleTime = other.RemainBattleTime;
        Ranking = other.Ranking;
        ReceiveRequital = other.ReceiveRequital;
        RandomCount = other.RandomCount;
        TodayPullCount = other.TodayPullCount;
    }
}

public sealed class VoUdColosseumItem
{
    public double OwnerColosseumItemID;
    public int EColosseumItemID, Count;
}

public sealed class VoUdColosseumReplay
{
    public double OwnerColosseumReplayID, StartTime;
    public string AttackNickName = "";
    public double AttackPlayerID;
    public string DefenceNickName = "";
    public double DefencePlayerID;
    public int Ranking, IsWin;

    public void SetReplay(VoUdColosseumReplay other)
    {
        OwnerColosseumReplayID = other.OwnerColosseumReplayID;
        StartTime = other.StartTime;
        AttackNickName = other.AttackNickName;
        AttackPlayerID = other.AttackPlayerID;
        DefenceNickName = other.DefenceNickName;
        DefencePlayerID = other.DefencePlayerID;
        Ranking = other.Ranking;
        IsWin = other.IsWin;
    }
}

public sealed class VoUdColosseumBattleFormation
{
    public int EBattleFormationID, IsSelected;

    /// <summary>The hero in each of the five slots, 0 for none.</summary>
    public List<double> ListHero = [.. new double[5]];

    public void SetOwnerHeroID(int idx, double id)
    {
        if (idx >= 0 && idx < ListHero.Count)
            ListHero[idx] = id;
    }

    public double GetOwnerHeroID(int idx) => idx >= 0 && idx < ListHero.Count ? ListHero[idx] : -1;

    public void SetBattleFormation(VoUdColosseumBattleFormation other)
    {
        IsSelected = other.IsSelected;
        ListHero = [.. other.ListHero];
    }
}
