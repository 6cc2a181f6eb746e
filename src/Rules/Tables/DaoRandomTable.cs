namespace Tamberlow.Data;

[Strict]
public sealed class RandomNumber
{
    public int Number;
}

/// <summary>The dice of every battle: client and server walk through the same list from the same place.</summary>
public sealed class DaoRandomTable(TableSource tables)
{
    readonly int[] listnumber = [.. tables.Rows<RandomNumber>("erandomtable.csv").Select(r => r.Number)];

    public int Count => listnumber.Length;
    public int GetRandomIntVal(int s) => s < 0 || listnumber.Length == 0 ? 0 : listnumber[s % listnumber.Length];
    public float GetRandom(int s) => GetRandomIntVal(s) * 0.0001f;
}
