/*
 * Times a fresh GameDataManager loading the tables, with the opening of the book left out.
 */
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Tamberlow.Sheets;

namespace Tamberlow.Benchmarks.Figures;

sealed class TablesSpeed : IFigure
{
    /// <summary>The first load counts: a game loads its tables once.</summary>
    public void Measure()
    {
        var tables = Book.Open(Path.Combine(Path.GetDirectoryName(Here())!, "../../../content/Data"));
        var start = Stopwatch.GetTimestamp();
        new GameDataManager().Load(tables);
        Figure.Print("tables_load_ms", Stopwatch.GetElapsedTime(start).TotalMilliseconds);
    }

    /// <summary>
    /// The compiler fills in the path of this source file, so the data is found from any working
    /// directory.
    /// </summary>
    static string Here([CallerFilePath] string path = "") => path;
}
