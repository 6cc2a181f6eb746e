/*
 * Replaces the braces in a text by what stands in them. Fill copies plain text and makes one
 * instance per expression; Evaluate returns a lone name's text unchanged and reckons all else by
 * recursive descent, from Sum to Product to Factor and, in brackets, back to Sum. These methods
 * share the cursor _at, and each leaves it behind what it has read. Malformed text, unknown names
 * and values that are no numbers end in a FormatException.
 */
using System.Globalization;

namespace Tamberlow.Engine;

/// <summary>
/// Puts parameters and what is reckoned from them in place of "{…}": <c>{Text}</c>, <c>{Size.x / 2 - 40}</c>. "{{" prints
/// a brace.
/// </summary>
sealed class TemplateExpression(string text, Func<string, string?> valueOf)
{
    /// <summary>
    /// Index of the next unread character. Next skips spaces but leaves the character it returns,
    /// so whoever uses that one has to step over it.
    /// </summary>
    int _at;

    public static string Fill(string text, Func<string, string?> valueOf)
    {
        if (!text.Contains('{'))
            return text;
        var filled = new System.Text.StringBuilder();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] != '{')
            {
                filled.Append(text[i]);
                continue;
            }
            // Only the opening brace is doubled: "{{a}" prints "{a}", since a closing brace
            // outside an expression is plain text.
            if (i + 1 < text.Length && text[i + 1] == '{')
            {
                filled.Append('{');
                i++;
                continue;
            }
            var end = text.IndexOf('}', i);
            if (end < 0)
                throw new FormatException($"\"{text}\" lacks a closing brace");
            filled.Append(new TemplateExpression(text[(i + 1)..end].Trim(), valueOf).Evaluate());
            i = end;
        }
        return filled.ToString();
    }

    string Evaluate()
    {
        // A lone name may hold any text, such as a title or the vector "200 80"; "Size.x" has a
        // dot and goes on to be reckoned.
        if (text.Length > 0 && char.IsLetter(text[0]) && text.All(IsNamePart))
            return ValueOf(text);
        var result = Sum();
        // Sum stops at the first character it cannot use: in "2 3" that is the 3, which would
        // otherwise be dropped silently.
        if (_at < text.Length)
            throw new FormatException($"\"{text[_at..]}\" does not belong into {{{text}}}");
        // At most four decimals, with a point in every culture: 1 / 3 gives 0.3333.
        return result.ToString("0.####", CultureInfo.InvariantCulture);
    }

    double Sum()
    {
        // Works from left to right, so 10 - 4 - 3 is 3. With Size "200 80", "Size.x / 2 - 40" gets
        // 100 from Product, then takes away 40 and gives 60.
        var sum = Product();
        for (var sign = Next(); sign is '+' or '-'; sign = Next())
        {
            _at++;
            sum += sign == '+' ? Product() : -Product();
        }
        return sum;
    }

    double Product()
    {
        var product = Factor();
        for (var sign = Next(); sign is '*' or '/'; sign = Next())
        {
            _at++;
            product = sign == '*' ? product * Factor() : product / Factor();
        }
        return product;
    }

    double Factor()
    {
        switch (Next())
        {
            case '-':
                _at++;
                return -Factor();
            case '(':
                _at++;
                var inner = Sum();
                if (Next() != ')')
                    throw new FormatException($"{{{text}}} lacks a closing bracket");
                _at++;
                return inner;
            default:
                return Number(Word());
        }
    }

    string Word()
    {
        var start = _at;
        while (_at < text.Length && (IsNamePart(text[_at]) || text[_at] == '.'))
            _at++;
        return text[start.._at];
    }

    /// <summary>A number, a parameter that is one, or one part of a parameter such as "Size.x".</summary>
    double Number(string word)
    {
        if (double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        var dot = word.IndexOf('.');
        var value = ValueOf(dot < 0 ? word : word[..dot]);
        if (dot >= 0)
        {
            // The letter's place picks the number: "Size.y" of "200 80" takes index 1, so 80. An
            // unknown letter gives -1 and finds nothing, like a part the value lacks; both become
            // empty text, which fails below.
            var part = "xyzw".IndexOf(word[(dot + 1)..], StringComparison.Ordinal);
            value = value.Split(' ', StringSplitOptions.RemoveEmptyEntries).ElementAtOrDefault(part) ?? "";
        }
        return double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out number)
            ? number
            : throw new FormatException($"{word} in {{{text}}} is no number but \"{value}\"");
    }

    string ValueOf(string name) => valueOf(name) ?? throw new FormatException($"there is no parameter or value named \"{name}\"");

    char Next()
    {
        while (_at < text.Length && text[_at] == ' ')
            _at++;
        // The zero character marks the end; it matches no sign or bracket, so the loops in Sum and
        // Product stop there.
        return _at < text.Length ? text[_at] : '\0';
    }

    static bool IsNamePart(char letter) => char.IsLetterOrDigit(letter) || letter == '_';
}
