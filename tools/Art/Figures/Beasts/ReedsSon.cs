/*
 * Builds a toad as one Beast value: a surface table, a tree of limbs and a set of clips, joined by
 * their string keys. The body carries reeds, tongue, jaw, head, hands and thigh, so its motion
 * passes on to them, while eyes and hat follow the head and the foot follows the thigh. The clips
 * use Motion's helpers for breathing, reeling, flinching and falling, and hand-written key frames
 * for the hop, the croak and the shooting tongue. A limb that a clip leaves out, such as the jaw
 * in Walk, has no track of its own there and goes along with its parent.
 */
using SkiaSharp;
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>A toad with half a marsh on its back. It blushes, and then its tongue comes.</summary>
static class ReedsSon
{
    /// <summary>
    /// Has to stand above Beast, because static initialisers run from top to bottom and Beast puts
    /// this value into its Skin surface while it is being built. That one surface covers body,
    /// head, eyelids, hands, thigh and foot, so a change here recolours them together. The head
    /// paints skin-coloured eyeballs with a closed-lid line in the same two places where the eyes
    /// limb paints golden ones. When the eyes limb is shut in a blink or goes out in Die, the toad
    /// therefore seems to have closed its eyes instead of losing them. Move either pair and the
    /// other must move too.
    /// </summary>
    static readonly SKColor Skin = Palette.OliveShade.Mix(Palette.Aegean, .12f);

    /// <summary>
    /// Stands in a field because the limb list uses it twice, as handNear and through Again as
    /// handFar. Both hands hang from the body, so a hand that should stay planted has to undo the
    /// body's drop. At time 0 of Walk the body sits 6 lower and both hands carry Y -6, which leaves
    /// them level with the ground; at .78, when the landing presses the body down by 12, they
    /// answer with -10. The thigh does the same with -6 and -12. Change the body's Y in that clip
    /// and these values have to change with it.
    /// </summary>
    static readonly Limb Hand = new("handNear", "body", 46, -66, 30, """
        Skin 7 M28,-78 C24,-50 34,-30 40,-14 L66,-14 C70,-32 78,-52 72,-78 C60,-92 38,-92 28,-78 Z
        Skin 4 M40,-18 C28,-12 22,-4 22,3 C28,5 34,2 38,-2 C40,4 46,6 50,0 C54,6 60,6 64,1 C70,6 78,6 84,3 C82,-6 76,-14 66,-18 Z
        """);

