/*
 * Supplies ready tracks for beasts whose limbs bear the names used here, such as frontNear and
 * frontNearShin. Each property builds new tracks whenever it is read, so a beast can replace an
 * entry in its own set without changing another's.
 */
using Tamberlow.Art.Figures.Soldiers;
using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>What heavy beasts on four legs have in common: how they walk, stagger and go down.</summary>
static class FourLegs
{
    /// <summary>
    /// The legs go in diagonal pairs: near front at 0 with far back at .1, far front at .45 with
    /// near back at .6. Each shin follows its thigh by about a quarter, and the body bobs twice per
    /// cycle.
    /// </summary>
    public static Tracks Walk => new()
    {
        ["frontNear"] = Strides(20), ["frontNearShin"] = Strides(17, .27f, rest: 9),
        ["frontFar"] = Strides(20, .45f), ["frontFarShin"] = Strides(17, .72f, rest: 9),
        ["backNear"] = Strides(18, .6f), ["backNearShin"] = Strides(14, .85f, rest: 5),
        ["backFar"] = Strides(18, .1f), ["backFarShin"] = Strides(14, .35f, rest: 5),
        ["body"] = Strides(1.2f, y: 3, times: 2), ["neck"] = Strides(3, .2f), ["head"] = Strides(4, .35f), ["tail"] = Strides(9, .3f, rest: 10),
    };

    public static Tracks Stun => new() { ["body"] = Reels(1, 1.5f), ["neck"] = Reels(10, 3, .2f), ["head"] = Reels(14, 7, .35f), ["tail"] = Reels(-6, 3) };

    public static Tracks Hit => new() { ["body"] = Flinches(-5, -9), ["neck"] = Flinches(-9), ["head"] = Flinches(-12), ["tail"] = Flinches(24) };

    /// <summary>The knees give way first, the chin strikes the ground, and the heavy rear follows.</summary>
    public static Tracks Die => new()
    {
        ["eyes"] = GoesOut,
        ["body"] =
        [
            new(0), new(.2f, -4, -10, -3, Sharp: true), new(.44f, 10, 8, 30), new(.52f, 9, 8, 27, Sharp: true),
            new(.74f, 2, 4, 48), new(.82f, 3, 4, 43), new(.92f, 2, 4, 46),
        ],
        ["neck"] = [new(0), new(.2f, -12), new(.46f, 13, 0, 2), new(.56f, 3), new(.76f, 12, 0, 2), new(.84f, 7), new(.94f, 9, 0, 2)],
        ["head"] = [new(0), new(.24f, -16), new(.48f, 4), new(.58f, -6), new(.78f, 13), new(.88f, 7), new(.98f, 9)],
        ["tail"] = [new(0), new(.3f, 26), new(.6f, 34), new(.8f, -28), new(.94f, -20)],
        ["frontNear"] = Knees, ["frontNearShin"] = [new(0), new(.2f), new(.44f, 34), new(.74f, 20)],
        ["frontFar"] = Knees, ["frontFarShin"] = [new(0), new(.2f), new(.44f, 34), new(.74f, 20)],
        ["backNear"] = Haunches, ["backNearShin"] = [new(0), new(.5f, 8), new(.74f, -12)],
        ["backFar"] = Haunches, ["backFarShin"] = [new(0), new(.5f, 8), new(.74f, -12)],
    };

    /// <summary>
    /// The legs fold up by 36 at .44, just when the body has dropped by 30.
    /// </summary>
    static Key[] Knees => [new(0), new(.2f, 8, 0, 2), new(.44f, -34, 14, -36), new(.74f, -24, 16, -38)];

    /// <summary>
    /// They hold out until .5, then fold by 42 at .74, together with the body's second drop to 48.
    /// </summary>
    static Key[] Haunches => [new(0), new(.2f, 4), new(.5f, -8, 0, -14, Sharp: true), new(.74f, 8, -6, -42), new(.92f, 8, -6, -40)];
}
