/*
 * Describes one floating beast as data: its colours, its tree of limbs and the keys that move
 * them. BeastPainter sorts the limbs by the number before their drawing and looks up the first
 * word of each patch in the surfaces, while the moves refer to limbs by name. The outline of the
 * rays is computed by Rays, and Turning makes their spin; the two depend on each other, since the
 * spin may only stop at an angle where the star looks the same. Everything is built once, when the
 * class is first used.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>A sundial that grew tired of waiting for noon. It floats in an empty robe, and where others have a shadow the ground is bright.</summary>
static class FatherNoon
{
    /// <summary>
    /// Has to stand above Beast, because static fields are set in the order they are written. Below
    /// it, the robe would silently get the default colour, which is fully transparent. The colour
    /// is opaque cloth for the robe and both sleeves, which share the surface Robe.
    /// </summary>
    static readonly SKColor Cloth = Palette.AegeanDeep.Mix(Palette.Aegean, .35f);

    /// <summary>
    /// The root has no drawing, so the painter skips it and casts no ground shadow; the pool, a
    /// glowing surface, lies there instead. Outlines are in figure units with the ground near y 0
    /// and up negative, and the face frame is centred on the dial's pivot, 10,-250. In the boast
    /// the rays swell to 1 + .3 = 1.3 at .45 and are back at 1 by .9. In the attack the noon light
    /// shrinks from 1.6 at .84, the time of the Shot mark, to nothing at .86, and stays at size 0
    /// while it returns to the hand, so that the way back is not seen.
    /// </summary>
    public static readonly Beast Beast = new(105, "Father Noon", "Sundial", 1.3f, 1.7f, Palette.Terracotta, new(-92, -352, 112, -148), new()
    {
        ["Robe"] = new(Cloth), ["Inner"] = new(Palette.Oxblood), ["Scarf"] = new(Tint.Saffron), ["Deep"] = new(Palette.BronzeShade),
        ["Gold"] = new(Palette.Bronze.Mix(Palette.BronzeLight, .3f)),
        ["Plate"] = new(Palette.BronzeLight.Mix(Palette.Marble, .25f)), ["Ray"] = new(Palette.Wheat),
        ["Blade"] = new(Palette.Bronze), ["Dark"] = new(Palette.Umber), ["Line"] = new(Palette.Umber.WithAlpha(105)),
        ["Light"] = new(Palette.Wheat.Mix(Palette.Marble, .45f), Grain.Glow),
    },
    [
        new("root", null, 0, 0, 0),
        new("pool", "root", 0, 0, 1, "Light 5 M-66,2 A70,9 0 1 1 74,2 A70,9 0 1 1 -66,2 Z"),
        new("air", "root", 0, -120, 0),
        new("robe", "air", 0, -120, 20, """
            Inner 4 M-44,-60 C-54,-34 -66,-20 -88,-2 C-62,-8 -46,-14 -34,-26 C-24,-10 -8,-4 4,-14 C16,-2 34,-8 42,-24 C50,-14 60,-16 70,-20 C62,-40 56,-56 54,-80 Z
            Robe 11 M-36,-204 C-18,-216 24,-216 40,-204 C52,-170 46,-140 54,-110 C62,-82 76,-58 68,-34 C58,-26 52,-42 42,-38 C34,-24 22,-16 10,-26 C2,-36 -8,-40 -18,-30 C-28,-16 -42,-18 -52,-30 C-66,-22 -90,-24 -108,-8 C-98,-38 -72,-62 -62,-94 C-52,-128 -48,-170 -36,-204 Z
            Line 0 ~1.8 M-26,-130 C-32,-96 -42,-66 -58,-34 M-8,-120 C-10,-90 -14,-64 -20,-36 M18,-120 C22,-90 24,-60 16,-30 M34,-120 C42,-92 50,-66 50,-42
            Inner 3 M-12,-206 L22,-206 L10,-140 L6,-140 Z
            Light 2 M0,-200 L12,-200 L8,-158 Z
            Gold 1 ~2.4 M-30,-128 C-34,-100 -42,-74 -50,-52 M44,-128 C48,-104 56,-80 60,-56
            Gold 0 ~3 M-98,-14 C-82,-32 -64,-32 -53,-39 C-44,-26 -30,-26 -19,-39 C-8,-50 2,-46 11,-35 C22,-26 34,-34 42,-47 C52,-50 58,-36 68,-43
            Scarf 4 M-44,-140 C-16,-128 26,-128 46,-142 L50,-122 C28,-110 -20,-110 -50,-120 Z
            Scarf 4 M20,-124 C36,-110 34,-84 46,-58 L30,-62 L20,-52 C18,-78 6,-98 8,-118 Z
            Gold 2 M22,-62 L31,-71 L45,-67 L46,-58 L30,-62 L20,-52 Z
            """),
        new("rays", "air", 10, -258, 12, Rays()),
        new("dial", "air", 10, -250, 30, """
            Scarf 6 M-44,-212 C-30,-232 46,-234 60,-212 C56,-192 30,-184 8,-184 C-16,-184 -40,-194 -44,-212 Z
            Deep 0 ~1.8 M-40,-206 C-16,-194 30,-194 56,-208
            Gold 7 M-46,-258 A56,56 0 1 1 66,-258 A56,56 0 1 1 -46,-258 Z
            Plate 6 M-36,-258 A46,46 0 1 1 56,-258 A46,46 0 1 1 -36,-258 Z
            Dark 0 ~3.6 M10,-301 L10,-293 M31,-295 L28,-288 M47,-279 L41,-275 M53,-258 L46,-258 M47,-237 L41,-241 M31,-221 L28,-228
            Dark 0 ~3.6 M-11,-221 L-8,-228 M-27,-237 L-21,-241 M-33,-258 L-26,-258 M-27,-279 L-21,-275 M-11,-295 L-8,-288
            Dark 0 M-25,-268 L8,-258 L5,-250 C-8,-248 -20,-254 -25,-268 Z M22,-258 L48,-268 C46,-256 38,-248 25,-250 Z
            Gold 2 M-32,-276 L10,-264 L8,-258 L-30,-268 Z M21,-264 L53,-276 L51,-268 L23,-258 Z
            Blade 4 M12,-286 L20,-286 C26,-262 34,-244 42,-230 L14,-232 Z
            Gold 2 M10,-288 L16,-288 L18,-230 L10,-230 Z
            """),
        new("eyes", "dial", 12, -258, 31, "Light 1.5 M-19,-263 L4,-256 L2,-253 C-8,-252 -16,-256 -19,-263 Z M26,-256 L43,-263 C41,-256 36,-252 28,-253 Z"),
        new("armNear", "robe", -30, -194, 34, """
            Inner 4 M-82,-108 C-74,-96 -44,-96 -24,-120 L-34,-128 Z
            Robe 8 M-24,-208 C-48,-206 -58,-180 -66,-154 C-72,-136 -78,-122 -86,-108 C-64,-98 -40,-106 -24,-122 C-14,-142 -10,-168 -8,-190 C-12,-202 -16,-208 -24,-208 Z
            Scarf 2 M-86,-108 C-64,-98 -40,-106 -24,-122 L-20,-133 C-38,-116 -58,-110 -80,-119 Z
            Line 0 ~1.6 M-36,-190 C-46,-168 -52,-146 -62,-122
            """),
        new("handNear", "armNear", -54, -92, 33,
            "Plate 4 M-68,-92 C-70,-78 -66,-66 -58,-58 C-56,-52 -51,-54 -51,-60 C-49,-52 -43,-52 -43,-60 C-38,-54 -34,-58 -36,-66 C-28,-64 -28,-72 -36,-78 C-38,-88 -42,-94 -50,-96 C-58,-98 -66,-98 -68,-92 Z"),
        new("armFar", "robe", 36, -194, 16, """
            Robe 7 M30,-208 C52,-208 66,-192 82,-176 C94,-164 108,-160 118,-154 C110,-132 88,-122 68,-128 C50,-138 38,-156 32,-174 Z
            Scarf 2 M118,-154 C110,-132 88,-122 68,-128 L61,-133 C82,-132 100,-140 109,-158 Z
            """),
        new("handFar", "armFar", 118, -146, 15, """
            Plate 4 M110,-156 C122,-156 134,-162 142,-168 C148,-172 150,-166 146,-162 C154,-164 158,-160 152,-154 C158,-152 156,-146 148,-146 C138,-138 124,-136 112,-138 C106,-142 106,-152 110,-156 Z
            """),
        new("noon", "handFar", 142, -196, 36, "Light 8 M124,-196 A18,18 0 1 1 160,-196 A18,18 0 1 1 124,-196 Z"),
    ], new(
        Idle: new()
        {
            ["air"] = Breathes(y: 6), ["pool"] = Breathes(size: .07f), ["rays"] = Turning(1.8f, 45),
            ["dial"] = Breathes(2, .2f), ["armNear"] = Breathes(3, .1f),
            ["armFar"] = Breathes(3, .6f), ["noon"] = Breathes(0, .5f, y: 4, size: .12f),
        },
        Walk: new()
        {
            ["air"] = Strides(2, y: 4, rest: 7), ["rays"] = Turning(.9f, 45), ["dial"] = Strides(2, .3f, rest: -5), ["armNear"] = Strides(5, .2f, rest: 12),
            ["armFar"] = Strides(4, .5f, rest: -4), ["noon"] = Strides(y: 3, phase: .4f),
        },
        Boast: new()
        {
            // It rises, spreads its arms and burns brighter.
            ["air"] = [new(0), new(.3f, -3, -2, -30), new(.56f, -3, -2, -32), new(.9f)], ["pool"] = [new(0), new(.4f, Size: 1.5f), new(.9f)],
            ["rays"] = [.. Turning(.9f, 45).Select(key => key with { Size = 1 + .3f * MathF.Sin(key.At / .9f * MathF.PI) })],
            ["dial"] = [new(0), new(.36f, -9), new(.6f, -8), new(.9f)],
            ["armNear"] = [new(0), new(.34f, 58), new(.58f, 56), new(.9f)], ["armFar"] = [new(0), new(.34f, -34), new(.58f, -33), new(.9f)],
            ["noon"] = [new(0), new(.4f, 0, 0, -26, 2.3f), new(.56f, 0, 0, -28, 2.2f), new(.9f)],
        },
        Stun: new()
        {
            ["air"] = Reels(3, 3, y: 4), ["rays"] = Reels(0, 9, .2f), ["dial"] = Reels(16, 12, .3f), ["armNear"] = Reels(-6, 5), ["armFar"] = Reels(40, 5, .3f),
            ["noon"] = Reels(0, 0, 0, 0, 5, .3f),
        },
        Hit: new()
        {
            ["air"] = Flinches(-8, -14), ["dial"] = Flinches(-16), ["rays"] = Flinches(-16), ["armNear"] = Flinches(24), ["armFar"] = Flinches(-22),
            ["noon"] = Flinches(0, -6, 0, .5f),
        },
        Die: new()
        {
            // It sets: the light goes out, the robe drops empty and the dial rolls away.
            ["pool"] = Falls(size: .02f), ["noon"] = Falls(size: .02f), ["robe"] = Falls(80, -50, 62, .86f),
            ["rays"] = Falls(100, 92, 186, .9f), ["dial"] = Falls(64, 92, 180),
            ["armNear"] = Falls(-14), ["armFar"] = Falls(-100), ["eyes"] = GoesOut,
        },
        AttackLength: 1.4f, Attack: new()
        {
            ["air"] = [new(0), new(.55f, -6, -8, -14), new(.7f, -7, -8, -15, Sharp: true), new(.84f, 8, 16), new(1.4f)],
            ["rays"] = [new(0), new(.6f, 45, Size: 1.16f), new(.84f, 60, Size: 1.04f), new(1.4f)],
            ["armFar"] = [new(0), new(.55f, -46), new(.7f, -48, Sharp: true), new(.84f, 8), new(1.4f)],
            ["armNear"] = [new(0), new(.55f, 26), new(.84f, -14), new(1.4f)],
            ["noon"] =
            [
                new(0), new(.55f, 0, 6, -16, 2.2f), new(.7f, 0, 6, -18, 2.4f, Sharp: true),
                new(.84f, 0, 40, 10, 1.6f), new(.86f, 0, 40, 10, 0), new(1f, Size: 0), new(1.4f),
            ],
            ["pool"] = [new(0), new(.6f, Size: 1.3f), new(1.4f)],
        }, [new(.82f, Clips.Attack), new(.84f, Clips.Shot), new(.86f, Clips.End)]));

    /// <summary>An even turn; the rays look the same again after 45 degrees.</summary>
    static Key[] Turning(float length, float turn) => [.. Enumerable.Range(0, 17).Select(i => new Key(i * length / 16, i * turn / 16))];

    /// <summary>Long and short rays in turn around the dial.</summary>
    static string Rays()
    {
        // The number of points on the star. It must stay a multiple of 4: long and short points
        // alternate, and the spin of 45 degrees needs the pattern to repeat eight times in a full
        // circle.
        const int rays = 16;
        // Goes once round in 32 steps, a point on the even ones and a notch on the odd ones. The
        // first corner follows M, the others follow L, and Z joins the last back to the first.
        return "Ray 2 M" + string.Join(" L", Enumerable.Range(0, rays * 2).Select(i =>
        {
            // Steps 0, 1, 2, 3 give 96, 55, 76, 55, and then it starts again. The notches at 55
            // lie just inside the dial's rim of radius 56, which is painted later and covers them,
            // so the rays seem to grow out of the dial.
            var radius = i % 2 == 1 ? 55 : i % 4 == 0 ? 96 : 76;
            // Each step is 180 / 16 = 11.25 degrees, so four steps, from one long ray to the next,
            // make the 45 degrees that Turning relies on.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / rays);
            // The centre 10,-258 is also the pivot of the limb, or the star would swing instead of
            // spin. Step 0 gives 106,-258. The invariant culture matters, since a decimal comma
            // would be read as a break between two numbers.
            return FormattableString.Invariant($"{10 + cos * radius},{-258 + sin * radius}");
        })) + " Z";
    }
}
