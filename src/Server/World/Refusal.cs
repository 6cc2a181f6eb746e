namespace Tamberlow.Server;

/// <summary>A rule says no. The player is told why, and everything is as it was before the command.</summary>
/// <param name="key">the text's key, such as "ERROR_110001"</param>
public sealed class Refusal(string key = Refusal.General) : Exception(key)
{
    /// <summary>For what no honest game asks, unless it was too late: a thing of somebody else, one that does not exist, a count below one.</summary>
    public const string General = "ERROR_NOT_POSSIBLE";
}
