/*
 * Shows a template in English and then in four other languages, and tells which texts have no
 * room. Show builds the screen in a headless game of its own and reduces it to texts and pictures,
 * measured in the screen's coordinates. Check then compares each text with its English twin. The
 * language is global and stays as Show last set it, so dispose of the object once the checks are
 * done.
 */
using System.Numerics;

namespace Tamberlow.Kit;

/// <summary>Finds texts that have room in English, but not in every language. A screen is shown in each.</summary>
public sealed class TextRoom : IDisposable
{
    /// <summary>Some letters reach a little beyond the line that they stand on.</summary>
    const float Tolerance = 6;

    static readonly LanguageType[] Others = [LanguageType.Japanese, LanguageType.Thai, LanguageType.Chinese_Simple, LanguageType.Chinese_Traditional];

    /// <summary>A text of a screen, with the nearest picture behind all of it.</summary>
    sealed record Place(string Path, int Number, SceneObject? Row, string Text, Rect Area, string Ground,
        Dictionary<string, (string Key, Rect Area, float Depth)> Pictures, bool IsCutOff);

    /// <summary>Every text without room, of a template or sample.</summary>
    public IEnumerable<string> Check(string template)
    {
        var english = Show(template, LanguageType.English);
        return [.. english.Where(place => place.IsCutOff).Select(place => Tell(place, LanguageType.English)), .. Others.SelectMany(CheckIn)];

        string Tell(Place place, LanguageType language) => $"{template}: \"{place.Text}\" has no room in {language} ({place.Path})";

        IEnumerable<string> CheckIn(LanguageType language)
        {
            var places = Show(template, language);
            // A cut-off text is told in any case. Leaving its picture or running into a neighbour
            // is judged against English: texts that already overlap there are passed over, and a
            // text without a twin can only be told as cut off.
            return from place in places
                let before = Twin(place)
                where place.IsCutOff || Leaves(place, before)
                    || Array.Exists(places, other => Meet(place, other) && before is not null && Twin(other) is { } twin && !Meet(before, twin))
                select Tell(place, language);
        }

        // Several texts can share a path, so their number among the texts of that path has to
        // match too.
        Place? Twin(Place place) => Array.Find(english, other => (other.Path, other.Number) == (place.Path, place.Number));
    }

    /// <summary>
    /// The picture is the one behind the English text, but measured in this language, where it may
    /// have moved or grown. Without such a picture in both there is nothing to leave.
    /// </summary>
    static bool Leaves(Place place, Place? before) =>
        before is { Ground: not "" } && place.Pictures.TryGetValue(before.Ground, out var picture) && Overhang(place.Area, picture.Area) > Tolerance;

    /// <summary>Whether two texts of a row run into each other.</summary>
    static bool Meet(Place one, Place other) => one != other && one.Row == other.Row
        && Math.Min(one.Area.X + one.Area.Width, other.Area.X + other.Area.Width) - Math.Max(one.Area.X, other.Area.X) > Tolerance
        && Math.Min(one.Area.Y + one.Area.Height, other.Area.Y + other.Area.Height) - Math.Max(one.Area.Y, other.Area.Y) > Tolerance;

    public void Dispose() => L10N.Use(LanguageType.English, reloadDefault: true);

    static Place[] Show(string template, LanguageType language)
    {
        using var game = new Headless(framesPerSecond: 10);
        L10N.Use(language);
        Samples.Prepare();
        var screen = TemplateLibrary.Main.Find(template)!.Instantiate(game.Root);
        L10N.SetLang(screen, keepTextIfNotFound: true);
        game.Run(0.8);
        var pictures = screen.GetAllBelow<Sprite>().Where(sprite => sprite.SpriteName.Length > 0).GroupBy(sprite => sprite.Object.Path)
            .SelectMany(same => same.Select((sprite, number) =>
                (Key: $"{same.Key} {number}", Area: AreaOf(screen, sprite), Depth: sprite.Object.WorldPosition.Z))).ToDictionary(picture => picture.Key);
        // What turns is never twice at the same place.
        var labels = screen.GetAllBelow<Label>().FindAll(label => label.Text.Length > 0 && MathF.Abs(label.Object.WorldRotation.Z) < 0.01f);
        // The ground is the picture of smallest Z among those that hold the whole text and are not
        // in front of it: for a text at 2 and pictures at 1, 3 and 5, the one at 3. If there is
        // none, the default pair has a null key, which becomes an empty string.
        return [.. from label in labels
            let path = label.Object.Path
            let area = AreaOf(screen, label)
            let grounds = pictures.Where(picture => Overhang(area, picture.Value.Area) <= 0 && picture.Value.Depth >= label.Object.WorldPosition.Z)
                .OrderBy(picture => picture.Value.Depth)
            select new Place(path, labels.TakeWhile(other => other != label).Count(other => other.Object.Path == path),
                label.Object.Parent, label.Text, area, grounds.FirstOrDefault().Key ?? "", pictures, label.IsCutOff)];
    }

    /// <summary>How far a rectangle reaches beyond another one.</summary>
    static float Overhang(Rect inner, Rect outer) => Math.Max(
        Math.Max(outer.X - inner.X, inner.X + inner.Width - outer.X - outer.Width),
        Math.Max(outer.Y - inner.Y, inner.Y + inner.Height - outer.Y - outer.Height));

    static Rect AreaOf(SceneObject screen, Widget widget)
    {
        var area = WidgetArea.Of(widget);
        // A mirrored widget swaps its corners, so the smaller coordinate and the absolute
        // difference are taken: corners at X 30 and 10 give X 10 and width 20.
        var a = screen.ToLocal(widget.Object.ToWorld(new Vector3(area.X, area.Y, 0)));
        var b = screen.ToLocal(widget.Object.ToWorld(new Vector3(area.X + area.Width, area.Y + area.Height, 0)));
        return new Rect(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Abs(b.X - a.X), Math.Abs(b.Y - a.Y));
    }
}
