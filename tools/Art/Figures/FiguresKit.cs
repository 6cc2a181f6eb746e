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
        var portraits = new ConcurrentBag<(Sprite Face, Sprite Full)>();
        Func<(string Name, SKImage Face, SKImage Full)>[] sitters =
        [
            .. Heroes.All.Concat(Captains.All).Select<Hero, Func<(string, SKImage, SKImage)>>(hero => () => Portray(hero)),
            .. Army.All.Select<Soldier, Func<(string, SKImage, SKImage)>>(soldier => () => UnitPortraits.Paint(soldier) is var (face, full)
                ? (soldier.Sprite, face, full) : default),
            .. Menagerie.All.Select<Beast, Func<(string, SKImage, SKImage)>>(beast => () => UnitPortraits.Paint(beast) is var (face, full)
                ? (beast.Sprite, face, full) : default),
        ];
        Parallel.ForEach(Partitioner.Create(sitters, loadBalance: true), sitter =>
        {
            var (name, face, full) = sitter();
            pack.Add($"atlas/UnitPortrait/{name}_full.png", full.ToPng());
            portraits.Add((new(name, face), new(name + "_full", full)));
        });
        Atlas.Write(pack, "atlas/UI/Atlas_HeroPortrait", 1, [[.. portraits.Select(portrait => portrait.Face)]],
            [.. portraits.Select(portrait => ($"atlas/UnitPortrait/{portrait.Full.Name}.png", portrait.Full))
                .OrderBy(page => page.Item1, StringComparer.Ordinal)]);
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

    static (string, SKImage, SKImage) Portray(Hero hero)
    {
        using var painted = new PortraitPainter(new Bust(hero)).Paint();
        var full = SKImage.FromBitmap(painted);
        return (hero.Sprite,
            Framing.Framed(256, hero.Backdrop, hero.Id, canvas => canvas.DrawImage(full, Face, SKRect.Create(256, 256), Picture.Smooth)), full);
    }
}
