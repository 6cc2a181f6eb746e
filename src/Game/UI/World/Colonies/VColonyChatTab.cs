namespace Tamberlow.UI;

/// <summary>The talk in the colonies: with everybody, and with one's own nation.</summary>
public sealed class VColonyChatTab : BaseTab;
