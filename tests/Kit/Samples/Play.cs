using System.Globalization;

namespace Tamberlow.Kit;

/// <summary>
/// Brings the components beside it into a state that is worth a picture. A step is a method's name and, behind a colon,
/// its argument: <c>Steps="SetTitle: Finish now?, SetButtonType: 1"</c>
/// </summary>
public sealed class Play : Component
{
    public string[] Steps = [];

    protected override void OnFirstFrame() => StartTask(Run());

    /// <summary>A page may need a frame before the next step finds all of it.</summary>
    IEnumerator<IWait?> Run()
    {
        foreach (var step in Steps)
        {
            var parts = step.Split(':', 2, StringSplitOptions.TrimEntries);
            Object.Send(parts[0], parts.Length == 1 ? null : Read(parts[1]));
            yield return null;
        }
    }

    static object Read(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : bool.TryParse(text, out var truth) ? truth : text.Replace(';', ',');
}
