namespace Tamberlow.Art.Sound;

/// <summary>The tune of Tamberlow, which several pieces play in their own way.</summary>
public static class Tunes
{
    public static readonly Theme City = new(
        "1---5--- 6-5-4-5- 3---4-3- 2------.  1---5--- 6-5-7-6- 5-4-3-2- 1------.", "1437 1451",
        "5-----3- 4------- 5------- 7-5-4-2-  3-----5- 4------- 7,------- 1-3-5-3-");

    public static readonly Theme CityRising = new(
        "5-5-6-7- 8---7-5- 6-6-5-4- 5------.  4-4-5-6- 7---6-4- 5-4-3-2- 1------.", "5145 4751",
        "2------- 3---5--- 4-----6- 7-5-2-5-  6------- 4---2--- 7,-----2- 3-5-8-5-");
}
