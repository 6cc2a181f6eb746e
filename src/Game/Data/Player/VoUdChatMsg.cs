namespace Tamberlow.Data;

/// <summary>A chat message.</summary>
public sealed class VoUdChatMsg;
