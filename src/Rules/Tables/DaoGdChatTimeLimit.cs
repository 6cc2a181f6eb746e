namespace Tamberlow.Data;

/// <summary>How many messages a chat channel takes within how many seconds.</summary>
public sealed class VoGdTimeLimit
{
    public int idx;
    [Column("Range")] public float chatRange;
    [Column("Count")] public int chatCount;
}

public sealed class DaoGdChatTimeLimit(TableSource tables)
{
    readonly Dictionary<int, VoGdTimeLimit> _dataList = tables.Rows<VoGdTimeLimit>("cChatTimeLimit.csv").ByKey(l => l.idx);

    public VoGdTimeLimit? GetTimeLimit(int type) => _dataList.GetValueOrDefault(type);
    public Dictionary<int, VoGdTimeLimit> GetList() => _dataList;
}
