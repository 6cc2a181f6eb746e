/*
 * Defines the bear as data: one Beast value made of a surface table, a tree of limbs and the clips
 * that move them. Shapes name their surface, limbs their parent and clips the limbs they move, so
 * these strings tie everything together, and a renamed limb or surface has to change wherever it
 * is named. The near legs stand in fields because each is used twice, as itself and through Again
 * as its far twin. Idle, Boast and Attack are written here; Walk, Stun, Hit and Die come from
 * FourLegs, so a change made there reaches this bear too.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>A bear that people took for a snowy hill. The spears in its back are older than the people who tell of it.</summary>
static class PaleBear
{
    /// <summary>
    /// Static fields are initialised in the order they stand, so this colour has to come before
    /// Beast, which reads it twice: once for the plain Fur surface and once, mixed with
    /// AegeanLight, for the Shade inside the ear. Moved below Beast it would still compile, but
    /// Beast would receive SKColor's default, which has zero alpha. The word Fur inside the shape
    /// strings is a key of the surface table and not this field, so the field can be renamed
    /// freely, while a new name for the key has to be carried into the shapes as well.
    /// </summary>
    static readonly SKColor Fur = Palette.Marble.Mix(Palette.Sky, .18f);

    /// <summary>
    /// A shape starts with a surface key and ends in SVG path data. Y grows downwards, so negative
    /// values lie above the ground at 0. The pair of numbers after the parent's name is the joint a
    /// limb turns about: the hip at -76,-88, the knee at -80,-40. Shin and Fore begin at y -48,
    /// while the ragged hems of Thigh and Arm reach down to between -38 and -29; this overlap of at
    /// least 10 units keeps the joint covered when it bends. The lower halves name the upper ones
    /// as parents and so follow their swing.
    /// </summary>
    static readonly Limb
        Thigh = new("backNear", "body", -76, -88, 21,
            "Fur 9 M-110,-108 C-118,-78 -110,-58 -106,-38 L-98,-31 L-90,-37 L-82,-29 L-73,-36 L-65,-30 L-57,-38 C-54,-58 -42,-78 -46,-106 C-62,-124 -96,-124 -110,-108 Z"),
        Shin = new("backNearShin", "backNear", -80, -40, 20, """
            Fur 6 M-103,-48 C-106,-30 -104,-16 -104,-2 L-50,3 C-42,-2 -44,-14 -56,-18 C-58,-28 -58,-38 -59,-48 Z
            Claw 1 M-64,-6 C-58,-8 -54,-4 -54,4 L-62,3 Z M-53,-8 C-46,-9 -42,-4 -41,4 L-50,3 Z
            """),
        Arm = new("frontNear", "body", 48, -92, 25,
            "Fur 9 M16,-112 C12,-80 22,-58 23,-38 L31,-31 L38,-37 L46,-29 L54,-36 L62,-30 L69,-38 C72,-58 82,-82 78,-112 C62,-128 30,-128 16,-112 Z"),
        Fore = new("frontNearShin", "frontNear", 46, -40, 24, """
            Fur 6 M25,-48 C22,-30 24,-16 24,-2 L80,3 C88,-2 86,-14 74,-18 C70,-28 68,-38 67,-48 Z
            Claw 1 M56,-5 C62,-8 66,-3 66,5 L57,4 Z M67,-7 C73,-9 77,-4 77,5 L69,4 Z M78,-9 C85,-10 89,-5 90,4 L81,3 Z
            """);

    /// <summary>
    /// A key frame holds a time, a turn in degrees, then shifts in X and Y. The hind legs hang from
    /// the body, so a rising body needs two answers. At .5 in Attack it turns -40 about -10,-110,
    /// which alone would carry the hip from -76,-88 to about -46,-51. The shift of -30,-37 puts the
    /// hip back, and backNear's turn of 40 cancels the lean, so the hind paw stays planted. Change
    /// one of these and the others must follow. The Clips.Attack mark at .82 falls on the frame
    /// where the body comes down, so retime both together.
    /// </summary>
    public static readonly Beast Beast = new(107, "The Pale Bear", "Bear", 1.6f, 1.5f, Palette.AegeanLight, new(2, -232, 206, -56), new()
    {
        ["Fur"] = new(Fur, Grain.Fur), ["Shade"] = new(Fur.Mix(Palette.AegeanLight, .3f), Grain.Fur),
        ["Muzzle"] = new(Palette.Marble.Mix(Palette.Sandstone, .2f)),
        ["Claw"] = new(Palette.UmberLight), ["Ice"] = new(Palette.Sky), ["Snow"] = new(Palette.Marble.Tone(.6f)), ["Wood"] = new(Palette.BronzeShade),
        ["Iron"] = new(Palette.Iron), ["Red"] = new(Palette.Countries[0]), ["Rope"] = new(Palette.TerracottaShade), ["Bronze"] = new(Palette.Bronze),
        ["Dark"] = new(Palette.Umber), ["Line"] = new(Palette.AegeanDeep.WithAlpha(110)),
        ["Mouth"] = new(Palette.Oxblood), ["Eye"] = new(Palette.AegeanLight, Grain.Glow),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-120,0 A130,15 0 1 1 140,0 A130,15 0 1 1 -120,0 Z"),
        new("body", "root", -10, -110, 23, """
            Fur 14 M-118,-104 C-124,-140 -102,-166 -68,-168 C-36,-172 -12,-182 12,-206 C36,-232 84,-220 100,-180 C108,-146 102,-104 88,-80 C66,-66 30,-60 0,-62 C-30,-58 -66,-56 -94,-62 C-110,-76 -116,-90 -118,-104 Z
            Ice 3 M-56,-62 L-50,-36 L-43,-61 Z M-40,-61 L-35,-46 L-29,-61 Z M-26,-62 L-19,-30 L-11,-62 Z M-8,-62 L-3,-44 L3,-62 Z M6,-62 L12,-40 L18,-63 Z
            Snow 2.6 M-92,-158 C-80,-172 -60,-171 -44,-171 C-20,-176 -6,-190 10,-206 C30,-228 66,-224 84,-206 C80,-194 66,-204 56,-194 C46,-186 38,-196 26,-184 C14,-170 2,-176 -10,-162 C-24,-152 -36,-162 -48,-156 C-62,-150 -80,-148 -92,-158 Z
            """),
        new("spears", "body", -20, -168, 19, """
            Wood 1 ~4 M-30,-160 L-64,-236 M4,-186 L-6,-272 M-62,-158 L-104,-206
            Iron 2 M-60,-232 L-68,-228 L-74,-256 L-60,-240 Z
            Red 3 M-6,-262 C-22,-270 -34,-258 -50,-264 L-44,-254 L-50,-242 C-34,-238 -22,-248 -5,-242 Z
            Snow 2 M-110,-208 C-110,-214 -100,-214 -98,-206 C-100,-202 -108,-202 -110,-208 Z M-12,-274 C-11,-280 -1,-280 0,-273 C-3,-268 -11,-268 -12,-274 Z
            """),
        new("tail", "body", -112, -122, 18, "Fur 4 M-108,-134 C-124,-138 -134,-126 -130,-114 C-122,-106 -110,-110 -106,-118 Z"),
        Thigh, Shin, Arm, Fore,
        Thigh.Again("backFar", "body", 32, -6, 5), Shin.Again("backFarShin", "backFar", 32, -6, 4),
        Arm.Again("frontFar", "body", 36, -6, 7), Fore.Again("frontFarShin", "frontFar", 36, -6, 6),
        new("neck", "body", 74, -146, 27, """
            Fur 9 M50,-208 C82,-222 112,-200 122,-168 C128,-146 120,-126 108,-108 L98,-94 L92,-106 L82,-90 L74,-104 L62,-92 C50,-112 46,-172 54,-198 Z
            Rope 2 ~7 M62,-204 C56,-160 60,-120 84,-96
            Bronze 5 M70,-98 C80,-106 94,-102 96,-92 L106,-68 L68,-64 L68,-88 Z
            Snow 2 M68,-92 C76,-106 92,-104 98,-92 C90,-90 80,-94 68,-92 Z
            Dark 0 M82,-66 A5,5 0 1 0 92,-66 Z
            """),
        new("head", "neck", 108, -124, 29, """
            Fur 5 M88,-158 C82,-176 100,-186 112,-174 C118,-166 114,-154 106,-150 Z
            Shade 2 M93,-162 C92,-171 102,-175 107,-168 C109,-162 106,-157 100,-155 Z
            Fur 10 M86,-142 C98,-166 130,-170 148,-152 C162,-146 182,-140 194,-126 C200,-116 196,-106 186,-102 C172,-102 162,-98 152,-94 C142,-98 136,-92 128,-86 C122,-92 116,-88 108,-82 C90,-90 80,-106 80,-122 C80,-132 82,-138 86,-142 Z
            Muzzle 5 M154,-148 C168,-144 184,-138 194,-126 C200,-116 196,-106 186,-102 C172,-104 160,-100 152,-96 C144,-108 144,-134 154,-148 Z
            Dark 0 M180,-138 C192,-140 203,-130 201,-122 C197,-114 186,-118 182,-125 C179,-129 178,-134 180,-138 Z
            Line 0 ~1.6 M154,-134 C160,-132 164,-128 166,-124 M156,-126 C161,-124 164,-121 165,-117 M100,-130 L118,-112 M110,-134 L125,-119
            Dark 0 ~2 M127,-132 C134,-126 142,-126 148,-128
            Snow 1 M156,-100 L161,-86 L167,-102 Z M176,-103 L180,-91 L185,-103 Z
            """),
        new("jaw", "head", 112, -96, 28, """
            Mouth 3 M108,-108 L186,-106 C186,-92 164,-80 142,-78 C122,-78 108,-92 108,-108 Z
            Fur 5 M100,-98 C116,-86 150,-86 180,-96 C184,-82 160,-70 138,-71 C116,-72 102,-84 100,-98 Z
            Snow 1 M164,-91 L169,-103 L174,-93 Z
            """),
        new("eyes", "head", 138, -130, 30, """
            Dark 0 M126,-135 L148,-129 C146,-122 132,-122 126,-135 Z
            Eye 1 M136,-129.5 A3.4,3 0 1 1 142.8,-128 A3.4,3 0 1 1 136,-129.5 Z
            """),
        new("brow", "head", 136, -140, 31, "Fur 4 M116,-146 C130,-150 146,-142 154,-130 C144,-132 130,-136 118,-136 Z"),
    ], new(
        Idle: new()
        {
            ["body"] = Breathes(y: 1.8f), ["neck"] = Breathes(2, .15f), ["head"] = Breathes(3, .3f),
            ["jaw"] = Breathes(3, .3f), ["spears"] = Breathes(.8f, .2f),
            ["tail"] = Breathes(6), ["eyes"] = Blinks,
        },
        Walk: FourLegs.Walk,
        Boast: new()
        {
            // It rises and roars; the old spears clatter.
            ["body"] = [new(0), new(.3f, -27, -20, -25), new(.6f, -28, -21, -26), new(.9f)],
            ["backNear"] = [new(0), new(.3f, 27), new(.6f, 28), new(.9f)], ["backFar"] = [new(0), new(.3f, 24), new(.6f, 25), new(.9f)],
            ["frontNear"] = [new(0), new(.3f, -34), new(.44f, -20), new(.6f, -38), new(.9f)],
            ["frontNearShin"] = [new(0), new(.3f, 42), new(.44f, 24), new(.6f, 44), new(.9f)],
            ["frontFar"] = [new(0), new(.3f, -18), new(.44f, -34), new(.6f, -16), new(.9f)],
            ["frontFarShin"] = [new(0), new(.3f, 46), new(.44f, 30), new(.6f, 46), new(.9f)],
            ["neck"] = [new(0), new(.3f, 4), new(.9f)], ["head"] = [new(0), new(.26f, 8), new(.36f, -6), new(.44f, 2), new(.52f, -6), new(.6f, 1), new(.9f)],
            ["jaw"] = [new(0), new(.32f, 30), new(.62f, 28), new(.9f)], ["spears"] = [new(0), new(.3f, 5), new(.4f, -4), new(.5f, 4), new(.6f, -3), new(.9f)],
            ["tail"] = [new(0), new(.3f, 20), new(.9f)],
        },
        Stun: FourLegs.Stun, Hit: FourLegs.Hit, Die: FourLegs.Die,
        AttackLength: 1.4f, Attack: new()
        {
            // It rises around its hips, so its body's middle moves back and up.
            ["body"] = [new(0), new(.5f, -40, -30, -37), new(.64f, -42, -32, -38, Sharp: true), new(.82f, 3, 24, 4), new(1f, 1, 20), new(1.4f)],
            ["backNear"] = [new(0), new(.5f, 40), new(.64f, 42, Sharp: true), new(.82f, 16), new(1f, 14), new(1.4f)],
            ["backFar"] = [new(0), new(.5f, 36), new(.64f, 38, Sharp: true), new(.82f, 20), new(1f, 18), new(1.4f)],
            ["frontNear"] = [new(0), new(.5f, -46), new(.64f, -62, Sharp: true), new(.82f, -16), new(1f, -10), new(1.4f)],
            ["frontNearShin"] = [new(0), new(.5f, 34), new(.64f, -10, Sharp: true), new(.82f), new(1.4f)],
            ["frontFar"] = [new(0), new(.5f, -18), new(.64f, -30, Sharp: true), new(.82f, -22), new(1f, -16), new(1.4f)],
            ["frontFarShin"] = [new(0), new(.5f, 46), new(.64f, 20, Sharp: true), new(.82f), new(1.4f)],
            ["neck"] = [new(0), new(.5f, 10), new(.82f, 4), new(1.4f)],
            ["head"] = [new(0), new(.5f, 12), new(.82f, -8), new(1.4f)], ["jaw"] = [new(0), new(.4f, 26), new(.9f, 22), new(1.1f), new(1.4f)],
        }, [new(.82f, Clips.Attack), new(.84f, Clips.End)]));
}
