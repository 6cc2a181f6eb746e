/*
 * Builds the whole pack of figures from the lists of heroes, captains, soldiers and beasts. Build
 * first paints the portraits in parallel and writes their atlas, then joins soldiers, beasts and
 * the sprites of Effects into the battle atlas, and last writes the data as JSON. Portray makes
 * the two pictures of a hero or captain, while UnitPortraits serves soldiers and beasts.
 */
using System.Collections.Concurrent;
using SkiaSharp;
using Tamberlow.Art.Figures.Beasts;
using Tamberlow.Art.Figures.Portraits;
using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Art.Figures;

/// <summary>Portraits of heroes and units, the parts of soldiers and beasts with the book that moves them, missiles and blows.</summary>
public static class FiguresKit
{
    static readonly SKRectI Face = SKRectI.Create(92, 58, 456, 456);

    public static void Build(Pack pack)
    {
        // Painters on several threads add to this bag, which keeps no order; the full pictures are
        // therefore sorted by path below.
        var portraits = new ConcurrentBag<(Sprite Face, Sprite Full)>();
        (string Name, Func<(SKImage Face, SKImage Full)> Paint)[] sitters =
        [
            .. Heroes.All.Concat(Captains.All).Select(hero => (hero.Sprite, new Func<(SKImage, SKImage)>(() => Portray(hero)))),
            .. Army.All.Select(soldier => (soldier.Sprite, new Func<(SKImage, SKImage)>(() => UnitPortraits.Paint(soldier)))),
            .. Menagerie.All.Select(beast => (beast.Sprite, new Func<(SKImage, SKImage)>(() => UnitPortraits.Paint(beast)))),
        ];
        // Sitters are handed out as threads come free, not in fixed shares. Pack.Add is called
        // from inside the loop, so it has to bear calls from several threads.
        Parallel.ForEach(Partitioner.Create(sitters, loadBalance: true), sitter =>
        {
            var (face, full) = sitter.Paint();
            pack.Add($"atlas/UnitPortrait/{sitter.Name}_full.png", full.ToPng());
            portraits.Add((new(sitter.Name, face), new(sitter.Name + "_full", full)));
        });
        Atlas.Write(pack, "atlas/UI/Atlas_HeroPortrait", 1, [[.. portraits.Select(portrait => portrait.Face)]],
            [.. portraits.Select(portrait => ($"atlas/UnitPortrait/{portrait.Full.Name}.png", portrait.Full))
                .OrderBy(page => page.Item1, StringComparer.Ordinal)]);
        // Effect frames are grouped by name without the last three characters, so a number such as
        // _03 must have exactly two digits.
        var effects = Effects.Paint().ToLookup(effect => effect.Name.StartsWith("fx_", StringComparison.Ordinal));
        pack.AddAtlas("atlas/Battle",
        [
            [.. Army.All.AsParallel().AsOrdered().SelectMany(Barracks.Paint), .. effects[false]],
            .. effects[true].GroupBy(frame => frame.Name[..^"_00".Length]).Select(light => light.ToArray()),
            .. Menagerie.All.AsParallel().AsOrdered().Select(beast => BeastPainter.Paint(beast).ToArray()),
        ]);
        pack.AddJson("Data/figures.json", Menagerie.Join(Barracks.Muster(Army.All)));
        pack.AddJson("Data/heroes.json",
            Heroes.All.Select(hero => new { hero.Id, hero.Name, Sex = $"{hero.Sex}", hero.Age, Culture = $"{hero.Culture}", hero.Sprite }));
    }

    /// <summary>
    /// The face is a square of 456 cut from the full picture and shrunk to 256. The hero's Id seeds
    /// the backdrop, so the same hero gets the same brush strokes.
    /// </summary>
    static (SKImage Face, SKImage Full) Portray(Hero hero)
    {
        using var painted = new PortraitPainter(new Bust(hero)).Paint();
        var full = SKImage.FromBitmap(painted);
        return (Framing.Framed(256, hero.Backdrop, hero.Id, canvas => canvas.DrawImage(full, Face, SKRect.Create(256, 256), Picture.Smooth)), full);
    }
}
