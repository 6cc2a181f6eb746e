using SkiaSharp;

namespace Tamberlow.Art;

/// <summary>Every colour of the game. Mix from these; invent no others.</summary>
public static class Palette
{
    // Stone and paper
    public static readonly SKColor Marble = SKColor.Parse("#F4ECDD");
    public static readonly SKColor MarbleShade = SKColor.Parse("#D9CBB4");
    public static readonly SKColor Sandstone = SKColor.Parse("#C9AE86");
    public static readonly SKColor Parchment = SKColor.Parse("#EADBBE");

    // Clay, blood and wood
    public static readonly SKColor Terracotta = SKColor.Parse("#C65D3B");
    public static readonly SKColor TerracottaShade = SKColor.Parse("#97402B");
    public static readonly SKColor Oxblood = SKColor.Parse("#7B2021");
    public static readonly SKColor Umber = SKColor.Parse("#2C1C18");
    public static readonly SKColor UmberLight = SKColor.Parse("#4A3229");
    public static readonly SKColor Cypress = SKColor.Parse("#2F4A3A");

    // Metal
    public static readonly SKColor Bronze = SKColor.Parse("#C08E41");
    public static readonly SKColor BronzeLight = SKColor.Parse("#EBC77A");
    public static readonly SKColor BronzeShade = SKColor.Parse("#7E5724");
    public static readonly SKColor Iron = SKColor.Parse("#8C949B");

    // Land, sea and sky
    public static readonly SKColor Aegean = SKColor.Parse("#2E7F89");
    public static readonly SKColor AegeanDeep = SKColor.Parse("#1B4F5E");
    public static readonly SKColor AegeanLight = SKColor.Parse("#7FC1BE");
    public static readonly SKColor Olive = SKColor.Parse("#8A9A4B");
    public static readonly SKColor OliveShade = SKColor.Parse("#5F7038");
    public static readonly SKColor Wheat = SKColor.Parse("#E3B94F");
    public static readonly SKColor Sky = SKColor.Parse("#BFDCDD");

    /// <summary>Item and hero grades 1 to 5: stone, olive, aegean, purple, gold.</summary>
    public static readonly SKColor[] Grades =
    [
        SKColor.Parse("#9C9184"), SKColor.Parse("#7E9A45"), SKColor.Parse("#3A86A8"),
        SKColor.Parse("#8A4FA3"), SKColor.Parse("#E0A63A"),
    ];

    /// <summary>The three countries: Senate red, sea teal, grove green.</summary>
    public static readonly SKColor[] Countries =
    [
        SKColor.Parse("#A8322D"), SKColor.Parse("#2E7F89"), SKColor.Parse("#6D8B3A"),
    ];

    /// <summary>Mixes towards white (positive) or umber (negative), amount 0 to 1.</summary>
    public static SKColor Tone(this SKColor colour, float amount) => colour.Mix(amount >= 0 ? SKColors.White : Umber, Math.Abs(amount));

    /// <summary>A colour between two, from the first at 0 to the second at 1.</summary>
    public static SKColor Mix(this SKColor from, SKColor to, float amount)
    {
        var t = Math.Clamp(amount, 0, 1);
        byte Between(byte first, byte second) => (byte)(first + (second - first) * t);
        return new SKColor(Between(from.Red, to.Red), Between(from.Green, to.Green), Between(from.Blue, to.Blue), from.Alpha);
    }
}
