using System.Globalization;
using System.Runtime.CompilerServices;

namespace Tamberlow;

/// <summary>Tests compare numbers and days as texts, whatever language the computer speaks.</summary>
static class Culture
{
    [ModuleInitializer]
    internal static void Choose() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
