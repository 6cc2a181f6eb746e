/*
 * Packs the font files and, for each voice, descriptions that list its faces in order. Fill writes
 * one description for the voice alone and one for each language in Scripts; Add stores the files
 * and Describe the lists, both building the same paths from face, script and weight.
 */
using Tamberlow.Art;

namespace Tamberlow.Packer;

/// <summary>The three voices of the interface, each with replacements for what Latin letters cannot say.</summary>
static class Fonts
{
    /// <summary>
    /// Family and Face find the Latin font; Weight is the ending of the script fonts that go with
    /// it, so it can differ from the weight in Face, as in Title.
    /// </summary>
    static readonly Dictionary<string, (string Family, string Face, string Weight)> Voices = new()
    {
        ["Text"] = ("alegreya-sans", "AlegreyaSans_500Medium", "500Medium"),
        ["Strong"] = ("alegreya-sans", "AlegreyaSans_800ExtraBold", "800ExtraBold"),
        ["Title"] = ("cinzel", "Cinzel_700Bold", "800ExtraBold"),
    };

    /// <summary>By language; the first one also serves English.</summary>
    static readonly Dictionary<string, (string Family, string Name)> Scripts = new()
    {
        ["ja"] = ("noto-sans-jp", "NotoSansJP"), ["th"] = ("noto-sans-thai", "NotoSansThai"),
        ["zh-Hans"] = ("noto-sans-sc", "NotoSansSC"), ["zh-Hant"] = ("noto-sans-tc", "NotoSansTC"),
    };

    public static void Fill(Pack pack)
    {
        foreach (var (voice, (family, face, weight)) in Voices)
        {
            Add(pack, family, face);
            foreach (var (language, script) in Scripts)
            {
                // Title uses the same weight as Strong, whose turn has already added these files.
                // If Title got a weight of its own, they would have to be added here too.
                if (voice != "Title")
                    Add(pack, script.Family, $"{script.Name}_{weight}");
                // The language's own script comes before the others, because Chinese and Japanese
                // fonts share characters but draw them differently. Text_th lists
                // AlegreyaSans_500Medium, then NotoSansThai_500Medium, then the other three.
                Describe(pack, $"{voice}_{language}", face, [script, .. Scripts.Values.Where(other => other != script)], weight);
            }
            Describe(pack, voice, face, [.. Scripts.Values], weight);
        }
    }

    static void Add(Pack pack, string family, string face) => pack.Add($"Fonts/{face}.ttf", File.ReadAllBytes(Sources.FontFile(family, face)));

    /// <summary>
    /// The Latin face leads the list. The features are OpenType tags for lining figures and figures
    /// of equal width, which keep changing numbers from shifting.
    /// </summary>
    static void Describe(Pack pack, string name, string face, (string Family, string Name)[] scripts, string weight) =>
        pack.AddJson($"Fonts/{name}.font", new
        {
            faces = scripts.Select(script => $"Fonts/{script.Name}_{weight}.ttf").Prepend($"Fonts/{face}.ttf"),
            features = new[] { "lnum", "tnum" },
        });
}
