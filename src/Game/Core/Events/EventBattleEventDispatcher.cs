namespace Tamberlow.Core;

/// <summary>The timed battle on the event map.</summary>
public sealed class EventBattleEventDispatcher : Singleton<EventBattleEventDispatcher>
{
    public delegate void OnReceiveEventBattleJoinDelegate();
    public event OnReceiveEventBattleJoinDelegate? OnReceiveEventBattleJoin;
    public void OnReceiveEventBattleJoinAction() => OnReceiveEventBattleJoin?.Invoke();

    public delegate void OnReceiveEventBattleExitDelegate();
    public event OnReceiveEventBattleExitDelegate? OnReceiveEventBattleExit;
    public void OnReceiveEventBattleExitAction() => OnReceiveEventBattleExit?.Invoke();

    public delegate void OnReceiveEventBattleUpdateDelegate();
    public event OnReceiveEventBattleUpdateDelegate? OnReceiveEventBattleUpdate;
    public void OnReceiveEventBattleUpdateAction() => OnReceiveEventBattleUpdate?.Invoke();

    public delegate void OnReceiveEventBattleMoveDelegate();
    public event OnReceiveEventBattleMoveDelegate? OnReceiveEventBattleMove;
    public void OnReceiveEventBattleMoveAction() => OnReceiveEventBattleMove?.Invoke();

    public delegate void OnReceiveEventBattleAttackDelegate(string user, bool flag);
    public event OnReceiveEventBattleAttackDelegate? OnReceiveEventBattleAttack;
    public void OnReceiveEventBattleAttackAction(string user, bool flag) => OnReceiveEventBattleAttack?.Invoke(user, flag);

    /// <summary><c>flag</c>: the attack on the player failed.</summary>
    public delegate void OnReceiveEventBattleAttackedDelegate(string user, bool flag);
    public event OnReceiveEventBattleAttackedDelegate? OnReceiveEventBattleAttacked;
    public void OnReceiveEventBattleAttackedAction(string user, bool flag) => OnReceiveEventBattleAttacked?.Invoke(user, flag);

    public delegate void OnReceiveEventBattlePlunderDelegate(int coin, int food, int exploit);
    public event OnReceiveEventBattlePlunderDelegate? OnReceiveEventBattlePlunder;
    public void OnReceiveEventBattlePlunderAction(int coin, int food, int exploit)
        => OnReceiveEventBattlePlunder?.Invoke(coin, food, exploit);

    public delegate void OnReceiveEventBattleSoldierCountSkillDelegate();
    public event OnReceiveEventBattleSoldierCountSkillDelegate? OnReceiveEventBattleSoldierCountSkill;
    public void OnReceiveEventBattleSoldierCountSkillAction() => OnReceiveEventBattleSoldierCountSkill?.Invoke();

    public delegate void OnReceiveEventBattleMoveSkillDelegate();
    public event OnReceiveEventBattleMoveSkillDelegate? OnReceiveEventBattleMoveSkill;
    public void OnReceiveEventBattleMoveSkillAction() => OnReceiveEventBattleMoveSkill?.Invoke();

    public delegate void OnReceiveEventBattlePlunderTimeSkillDelegate(string user);
    public event OnReceiveEventBattlePlunderTimeSkillDelegate? OnReceiveEventBattlePlunderTimeSkill;
    public void OnReceiveEventBattlePlunderTimeSkillAction(string user) => OnReceiveEventBattlePlunderTimeSkill?.Invoke(user);

    /// <summary><c>flag</c>: the player's attack won.</summary>
    public delegate void OnReceiveEventBattleAttackSkillDelegate(int skillId, bool flag, string name);
    public event OnReceiveEventBattleAttackSkillDelegate? OnReceiveEventBattleAttackSkill;
    public void OnReceiveEventBattleAttackSkilllAction(int skillId, bool flag, string name)
        => OnReceiveEventBattleAttackSkill?.Invoke(skillId, flag, name);

    public delegate void OnReceiveEventBattleBuffDelegate(bool value);
    public event OnReceiveEventBattleBuffDelegate? OnReceiveEventBattleBuff;
    public void OnReceiveEventBattleBuffAction(bool value) => OnReceiveEventBattleBuff?.Invoke(value);

    public delegate void OnReceiveEventBattleAttackedSkillDelegate(string name);
    public event OnReceiveEventBattleAttackedSkillDelegate? OnReceiveEventBattleAttackedSkill;
    public void OnReceiveEventBattleAttackedSkilllAction(string name) => OnReceiveEventBattleAttackedSkill?.Invoke(name);

    public delegate void OnReceiveEventBattleEndDelegate();
    public event OnReceiveEventBattleEndDelegate? OnReceiveEventBattleEnd;
    public void OnReceiveEventBattleEndAction() => OnReceiveEventBattleEnd?.Invoke();

    public delegate void OnClickEventBattleUIDelegate(string btnName);
    public event OnClickEventBattleUIDelegate? OnClickEventBattleUI;
    public void OnClickEventBattleUIAction(string btnName) => OnClickEventBattleUI?.Invoke(btnName);

    public delegate void OnRefreshEventBattleUIDelegate();
    public event OnRefreshEventBattleUIDelegate? OnRefreshEventBattleUI;
    public void OnRefreshEventBattleUIAction() => OnRefreshEventBattleUI?.Invoke();

    public delegate void OnReceiveEventScanDelegate();
    public event OnReceiveEventScanDelegate? OnReceiveEventScan;
    public void OnReceiveEventScanAction() => OnReceiveEventScan?.Invoke();

    public delegate void OnReceiveScEventFailSkilDelegate();
    public event OnReceiveScEventFailSkilDelegate? OnReceiveScEventFailSkillEvent;
    public void OnReceiveScEventFailSkillAction() => OnReceiveScEventFailSkillEvent?.Invoke();
}
