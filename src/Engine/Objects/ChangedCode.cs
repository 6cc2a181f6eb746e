using System.Reflection.Metadata;
using Tamberlow.Engine;

[assembly: MetadataUpdateHandler(typeof(ChangedCode))]

namespace Tamberlow.Engine;

/// <summary>Under "dotnet watch" classes change while the game runs; what was found out about them is then found out anew.</summary>
static class ChangedCode
{
    /// <summary>Called by the runtime.</summary>
    internal static void ClearCache(Type[]? _) => MainThread.Post(() =>
    {
        ComponentTypes.Forget();
        Member.Forget();
        ObjectCopier.Forget();
        UnfilledFields.Forget();
        NamedMethods.Forget();
        FrameCalls.Forget();
        TemplateLibrary.Main.Clear();
    });
}
