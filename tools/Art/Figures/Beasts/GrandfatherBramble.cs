/*
 * Builds one walking-tree beast as data: a table of surfaces, a list of limbs hung on one another,
 * and a set of keyed motions. Limbs are drawn in standing-beast coordinates and name their parent,
 * from root through stand to trunk and on to crown, beard, eyes and arms. The first word of a
 * drawing line is a key of the surface table, and a motion track is keyed by limb name, so these
 * strings must agree across the three. Helpers from Motion write the repeated tracks. Menagerie
 * reads Beast and turns limbs into joints and tracks into clips.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>An oak that learned to walk, with brambles for a beard. Somebody left an axe in it.</summary>
static class GrandfatherBramble
{
    /// <summary>
    /// Static fields are filled in the order they are written, so these colours must stand above
    /// Beast, which reads them while it is built; below it they would still be default, fully
    /// transparent colours. Bark serves twice, as the surface of that name and, blended at .3, in
    /// Wood, so a change here shifts the tint of the axe's handle too. The word Bark in a drawing
    /// is a key of the surface table and not this field, so renaming the field leaves the drawings
    /// alone, while renaming the key does not.
    /// </summary>
    static readonly SKColor Bark = Palette.UmberLight.Mix(Palette.BronzeShade, .45f).Mix(Palette.Sandstone, .12f),
        Moss = Palette.OliveShade.Mix(Palette.Cypress, .35f);

    /// <summary>
    /// Drawn once and used for both legs. Patches shifts the drawing by the joint given here, so
    /// the point -90,2 lies at -66,72 from the hip. Again moves the joint by 46,-6 to 22,-76 but
    /// keeps the first joint for that shift, so the far leg has the same shape and that point lands
    /// at -44,-4. Both hang from stand and not from trunk, so they stay put when the trunk leans.
    /// In Walk their phases differ by .5: a quarter of the way through, one is at 17 and the other
    /// at -17.
    /// </summary>
    static readonly Limb Leg = new("legNear", "stand", -24, -70, 22, """
        Bark 8 M-46,-78 C-50,-54 -50,-34 -62,-18 C-72,-8 -82,-6 -90,2 C-74,2 -64,-2 -56,-4 C-56,0 -60,2 -62,5 C-48,5 -40,0 -36,-4 C-32,0 -30,3 -28,5 C-22,2 -20,-2 -20,-5 C-10,0 0,3 12,3 C4,-6 -8,-12 -10,-24 C-12,-44 -2,-58 0,-78 C-4,-98 -42,-98 -46,-78 Z
        Moss 3 M-48,-56 C-40,-62 -24,-60 -14,-52 C-12,-44 -16,-38 -20,-42 C-26,-34 -34,-36 -36,-44 C-42,-42 -48,-46 -48,-56 Z
        """);

    /// <summary>
    /// The owl hangs from root, not from the crown it sits on, so its tracks must follow the
    /// trunk's sway by hand. In the attack the trunk leans 13 degrees and shifts 10 back; over the
    /// 236 units between its joint and the owl's (312 less 76) that makes about 53 plus 10, near
    /// the owl's -60. In Die this leaves the owl free to rise and land by itself while the stand
    /// topples. Trunk and far arm reach their furthest at .8, where the Attack mark sits, so move
    /// those keys and the mark together.
    /// </summary>
    public static readonly Beast Beast = new(103, "Grandfather Bramble", "Tree", 1.3f, 1.9f, Palette.Olive, new(-92, -252, 108, -52), new()
    {
        ["Bark"] = new(Bark, Grain.Bark), ["Wood"] = new(Palette.Sandstone.Mix(Bark, .3f)), ["Moss"] = new(Moss, Grain.Fur),
        ["Leaf"] = new(Palette.OliveShade.Mix(Palette.Cypress, .2f), Grain.Leaves),
        ["Light"] = new(Palette.Olive, Grain.Leaves), ["Shadow"] = new(Palette.Cypress, Grain.Leaves),
        ["Thorn"] = new(Palette.TerracottaShade.Mix(Palette.UmberLight, .4f)), ["Berry"] = new(Palette.Countries[0]),
        ["Iron"] = new(Palette.Iron), ["Dark"] = new(Palette.Umber),
        ["Eye"] = new(Palette.Wheat, Grain.Glow), ["Owl"] = new(Palette.Sandstone.Mix(Palette.UmberLight, .25f)), ["White"] = new(Palette.Marble),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-96,0 A104,14 0 1 1 112,0 A104,14 0 1 1 -96,0 Z"),
        new("stand", "root", -30, 0, 0), Leg, Leg.Again("legFar", "stand", 46, -6, 10),
        new("trunk", "stand", 0, -76, 24, """
            Bark 12 M-52,-66 C-58,-100 -52,-140 -50,-176 C-48,-204 -40,-214 -30,-226 L34,-226 C44,-212 50,-200 52,-176 C60,-140 58,-100 52,-66 C40,-50 -36,-48 -52,-66 Z
            Moss 4 M-54,-178 C-44,-190 -26,-188 -22,-174 C-26,-160 -34,-166 -36,-150 C-44,-154 -52,-160 -54,-178 Z
            Dark 0 M2,-172 C10,-182 22,-180 26,-170 C20,-162 8,-162 2,-172 Z M36,-172 C42,-180 50,-178 52,-170 C50,-164 40,-164 36,-172 Z
            Bark 5 M-12,-190 C2,-202 26,-196 34,-176 C22,-182 6,-182 -6,-176 Z M34,-176 C42,-194 56,-196 64,-184 C56,-182 46,-178 38,-172 Z
            Bark 6 M22,-174 C32,-180 38,-172 42,-162 C48,-152 62,-154 68,-146 C64,-136 48,-132 34,-138 C24,-142 20,-158 22,-174 Z
            Light 2 M66,-148 C70,-160 82,-162 88,-154 C84,-146 74,-142 66,-148 Z
            """),
        new("eyes", "trunk", 30, -171, 25,
            "Eye 1 M11,-171 A4.6,5 0 1 1 20,-171 A4.6,5 0 1 1 11,-171 Z M41,-170.6 A3.8,4.6 0 1 1 48.6,-170.6 A3.8,4.6 0 1 1 41,-170.6 Z"),
        new("beard", "trunk", 28, -140, 30, """
            Shadow 8 M-16,-134 C0,-146 54,-146 66,-132 C82,-126 84,-108 74,-100 C82,-88 74,-74 62,-74 C64,-60 54,-50 44,-52 C42,-38 34,-28 28,-24 C20,-28 14,-36 14,-48 C2,-46 -8,-56 -4,-70 C-18,-72 -24,-86 -16,-98 C-28,-106 -28,-126 -16,-134 Z
            Leaf 6 M-8,-128 C6,-138 48,-138 60,-126 C68,-114 62,-104 52,-104 C54,-90 42,-82 34,-88 C28,-74 14,-78 14,-90 C2,-88 -6,-96 0,-106 C-12,-110 -14,-122 -8,-128 Z
            Light 5 M24,-136 C14,-146 -8,-146 -22,-132 C-28,-126 -34,-124 -38,-126 C-30,-112 -2,-112 12,-122 C18,-126 22,-130 24,-136 Z
            Light 5 M28,-136 C38,-146 58,-146 70,-132 C76,-126 82,-124 86,-126 C78,-112 52,-112 40,-122 C34,-126 30,-130 28,-136 Z
            Thorn 1 ~3 M-20,-104 C4,-88 36,-112 72,-94 M-18,-76 C8,-58 40,-82 68,-66 M0,-44 C16,-36 34,-50 54,-44
            Thorn 0 M2,-95 L1,-106 L9,-96 Z M24,-99 L27,-110 L31,-101 Z M48,-102 L54,-112 L56,-101 Z M8,-69 L7,-80 L15,-69 Z
            Thorn 0 M36,-74 L40,-84 L43,-74 Z M56,-72 L62,-82 L63,-69 Z M18,-42 L20,-52 L25,-43 Z
            Berry 3 M8,-92 A5,5 0 1 1 18,-92 A5,5 0 1 1 8,-92 Z M40,-96 A5,5 0 1 1 50,-96 A5,5 0 1 1 40,-96 Z
            Berry 3 M24,-68 A5,5 0 1 1 34,-68 A5,5 0 1 1 24,-68 Z M-8,-100 A4,4 0 1 1 0,-100 A4,4 0 1 1 -8,-100 Z
            """),
        new("crown", "trunk", 0, -214, 32, """
            Thorn 1 ~3.4 M-84,-220 C-112,-214 -126,-196 -128,-172 M84,-300 C104,-318 124,-316 134,-300 M-60,-306 C-78,-330 -98,-332 -112,-322
            Thorn 0 M-112,-208 L-122,-214 L-106,-213 Z M-124,-192 L-134,-190 L-126,-184 Z M104,-315 L104,-326 L111,-315 Z
            Thorn 0 M124,-312 L134,-318 L130,-307 Z M-76,-324 L-74,-335 L-84,-328 Z M-96,-328 L-100,-338 L-104,-327 Z
            Light 2 M-128,-174 C-138,-168 -138,-156 -130,-150 C-122,-156 -122,-168 -128,-174 Z M134,-302 C144,-298 146,-286 140,-280 C130,-284 130,-296 134,-302 Z
            Light 2 M-112,-324 C-122,-326 -130,-318 -130,-310 C-120,-308 -112,-314 -112,-324 Z M-118,-200 C-128,-206 -138,-202 -142,-194 C-134,-188 -122,-192 -118,-200 Z
            Shadow 10 M-104,-226 C-124,-244 -116,-276 -92,-282 C-92,-308 -60,-322 -38,-310 C-22,-330 20,-332 36,-312 C60,-322 90,-306 90,-282 C116,-278 126,-246 104,-228 C104,-208 78,-200 62,-208 C46,-194 20,-196 10,-206 C-6,-192 -36,-194 -46,-208 C-66,-196 -100,-204 -104,-226 Z
            Leaf 8 M-96,-246 C-104,-266 -82,-284 -66,-276 C-58,-300 -22,-306 -10,-288 C8,-306 44,-300 48,-278 C70,-284 92,-268 84,-248 C70,-236 54,-240 46,-246 C34,-232 10,-232 0,-244 C-14,-230 -40,-232 -48,-246 C-62,-234 -86,-234 -96,-246 Z
            Light 6 M-80,-272 C-82,-288 -62,-298 -50,-290 C-40,-308 -12,-308 -6,-296 C-14,-282 -30,-280 -40,-282 C-50,-270 -70,-264 -80,-272 Z
            Light 6 M14,-298 C24,-312 46,-308 50,-294 C42,-284 24,-284 14,-298 Z
            Berry 3 M-70,-232 A6,6 0 1 1 -58,-232 A6,6 0 1 1 -70,-232 Z M-60,-222 A6,6 0 1 1 -48,-222 A6,6 0 1 1 -60,-222 Z M62,-262 A6,6 0 1 1 74,-262 A6,6 0 1 1 62,-262 Z
            Berry 3 M72,-252 A6,6 0 1 1 84,-252 A6,6 0 1 1 72,-252 Z M-10,-264 A6,6 0 1 1 2,-264 A6,6 0 1 1 -10,-264 Z M28,-222 A6,6 0 1 1 40,-222 A6,6 0 1 1 28,-222 Z
            """),
        new("owl", "root", -28, -312, 31, """
            Owl 5 M-46,-302 C-52,-326 -46,-344 -40,-346 L-34,-338 L-22,-338 L-16,-346 C-10,-344 -4,-326 -10,-302 Z
            White 3 M-43,-328 A7.5,7.5 0 1 1 -28,-328 A7.5,7.5 0 1 1 -43,-328 Z M-28,-328 A7.5,7.5 0 1 1 -13,-328 A7.5,7.5 0 1 1 -28,-328 Z
            Dark 0 M-38,-328 A3.4,3.4 0 1 1 -31.2,-328 A3.4,3.4 0 1 1 -38,-328 Z M-23,-328 A3.4,3.4 0 1 1 -16.2,-328 A3.4,3.4 0 1 1 -23,-328 Z M-31,-322 L-25,-322 L-28,-315 Z
            """),
        new("armNear", "trunk", -44, -168, 34, """
            Bark 6 M-36,-186 C-58,-186 -74,-160 -88,-136 L-92,-112 L-66,-110 C-60,-128 -46,-144 -30,-152 Z
            Wood 1.5 M-112,-168 L-106,-174 L-66,-148 L-70,-142 Z
            Iron 3 M-116,-182 C-106,-186 -98,-180 -96,-170 L-108,-156 C-118,-158 -126,-164 -128,-172 Z
            """),
        new("handNear", "armNear", -78, -116, 35, """
            Bark 6 M-94,-122 C-96,-96 -88,-74 -72,-58 L-50,-62 C-56,-80 -62,-98 -64,-118 Z
            Bark 3 ~8 M-66,-66 C-60,-52 -48,-46 -34,-46 M-68,-62 C-66,-48 -60,-36 -48,-28 M-74,-62 C-78,-48 -76,-36 -72,-24 M-60,-72 C-46,-66 -34,-68 -26,-76
            Light 2 M-92,-100 C-104,-108 -112,-100 -112,-92 C-104,-88 -96,-92 -92,-100 Z
            Thorn 1 ~2.6 M-96,-112 C-80,-104 -74,-92 -58,-92 M-90,-90 C-78,-82 -70,-76 -54,-78
            """),
        new("armFar", "trunk", 44, -196, 16, "Bark 6 M30,-212 C56,-214 80,-206 100,-198 L116,-184 L98,-168 C78,-176 56,-180 34,-180 Z"),
        new("handFar", "armFar", 106, -184, 15, """
            Bark 5 M94,-190 C106,-206 116,-220 120,-234 L136,-230 C136,-212 130,-190 116,-176 Z
            Bark 3 ~7 M124,-228 C120,-242 112,-250 104,-254 M128,-230 C130,-246 128,-258 122,-268 M132,-228 C140,-240 146,-250 146,-262 M132,-220 C144,-226 154,-232 160,-242
            Light 2 M122,-266 C116,-276 122,-284 130,-284 C134,-276 130,-268 122,-266 Z M158,-240 C158,-252 166,-256 174,-252 C174,-242 166,-238 158,-240 Z
            """),
    ], new(
        Idle: new()
        {
            ["trunk"] = Breathes(.8f), ["crown"] = Breathes(1.2f, .1f),
            ["owl"] = [new(0), new(.5f, 12), new(1.1f, 12), new(1.3f, -8), new(1.8f)], ["beard"] = Breathes(2, .25f),
            ["eyes"] = Blinks, ["armNear"] = Breathes(3, .2f), ["handNear"] = Breathes(4, .35f), ["armFar"] = Breathes(3, .5f), ["handFar"] = Breathes(6, .7f),
        },
        Walk: new()
        {
            ["legNear"] = Strides(17), ["legFar"] = Strides(17, .5f), ["trunk"] = Strides(3.5f, .25f),
            ["crown"] = Strides(2.5f, .1f), ["beard"] = Strides(5, .1f),
            ["owl"] = Strides(5, .6f), ["armNear"] = Strides(12, .5f), ["handNear"] = Strides(8, .6f), ["armFar"] = Strides(8), ["handFar"] = Strides(7, .2f),
        },
        Boast: new()
        {
            // It shakes its crown until the owl has to hop, and stamps.
            ["trunk"] = [new(0), new(.16f, -7), new(.34f, 7), new(.5f, -7), new(.68f, 6), new(.9f)],
            ["crown"] = [new(0), new(.2f, -9), new(.38f, 10), new(.54f, -9), new(.72f, 8), new(.9f)],
            ["owl"] = [new(0), new(.12f, 0, 0, 3), new(.32f, -14, -6, -44), new(.5f, 0, 0, 2), new(.68f, 12, 6, -32), new(.84f), new(.9f)],
            ["beard"] = [new(0), new(.24f, 14), new(.44f, -14), new(.66f, 10), new(.9f)],
            ["armNear"] = [new(0), new(.24f, 66), new(.42f, 52), new(.62f, 70), new(.9f)], ["handNear"] = [new(0), new(.26f, 30), new(.62f, 38), new(.9f)],
            ["armFar"] = [new(0), new(.24f, -38), new(.42f, -22), new(.62f, -40), new(.9f)],
            ["handFar"] = [new(0), new(.28f, -26), new(.46f, 4), new(.66f, -26), new(.9f)],
            ["legNear"] = [new(0), new(.18f, -14, 0, -12, Sharp: true), new(.28f), new(.9f)],
            ["legFar"] = [new(0), new(.44f), new(.58f, 10, 0, -12, Sharp: true), new(.68f), new(.9f)],
        },
        Stun: new()
        {
            ["trunk"] = Reels(5, 4), ["crown"] = Reels(5, 4, .15f), ["beard"] = Reels(-6, 6, .3f),
            ["owl"] = Reels(0, 24, .5f), ["armNear"] = Reels(-10, 6, .3f),
            ["armFar"] = Reels(44, 5, .2f), ["handFar"] = Reels(30, 6, .3f),
        },
        Hit: new()
        {
            ["trunk"] = Flinches(-7), ["crown"] = Flinches(-6), ["beard"] = Flinches(14),
            ["owl"] = Flinches(10, 0, -22), ["armNear"] = Flinches(26), ["armFar"] = Flinches(-16),
        },
        Die: new()
        {
            // It is felled; the owl hops up and comes down on the trunk.
            ["root"] = Falls(x: -80),
            ["stand"] = [new(0), new(.25f, 4), new(.3f, 2, Sharp: true), new(.76f, -88, 190, -34), new(.84f, -82, 190, -44), new(.92f, -87, 190, -36)],
            ["owl"] = [new(0), new(.25f, 0, 0, -14), new(.6f, 10, 90, -30), new(.98f, 0, 140, 200)],
            ["armNear"] = Falls(-30), ["handNear"] = Falls(-30), ["armFar"] = Falls(96),
            ["handFar"] = Falls(20), ["beard"] = Falls(40), ["legNear"] = Falls(10), ["legFar"] = Falls(-14), ["eyes"] = GoesOut,
        },
        AttackLength: 1.4f, Attack: new()
        {
            ["trunk"] = [new(0), new(.5f, -13, -10), new(.62f, -14, -10, Sharp: true), new(.8f, 20, 16), new(1f, 17, 14), new(1.4f)],
            ["crown"] = [new(0), new(.55f, -6), new(.84f, 12), new(1.4f)],
            ["armFar"] = [new(0), new(.5f, -34), new(.62f, -36, Sharp: true), new(.8f, 26, 16), new(1f, 22, 14), new(1.4f)],
            ["handFar"] = [new(0), new(.5f, -22), new(.62f, -24, Sharp: true), new(.8f, 62, 6), new(1f, 58, 6), new(1.4f)],
            ["armNear"] = [new(0), new(.55f, 30), new(.84f, -26), new(1.4f)], ["beard"] = [new(0), new(.55f, 14), new(.84f, -22), new(1.4f)],
            ["owl"] = [new(0), new(.5f, 0, -60), new(.66f, 0, -62, -6), new(.84f, 10, 96, 22), new(1f, 6, 84, 18), new(1.4f)],
        }, [new(.8f, Clips.Attack), new(.82f, Clips.End)]));
}
