/*
 * Turns a name into a vector path. A prefix before a colon chooses between drawn letters and a
 * board of nine places; a plain name is looked up in the table here first and then in the icon
 * package. Callers get a path of their own, which they may transform and dispose, and can scale it
 * by Box.
 */
using SkiaSharp;

namespace Tamberlow.Art.Interface;

/// <summary>Shapes by name in a box of 512: own ones, letters, troop boards, and the outlines of the icon package.</summary>
public static class Outlines
{
    public const float Box = 512;

    /// <summary>
    /// Circles end .1 beside their start, because an arc whose ends coincide draws nothing. The
    /// ring's inner circle runs against its outer one, which keeps the hole open when filling goes
    /// by winding.
    /// </summary>
    static readonly Dictionary<string, string> Own = new()
    {
        ["disc"] = "M256 24a232 232 0 1 0 .1 0z",
        ["ring"] = "M256 24a232 232 0 1 0 .1 0zM256 76a180 180 0 1 1 -.1 0z",
        ["square"] = "M88 32H424Q480 32 480 88V424Q480 480 424 480H88Q32 480 32 424V88Q32 32 88 32z",
        ["shield"] = "M256 20Q356 66 464 66Q478 352 256 492Q34 352 48 66Q156 66 256 20z",
        ["shield-rim"] = "M256 4Q360 52 478 52Q494 364 256 508Q18 364 34 52Q152 52 256 4zM256 58Q172 96 82 100Q82 330 256 448Q430 330 430 100Q340 96 256 58z",
        ["hexagon"] = "M256 20L462 138V374L256 492L50 374V138z",
        ["banner"] = "M104 40H408V420L256 496L104 420z",
        ["star"] = "M256 26L326 176L490 196L369 308L401 470L256 390L111 470L143 308L22 196L186 176z",
        ["coins"] = "M211 82A160 160 0 1 1 418 320A208 208 0 0 0 211 82zM212 100a190 190 0 1 1-.1 0zM212 130a160 160 0 1 0 .1 0zM212 142a148 148 0 1 1-.1 0z" +
            "M212 196L124 250H300zM136 266V340H162V266zM199 266V340H225V266zM262 266V340H288V266zM130 354V378H294V354z",
        ["ingots"] = "M74 366H222L246 462H50zM76 352L100 314H196L220 352zM290 366H438L462 462H266z" +
            "M292 352L316 314H412L436 352zM182 204H330L354 300H158zM184 190L208 152H304L328 190z",
        ["gem"] = "M150 64H362L470 196L256 468L42 196z",
        ["lozenge"] = "M256 20L492 256L256 492L20 256z",
        ["chevron-right"] = "M150 60L230 40L400 256L230 472L150 452L270 256z",
        ["chevron-left"] = "M362 60L282 40L112 256L282 472L362 452L242 256z",
        ["arrow-up"] = "M256 50L450 268H332V462H180V268H62z",
        ["arrow-down"] = "M256 462L62 244H180V50H332V244H450z",
        ["cross"] = "M118 62L256 200L394 62L450 118L312 256L450 394L394 450L256 312L118 450L62 394L200 256L62 118z",
        ["check"] = "M70 270L140 200L214 276L378 92L448 160L216 414z",
        ["plus"] = "M206 60H306V206H452V306H306V452H206V306H60V206H206z",
        ["minus"] = "M60 206H452V306H60z",
        ["drop"] = "M256 24Q440 240 440 330A184 164 0 0 1 72 330Q72 240 256 24z",
    };

    /// <summary>
    /// The prefixed forms need exactly one colon: "text:IV" gives letters, while "text:a:b" has
    /// three parts and is looked up as a plain name.
    /// </summary>
    public static SKPath Find(string name) => name.Split(':') switch
    {
        ["text", var letters] => Letters(letters),
        ["board", var cells] => Board(cells),
        _ => SKPath.ParseSvgPathData(Own.GetValueOrDefault(name) ?? Sources.Outline(name)),
    };

    /// <summary>Each closed line of a shape alone; together they fill its holes.</summary>
    public static IEnumerable<SKPath> Contours(SKPath shape) => shape.ToSvgPathData()
        .Split('M', StringSplitOptions.RemoveEmptyEntries)
        .Select(line => SKPath.ParseSvgPathData("M" + line));

    static SKPath Letters(string letters)
    {
        using var font = new SKFont(Sources.Face("cinzel", "Cinzel_700Bold"), 400);
        var path = font.GetTextPath(letters, SKPoint.Empty);
        var box = path.TightBounds;
        var scale = Math.Min(440 / box.Width, 330 / box.Height);
        // The order matters: the letters are centred on the origin, scaled there, then moved to
        // the middle of the box. Bounds of 600 by 300 get the scale 440 / 600 = .73 and end up 440
        // by 220.
        path.Transform(SKMatrix.CreateTranslation(-box.MidX, -box.MidY).PostConcat(SKMatrix.CreateScale(scale, scale))
            .PostConcat(SKMatrix.CreateTranslation(Box / 2, Box / 2)));
        return path;
    }

    /// <summary>Nine places of a troop, row by row: a block where a skill strikes ("1"), a dot elsewhere.</summary>
    static SKPath Board(string cells)
    {
        // The string needs at least nine characters, since the loop indexes that many.
        using var path = new SKPathBuilder();
        for (var i = 0; i < 9; i++)
        {
            var size = cells[i] == '1' ? 148 : 52;
            // Whole-number division gives the row and the remainder the column. Place 5 is column
            // 2, row 1, with its centre at 418, 256; a struck block there runs from 344 to 492
            // across, 14 short of touching its neighbour's edge.
            var place = SKRect.Create(94 + i % 3 * 162 - size / 2, 94 + i / 3 * 162 - size / 2, size, size);
            path.AddRoundRect(place, size * .2f, size * .2f, SKPathDirection.Clockwise);
        }
        return path.Detach();
    }
}
