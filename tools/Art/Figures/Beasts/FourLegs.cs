using static Tamberlow.Art.Figures.Beasts.Motion;

namespace Tamberlow.Art.Figures.Beasts;

/// <summary>What heavy beasts on four legs have in common: how they walk, stagger and go down.</summary>
static class FourLegs
{
    public static Tracks Walk => new()
    {
        ["frontNear"] = Strides(20), ["frontNearShin"] = Strides(17, .27f, rest: 9), ["frontFar"] = Strides(20, .45f), ["frontFarShin"] = Strides(17, .72f, rest: 9),
        ["backNear"] = Strides(18, .6f), ["backNearShin"] = Strides(14, .85f, rest: 5), ["backFar"] = Strides(18, .1f), ["backFarShin"] = Strides(14, .35f, rest: 5),
        ["body"] = Strides(1.2f, y: 3, times: 2), ["neck"] = Strides(3, .2f), ["head"] = Strides(4, .35f), ["tail"] = Strides(9, .3f, rest: 10),
    };

    public static Tracks Stun => new() { ["body"] = Reels(1, 1.5f), ["neck"] = Reels(10, 3, .2f), ["head"] = Reels(14, 7, .35f), ["tail"] = Reels(-6, 3) };

    public static Tracks Hit => new() { ["body"] = Flinches(-5, -9), ["neck"] = Flinches(-9), ["head"] = Flinches(-12), ["tail"] = Flinches(24) };

    public static Tracks Die => new()
    {
        ["eyes"] = GoesOut,
        // The belly comes down between the legs.
        ["body"] = Falls(2, 0, 46), ["neck"] = Falls(9, 0, 2), ["head"] = Falls(9), ["tail"] = Falls(-22), ["frontNear"] = Falls(-22, 16, -38), ["frontNearShin"] = Falls(20),
        ["frontFar"] = Falls(-22, 16, -38), ["frontFarShin"] = Falls(20), ["backNear"] = Falls(10, -6, -40), ["backNearShin"] = Falls(-12), ["backFar"] = Falls(10, -6, -40),
        ["backFarShin"] = Falls(-12),
    };
}
