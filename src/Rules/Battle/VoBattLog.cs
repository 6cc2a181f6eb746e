using System.Globalization;

namespace Tamberlow.Data;

/// <summary>One fight of a battle of many, as the server resolved it. The battle scene checks its own fights against these.</summary>
public sealed class VoBattLog
{
    public int No, Result, AttackPNo, DefPNo, WinCount, Seed;
    public bool IsUse;

    /// <summary>A pairing that has just ended; the winner's victories do not count it yet.</summary>
    public static string Write(BoardGroup group) => string.Create(CultureInfo.InvariantCulture,
        $"{group.GroupNo}|{group.GetAttackPlayerId()}|{Math.Abs(group.GetDefancePlayerId())}|{group.Result}|{group.Winner!.Wins}|{group.rndSeedIndex}");

    public void SetData(string line)
    {
        var fields = line.Split('|');
        No = Number(fields[0]);
        AttackPNo = Number(fields[1]);
        DefPNo = Number(fields[2]);
        Result = int.Parse(fields[3], CultureInfo.InvariantCulture);
        WinCount = int.Parse(fields[4], CultureInfo.InvariantCulture);
        Seed = int.Parse(fields[5], CultureInfo.InvariantCulture);
        IsUse = false;
    }

    static int Number(string text) => (int)double.Parse(text, CultureInfo.InvariantCulture);
}