    /// <summary>
    /// The tongue's outline runs from x -70 to 106, behind the lip at about 132. In Attack a shift
    /// of 188 brings its tip to about 294 but its back end only to 118, so the root stays inside
    /// the mouth; a shift beyond about 200 would need a longer outline. Head and jaw are both
    /// children of the body and turn apart, -15 against 12 at .5, to open the mouth as the tongue
    /// leaves at .46. The Clips.Attack mark at .6 is the moment of full reach, so move them
    /// together. Walk ends on the pose it starts from, which lets hops join.
    /// </summary>
    public static readonly Beast Beast = new(106, "Mother Reed's Son", "Toad", 1.55f, 1.4f, Palette.Olive, new(-70, -232, 148, -46), new()
    {
        ["Skin"] = new(Skin, Grain.Warts), ["Belly"] = new(Palette.Parchment.Mix(Palette.Olive, .3f)),
        ["Mud"] = new(Palette.UmberLight.Mix(Palette.BronzeShade, .3f), Grain.Fur),
        ["Reed"] = new(Palette.Olive), ["Deep"] = new(Palette.Cypress.Mix(Palette.Olive, .3f)),
        ["Cat"] = new(Palette.BronzeShade.Mix(Palette.TerracottaShade, .4f)),
        ["Pad"] = new(Palette.Countries[2]), ["Petal"] = new(Palette.Marble.Mix(Palette.Terracotta, .22f)),
        ["Gold"] = new(Palette.Wheat), ["Mouth"] = new(Palette.Oxblood),
        ["Tongue"] = new(Palette.Terracotta.Mix(Palette.Marble, .25f)), ["Blush"] = new(Palette.Terracotta.Mix(Palette.Marble, .35f).WithAlpha(170)),
        ["Dark"] = new(Palette.Umber), ["Line"] = new(Palette.Umber.WithAlpha(120)),
    },
    [
        new("root", null, 0, 0, 0, "Dark 0 M-120,0 A122,14 0 1 1 124,0 A122,14 0 1 1 -120,0 Z"),
        new("body", "root", -10, -40, 20, """
            Skin 14 M-112,-26 C-120,-70 -98,-112 -58,-134 C-30,-150 10,-160 40,-154 C80,-148 100,-126 102,-100 C102,-66 84,-36 60,-16 C20,-4 -84,-2 -112,-26 Z
            Belly 8 M14,-84 C40,-78 80,-84 98,-96 C98,-62 80,-34 58,-17 C40,-11 16,-10 0,-10 C-6,-34 0,-62 14,-84 Z
            Mud 6 M-106,-70 C-98,-104 -78,-124 -50,-138 C-30,-148 0,-156 14,-154 C16,-140 4,-138 -2,-126 C-10,-118 -18,-128 -26,-114 C-34,-106 -44,-118 -52,-102 C-62,-94 -70,-104 -78,-88 C-86,-80 -96,-72 -106,-70 Z
            """),
        new("reeds", "body", -46, -132, 18, """
            Deep 2 M-88,-104 C-96,-140 -112,-168 -128,-184 C-110,-174 -88,-146 -76,-112 Z M-10,-146 C-8,-180 4,-206 18,-220 C14,-196 8,-172 2,-146 Z
            Reed 1 ~3.4 M-74,-116 C-78,-150 -84,-176 -92,-196 M-52,-126 C-52,-166 -54,-196 -58,-222 M-30,-138 C-28,-176 -26,-206 -28,-236
            Cat 5 M-100,-222 C-104,-210 -98,-190 -90,-186 C-82,-188 -84,-214 -92,-226 Z M-67,-252 C-70,-236 -66,-216 -58,-212 C-50,-216 -50,-240 -56,-254 Z
            Cat 5 M-36,-264 C-38,-248 -34,-230 -27,-226 C-20,-230 -20,-252 -26,-266 Z
            Reed 1 ~2 M-97,-226 L-100,-238 M-62,-254 L-63,-268 M-31,-266 L-31,-280
            Reed 3 M-66,-118 C-76,-150 -78,-176 -74,-202 C-66,-176 -58,-150 -54,-122 Z M-40,-132 C-46,-162 -44,-182 -38,-200 C-34,-180 -30,-156 -28,-136 Z
            Reed 3 M-92,-100 C-108,-122 -122,-132 -138,-136 C-122,-140 -98,-126 -82,-108 Z
            """),
        new("tongue", "body", 60, -108, 19, "Tongue 5 M-70,-114 L84,-114 C92,-124 106,-122 106,-108 C106,-96 92,-94 84,-102 L-70,-102 Z"),
        new("jaw", "body", 0, -106, 23, """
            Mouth 4 M-2,-112 C16,-146 108,-152 132,-120 C104,-96 36,-94 -2,-112 Z
            Belly 8 M-6,-114 C36,-98 104,-100 132,-118 C136,-96 118,-70 84,-62 C44,-56 4,-76 -6,-114 Z
            Line 0 ~1.6 M14,-84 C40,-70 80,-70 106,-82
            """),
        new("head", "body", 0, -112, 24, """
            Skin 6 M70,-162 A21,20 0 1 1 112,-160 L110,-146 L72,-148 Z
            Skin 7 M14,-158 A24,23 0 1 1 62,-158 L60,-142 L16,-142 Z
            Skin 12 M-12,-110 C-8,-148 34,-174 76,-166 C108,-160 130,-140 136,-118 C112,-98 40,-92 -12,-110 Z
            Dark 0 ~2.6 M-6,-110 C40,-94 108,-98 134,-117 M-6,-110 C-10,-114 -10,-118 -8,-122
            Dark 0 M112,-138 A2.6,2 0 1 1 117,-137 A2.6,2 0 1 1 112,-138 Z M124,-132 A2.4,2 0 1 1 128.6,-131 A2.4,2 0 1 1 124,-132 Z
            Skin 4 M21,-164 A17,16 0 1 1 55,-164 A17,16 0 1 1 21,-164 Z M77,-166 A15,14 0 1 1 107,-166 A15,14 0 1 1 77,-166 Z
            Dark 0 ~2.2 M23,-161 C30,-153 46,-153 54,-161 M79,-163 C85,-156 99,-156 106,-163
            Blush 0 M22,-126 A17,9 0 1 1 56,-126 A17,9 0 1 1 22,-126 Z M92,-132 A9,6 0 1 1 110,-132 A9,6 0 1 1 92,-132 Z
            """),
        new("eyes", "head", 62, -164, 25, """
            Gold 3 M77,-166 A15,14 0 1 1 107,-166 A15,14 0 1 1 77,-166 Z
            Dark 0 M79,-161 A7,4.6 0 1 1 93,-160 A7,4.6 0 1 1 79,-161 Z
            Skin 3 M74,-168 C76,-186 106,-188 110,-166 C98,-172 86,-172 74,-168 Z
            Gold 3 M21,-164 A17,16 0 1 1 55,-164 A17,16 0 1 1 21,-164 Z
            Dark 0 M23,-158 A8,5.2 0 1 1 39,-157 A8,5.2 0 1 1 23,-158 Z
            Skin 3 M17,-166 C20,-188 54,-188 59,-164 C46,-171 30,-171 17,-166 Z
            """),
        new("hat", "head", 40, -182, 26, """
            Pad 4 M-6,-180 C2,-194 40,-202 68,-192 L52,-188 L74,-184 C66,-174 10,-170 -6,-180 Z
            Petal 3 M20,-190 C10,-204 14,-212 18,-214 C24,-208 28,-200 28,-190 Z M40,-190 C50,-204 46,-212 42,-214 C36,-208 32,-200 32,-190 Z
            Petal 3 M24,-189 C22,-206 26,-216 30,-220 C34,-216 38,-206 36,-189 Z
            Gold 2 M25,-190 A5,5 0 1 1 35,-190 A5,5 0 1 1 25,-190 Z
            """),
        Hand, Hand.Again("handFar", "body", 40, -6, 10),
        new("thigh", "body", -66, -44, 28, """
            Skin 10 M-112,-30 C-114,-66 -88,-90 -58,-84 C-30,-78 -18,-56 -26,-32 C-34,-14 -100,-10 -112,-30 Z
            """),
        new("foot", "thigh", -50, -14, 29, """
            Skin 5 M-100,-22 C-70,-26 -30,-22 -8,-12 C4,-8 12,-4 14,2 C4,5 -2,2 -8,0 C-10,6 -20,6 -24,1 C-30,6 -40,6 -46,2 L-96,3 C-106,-4 -108,-16 -100,-22 Z
            """),
    ], new(
        Idle: new()
        {
            ["body"] = Breathes(size: .008f), ["jaw"] = Breathes(y: 2.5f, times: 3), ["head"] = Breathes(1, .2f), ["hat"] = Breathes(2, .4f), ["eyes"] = Blinks,
            ["reeds"] = Breathes(3, .1f),
        },
        Walk: new()
        {
            // It hops: gathers itself, flies, and lands on its hands.
            ["body"] = [new(0, Y: 6), new(.16f, 2, -6, 10, Sharp: true), new(.42f, -9, 8, -58), new(.68f, 6, 4, 2), new(.78f, 3, 0, 12), new(.9f, Y: 6)],
            ["thigh"] = [new(0, Y: -6), new(.16f, 0, 0, -8), new(.3f, 6, -6, -2), new(.46f, 24), new(.68f), new(.78f, Y: -12), new(.9f, Y: -6)],
            ["foot"] = [new(0), new(.16f), new(.26f, 2), new(.46f, 26), new(.66f), new(.9f)],
            ["handNear"] = [new(0, Y: -6), new(.16f, 8, 0, -8), new(.4f, -34), new(.66f, -16), new(.78f, 0, 0, -10), new(.9f, Y: -6)],
            ["handFar"] = [new(0, Y: -6), new(.16f, 8, 0, -8), new(.4f, -42), new(.66f, -20), new(.78f, 0, 0, -10), new(.9f, Y: -6)],
            ["reeds"] = [new(0), new(.2f, 8), new(.46f, -14), new(.74f, 12), new(.9f)],
            ["hat"] = [new(0), new(.46f, 4, 0, -5), new(.6f, 0, 0, -14), new(.78f, 0, 0, 2), new(.9f)],
            ["head"] = [new(0), new(.4f, -4), new(.72f, 6), new(.9f)],
        },
        Boast: new()
        {
            // It puffs itself up, croaks, and its hat jumps.
            ["body"] = [new(0), new(.3f, -2, -3, -4, 1.05f), new(.42f, -2, -3, -4, 1.06f, Sharp: true), new(.52f, 3, 5, 3, .98f), new(.9f)],
            ["head"] = [new(0), new(.3f, 4), new(.42f, 4, Sharp: true), new(.52f, -13), new(.7f, -12), new(.9f)],
            ["jaw"] = [new(0), new(.3f, 0, 4, 9, 1.06f), new(.42f, 0, 4, 10, 1.07f, Sharp: true), new(.52f, 10), new(.7f, 10), new(.9f)],
            ["hat"] = [new(0), new(.4f, 0, 0, 2), new(.56f, -12, -4, -38), new(.76f, 5, 0, 3), new(.9f)],
            ["reeds"] = [new(0), new(.3f, 8), new(.56f, -13), new(.74f, 6), new(.9f)],
            ["handNear"] = [new(0), new(.36f, 6), new(.54f, -8), new(.9f)],
        },
        Stun: new()
        {
            ["body"] = Reels(0, 1), ["head"] = Reels(4, 5, .2f), ["jaw"] = Reels(9, 3),
            ["tongue"] = [new(0, 5, 44, 6), new(.7f, 10, 52, 8), new(1.4f, 5, 44, 6)],
            ["hat"] = Reels(12, 6, .3f), ["reeds"] = Reels(0, 6),
        },
        Hit: new()
        {
            ["body"] = Flinches(-3, -10, 4), ["head"] = Flinches(4, -14, 12), ["jaw"] = Flinches(2, -16, 8),
            ["hat"] = Flinches(-12, 0, -26), ["reeds"] = Flinches(-12),
        },
        Die: new()
        {
            ["body"] = Falls(0, 0, 14), ["head"] = Falls(9, 6, 18), ["jaw"] = Falls(12, 6, 10), ["tongue"] = Falls(17, 96, 14), ["hat"] = Falls(24, 34, 14),
            ["reeds"] = Falls(-34, 0, 10), ["eyes"] = GoesOut, ["handNear"] = Falls(-12, 10, -8),
            ["handFar"] = Falls(-14, 12, -8), ["thigh"] = Falls(4, -10, -10),
            ["foot"] = Falls(0, -16),
        },
        AttackLength: 1.2f, Attack: new()
        {
            ["body"] = [new(0), new(.4f, 2, -12, 6, Sharp: true), new(.54f, -4, 14), new(.7f, -3, 12), new(1.2f)],
            ["head"] = [new(0), new(.4f, 2), new(.5f, -15), new(.72f, -13), new(.86f, 3), new(1.2f)],
            ["jaw"] = [new(0), new(.4f), new(.5f, 12), new(.72f, 12), new(.86f), new(1.2f)],
            ["tongue"] = [new(0), new(.46f, Sharp: true), new(.6f, -3, 188), new(.66f, -3, 188), new(.82f), new(1.2f)],
            ["hat"] = [new(0), new(.4f), new(.56f, -10, -4, -12), new(.9f, 4), new(1.2f)],
            ["reeds"] = [new(0), new(.4f, 6), new(.58f, -12), new(.8f, 6), new(1.2f)],
        }, [new(.6f, Clips.Attack), new(.62f, Clips.End)]));
}
