using System.Numerics;
using Tamberlow.Core;
using Tamberlow.Engine;
using Tamberlow.Tables;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Kit;

/// <summary>
/// Finds texts that have room in English, but not in every language. A screen is shown twice: in English, and with the
/// longest text that any language has for each key.
/// </summary>
public sealed class TextRoom : IDisposable
{
    /// <summary>Some letters reach a little beyond the line that they stand on.</summary>
    const float Tolerance = 6;

    /// <summary>The language whose texts give way to the longest ones, with line breaks that suit all.</summary>
    const LanguageType Longest = LanguageType.Thai;

    static readonly (LanguageType Language, string File)[] Languages =
    [
        (LanguageType.English, "en"), (LanguageType.Japanese, "ja"), (LanguageType.Thai, "th"), (LanguageType.Chinese_Simple, "cn_s"), (LanguageType.Chinese_Traditional, "cn_t"),
    ];

    readonly Pack _texts = Pack.Open(SmallPack.Of((FileOf("th"), string.Join('\n', FindLongest().Select(text => $"{text.Key}|{text.Value}")))))!;

    /// <summary>A text of a screen, with the smallest picture that it stands on.</summary>
    sealed record Place(string Path, int Number, SceneObject? Row, string Text, Rect Area, Rect? Ground, bool IsCutOff);

    /// <summary>Every text without room, of a template or sample.</summary>
    public IEnumerable<string> Check(string template)
    {
        var english = Show(template, LanguageType.English);
        Assets.Add(_texts);
        var longest = Show(template, Longest);
        Assets.Replace([_texts], []);
        return from place in longest
            let before = Twin(place)
            where place.IsCutOff || Leaves(place, before?.Ground) || Array.Exists(longest, other => Meet(place, other) && before is not null && Twin(other) is { } twin && !Meet(before, twin))
            select $"{template}: \"{place.Text}\" has no room ({place.Path})";

        Place? Twin(Place place) => Array.Find(english, other => (other.Path, other.Number) == (place.Path, place.Number));
    }

    static bool Leaves(Place place, Rect? ground) => place.Ground is null && ground is { } room && Overhang(place.Area, room) > Tolerance;

    /// <summary>Whether two texts of a row run into each other.</summary>
    static bool Meet(Place one, Place other) => one != other && one.Row == other.Row
        && Math.Min(one.Area.X + one.Area.Width, other.Area.X + other.Area.Width) - Math.Max(one.Area.X, other.Area.X) > Tolerance
        && Math.Min(one.Area.Y + one.Area.Height, other.Area.Y + other.Area.Height) - Math.Max(one.Area.Y, other.Area.Y) > Tolerance;

    public void Dispose() => L10N.Use(LanguageType.English, reloadDefault: true);

    static string FileOf(string language) => $"Data/assetbundle/lang/lang_{language}.txt";

    static Dictionary<string, string> FindLongest()
    {
        var longest = new Dictionary<string, (string Text, float Width)>();
        var label = new Label();
        foreach (var (language, file) in Languages)
        {
            L10N.Use(language);
            foreach (var line in Assets.Load<TextAsset>(FileOf(file))!.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            {
                var (key, text) = (line[..line.IndexOf('|')], line[(line.IndexOf('|') + 1)..]);
                label.Text = text;
                if (label.UnwrappedSize.X is var width && width > longest.GetValueOrDefault(key).Width)
                    longest[key] = (text, width);
            }
        }
        return longest.ToDictionary(text => text.Key, text => text.Value.Text);
    }

    static Place[] Show(string template, LanguageType language)
    {
        using var game = new Headless(framesPerSecond: 10);
        L10N.Use(language);
        Samples.Prepare();
        var screen = TemplateLibrary.Main.Find(template)!.Instantiate(game.Root);
        L10N.SetLang(screen, keepTextIfNotFound: true);
        game.Run(0.8);
        var pictures = screen.GetAllBelow<Sprite>().Where(sprite => sprite.SpriteName.Length > 0).Select(sprite => AreaOf(screen, sprite)).ToArray();
        var labels = screen.GetAllBelow<Label>().FindAll(label => label.Text.Length > 0);
        return [.. from label in labels
            let path = label.Object.Path
            let area = AreaOf(screen, label)
            let grounds = pictures.Where(picture => Overhang(area, picture) <= 0).OrderBy(picture => picture.Width * picture.Height)
            select new Place(path, labels.TakeWhile(other => other != label).Count(other => other.Object.Path == path), label.Object.Parent, label.Text, area, grounds.Cast<Rect?>().FirstOrDefault(), label.IsCutOff)];
    }

    /// <summary>How far a rectangle reaches beyond another one.</summary>
    static float Overhang(Rect inner, Rect outer) => Math.Max(
        Math.Max(outer.X - inner.X, inner.X + inner.Width - outer.X - outer.Width),
        Math.Max(outer.Y - inner.Y, inner.Y + inner.Height - outer.Y - outer.Height));

    static Rect AreaOf(SceneObject screen, Widget widget)
    {
        var area = WidgetArea.Of(widget);
        var a = screen.ToLocal(widget.Object.ToWorld(new Vector3(area.X, area.Y, 0)));
        var b = screen.ToLocal(widget.Object.ToWorld(new Vector3(area.X + area.Width, area.Y + area.Height, 0)));
        return new Rect(Math.Min(a.X, b.X), Math.Min(a.Y, b.Y), Math.Abs(b.X - a.X), Math.Abs(b.Y - a.Y));
    }
}
