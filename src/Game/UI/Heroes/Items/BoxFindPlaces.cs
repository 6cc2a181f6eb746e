using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Where the finds of a box belong: a few stand in an arch above it, the best one highest; many stand in rows above a smaller box.</summary>
static class BoxFindPlaces
{
    const int MostInArch = 5;
    const float Step = 320, Top = 375, Slope = 0.28f, BestSize = 1.38f;
    const float Width = 2000, Height = 680, Middle = 150, CellWidth = 290, CellHeight = 290, NameHeight = 44, SmallBox = 0.5f, SmallBoxPlace = -352;

    /// <summary>The finds come in the order in which they are shown: the best one last.</summary>
    public static void Arrange(IReadOnlyList<BoxFind> finds, SceneObject box)
    {
        if (finds.Count <= MostInArch)
        {
            Arch(finds);
            return;
        }
        box.Scale = new(SmallBox, SmallBox, 1);
        box.MoveTo(y: SmallBoxPlace);
        Rows(finds);
    }

    static void Arch(IReadOnlyList<BoxFind> finds)
    {
        var ways = Enumerable.Range(0, finds.Count).Select(i => (i - (finds.Count - 1) / 2f) * Step).OrderByDescending(Math.Abs);
        foreach (var (find, x) in finds.Zip(ways))
            find.Place = new(x, Top - Math.Abs(x) * Slope, find.Object.Position.Z);
        if (finds.Count > 0)
            finds[^1].Size = BestSize;
    }

    /// <summary>As large as there is room for all.</summary>
    static void Rows(IReadOnlyList<BoxFind> finds)
    {
        var size = 1f;
        while (Columns(size) * (int)(Height / CellHeight / size) < finds.Count)
            size *= 0.98f;
        var rows = (finds.Count + Columns(size) - 1) / Columns(size);
        var inRow = (finds.Count + rows - 1) / rows;
        for (var i = 0; i < finds.Count; i++)
        {
            var (row, column) = Math.DivRem(i, inRow);
            var length = Math.Min(inRow, finds.Count - row * inRow);
            var place = new Vector2((column - (length - 1) / 2f) * CellWidth, ((rows - 1) / 2f - row) * CellHeight + NameHeight) * size;
            finds[^(i + 1)].Place = new(place.X, place.Y + Middle, finds[i].Object.Position.Z);
            finds[^(i + 1)].Size = size;
        }
    }

    static int Columns(float size) => (int)(Width / CellWidth / size);
}
