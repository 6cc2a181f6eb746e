namespace Tamberlow.Platform;

/// <summary>Crash reports and what they tell about the running game.</summary>
public sealed class FirebaseManager
{
    readonly Dictionary<string, string> _customData = [];

    public static FirebaseManager Instance { get; } = new();

    public void SetCustomData(string key, string value) => _customData[key] = value;
    public void UserLoggedIn(string playerName) => SetCustomData("PlayerName", playerName);

    /// <summary>Reports a fault that the game survives.</summary>
    public void SendException(string exceptionString) => Engine.Log.Error(exceptionString);
}
