namespace Tamberlow.Core;

public static partial class ExtensionMethods
{
    /// <inheritdoc cref="CommonUtil.ConvTagMsg"/>
    public static string ConvTagMsg(this string str, params ReadOnlySpan<object?> values) => CommonUtil.ConvTagMsg(str, values);
}
