/*
 * Spreads what happens in the timed battle, along with button presses and redraw requests of its
 * screen. Each piece of news has a listener list of its own, so a handler registers with each one
 * it needs. Raising calls the listeners before it returns and remembers nothing for later ones. No
 * order is enforced: an end can be raised without a join, and listeners must bear that.
 */
namespace Tamberlow.Core;

/// <summary>The timed battle on the event map.</summary>
public sealed partial class EventBattleEventDispatcher : Singleton<EventBattleEventDispatcher>
{
    public delegate void OnReceiveEventBattleJoinDelegate();
    public News<OnReceiveEventBattleJoinDelegate> OnReceiveEventBattleJoin { get; } = new();
    public void OnReceiveEventBattleJoinAction() => OnReceiveEventBattleJoin.Listeners?.Invoke();

    public delegate void OnReceiveEventBattleUpdateDelegate();
    public News<OnReceiveEventBattleUpdateDelegate> OnReceiveEventBattleUpdate { get; } = new();
    public void OnReceiveEventBattleUpdateAction() => OnReceiveEventBattleUpdate.Listeners?.Invoke();

    public delegate void OnReceiveEventBattleMoveDelegate();
    public News<OnReceiveEventBattleMoveDelegate> OnReceiveEventBattleMove { get; } = new();
    public void OnReceiveEventBattleMoveAction() => OnReceiveEventBattleMove.Listeners?.Invoke();

    /// <summary><c>flag</c>: the attack on the player failed.</summary>
    public delegate void OnReceiveEventBattleAttackedDelegate(string user, bool flag);
    public News<OnReceiveEventBattleAttackedDelegate> OnReceiveEventBattleAttacked { get; } = new();
    /// <summary>
    /// True is good for the player here, who has held out, and also in
    /// OnReceiveEventBattleAttackSkill, where he has won; the roles differ, but false is bad for
    /// him in both.
    /// </summary>
    public void OnReceiveEventBattleAttackedAction(string user, bool flag) => OnReceiveEventBattleAttacked.Listeners?.Invoke(user, flag);

    public delegate void OnReceiveEventBattlePlunderDelegate(int coin, int food, int exploit);
    public News<OnReceiveEventBattlePlunderDelegate> OnReceiveEventBattlePlunder { get; } = new();
    /// <summary>
    /// With (100, 50, 5) listeners get 100 coin, 50 food and 5 exploit; as all are ints, only the
    /// order keeps them apart.
    /// </summary>
    public void OnReceiveEventBattlePlunderAction(int coin, int food, int exploit)
        => OnReceiveEventBattlePlunder.Listeners?.Invoke(coin, food, exploit);

    public delegate void OnReceiveEventBattleSoldierCountSkillDelegate();
    public News<OnReceiveEventBattleSoldierCountSkillDelegate> OnReceiveEventBattleSoldierCountSkill { get; } = new();
    public void OnReceiveEventBattleSoldierCountSkillAction() => OnReceiveEventBattleSoldierCountSkill.Listeners?.Invoke();

    public delegate void OnReceiveEventBattleMoveSkillDelegate();
    public News<OnReceiveEventBattleMoveSkillDelegate> OnReceiveEventBattleMoveSkill { get; } = new();
    public void OnReceiveEventBattleMoveSkillAction() => OnReceiveEventBattleMoveSkill.Listeners?.Invoke();

    public delegate void OnReceiveEventBattlePlunderTimeSkillDelegate(string user);
    public News<OnReceiveEventBattlePlunderTimeSkillDelegate> OnReceiveEventBattlePlunderTimeSkill { get; } = new();
    public void OnReceiveEventBattlePlunderTimeSkillAction(string user) => OnReceiveEventBattlePlunderTimeSkill.Listeners?.Invoke(user);

    /// <summary><c>flag</c>: the player's attack won.</summary>
    public delegate void OnReceiveEventBattleAttackSkillDelegate(int skillId, bool flag, string name);
    public News<OnReceiveEventBattleAttackSkillDelegate> OnReceiveEventBattleAttackSkill { get; } = new();
    /// <summary>
    /// The flag stands between id and name here, but last in the attacked news. The outcome comes
    /// along, while OnReceiveEventBattleAttackedSkill brings only a name.
    /// </summary>
    public void OnReceiveEventBattleAttackSkilllAction(int skillId, bool flag, string name)
        => OnReceiveEventBattleAttackSkill.Listeners?.Invoke(skillId, flag, name);

    public delegate void OnReceiveEventBattleBuffDelegate(bool value);
    public News<OnReceiveEventBattleBuffDelegate> OnReceiveEventBattleBuff { get; } = new();
    /// <summary>
    /// One event serves both states. The value is not compared with the previous one, so listeners
    /// may get the same value twice in a row.
    /// </summary>
    public void OnReceiveEventBattleBuffAction(bool value) => OnReceiveEventBattleBuff.Listeners?.Invoke(value);

    public delegate void OnReceiveEventBattleAttackedSkillDelegate(string name);
    public News<OnReceiveEventBattleAttackedSkillDelegate> OnReceiveEventBattleAttackedSkill { get; } = new();
    public void OnReceiveEventBattleAttackedSkilllAction(string name) => OnReceiveEventBattleAttackedSkill.Listeners?.Invoke(name);

    public delegate void OnReceiveEventBattleEndDelegate();
    public News<OnReceiveEventBattleEndDelegate> OnReceiveEventBattleEnd { get; } = new();
    public void OnReceiveEventBattleEndAction() => OnReceiveEventBattleEnd.Listeners?.Invoke();

    public delegate void OnClickEventBattleUIDelegate(string btnName);
    public News<OnClickEventBattleUIDelegate> OnClickEventBattleUI { get; } = new();
    /// <summary>
    /// Buttons are told apart by a string, so renaming one breaks its listeners without a compiler
    /// error, and each listener has to ignore names it does not handle.
    /// </summary>
    public void OnClickEventBattleUIAction(string btnName) => OnClickEventBattleUI.Listeners?.Invoke(btnName);

    public delegate void OnRefreshEventBattleUIDelegate();
    public News<OnRefreshEventBattleUIDelegate> OnRefreshEventBattleUI { get; } = new();
    /// <summary>
    /// Listeners redraw inside this call; one that raises it again from its own redraw would
    /// recurse without end.
    /// </summary>
    public void OnRefreshEventBattleUIAction() => OnRefreshEventBattleUI.Listeners?.Invoke();

    public delegate void OnReceiveEventScanDelegate();
    public News<OnReceiveEventScanDelegate> OnReceiveEventScan { get; } = new();
    public void OnReceiveEventScanAction() => OnReceiveEventScan.Listeners?.Invoke();

    public delegate void OnReceiveScEventFailSkilDelegate();
    public News<OnReceiveScEventFailSkilDelegate> OnReceiveScEventFailSkillEvent { get; } = new();
    /// <summary>
    /// Neither a skill id nor a reason comes along, so listeners learn only that it failed.
    /// </summary>
    public void OnReceiveScEventFailSkillAction() => OnReceiveScEventFailSkillEvent.Listeners?.Invoke();
}
