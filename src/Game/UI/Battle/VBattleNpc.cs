namespace Tamberlow.UI;

/// <summary>One hero with its soldiers in a battle.</summary>
public partial class VBattleNpc;
