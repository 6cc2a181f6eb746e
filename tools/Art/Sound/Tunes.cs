namespace Tamberlow.Art.Sound;

/// <summary>
/// The tune of Tamberlow. Its first three notes call the city by name, the fourth tells the mood: glad or grave by the mode
/// alone. Each call leaps higher than the one before, to the fifth, the sixth and the octave, and the last one walks home.
/// Every piece that sings it has written it down in its own time, so that it strolls, dances or marches.
/// </summary>
public static class Tunes
{
    public static readonly Theme City = new(
        "1-2-5--- 3-----2- 1-2-6--- 5------.  3-5-8--- 6-----5- 4-3-2--- 1------.", "1145 1471",
        "3-----1- ..5-3-5- 6---4--- ..2-3-5-  1-----3- 4-----1- 2---7,--- ..1-2-5-");

    /// <summary>The other half of the song: what leapt up comes down in steps of its own, climbs back, and stays open for the tune.</summary>
    public static readonly Theme CityRising = new(
        "8---7-5- 6---5-3- 4---3-1- 2------.  4---5-6- 5---6-7- 8---9-7- 5------.", "11 43 41 55  44 33 17 55",
        "3------- 1---7,--- 6,---5,--- ..5,-7,-2-  1------- 7,------- 3---4--- ..7-5-2-");
}
