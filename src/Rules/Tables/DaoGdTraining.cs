namespace Tamberlow.Data;

/// <summary>Experience that the three training schools give, by their level: a minute of training, and at once.</summary>
public sealed class VoGdTrainingExp
{
    public int idx, Level, DefaultExp, AddExp, DefaultExp2, AddExp2, DefaultExp3, AddExp3;
}

public sealed class DaoGdTrainingExp(TableSource tables)
{
    readonly List<VoGdTrainingExp> _list = tables.Rows<VoGdTrainingExp>("etrainingexp.csv");

    public VoGdTrainingExp? GetTrainingExp(int val) => _list.Find(e => e.Level == val);
}

[Strict]
public sealed class VoGdTrainingNeedResource
{
    public int idx, Level, NeedExploit, NeedCoin, DonationExploit;
}

public sealed class DaoGdTrainingNeedResource(TableSource tables)
{
    readonly List<VoGdTrainingNeedResource> _list = tables.Rows<VoGdTrainingNeedResource>("etrainingneedresource.csv");

    public VoGdTrainingNeedResource? GetTrainingNeedRes(int lv) => _list.Find(r => r.Level == lv);
}

/// <summary>How long a hero can be sent to train, in minutes.</summary>
[Strict]
public sealed class VoGdTrainingTime
{
    public int idx;
    [Text] public string Name = "";
    public int TrainingTime, EVIPID, NeedPoint;
    public float NeedCoinPN;

    /// <summary>Coin and exploit for a player of a level; nothing where gold is asked for, or where the level has no row.</summary>
    public (int Coin, int Exploit) GetPrice(int playerLevel) =>
        NeedPoint < 1 && Tables.GetTrainingNeedRes(playerLevel) is { } need
            ? ((int)MathF.Ceiling(NeedCoinPN * need.NeedCoin), (int)MathF.Ceiling(NeedCoinPN * need.NeedExploit))
            : default;

    /// <summary>Gold for this length at an intensity.</summary>
    public int GetGold(VoGdTrainingType intensity) => (int)MathF.Ceiling(NeedPoint + intensity.NeedPoint * TrainingTime / 60f);
}

public sealed class DaoGdTrainingTime(TableSource tables)
{
    readonly List<VoGdTrainingTime> _list = tables.Rows<VoGdTrainingTime>("etrainingtime.csv");

    public List<VoGdTrainingTime> GetAllTrainingTimeData() => _list;
    public VoGdTrainingTime? GetTrainingTimeData(int val) => _list.Find(t => t.idx == val);
}

/// <summary>How hard a hero trains.</summary>
[Strict]
public sealed class VoGdTrainingType
{
    public int idx;
    [Text] public string Name = "";
    public int NeedPoint;
    public float IncreaseRate;
    public int EVIPID;
}

public sealed class DaoGdTrainingType(TableSource tables)
{
    readonly List<VoGdTrainingType> _list = tables.Rows<VoGdTrainingType>("etrainingtype.csv");

    public List<VoGdTrainingType> GetTrainingTypeData() => _list;
    public VoGdTrainingType? GetTrainingTypeData(int val) => _list.Find(t => t.idx == val);
}
