/*
 * Holds one opponent of a stage map, either an army or a boss, together with the player's record
 * against it. Initialize stores these, hands the preceding nodes to the base class and passes
 * level, name and picture to UpdateInfo. Whether the node is cleared or available is worked out
 * anew on each read, from its own record and from its predecessors.
 */
namespace Tamberlow.UI;

/// <summary>An army, or the beast behind it, on the map of a stage city.</summary>
public sealed partial class NPCUnitNode : BaseBattleNode
{
    const int RaidBackground = 4;

    public VoUdBattleInfo? UserArmyInfo { get; private set; }
    public VoGdBattleArmy? GameArmyInfo { get; private set; }
    public VoGdBattleBoss? GameBattleBoss { get; private set; }

    public override object? Key => GameBattleBoss?.GetCombatCountKey() ?? GameArmyInfo?.idx;
    public override bool IsCleared => UserArmyInfo?.IsClear == 1;
    /// <summary>
    /// Null or empty predecessors leave the node open, since TrueForAll holds for an empty array;
    /// of two, one still standing keeps it shut.
    /// </summary>
    public override bool IsAvailable => _prevNodes is null || Array.TrueForAll(_prevNodes, node => node.IsCleared);

    /// <summary>
    /// Needs predecessors, so read it only while IsAvailable is false, which rules out null.
    /// </summary>
    protected override string Obstacle =>
        string.Join('\n', _prevNodes!.OfType<NPCUnitNode>().Where(node => !node.IsCleared)
            .Select(node => CommonUtil.ConvTagMsg(L10N.GetLang("UI_STAGE_BEAT_FIRST"), node._lbName.Text)));

    public void Initialize(VoUdBattleInfo? record, VoGdBattleArmy army, BaseBattleNode[] prevNodes)
    {
        Initialize(prevNodes);
        UserArmyInfo = record;
        GameArmyInfo = army;
        // Nodes are pooled and initialized again; a boss left from earlier use would win over the
        // army in Key.
        GameBattleBoss = null;
        var lineUp = Tables.GetBattleNpcReadonly(army.idx);
        UpdateInfo(lineUp?.NPCLevel ?? 0, L10N.GetLang(army.Name), atlas_Hero, army.ImageName,
            army.GetArmyBackgroundType(), Tables.GetHeroData(army.EHeroID)?.HeroType ?? 0);
    }

    public void Initialize(VoUdBattleInfo? record, VoGdBattleBoss boss, BaseBattleNode[] prevNodes)
    {
        UserArmyInfo = record;
        GameArmyInfo = null;
        GameBattleBoss = boss;
        Initialize(prevNodes);
        UpdateInfo(boss.NPCLevel, L10N.GetLang(boss.title), atlas_Nation, Tables.GetBattleCity(boss.EBattleCityID)?.ImageName ?? "", RaidBackground, 0);
    }

    /// <summary>Whom a node of the stage map leads to: an army or a boss.</summary>
    public sealed record NPCUnitNodeData(VoUdBattleInfo? UserArmyInfo, VoGdBattleArmy? GameArmyInfo, VoGdBattleBoss? GameBattleBoss)
    {
        public NPCUnitNodeData(NPCUnitNode node) : this(node.UserArmyInfo, node.GameArmyInfo, node.GameBattleBoss) { }

        /// <summary>
        /// Carries no record, so UserArmyInfo is null even for an army already beaten.
        /// </summary>
        public NPCUnitNodeData(VoGdBattleArmy? army, VoGdBattleBoss? boss) : this(null, army, boss) { }

        /// <summary>Under which the battles against it are counted.</summary>
        public int CountKey => GameBattleBoss?.GetCombatCountKey() ?? GameArmyInfo?.idx ?? 0;
    }
}
