namespace Tamberlow.Core;

/// <summary>What the server's replies and pushes changed. The player's state already holds the new data when an event is raised.</summary>
public sealed partial class NetworkEventDispatcher : Singleton<NetworkEventDispatcher>;
