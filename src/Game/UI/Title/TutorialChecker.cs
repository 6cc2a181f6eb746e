namespace Tamberlow.UI;

/// <summary>Starts the tutorials that are due.</summary>
public static partial class TutorialChecker
{
    /// <summary>Whether a tutorial runs or is about to start.</summary>
    public static bool CheckStartAny() => false;

    /// <summary>Looks, after some seconds, for a tutorial that is due.</summary>
    public static void CheckAll(float delay) { }
}
