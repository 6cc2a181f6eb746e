using System.Globalization;

namespace Tamberlow.Core;

/// <summary>Shows the frame rate and, when it goes, appends what it saw each second to a file, for whoever tunes the game.</summary>
public sealed class FpsViewer : Component
{
    public Label? lbFps;

    readonly List<float> fpsSaved = [];
    float _time;

    static string FilePath => DataFolder.Resolve($"FPSSaved{Device.Model.Replace(' ', '-')}.fps");

    public string GetUpdatedFPS()
    {
        var rate = 1 / Clock.Delta;
        var text = string.Format(CultureInfo.CurrentCulture, "{0:N1} FPS ({1:N1}ms)", rate, Clock.Delta * 1000);
        _time += Clock.Delta;
        if (_time >= 1)
        {
            fpsSaved.Add(rate);
            _time = 0;
        }
        if (lbFps is not null)
            lbFps.Text = text;
        return text;
    }

    protected override void OnFrame()
    {
        if (Clock.Delta > 0)
            GetUpdatedFPS();
    }

    protected override void OnDestroyed()
    {
        if (fpsSaved.Count == 0)
            return;
        var sorted = fpsSaved.Order().ToList();
        Directory.CreateDirectory(DataFolder.Path);
        File.AppendAllLines(FilePath,
        [
            .. fpsSaved.Select(rate => $"{rate}"),
            Line("minimum", sorted[0]),
            Line("median", sorted[sorted.Count / 2]),
            Line("average", sorted.Average()),
        ]);
    }

    static string Line(string name, float rate) => $"{name}:{rate}fps, {1000 / rate}ms";
}
