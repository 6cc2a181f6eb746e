namespace Tamberlow.Data;

/// <summary>How much more a side deals for each point that its stat is ahead; the row's place is the difference.</summary>
public sealed class VoGdStatDamage
{
    public int idx;
    public float ratio;
}

public sealed class DaoGdStatDamage(TableSource tables)
{
    readonly List<VoGdStatDamage> _list = tables.Rows<VoGdStatDamage>("estatdamage.csv");

    public float GetDamageRatio(int statDiff) => _list.At((int)Math.Min(Math.Abs((long)statDiff), _list.Count - 1))?.ratio ?? 1;
}
