namespace Tamberlow.Core;

/// <summary>The two addresses that every start needs.</summary>
public static class GeneratedConfig
{
    public static string LoginServer => ServerAddresses.Current.LoginServer;
    public static string ABServer => ServerAddresses.Current.AssetServer;
}
