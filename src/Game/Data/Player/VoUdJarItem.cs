/*
 * Holds one lottery jar: its received flag, its row from the jar table and its prize count. A jar
 * built without a table id has a null row until SetJarTable looks one up.
 */
namespace Tamberlow.Data;

/// <summary>One jar of the lottery.</summary>
public sealed class VoUdJarItem
{
    public bool IsReceive;
    public VoGdJarTable? eobj;

    /// <summary>How many of its prize the jar holds.</summary>
    public int JarPN;

    public VoUdJarItem() { }

    /// <summary>
    /// Leaves eobj null and sets the prize count to 1.
    /// </summary>
    public VoUdJarItem(bool isReceive)
    {
        IsReceive = isReceive;
        JarPN = 1;
    }

    public VoUdJarItem(bool isReceive, int jarTableId, int jarPN)
    {
        IsReceive = isReceive;
        SetJarTable(jarTableId);
        JarPN = jarPN;
    }

    public void SetIsReveiveState(bool isReceive) => IsReceive = isReceive;
    public void SetJarTable(int jarTableId) => eobj = Tables.GetEJarTable(jarTableId);
    public void SetJarPN(int jarPN) => JarPN = jarPN;
}
