namespace Tamberlow.Data;

/// <summary>How many the player has of each jewel.</summary>
public sealed class VoUdJewelry
{
    const int FirstJewel = 4001;

    /// <summary>The counts by jewel, from the first on. None until the server has told them.</summary>
    public int[]? ArrayJewelry;

    /// <summary>The jewels of which there is at least one.</summary>
    public List<VoGdJewelry>? listJewelry;

    public void SetJewelry(int[] counts)
    {
        ArrayJewelry = counts;
        listJewelry = [];
        for (var i = 0; i < counts.Length; i++)
        {
            if (counts[i] > 0)
                AddToList(FirstJewel + i);
        }
    }

    public void SetJewelryCount(int jewelId, int count)
    {
        if (ArrayJewelry is null || !ArrayJewelry.Holds(jewelId - FirstJewel))
            return;
        var old = ArrayJewelry[jewelId - FirstJewel];
        if (old > 0 && count < 1)
            listJewelry!.RemoveAll(jewel => jewel.idx == jewelId);
        else if (old < 1 && count > 0)
            AddToList(jewelId);
        ArrayJewelry[jewelId - FirstJewel] = count;
    }

    public List<VoGdJewelry>? GetJewelryList() => listJewelry;

    public int GetJewelryCount(int jewelId) =>
        ArrayJewelry is not null && ArrayJewelry.Holds(jewelId - FirstJewel) ? ArrayJewelry[jewelId - FirstJewel] : -1;

    void AddToList(int jewelId)
    {
        if (Tables.GetJewelry(jewelId) is { } jewel)
            listJewelry!.Add(jewel);
    }
}
