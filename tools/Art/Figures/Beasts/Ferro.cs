/*
 * Describes a beast of rock and fire as data that is built once, when the class is first used. The
 * surfaces give each colour and grain a name, the patches in the limbs refer to those names, and
 * the tracks in the moves refer to the names of the limbs. A patch whose surface is missing makes
 * the painter fail on its dictionary lookup, so both sides of a name have to change together.
 * Paint order comes from the number before each drawing and not from the place in the list, while
 * the parent's name decides what a limb hangs from.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>The mountain, in a bad mood: slag held together by iron bands, with a crater where others keep their wits.</summary>
static class Ferro
{
    /// <summary>
    /// The common base of two surfaces: Rock takes it as it is and Light takes a toned version, so
    /// a change here moves the whole stone body together and keeps the contrast between its faces.
    /// Both also use the rock grain, unlike the Light of a beast whose surface of that name glows.
    /// It has to stand above Beast, because static fields are set in the order they are written;
    /// further down, Beast would read the default colour, fully transparent, and no error would
    /// tell of it.
    /// </summary>
    static readonly SKColor Slag = Palette.Umber.Mix(Palette.Iron, .3f);

    /// <summary>
    /// One drawing serves both legs: the list below holds this limb itself and a copy made by Again
    /// under the name legFar. The names must differ, because they become sprite names, here
    /// Unit_108/legNear and Unit_108/legFar, and because the tracks move the legs separately: in
    /// the walk the far one has .5 where the near one has no offset. The order 20 puts this leg
    /// just behind the body at 22, which hides its top, and 8 puts the copy behind the far arm as
    /// well. Like Slag it must be set before Beast, which would otherwise list a null.
    /// </summary>
    static readonly Limb Leg = new("legNear", "root", -28, -56, 20, """
        Rock 7 M-58,-72 C-62,-44 -62,-24 -66,-4 L-60,3 L4,3 L8,-6 C0,-26 4,-48 4,-72 Z
        Lava 1 ~2.6 M-44,-52 L-34,-36 L-42,-20 M-34,-36 L-18,-28
        """);

    /// <summary>
    /// The root has no parent, so its ellipse is never filled and only casts the ground shadow.
    /// Smoke at 9 and fire at 10 lie behind the body at 22, whose rim hides the foot of the flames;
    /// the eyes are a limb of their own so that they can go out alone. In the boast the fists
    /// strike at .24 and .58 and the fire flares .04 later. In the attack both arms come down at
    /// .88, exactly on the Attack mark, and fire and smoke peak after it, at .94 and 1. Every
    /// attack track ends at rest at 1.5, the attack's length.
    /// </summary>
    public static readonly Beast Beast = new(108, "Ferro", "Mountain", 1.45f, 1.9f, Palette.Oxblood, new(-84, -268, 112, -84), new()
    {
        ["Rock"] = new(Slag, Grain.Rock), ["Light"] = new(Slag.Tone(.14f), Grain.Rock), ["Iron"] = new(Palette.Iron.Mix(Palette.Umber, .18f)),
        ["Rivet"] = new(Palette.Iron.Tone(.2f)), ["Smoke"] = new(Palette.Iron.Mix(Palette.Umber, .4f)),
        ["Lava"] = new(Palette.Wheat.Mix(Palette.Terracotta, .35f), Grain.Glow),
        ["Fire"] = new(Palette.Wheat.Mix(Palette.BronzeLight, .5f), Grain.Glow), ["Dark"] = new(Palette.Umber),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-110,0 A120,15 0 1 1 130,0 A120,15 0 1 1 -110,0 Z"),
        Leg, Leg.Again("legFar", "root", 56, -6, 8),
        new("body", "root", 0, -70, 22, """
            Rock 14 M-92,-60 C-104,-96 -90,-140 -70,-168 L-60,-176 L-46,-212 L-32,-232 L-16,-226 L2,-232 L18,-226 L36,-234 L52,-208 L60,-178 C88,-146 104,-100 92,-62 C60,-40 -60,-40 -92,-60 Z
            Lava 3 M-30,-229 L-16,-224 L2,-230 L18,-224 L34,-231 L28,-216 L20,-214 L18,-196 L12,-214 L-2,-216 L-8,-184 L-14,-214 L-24,-214 Z
            Light 6 M-78,-150 C-62,-176 -44,-172 -40,-150 C-44,-128 -66,-116 -84,-124 Z
            Dark 0 M8,-180 L36,-168 L32,-154 L10,-160 Z M48,-166 L72,-176 L70,-160 L50,-154 Z
            Light 5 M-2,-192 L42,-174 L40,-162 L-4,-178 Z M44,-174 L80,-190 L82,-176 L48,-162 Z
            Dark 0 M6,-134 L24,-140 L40,-134 L58,-140 L76,-132 L70,-112 L56,-118 L42,-110 L26,-118 L12,-112 Z
            Iron 4 M-96,-88 C-50,-66 50,-66 96,-90 L94,-68 C50,-46 -50,-46 -94,-66 Z
            Rivet 2 M-74,-70 A5,5 0 1 1 -64,-70 A5,5 0 1 1 -74,-70 Z M-34,-62 A5,5 0 1 1 -24,-62 A5,5 0 1 1 -34,-62 Z
            Rivet 2 M8,-60 A5,5 0 1 1 18,-60 A5,5 0 1 1 8,-60 Z M50,-64 A5,5 0 1 1 60,-64 A5,5 0 1 1 50,-64 Z
            Lava 1 ~3 M-44,-150 L-30,-130 L-40,-110 L-26,-92 M-30,-130 L-12,-122
            """),
        new("smoke", "body", 0, -240, 9, """
            Smoke 4 M-22,-296 C-34,-292 -46,-300 -42,-312 C-50,-324 -36,-334 -26,-330 C-20,-340 -2,-338 -2,-326 C10,-324 10,-308 0,-304 C-2,-294 -14,-290 -22,-296 Z
            Smoke 5 M-2,-262 C-18,-254 -34,-264 -30,-278 C-40,-292 -24,-306 -10,-300 C-2,-312 20,-310 24,-296 C38,-296 42,-278 32,-272 C30,-260 10,-254 -2,-262 Z
            Smoke 4 M-24,-236 C-40,-242 -40,-262 -26,-266 C-32,-280 -14,-290 -4,-282 C6,-292 28,-288 28,-272 C42,-270 42,-248 30,-244 C22,-234 -8,-232 -24,-236 Z
            """),
        new("fire", "body", 4, -232, 10, """
            Lava 5 M-30,-224 C-36,-246 -20,-252 -24,-270 C-8,-262 -8,-250 -2,-248 C-4,-266 12,-270 10,-290 C28,-274 22,-254 28,-248 C32,-254 34,-264 40,-268 C42,-250 40,-236 34,-224 Z
            Fire 3 M-20,-224 C-22,-238 -12,-242 -12,-254 C-4,-247 -4,-238 2,-236 C4,-246 12,-250 12,-264 C20,-251 16,-240 22,-236 C26,-240 26,-244 29,-250 C31,-238 28,-230 24,-224 Z
            """),
        new("eyes", "body", 42, -146, 23, """
            Lava 2 M14,-174 L32,-166 L29,-158 L14,-163 Z M51,-164 L68,-171 L66,-162 L52,-157 Z
            Lava 2 M12,-132 L25,-136 L40,-130 L57,-136 L71,-130 L67,-117 L56,-122 L42,-114 L26,-122 L14,-117 Z
            Light 3 M18,-138 L30,-139 L25,-126 Z M48,-138 L62,-139 L56,-125 Z M32,-114 L42,-126 L50,-114 Z
            """),
        new("armNear", "body", -70, -150, 32, """
            Rock 9 M-104,-172 C-88,-188 -54,-184 -46,-164 C-40,-138 -48,-112 -56,-96 L-102,-96 C-116,-120 -118,-154 -104,-172 Z
            Lava 1 ~2.6 M-88,-160 L-76,-142 L-86,-122 M-76,-142 L-62,-134
            """),
        new("fistNear", "armNear", -78, -100, 33, """
            Iron 4 M-108,-108 L-50,-108 L-50,-88 L-110,-88 Z
            Rivet 2 M-98,-98 A4,4 0 1 1 -90,-98 A4,4 0 1 1 -98,-98 Z M-70,-98 A4,4 0 1 1 -62,-98 A4,4 0 1 1 -70,-98 Z
            Rock 9 M-112,-90 L-48,-90 C-38,-70 -30,-50 -32,-30 C-40,-12 -100,-10 -116,-26 C-122,-50 -118,-70 -112,-90 Z
            Light 5 M-112,-46 C-104,-56 -92,-56 -90,-44 L-90,-22 C-100,-18 -110,-22 -114,-28 Z
            Light 5 M-88,-46 C-82,-56 -68,-56 -66,-44 L-66,-20 C-74,-16 -84,-18 -88,-22 Z M-64,-46 C-58,-56 -42,-56 -38,-42 L-36,-26 C-42,-18 -58,-16 -64,-20 Z
            Lava 1 ~2.2 M-89,-54 L-89,-24 M-65,-54 L-65,-22
            """),
        new("armFar", "body", 76, -150, 12, "Rock 8 M56,-176 C76,-190 108,-180 116,-158 C120,-134 116,-112 112,-96 L72,-96 C60,-116 50,-150 56,-176 Z"),
        new("fistFar", "armFar", 94, -100, 13, """
            Iron 4 M68,-108 L120,-108 L122,-90 L68,-90 Z
            Rock 8 M66,-92 L122,-92 C136,-72 144,-54 140,-34 C130,-16 78,-14 66,-30 C60,-52 60,-72 66,-92 Z
            Light 5 M68,-48 C76,-58 90,-58 92,-46 L92,-22 C82,-18 72,-22 68,-30 Z M94,-48 C100,-58 114,-58 116,-46 L116,-22 C108,-18 98,-18 94,-22 Z
            Light 5 M118,-48 C124,-56 136,-54 140,-42 L136,-26 C130,-20 122,-20 118,-22 Z
            """),
    ], new(
        Idle: new()
        {
            ["body"] = Breathes(y: 1.8f), ["fire"] = Breathes(4, size: .12f, times: 2),
            ["smoke"] = Breathes(3, .3f, 0, 5, .05f), ["armNear"] = Breathes(2, .2f),
            ["armFar"] = Breathes(-2, .2f), ["fistNear"] = Breathes(-2, .2f),
        },
        Walk: new()
        {
            // On its knuckles.
            ["legNear"] = Strides(12), ["legFar"] = Strides(12, .5f), ["body"] = Strides(4, .2f, y: 2),
            ["armNear"] = Strides(20, .5f), ["fistNear"] = Strides(12, .3f, rest: -6),
            ["armFar"] = Strides(20), ["fistFar"] = Strides(12, .8f, rest: -6), ["fire"] = Strides(10, .5f, rest: -8), ["smoke"] = Strides(6, .4f, rest: -10),
        },
        Boast: new()
        {
            // It drums on its chest, and flares up at every blow.
            ["body"] = [new(0), new(.12f, -4), new(.24f, 2, 2), new(.46f, -4), new(.58f, 2, 2), new(.78f, -2), new(.9f)],
            ["armNear"] = [new(0), new(.14f, 38, -4, -6, Sharp: true), new(.24f, -62, 30, 4), new(.4f, -20), new(.58f, 34, -4, -6), new(.9f)],
            ["fistNear"] = [new(0), new(.14f, -20, Sharp: true), new(.24f, -74), new(.4f, -30), new(.58f, -16), new(.9f)],
            ["armFar"] = [new(0), new(.24f, -34, 4, -6), new(.46f, -40, 4, -6, Sharp: true), new(.58f, 62, -30, 4), new(.74f, 20), new(.9f)],
            ["fistFar"] = [new(0), new(.24f, 16), new(.46f, 20, Sharp: true), new(.58f, 74), new(.74f, 30), new(.9f)],
            ["fire"] =
            [
                new(0), new(.2f, Size: .8f, Sharp: true), new(.28f, -4, 0, -4, 1.7f), new(.5f, Size: .9f, Sharp: true), new(.62f, 4, 0, -4, 1.7f), new(.9f),
            ],
            ["smoke"] = [new(0), new(.34f, 4, 0, -18, 1.1f), new(.9f)],
        },
        Stun: new()
        {
            ["body"] = Reels(4, 4), ["fire"] = Reels(0, 6, size: .4f), ["smoke"] = Reels(0, 8, .2f, 6, 0, .2f),
            ["armNear"] = Reels(-6, 6, .3f), ["armFar"] = Reels(-6, 6, .2f),
        },
        Hit: new()
        {
            ["body"] = Flinches(-6, -8), ["fire"] = Flinches(-14, size: 1.7f), ["smoke"] = Flinches(-10, 0, -14),
            ["armNear"] = Flinches(16), ["armFar"] = Flinches(-16),
        },
        Die: new()
        {
            // It goes out.
            ["body"] = Falls(3, 0, 46), ["eyes"] = GoesOut, ["fire"] = Falls(0, 0, 24, .02f),
            ["smoke"] = Falls(0, 4, 16, 1.2f), ["armNear"] = Falls(22, -10, 6),
            ["fistNear"] = Falls(34, 0, -4), ["armFar"] = Falls(-24, 10, 6), ["fistFar"] = Falls(-34, 0, -4),
            ["legNear"] = Falls(10, -10, 10), ["legFar"] = Falls(-10, 10, 10),
        },
        AttackLength: 1.5f, Attack: new()
        {
            ["body"] = [new(0), new(.55f, -10, -8), new(.7f, -11, -8, -2, Sharp: true), new(.88f, 12, 18, 6), new(1.05f, 10, 16, 5), new(1.5f)],
            ["armNear"] = [new(0), new(.55f, 142), new(.7f, 150, Sharp: true), new(.88f, -26), new(1.05f, -22), new(1.5f)],
            ["fistNear"] = [new(0), new(.55f, 26), new(.7f, 28, Sharp: true), new(.88f, 4), new(1.05f, 4), new(1.5f)],
            ["armFar"] = [new(0), new(.55f, -136), new(.7f, -144, Sharp: true), new(.88f, -34), new(1.05f, -30), new(1.5f)],
            ["fistFar"] = [new(0), new(.55f, -20), new(.88f, 6), new(1.5f)],
            ["fire"] = [new(0), new(.6f, Size: .6f), new(.84f, Size: .7f, Sharp: true), new(.94f, -4, 0, -6, 2.3f), new(1.15f, 4, 0, -4, 1.7f), new(1.5f)],
            ["smoke"] = [new(0), new(.84f), new(1f, 0, 0, -40, 1.3f), new(1.5f)],
        }, [new(.88f, Clips.Attack), new(.90f, Clips.End)]));
}
