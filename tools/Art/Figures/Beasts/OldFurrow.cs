/*
 * Defines a bull-like beast as surfaces, limbs and motions, with a row of wheat grown by code
 * instead of drawn by hand. Its four legs are pairs of an upper and a lower limb, drawn once for
 * the near side and shifted for the far side. Idle, Boast and Attack are written out here, while
 * Walk, Stun, Hit and Die come from FourLegs. Those shared tracks find their limbs by name alone,
 * so a limb renamed here would lose its part in them. Ear runs while Beast is being built and
 * supplies the drawing of the field limb.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>A bull so old that wheat grows in the furrows of its back. It still wears half a yoke.</summary>
static class OldFurrow
{
    /// <summary>
    /// Colours the Hide surface and is also mixed into Mane, as a tone of -.35, and into Pale, at
    /// .25, so coat, mane and muzzle shift together. Beast reads it while being built, so it has to
    /// be declared first.
    /// </summary>
    static readonly SKColor Hide = Palette.TerracottaShade.Mix(Palette.UmberLight, .5f);

    /// <summary>
    /// Near-side leg parts, each with its joint in standing coordinates and not relative to its
    /// parent. The shin's joint lies at -4,50 from the thigh's and the fore's at -2,46 from the
    /// arm's. The far copies keep these distances because both parts of a leg are shifted alike,
    /// the back ones by 30,-6 and the front ones by 34,-6: backFar stands at -48,-98 and
    /// backFarShin at -52,-48, again -4,50. Shift one without the other and the knee comes apart.
    /// These fields must stay above Beast, since calling Again on a field not yet filled would
    /// throw.
    /// </summary>
    static readonly Limb
        Thigh = new("backNear", "body", -78, -92, 21,
            "Hide 9 M-106,-110 C-114,-80 -104,-60 -99,-42 C-92,-30 -70,-30 -63,-42 C-60,-58 -46,-76 -48,-104 C-62,-124 -94,-126 -106,-110 Z"),
        Shin = new("backNearShin", "backNear", -82, -42, 20, """
            Hide 5 M-97,-48 C-98,-32 -96,-20 -96,-10 L-66,-10 C-66,-20 -64,-32 -65,-48 Z
            Hoof 4 M-98,-16 L-64,-16 C-60,-8 -58,-4 -58,2 L-102,2 C-102,-6 -100,-10 -98,-16 Z
            Dark 0 ~1.6 M-76,-14 L-74,1
            """),
        Arm = new("frontNear", "body", 44, -88, 23,
            "Hide 8 M18,-104 C14,-78 22,-60 24,-42 C30,-30 54,-30 60,-42 C64,-58 74,-76 70,-104 C58,-120 30,-120 18,-104 Z"),
        Fore = new("frontNearShin", "frontNear", 42, -42, 22, """
            Hide 5 M26,-48 C25,-32 27,-20 27,-10 L57,-10 C57,-20 59,-32 59,-48 Z
            Hoof 4 M25,-16 L59,-16 C63,-8 65,-4 65,2 L21,2 C21,-6 23,-10 25,-16 Z
            Dark 0 ~1.6 M48,-14 L50,1
            """);

    /// <summary>
    /// The attack is timed around the Attack mark at .8. The body draws back to -20 at .58 and
    /// lunges to 52 at .78; neck and head are lowered until .66, where their turns add up to 46,
    /// and toss to -48 together at .84. Changing the length means changing the last key of every
    /// track as well, since they end at 1.4 to return to rest. Blinks shrinks the eyes limb to a
    /// hundredth, which uncovers the curved line from 120,-146 that the head's drawing has in the
    /// same place. The field's string holds three drawing lines for each of 25 ears.
    /// </summary>
    public static readonly Beast Beast = new(102, "Old Furrow", "Bull", 1.6f, 1.5f, Palette.Wheat, new(10, -250, 216, -60), new()
    {
        ["Hide"] = new(Hide, Grain.Fur), ["Mane"] = new(Hide.Tone(-.35f), Grain.Fur), ["Pale"] = new(Palette.Sandstone.Mix(Hide, .25f)),
        ["Horn"] = new(Palette.Marble.Tone(-.08f)), ["FarHorn"] = new(Palette.Sandstone.Tone(-.2f)),
        ["Tip"] = new(Palette.UmberLight), ["Hoof"] = new(Palette.Umber.Tone(.12f)),
        ["Soil"] = new(Palette.UmberLight.Mix(Palette.BronzeShade, .35f)), ["Wheat"] = new(Palette.Wheat),
        ["Stalk"] = new(Palette.Olive.Mix(Palette.Wheat, .5f)),
        ["Wood"] = new(Palette.BronzeShade.Mix(Palette.Sandstone, .25f), Grain.Bark), ["Iron"] = new(Palette.Iron), ["Bronze"] = new(Palette.Bronze),
        ["Dark"] = new(Palette.Umber), ["Line"] = new(Palette.Umber.WithAlpha(110)), ["Eye"] = new(Palette.Wheat),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-120,0 A130,15 0 1 1 140,0 A130,15 0 1 1 -120,0 Z"),
        new("body", "root", -10, -110, 24, """
            Hide 14 M-114,-108 C-120,-146 -104,-172 -72,-172 C-46,-172 -24,-174 0,-186 C26,-204 66,-202 84,-176 C100,-152 100,-110 84,-84 C66,-60 34,-56 6,-60 C-24,-52 -62,-52 -88,-64 C-106,-76 -112,-92 -114,-108 Z
            Soil 4 M-104,-150 C-98,-170 -82,-174 -66,-172 C-44,-172 -24,-174 0,-186 C18,-198 40,-202 58,-196 C46,-186 30,-178 14,-166 C-20,-148 -70,-140 -104,-150 Z
            Dark 0 ~2.2 M-100,-156 C-60,-146 -20,-158 22,-184 M-97,-163 C-60,-154 -18,-164 32,-193 M-88,-169 C-60,-163 -14,-171 40,-200
            """),
        new("field", "body", -20, -172, 19, string.Join('\n', Enumerable.Range(0, 25).Select(Ear))),
        new("tail", "body", -108, -146, 18, """
            Hide 3 ~8 M-106,-146 C-126,-140 -134,-112 -132,-84
            Mane 4 M-138,-90 C-146,-70 -144,-48 -134,-36 C-124,-50 -122,-72 -126,-90 Z
            """),
        Thigh, Shin, Arm, Fore,
        Thigh.Again("backFar", "body", 30, -6, 5), Shin.Again("backFarShin", "backFar", 30, -6, 4),
        Arm.Again("frontFar", "body", 34, -6, 7), Fore.Again("frontFarShin", "frontFar", 34, -6, 6),
        new("neck", "body", 70, -136, 26, """
            Mane 9 M50,-192 C78,-206 112,-194 124,-170 C134,-140 126,-100 108,-74 C100,-62 96,-64 92,-54 C86,-66 78,-62 72,-72 C58,-84 46,-110 44,-140 C42,-162 42,-182 50,-192 Z
            Wood 5 M38,-198 L60,-206 L74,-74 L54,-66 Z
            Iron 2 M42,-176 L64,-182 L66,-168 L44,-162 Z M50,-106 L70,-112 L72,-98 L52,-92 Z
            Iron 1 ~3 M60,-76 a5,7 0 1 1 .1,0 Z M62,-62 a5,7 0 1 1 .1,0 Z M60,-48 a5,7 0 1 1 .1,0 Z
            """),
        new("head", "neck", 104, -148, 28, """
            FarHorn 5 M118,-170 C122,-200 140,-222 172,-228 C190,-232 200,-244 202,-258 C216,-234 204,-208 178,-202 C156,-198 144,-186 140,-166 Z
            Hide 4 M96,-160 C80,-172 62,-168 50,-154 C64,-144 84,-142 98,-148 Z
            Hide 9 M92,-168 C108,-184 136,-180 148,-162 C156,-146 166,-122 174,-104 C180,-88 170,-74 154,-72 C138,-70 124,-82 116,-98 C104,-112 90,-128 86,-146 C86,-156 88,-164 92,-168 Z
            Pale 6 M150,-118 C162,-120 172,-108 178,-96 C183,-80 172,-66 154,-66 C140,-66 131,-76 131,-88 C131,-104 140,-116 150,-118 Z
            Dark 0 M164,-98 C170,-100 174,-94 173,-88 C168,-86 163,-90 164,-98 Z M138,-74 C150,-70 162,-72 172,-80 L170,-76 C160,-68 148,-67 138,-71 Z
            Bronze 1 ~3.4 M170,-86 C182,-82 180,-66 168,-66 C162,-66 160,-72 162,-76
            Dark 0 ~2 M120,-146 C126,-140 136,-140 142,-145
            Mane 5 M94,-176 C110,-190 134,-184 142,-166 C136,-164 132,-158 126,-166 C122,-156 114,-156 112,-166 C106,-158 98,-160 94,-176 Z
            Horn 7 M88,-160 C86,-194 112,-216 152,-212 C174,-210 190,-216 198,-232 C208,-204 190,-184 156,-184 C132,-184 118,-176 114,-158 C106,-150 94,-152 88,-160 Z
            Tip 3 M172,-213 C184,-216 193,-222 198,-232 C204,-214 198,-200 184,-192 C184,-202 180,-208 172,-213 Z
            Line 0 ~1.8 M96,-176 C102,-172 110,-172 118,-174 M102,-190 C108,-184 116,-182 126,-184 M114,-202 C118,-194 126,-190 136,-190
            """),
        new("eyes", "head", 130, -146, 29, """
            Dark 0 M120,-146 C126,-154 138,-152 141,-144 C136,-138 126,-138 120,-146 Z
            Eye 0 M130,-148 A3.6,4 0 1 1 137,-147 A3.6,4 0 1 1 130,-148 Z
            """),
        new("brow", "head", 130, -154, 30, "Mane 4 M112,-160 C124,-162 138,-158 146,-148 C138,-150 126,-152 116,-150 Z"),
    ], new(
        Idle: new()
        {
            ["body"] = Breathes(y: 1.4f), ["neck"] = Breathes(1.5f, .1f), ["head"] = Breathes(3, .25f),
            ["tail"] = Breathes(12, times: 2), ["field"] = Breathes(2.5f, .3f),
            ["eyes"] = Blinks,
        },
        Walk: FourLegs.Walk,
        Boast: new()
        {
            // It paws the ground and tosses its horns.
            ["frontNear"] = [new(0), new(.14f, -40), new(.28f, 24, Sharp: true), new(.42f, -40), new(.56f, 24, Sharp: true), new(.74f), new(.9f)],
            ["frontNearShin"] = [new(0), new(.14f, 66), new(.28f), new(.42f, 66), new(.56f), new(.9f)],
            ["body"] = [new(0), new(.3f, 2, -6, 2), new(.6f, 3, -8, 3), new(.9f)],
            ["neck"] = [new(0), new(.28f, 15), new(.46f, 17, Sharp: true), new(.64f, -17), new(.9f)],
            ["head"] = [new(0), new(.3f, 13), new(.48f, 15, Sharp: true), new(.68f, -20), new(.9f)],
            ["tail"] = [new(0), new(.22f, 34), new(.48f, -14), new(.72f, 30), new(.9f)], ["field"] = [new(0), new(.32f, 7), new(.66f, -9), new(.9f)],
        },
        Stun: FourLegs.Stun, Hit: FourLegs.Hit, Die: FourLegs.Die,
        AttackLength: 1.4f, Attack: new()
        {
            ["frontNear"] = [new(0), new(.16f, -34), new(.3f, 22), new(.44f, -34), new(.58f, 24, Sharp: true), new(.78f, -24), new(1f, -12), new(1.4f)],
            ["frontNearShin"] = [new(0), new(.16f, 62), new(.3f), new(.44f, 62), new(.58f, -4), new(1.4f)],
            ["body"] = [new(0), new(.58f, 3, -20, 3, Sharp: true), new(.78f, -4, 52), new(1f, -2, 44), new(1.4f)],
            ["neck"] = [new(0), new(.3f, 16), new(.66f, 24, Sharp: true), new(.84f, -22), new(1f, -16), new(1.4f)],
            ["head"] = [new(0), new(.3f, 12), new(.66f, 22, Sharp: true), new(.84f, -26), new(1f, -18), new(1.4f)],
            ["backNear"] = [new(0), new(.58f, -12, Sharp: true), new(.78f, 24), new(1f, 20), new(1.4f)],
            ["backFar"] = [new(0), new(.58f, -8, Sharp: true), new(.78f, 28), new(1f, 24), new(1.4f)],
            ["frontFar"] = [new(0), new(.58f, 14, Sharp: true), new(.78f, -30), new(1f, -18), new(1.4f)],
            ["tail"] = [new(0), new(.58f, 20), new(.8f, 50), new(1.4f)],
            ["field"] = [new(0), new(.58f, 6), new(.8f, -14), new(1f, 6), new(1.4f)],
        }, [new(.8f, Clips.Attack), new(.82f, Clips.End)]));

    /// <summary>Stalks stand in a row along the back, each with an ear that nods to the rear.</summary>
    static string Ear(int place)
    {
        // Ears stand 6 apart, so places 0 to 24 run from -94 to 50; more places would carry the
        // row on past the neck's joint at 70.
        var x = -94 + place * 6;
        // The place feeds the hash, so heights vary along the row; a hash of .5 would give 41.
        var height = 30 + 22 * Noise.Hash(place, 1);
        // Follows the back, level at first and then rising to the shoulders: the foot stays at
        // -164 up to place 12, where x is -22, is at -165.68 for x -16 and ends at -193.4 for x
        // 50.
        var foot = -164 - MathF.Max(0, x + 20) * .42f;
        // Up is negative, so the height is taken away: a foot at -164 and a height of 40 put the
        // tip at -204.
        var top = foot - height;
        // Invariant formatting keeps the decimal point; under a culture with decimal commas,
        // -165.68 would read as two numbers in the outline. The stalk's bend comes from a control
        // point straight above the foot at .6 of the height, with the tip 5 to the left. Awns and
        // ear are placed from that same tip, so they stay on the stalk at any height.
        return FormattableString.Invariant($"""
            Stalk 1 ~2.4 M{x},{foot} Q{x},{foot - height * .6f} {x - 5},{top}
            Wheat 0 ~.9 M{x - 6},{top - 8} l-14,-16 M{x - 5},{top - 10} l-8,-20 M{x - 7},{top - 4} l-18,-9
            Wheat 2 M{x - 2},{top + 8} c4,-3 3,-7 0,-8 c3,-4 1,-8 -2,-8 c1,-5 -2,-9 -8,-11 c-3,5 -3,9 -1,12 c-3,2 -2,7 1,8 c-1,4 4,8 10,7 Z
            """);
    }
}
