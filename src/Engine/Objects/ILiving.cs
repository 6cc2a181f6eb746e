using System.Diagnostics.CodeAnalysis;

namespace Tamberlow.Engine;

/// <summary>Something that can be destroyed while others still hold a reference to it.</summary>
public interface ILiving
{
    bool IsDestroyed { get; }
}

public static class Living
{
    /// <summary>Whether the reference still leads to something that was not destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this ILiving? living) => living is { IsDestroyed: false };

    /// <summary>The object itself, or null once it was destroyed: <c>_popup.OrNull()?.Close()</c>.</summary>
    public static T? OrNull<T>(this T? living) where T : class, ILiving => living is { IsDestroyed: false } ? living : null;
}
