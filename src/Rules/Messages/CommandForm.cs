namespace Tamberlow.Net;

/// <summary>How a command looks: its keys in order, each with its type, and whether the loading overlay waits for the answer.</summary>
/// <param name="Message">The message that holds its values, if there is one.</param>
public sealed record CommandForm(string Name, bool Overlay, CommandKey[] Keys, Type? Message = null)
{
    static readonly Dictionary<string, WireType> Types = new()
    {
        ["bool"] = WireType.Bool, ["byte"] = WireType.Byte, ["int"] = WireType.Int, ["long"] = WireType.Long,
        ["double"] = WireType.Double, ["string"] = WireType.Text, ["int[]"] = WireType.Ints,
        ["double[]"] = WireType.Doubles, ["string[]"] = WireType.Texts,
    };

    public static CommandForm Parse(string row)
    {
        var words = row.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var name = words[0].TrimStart('~');
        var overlay = words[0][0] != '~';
        if (words.Length != 2 || words[1].Contains(':'))
            return new(name, overlay, [.. words.Skip(1).Select(ParseKey)]);
        var message = typeof(Message).Assembly.GetType($"{typeof(Message).Namespace}.{words[1]}", throwOnError: true)!;
        return new(name, overlay, [.. MessageForm.Of(message).Keys], message);
    }

    /// <summary>The parameters with these values; what is left out at the end must be optional.</summary>
    public NetObject Fill(ReadOnlySpan<NetValue> values)
    {
        var data = new NetObject();
        for (var i = 0; i < Math.Max(values.Length, Keys.Length); i++)
        {
            var key = i < Keys.Length ? Keys[i] : throw new WireException($"{Name} has {Keys.Length} keys");
            if (i < values.Length && (key.Type is null || key.Type == values[i].Type))
                data.Add(key.Name, values[i]);
            else if (i < values.Length || !key.IsOptional)
                throw new WireException($"{Name} needs {key.Type} for '{key.Name}'");
        }
        return data;
    }

    static CommandKey ParseKey(string word)
    {
        var parts = word.TrimEnd('?').Split(':');
        return new(parts[0], parts[1] == "any" ? null : Types[parts[1]], word.EndsWith('?'));
    }
}

/// <summary>A key of a command; without a type it depends on the other values.</summary>
public readonly record struct CommandKey(string Name, WireType? Type, bool IsOptional);
