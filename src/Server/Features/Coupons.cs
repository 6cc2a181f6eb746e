using System.Globalization;

namespace Tamberlow.Server;

/// <summary>Codes that are worth something. Everybody can use each of them once, and the clerk sends what it brings.</summary>
public sealed class Coupons : Feature
{
    /// <summary>coupons.csv: a code, and behind it the kind, the id and the amount of each gift.</summary>
    static readonly Lazy<Dictionary<string, Gift[]>> Gifts = new(Read);

    public override Commands Commands => new() { { "Player.USE_COUPON", "PLAYER_USE_COUPON", Use } };

    /// <summary>
    /// The letters and digits of a code: nobody has to write it exactly as it was printed, and Japanese and Chinese keyboards may
    /// write it wide.
    /// </summary>
    public static string Plain(string code) =>
        string.Concat(code.Select(sign => sign is >= '！' and <= '～' ? (char)(sign - '！' + '!') : sign).Where(char.IsAsciiLetterOrDigit)).ToUpperInvariant();

    static NetObject Use(Turn turn)
    {
        var code = Plain(turn.Data.GetText("1"));
        if (!Gifts.Value.TryGetValue(code, out var gifts))
            throw new Refusal("ERROR_COUPON_UNKNOWN");
        if (!turn.Player.Coupons.Add(code))
            throw new Refusal("ERROR_COUPON_USED");
        Letters.Write(turn.World, turn.Player, LetterKind.Coupon, [], [.. gifts]);
        return [];
    }

    static Dictionary<string, Gift[]> Read()
    {
        using var stream = typeof(Coupons).Assembly.GetManifestResourceStream("Tamberlow.Server.Features.coupons.csv")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).Select(line => line.Split(','))
            .ToDictionary(row => Plain(row[0]), row => row.Skip(1).Chunk(3).Select(ToGift).ToArray());
    }

    static Gift ToGift(string[] cells) => new(Enum.Parse<AllResourceType>(cells[0]), Number(cells[1]), Number(cells[2]));

    static int Number(string cell) => int.Parse(cell, CultureInfo.InvariantCulture);
}

public sealed partial class Player
{
    /// <summary>The codes that the player has used.</summary>
    public HashSet<string> Coupons { get; set; } = [];
}
