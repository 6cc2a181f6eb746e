/*
 * Describes a crab-like beast with a tower on its back, as surfaces, limbs and keyed motions that
 * Menagerie later merges into the figure book. Nearly everything hangs from body, which has no
 * drawing and serves as the common pivot for legs, house, shell, tower and arms. Two chains run
 * out from it: armNear, clawNear, fingerNear, and armFar, handFar, lamp. A turn near the start of
 * a chain carries what hangs further along, so the keys of one limb are written with its parents'
 * keys in mind. A limb that a motion doesn't mention gets no keys from it.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>A crab that wears the lighthouse it put out, and carries the next meal in its small claw.</summary>
static class LampEater
{
    /// <summary>
    /// Shared by the Shell and Belly surfaces, the latter blended halfway with sandstone, so shell,
    /// legs and underside change colour together. It must stay above Beast, whose initializer reads
    /// it. Mind the near-equal names further down: Shell with a capital is a surface and is matched
    /// by the drawings, shell in lower case is a limb and is matched by the motion tracks, and
    /// Shellstone is a separate surface that colours the house and doesn't depend on this field.
    /// </summary>
    static readonly SKColor Red = Palette.Countries[0].Mix(Palette.Terracotta, .45f);

    /// <summary>
    /// Four of the five legs come from this drawing, which Again can only shift and not mirror. The
    /// tip at 60,3 lands at 34,5 for legNear2, at 82,-5 for legFar and at 50,-5 for legFar2. The
    /// leg that reaches the other way, legNear3, therefore has its own drawing, though its joint
    /// -12,-42 is the very one legNear2 gets from 14-26 and -44+2. Walk sets the near legs a third
    /// of a round apart and gives each far leg the phase of a near one plus a half: .5 from 0, .83
    /// from .33.
    /// </summary>
    static readonly Limb Leg = new("legNear", "body", 14, -44, 25, """
        Shell 5 ~16 M14,-40 L36,-52
        Shell 4 ~12 M38,-52 L48,-26
        Claw 3 M41,-28 L55,-30 L60,3 Z
        """);

    /// <summary>
    /// Lean turns just the tower's drawing about its joint: the ball at -34,-300 sits 230 above the
    /// joint, so -13 degrees put it near -86,-294. Turns along the far arm cancel to keep the lamp
    /// level, 24 and -24 in Stun, 52, 10 and -62 in Die; change one and another must follow. In the
    /// attack, body and near arm reach furthest at .58, the finger shuts at .62, and the Attack
    /// mark falls between at .6. Falls first swings back a little: the tower's -42 gives 3.36 at
    /// .2, then -42, -39.9 and -42.
    /// </summary>
    public static readonly Beast Beast = new(101, "The Lamp Eater", "Crab", 1.45f, 1.3f, Palette.Aegean, new(-90, -190, 170, -10), new()
    {
        ["Shell"] = new(Red, Grain.Warts), ["Belly"] = new(Red.Mix(Palette.Sandstone, .5f)),
        ["Claw"] = new(Palette.MarbleShade), ["Stone"] = new(Palette.Marble.Tone(-.06f)),
        ["Stripe"] = new(Palette.Aegean), ["Shellstone"] = new(Palette.Sandstone.Mix(Palette.Marble, .3f)),
        ["Roof"] = new(Palette.AegeanDeep), ["Bronze"] = new(Palette.Bronze),
        ["Weed"] = new(Palette.Cypress.Mix(Palette.Olive, .45f)), ["Dark"] = new(Palette.Umber),
        ["Line"] = new(Palette.Umber.WithAlpha(110)), ["Bead"] = new(Palette.Umber),
        ["White"] = new(Palette.Marble), ["Light"] = new(Palette.Wheat, Grain.Glow),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-130,0 A140,15 0 1 1 150,0 A140,15 0 1 1 -130,0 Z"),
        new("body", "root", 0, -52, 0),
        new("house", "body", -50, -50, 21, """
            Shellstone 8 M-92,-98 C-62,-118 -2,-114 24,-92 C38,-70 36,-40 18,-22 C-8,-10 -60,-8 -84,-12 Z
            Shellstone 8 M-104,-96 C-82,-112 -46,-100 -40,-66 C-38,-34 -54,-12 -80,-8 C-100,-6 -112,-14 -118,-24 Z
            Shellstone 9 M-136,-48 C-138,-82 -112,-100 -90,-94 C-66,-86 -60,-56 -70,-34 C-82,-10 -122,-10 -136,-48 Z
            Line 0 ~2.2 M-88,-34 C-74,-48 -78,-76 -98,-78 C-118,-78 -124,-54 -110,-44 C-100,-38 -90,-48 -96,-58 M-24,-106 C-12,-92 -8,-76 -10,-60
            Claw 2 M-64,-92 A8,7 0 1 1 -48,-92 A8,7 0 1 1 -64,-92 Z M-52,-78 A6,5 0 1 1 -40,-78 A6,5 0 1 1 -52,-78 Z M-36,-94 A6,5 0 1 1 -24,-94 A6,5 0 1 1 -36,-94 Z
            Dark 0 M-59,-92 A3,2.4 0 1 1 -53,-92 A3,2.4 0 1 1 -59,-92 Z M-48,-78 A2.4,2 0 1 1 -43,-78 A2.4,2 0 1 1 -48,-78 Z M-32,-94 A2.4,2 0 1 1 -27,-94 A2.4,2 0 1 1 -32,-94 Z
            Weed 3 M-66,-104 C-78,-84 -68,-64 -78,-44 C-66,-50 -58,-64 -62,-78 C-56,-68 -54,-60 -56,-50 C-46,-66 -48,-88 -52,-106 Z
            """),
        new("shell", "body", 24, -56, 28, """
            Shell 10 M-26,-44 C-36,-72 -12,-98 24,-102 C58,-104 84,-92 90,-66 C92,-44 74,-26 46,-22 C14,-20 -18,-26 -26,-44 Z
            Belly 4 M-24,-42 C0,-34 30,-34 46,-40 C40,-34 40,-28 46,-22 C14,-20 -18,-26 -24,-42 Z
            Dark 0 M48,-58 C58,-68 82,-68 88,-58 C90,-42 76,-30 58,-28 C46,-36 44,-50 48,-58 Z
            Light 5 M54,-56 C62,-62 78,-62 83,-55 C83,-44 74,-36 60,-34 C52,-40 50,-50 54,-56 Z
            Shell 3 M42,-62 C52,-74 66,-74 70,-68 C62,-60 60,-46 64,-32 C52,-32 40,-46 42,-62 Z
            Shell 3 M80,-68 C94,-64 96,-44 82,-32 C76,-40 74,-56 80,-68 Z
            Claw 1 M2,-99 L6,-110 L14,-101 Z M-16,-88 L-18,-100 L-7,-94 Z M22,-102 L28,-112 L34,-102 Z
            """),
        new("tower", "body", -34, -70, 20, """
            Stone 10 M-88,-52 L-66,-204 L-2,-204 L20,-52 Z
            Stripe 8 M-70,-176 L2,-176 L6,-146 L-74.5,-146 Z M-80,-112 L11,-112 L15.5,-82 L-84,-82 Z
            Line 0 ~1.3 M-66,-190 L-2,-190 M-72,-160 L4,-160 M-76,-130 L8,-130 M-82,-97 L13,-97 M-40,-204 L-41,-190 M-20,-190 L-19,-176 M-56,-146 L-58,-130 M-10,-146 L-8,-130
            Dark 0 M-46,-142 A9,10 0 0 1 -28,-142 L-27,-120 L-47,-120 Z
            Line 0 ~2 M-6,-202 L-16,-184 L-8,-170 L-20,-152
            Stone 4 M-80,-216 L12,-216 L6,-201 L-74,-201 Z
            Dark 3 M-58,-254 L-10,-254 L-10,-216 L-58,-216 Z
            Bronze 1 ~3 M-56,-254 L-56,-216 M-34,-254 L-34,-216 M-12,-254 L-12,-216
            Bronze 1 ~2.4 M-78,-234 L10,-234 M-77,-234 L-75,-216 M-56,-234 L-56,-216 M-13,-234 L-13,-216 M9,-234 L7,-216
            Roof 6 M-68,-252 C-60,-274 -42,-284 -34,-296 C-26,-284 -8,-274 0,-252 Z
            Bronze 2 M-40,-300 A6,6 0 1 1 -28,-300 A6,6 0 1 1 -40,-300 Z
            White 3 M-2,-236 C-10,-240 -12,-250 -4,-254 C2,-256 6,-254 8,-250 L16,-248 L8,-245 C10,-240 20,-238 30,-240 C24,-230 8,-228 -2,-236 Z
            Line 0 M8,-236 C16,-242 26,-242 34,-240 C26,-234 16,-232 8,-236 Z M-1,-251 A1.5,1.5 0 1 1 2,-251 A1.5,1.5 0 1 1 -1,-251 Z
            Weed 3 M-74,-202 C-80,-184 -70,-170 -78,-152 C-68,-160 -64,-178 -66,-202 Z M0,-202 C2,-188 10,-180 6,-164 C0,-176 -6,-186 -8,-202 Z
            """, Lean: -13),
        new("eyes", "shell", 52, -88, 27, """
            Shell 3 ~9 M44,-84 C44,-100 48,-108 52,-116 M62,-82 C68,-96 74,-102 82,-108
            Bead 6 M40,-124 A13,13 0 1 1 66,-124 A13,13 0 1 1 40,-124 Z M72,-116 A13,13 0 1 1 98,-116 A13,13 0 1 1 72,-116 Z
            Light 1.5 M56,-127 A4,4.6 0 1 1 64,-127 A4,4.6 0 1 1 56,-127 Z M88,-119 A4,4.6 0 1 1 96,-119 A4,4.6 0 1 1 88,-119 Z
            Shell 3 M37,-124 C40,-144 62,-144 69,-128 C58,-134 48,-130 37,-124 Z M69,-116 C72,-136 94,-136 101,-120 C90,-126 80,-122 69,-116 Z
            """),
        Leg, Leg.Again("legNear2", "body", -26, 2, 24),
        new("legNear3", "body", -12, -42, 23, """
            Shell 5 ~15 M-10,-40 L-36,-54
            Shell 4 ~11 M-38,-54 L-52,-26
            Claw 3 M-58,-30 L-45,-26 L-64,3 Z
            """),
        Leg.Again("legFar", "body", 22, -8, 12), Leg.Again("legFar2", "body", -10, -8, 11),
        new("armNear", "body", 44, -38, 26, "Shell 6 ~22 M44,-36 C66,-18 86,-22 104,-40"),
        new("clawNear", "armNear", 102, -50, 33, """
            Shell 10 M90,-40 C82,-68 98,-96 130,-96 C154,-96 172,-84 190,-64 C198,-54 204,-40 200,-26 C186,-42 170,-46 154,-44 C146,-26 118,-16 102,-24 C94,-28 92,-34 90,-40 Z
            Claw 2 M158,-46 L166,-58 L172,-46 Z M174,-43 L182,-53 L186,-39 Z M186,-38 C194,-50 200,-44 200,-26 C196,-32 192,-36 186,-38 Z
            """),
        new("fingerNear", "clawNear", 128, -84, 32, """
            Shell 8 M118,-82 C120,-114 152,-132 186,-120 C204,-113 214,-98 212,-78 C202,-90 188,-96 174,-92 C158,-88 140,-70 118,-82 Z
            Claw 2 M164,-90 L171,-79 L177,-92 Z M182,-92 L190,-81 L194,-89 Z M200,-108 C210,-102 215,-92 212,-78 C208,-85 204,-88 199,-91 C203,-96 203,-102 200,-108 Z
            """),
        new("armFar", "body", 56, -66, 14, "Shell 4 ~15 M56,-66 C86,-92 104,-120 106,-158"),
        new("handFar", "armFar", 106, -160, 15, """
            Shell 5 M92,-156 C86,-182 96,-212 124,-228 C122,-214 120,-204 120,-194 C130,-204 142,-208 156,-204 C148,-186 132,-160 112,-148 C100,-146 94,-150 92,-156 Z
            """),
        new("lamp", "handFar", 146, -204, 16, """
            Bronze 1 ~2.6 M146,-204 L146,-192 M134,-184 C134,-196 158,-196 158,-184
            Light 7 M130,-182 L162,-182 L165,-146 L127,-146 Z
            Bronze 2 M126,-190 L166,-190 L162,-179 L130,-179 Z M123,-149 L169,-149 L165,-138 L127,-138 Z
            Bronze 1 ~2.6 M132,-180 L130,-148 M146,-180 L146,-148 M160,-180 L162,-148
            """),
    ], new(
        Idle: new()
        {
            ["shell"] = Breathes(y: 1.5f), ["tower"] = Breathes(1.2f, .1f), ["eyes"] = Breathes(5, .3f), ["clawNear"] = Breathes(3, .1f),
            ["fingerNear"] = [new(0), new(.5f, -9), new(.7f, 4), new(.9f, -6), new(1.8f)], ["armFar"] = Breathes(2, .2f), ["lamp"] = Breathes(7, .4f),
        },
        Walk: new()
        {
            ["legNear"] = Strides(16), ["legNear2"] = Strides(16, .33f), ["legNear3"] = Strides(14, .66f),
            ["legFar"] = Strides(16, .5f), ["legFar2"] = Strides(16, .83f),
            ["body"] = Strides(1.5f, y: 3, times: 2), ["tower"] = Strides(3, .2f), ["eyes"] = Strides(6, .4f),
            ["clawNear"] = Strides(4, .3f), ["lamp"] = Strides(14, .5f),
        },
        Boast: new()
        {
            // It swings its lamp and snaps with its claw.
            ["body"] = [new(0), new(.14f, 0, 0, 5), new(.3f, -3, -4, -9), new(.46f, 0, 0, 4), new(.64f, 3, 4, -9), new(.8f, 0, 0, 3), new(.9f)],
            ["tower"] = [new(0), new(.34f, 5), new(.68f, -5), new(.9f)], ["eyes"] = [new(0), new(.2f, -14), new(.5f, 10), new(.72f, -8), new(.9f)],
            ["armNear"] = [new(0), new(.2f, -26, -4, -8), new(.74f, -24, 2, -8), new(.9f)], ["clawNear"] = [new(0), new(.2f, -12), new(.74f, -10), new(.9f)],
            ["fingerNear"] =
            [
                new(0), new(.16f, -38), new(.28f, -38, Sharp: true), new(.34f, 14), new(.5f, -38), new(.6f, -38, Sharp: true), new(.66f, 14), new(.9f),
            ],
            ["armFar"] = [new(0), new(.3f, -14), new(.66f, 12), new(.9f)], ["lamp"] = [new(0), new(.2f, 30), new(.46f, -38), new(.7f, 30), new(.9f)],
        },
        Stun: new()
        {
            ["body"] = Reels(2, 1.5f), ["tower"] = Reels(-3, 4, .2f), ["eyes"] = Reels(24, 16, .3f), ["armNear"] = Reels(12, 3), ["fingerNear"] = Reels(8, 3),
            ["armFar"] = Reels(24, 4), ["lamp"] = Reels(-24, 12, .3f),
        },
        Hit: new()
        {
            ["shell"] = Flinches(-3, -14, 4), ["eyes"] = Flinches(-20, -8, 10, .6f), ["tower"] = Flinches(-6),
            ["armNear"] = Flinches(-16, -10), ["lamp"] = Flinches(34),
        },
        Die: new()
        {
            ["body"] = Falls(0, 0, 6), ["shell"] = Falls(4, 0, 12), ["tower"] = Falls(-42, -6, 8), ["eyes"] = Falls(62, 4, 6), ["clawNear"] = Falls(-2),
            ["fingerNear"] = Falls(12), ["armFar"] = Falls(52), ["handFar"] = Falls(10),
            ["lamp"] = Falls(-62), ["legNear"] = Falls(-38), ["legNear2"] = Falls(-30),
            ["legNear3"] = Falls(34), ["legFar"] = Falls(-44), ["legFar2"] = Falls(30),
        },
        AttackLength: 1.2f, Attack: new()
        {
            ["body"] = [new(0), new(.4f, -3, -14, Sharp: true), new(.58f, 3, 26), new(.75f, 2, 22), new(1.2f)],
            ["tower"] = [new(0), new(.4f, 4), new(.62f, -8), new(1.2f)],
            ["armNear"] = [new(0), new(.4f, -34, -14, Sharp: true), new(.58f, -8, 34), new(.75f, -6, 30), new(1.2f)],
            ["clawNear"] = [new(0), new(.4f, 14), new(.58f, 4), new(1.2f)],
            ["fingerNear"] = [new(0), new(.4f, -34), new(.56f, -34, Sharp: true), new(.62f, 16), new(.8f, 12), new(1.2f)],
            ["eyes"] = [new(0), new(.4f, -12), new(.6f, 14), new(1.2f)], ["lamp"] = [new(0), new(.4f, 14), new(.62f, -30), new(.9f, 14), new(1.2f)],
        }, [new(.6f, Clips.Attack), new(.62f, Clips.End)]));
}
