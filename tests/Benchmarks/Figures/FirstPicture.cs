using System.Diagnostics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>The program's way from the start of its process to the first picture: the title.</summary>
sealed class FirstPicture : IFigure
{
    public void Measure()
    {
        GameStart.Open(hidden: true);
        while (!GameStart.HasPicture)
            Stage.Frame();
        Stage.Frame();
        Figure.Print("first_picture_s", (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds);
    }
}
