/*
 * Builds a walking gatehouse as one Beast value from surfaces, limbs and clips that find each
 * other by string keys. Both legs and the house hang straight from root, so the house can tip,
 * bang down or collapse without dragging the legs along, and a step moves a leg alone. Grate,
 * eyes, arch and flag hang from the house, as do two chains: armNear, foreNear and barrier on one
 * side, armFar and handFar with the bowl on the other. Turns add up along a chain, so a pose at
 * its end has to be worked out from all its links.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>The gatehouse of a pass that got up, took its own barrier as a club and holds out its bowl.</summary>
static class TollKeeper
{
    /// <summary>
    /// Stands above Beast because static initialisers run in textual order and Beast makes three
    /// surfaces from it: Stone as it is, Block toned by -.18 and Pale by .3. A change here moves
    /// walls, fists and edge stones together and keeps them apart from each other. Coin and Light
    /// share the colour Wheat, but Light has the Glow grain, which Surface.Paint sends to Shine.
    /// The house itself paints Dark slits beneath the eyes limb, so when the light goes out in Die,
    /// hollow sockets remain; eyes and slits have to be moved as a pair.
    /// </summary>
    static readonly SKColor Stone = Palette.Iron.Mix(Palette.Sandstone, .45f).Tone(.12f);

    /// <summary>
    /// The whole leg is one limb without a knee, so a step can only tip and shift it. Its top at y
    /// -84 reaches 16 units above the house's lower edge at -68, which keeps the two joined as they
    /// move. In Walk legNear goes from X -8 to 8 in the first half, lifted by 18 at .22, and slides
    /// back along the ground in the second. The far twin made by Again does the same .45 later,
    /// lifted at .67, so one foot is down while the other is up. Both end where they began, which
    /// lets the stride repeat.
    /// </summary>
    static readonly Limb Leg = new("legNear", "root", -22, -72, 20, """
        Stone 6 M-44,-84 L2,-84 L0,-46 L-42,-46 Z
        Stone 6 M-48,-48 L6,-48 L8,-18 L-50,-18 Z
        Block 6 M-56,-20 L20,-20 C26,-12 28,-4 28,3 L-58,3 C-60,-6 -58,-14 -56,-20 Z
        Line 0 ~1.6 M-24,-48 L-24,-20 M-14,-18 L-14,2 M8,-16 L10,2
        """);

    /// <summary>
    /// The barrier is drawn lying flat, and Lean: -97 stands it up with its long end on top. Its
    /// angle is the sum of house, armNear, foreNear, barrier and lean. In Attack that is
    /// -8+34-34-22-97 = -127 at .64, tilted far back, and 9-64+10+152-97 = 10 at .82, almost level
    /// in front, just when the Clips.Attack mark falls. In Die -7+32+36+34-97 = -2 lays it flat. A
    /// change to one link or to the lean shifts these poses. In Boast, house, grate and armNear
    /// share the times .18 and .28, so they rise and bang as one.
    /// </summary>
    public static readonly Beast Beast = new(104, "The Toll Keeper", "Gate", 1.35f, 1.8f, Palette.Iron, new(-76, -276, 100, -96), new()
    {
        ["Stone"] = new(Stone, Grain.Rock), ["Block"] = new(Stone.Tone(-.18f), Grain.Rock), ["Pale"] = new(Stone.Tone(.3f), Grain.Rock),
        ["Wood"] = new(Palette.BronzeShade, Grain.Bark), ["Iron"] = new(Palette.Iron.Tone(-.25f)),
        ["Red"] = new(Palette.Countries[0]), ["White"] = new(Palette.Marble),
        ["Bronze"] = new(Palette.Bronze), ["Coin"] = new(Palette.Wheat), ["Moss"] = new(Palette.OliveShade, Grain.Fur), ["Dark"] = new(Palette.Umber),
        ["Line"] = new(Palette.Umber.WithAlpha(115)), ["Light"] = new(Palette.Wheat, Grain.Glow),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-92,0 A100,14 0 1 1 108,0 A100,14 0 1 1 -92,0 Z"),
        Leg, Leg.Again("legFar", "root", 46, -6, 8),
        new("house", "root", 0, -78, 24, """
            Stone 12 M-58,-68 L-64,-220 L66,-220 L60,-68 Z
            Line 0 ~1.5 M-62,-196 L65,-196 M-61,-172 L-8,-172 M-60,-148 L-14,-148 M-60,-124 L-16,-124 M-59,-100 L-16,-100 M-40,-220 L-40,-196
            Line 0 ~1.5 M10,-220 L10,-196 M-26,-196 L-26,-172 M-46,-172 L-46,-148 M-30,-148 L-30,-124 M-48,-124 L-48,-100 M-34,-100 L-34,-70
            Dark 0 M-2,-66 L-2,-116 C0,-138 46,-138 48,-116 L48,-66 Z
            Pale 5 M-70,-232 L74,-232 L68,-216 L-66,-216 Z
            Stone 5 M-70,-258 L-48,-258 L-48,-232 L-70,-232 Z M-34,-258 L-12,-258 L-12,-232 L-34,-232 Z M4,-258 L26,-258 L26,-232 L4,-232 Z M42,-258 L74,-258 L74,-232 L42,-232 Z
            Dark 0 M0,-182 L24,-176 L22,-166 L0,-168 Z M36,-176 L56,-182 L56,-168 L37,-166 Z
            Pale 4 M-10,-194 L28,-182 L26,-174 L-10,-184 Z M32,-182 L66,-194 L66,-184 L34,-174 Z
            Moss 3 M66,-216 C48,-222 24,-222 18,-214 C24,-204 32,-212 36,-204 C44,-198 50,-210 56,-200 C62,-198 66,-206 66,-216 Z M-58,-68 C-58,-84 -50,-92 -42,-90 C-42,-80 -32,-84 -28,-68 Z
            """),
        new("grate", "house", 22, -110, 25, """
            Iron 1.5 ~5 M8,-130 L8,-72 M23,-134 L23,-72 M38,-130 L38,-72 M0,-112 L46,-112 M0,-94 L46,-94
            Iron 1 M4,-74 L12,-74 L8,-62 Z M19,-74 L27,-74 L23,-62 Z M34,-74 L42,-74 L38,-62 Z
            """),
        new("eyes", "house", 30, -174, 25, "Light 1 M6,-178 L20,-174 L19,-169 L6,-171 Z M40,-174 L53,-178 L53,-171 L41,-169 Z"),
        new("arch", "house", 22, -110, 26, """
            Pale 5 M-18,-66 L-18,-118 C-18,-164 64,-164 64,-118 L62,-66 L48,-66 L48,-116 C46,-138 0,-138 -2,-116 L-2,-66 Z
            Line 0 ~1.4 M-18,-92 L-2,-92 M-18,-116 L-2,-114 M-10,-142 L3,-130 M56,-142 L43,-130 M64,-116 L48,-114 M63,-92 L48,-92
            Block 3 M14,-154 L32,-154 L29,-130 L17,-130 Z
            """),
        new("flag", "house", 58, -250, 18, """
            Wood 1 ~3.4 M58,-240 L58,-314
            Red 3 M57,-312 C40,-320 26,-304 4,-310 L12,-297 L4,-284 C24,-280 40,-292 57,-286 Z
            """),
        new("armNear", "house", -62, -186, 34, """
            Block 7 M-92,-212 C-80,-222 -48,-220 -42,-206 C-36,-190 -40,-172 -50,-166 L-84,-166 C-94,-176 -98,-200 -92,-212 Z
            Stone 6 M-84,-170 L-50,-170 L-50,-130 L-84,-130 Z
            Line 0 ~1.5 M-84,-150 L-50,-150 M-66,-150 L-66,-130
            """),
        new("foreNear", "armNear", -67, -132, 36, """
            Stone 6 M-88,-138 L-48,-138 L-44,-100 L-88,-100 Z
            Block 6 M-92,-104 L-42,-104 C-34,-92 -36,-72 -44,-66 L-84,-66 C-94,-76 -96,-92 -92,-104 Z
            Line 0 ~1.6 M-78,-84 L-78,-66 M-64,-86 L-64,-66 M-52,-84 L-52,-66
            """),
        new("barrier", "foreNear", -66, -84, 35, """
            White 3 M-108,-92 L150,-92 L150,-76 L-108,-76 Z
            Red 3 M-44,-92 L-18,-92 L-26,-76 L-52,-76 Z M8,-92 L34,-92 L26,-76 L0,-76 Z M60,-92 L86,-92 L78,-76 L52,-76 Z M112,-92 L138,-92 L130,-76 L104,-76 Z
            Iron 6 M-140,-100 L-106,-106 L-106,-62 L-140,-68 Z
            Iron 2 M144,-96 L156,-96 L156,-72 L144,-72 Z
            """, Lean: -97),
        new("armFar", "house", 60, -184, 14, "Stone 6 M48,-206 L84,-200 L104,-158 L78,-146 L50,-168 Z"),
        new("handFar", "armFar", 92, -154, 15, """
            Stone 6 M76,-166 L104,-172 L138,-150 L134,-126 L92,-134 Z
            Bronze 5 M112,-158 L186,-158 C184,-130 168,-118 149,-118 C130,-118 114,-130 112,-158 Z
            Coin 2 M120,-158 C122,-168 136,-170 142,-162 C144,-172 160,-172 162,-162 C168,-168 178,-164 178,-158 Z
            Bronze 2 M108,-162 L190,-162 L188,-154 L110,-154 Z
            """),
    ], new(
        Idle: new()
        {
            ["house"] = Breathes(.6f, y: 1), ["grate"] = [new(0), new(.5f, 0, 0, -8), new(.9f, 0, 0, -8), new(1.05f, Y: 1), new(1.8f)],
            ["flag"] = Breathes(2, .2f),
            ["armNear"] = Breathes(1.5f, .2f), ["handFar"] = Breathes(4, times: 3), ["armFar"] = Breathes(2, .3f),
        },
        Walk: new()
        {
            // Stone does not bend: it tips from foot to foot.
            ["legNear"] = [new(0, X: -8), new(.22f, -6, 0, -18), new(.45f, X: 8), new(.9f, X: -8)],
            ["legFar"] = [new(0, X: 8), new(.45f, X: -8), new(.67f, -6, 0, -18), new(.9f, X: 8)],
            ["house"] = Strides(4, .25f), ["armNear"] = Strides(5, .6f), ["armFar"] = Strides(5, .4f),
            ["grate"] = Strides(y: 4, times: 2), ["flag"] = Strides(6),
        },
        Boast: new()
        {
            // It rattles its gate, bangs its barrier and shakes the bowl.
            ["house"] =
            [
                new(0), new(.18f, -3, 0, -6, Sharp: true), new(.28f, 1, 0, 4), new(.4f), new(.6f, -3, 0, -6, Sharp: true), new(.7f, 1, 0, 4), new(.9f),
            ],
            ["grate"] = [new(0), new(.18f, 0, 0, -30, Sharp: true), new(.28f, Y: 3), new(.36f), new(.6f, 0, 0, -30, Sharp: true), new(.7f, Y: 3), new(.9f)],
            ["armNear"] =
            [
                new(0), new(.18f, 5, 0, -34, Sharp: true), new(.28f, 0, 0, 6), new(.4f), new(.6f, 5, 0, -34, Sharp: true), new(.7f, 0, 0, 6), new(.9f),
            ],
            ["armFar"] = [new(0), new(.2f, -16), new(.7f, -14), new(.9f)],
            ["handFar"] = [new(0), new(.14f, -10), new(.28f, 10), new(.42f, -10), new(.56f, 10), new(.7f, -8), new(.9f)],
            ["flag"] = [new(0), new(.22f, 10), new(.46f, -10), new(.7f, 9), new(.9f)],
        },
        Stun: new()
        {
            ["house"] = Reels(3, 4), ["grate"] = Reels(y: 5), ["armNear"] = Reels(-4, 5, .3f), ["armFar"] = Reels(26, 5, .2f), ["handFar"] = Reels(-14, 8, .4f),
            ["flag"] = Reels(10, 6),
        },
        Hit: new()
        {
            ["house"] = Flinches(-5, -8), ["grate"] = Flinches(0, 0, -12), ["armNear"] = Flinches(10), ["armFar"] = Flinches(-18), ["flag"] = Flinches(-14),
        },
        Die: new()
        {
            // It comes apart at the seams.
            ["house"] = Falls(-7, -6, 62), ["legNear"] = Falls(-34, -34, 12), ["legFar"] = Falls(38, 40, 14),
            ["grate"] = Falls(6, 2, 4), ["flag"] = Falls(-18, 0, 8),
            ["eyes"] = GoesOut, ["armNear"] = Falls(32, -26, 34), ["foreNear"] = Falls(36, -12, 0), ["barrier"] = Falls(34), ["armFar"] = Falls(44, 12, 42),
            ["handFar"] = Falls(-30, 12, 10),
        },
        AttackLength: 1.4f, Attack: new()
        {
            ["house"] = [new(0), new(.5f, -7, -8), new(.64f, -8, -8, Sharp: true), new(.82f, 9, 20), new(1f, 7, 18), new(1.4f)],
            ["armNear"] = [new(0), new(.5f, 30), new(.64f, 34, Sharp: true), new(.82f, -64), new(1f, -60), new(1.4f)],
            ["foreNear"] = [new(0), new(.5f, -30), new(.64f, -34, Sharp: true), new(.82f, 10), new(1f, 8), new(1.4f)],
            ["barrier"] = [new(0), new(.5f, -20), new(.64f, -22, Sharp: true), new(.82f, 152), new(1f, 148), new(1.4f)],
            ["armFar"] = [new(0), new(.5f, -12), new(.82f, 30), new(1.4f)],
            ["grate"] = [new(0), new(.4f, 0, 0, -16), new(.8f, 0, 0, -16, Sharp: true), new(.88f, Y: 2), new(1.4f)],
            ["flag"] = [new(0), new(.5f, 10), new(.84f, -20), new(1.4f)],
        }, [new(.82f, Clips.Attack), new(.84f, Clips.End)]));
}
