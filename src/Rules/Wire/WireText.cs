/*
 * Quotes text as JSON, and describes scalars and plain arrays by type name, not contents.
 */
using System.Text.Json;

namespace Tamberlow.Net;

static class WireText
{
    internal static string Quote(string text) => $"\"{JsonEncodedText.Encode(text)}\"";

    internal static string Shape(NetValue value) =>
        value.Reference is NetObject or NetArray ? value.Reference.ToString()! : $"\"{value.Type}\"";
}
