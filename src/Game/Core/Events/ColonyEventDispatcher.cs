namespace Tamberlow.Core;

/// <summary>Colonies: moves, scans, attacks, bombs and plunder.</summary>
public sealed class ColonyEventDispatcher : Singleton<ColonyEventDispatcher>
{
    /// <summary>Result code of the last attack; 0 when none waits to be shown.</summary>
    public int WinType;
    public int Medal;
    public int Point;

    public delegate void OnClickColonyDelegate(VoUdPlayerColony data);
    public event OnClickColonyDelegate? OnClickColony;
    public void OnClickColonyAction(VoUdPlayerColony data) => OnClickColony?.Invoke(data);

    public delegate void OnClickColonyCityDelegate(VoUdColonyCity data);
    public event OnClickColonyCityDelegate? OnClickColonyCity;
    public void OnClickColonyCityAction(VoUdColonyCity data) => OnClickColonyCity?.Invoke(data);

    public delegate void OnClickColonyBombDelegate(int id, double userId, string userName);
    public event OnClickColonyBombDelegate? OnClickColonyBomb;
    public void OnClickColonyBombAction(int id, double userId, string userName) => OnClickColonyBomb?.Invoke(id, userId, userName);

    public delegate void OnClickColonyGetDelegate(VoUdColonyCity data);
    public event OnClickColonyGetDelegate? OnClickColonyGet;
    public void OnClickColonyGetAction(VoUdColonyCity data) => OnClickColonyGet?.Invoke(data);

    public delegate void OnReciveColonyInforDelegate();
    public event OnReciveColonyInforDelegate? OnReciveColonyInfor;
    public void OnReciveColonyInforAction() => OnReciveColonyInfor?.Invoke();

    public delegate void OnReciveColonyListDelegate();
    public event OnReciveColonyListDelegate? OnReciveColonyList;
    public void OnReciveColonyListAction() => OnReciveColonyList?.Invoke();

    public delegate void OnReciveInitColonyMoveTimeDelegate();
    public event OnReciveInitColonyMoveTimeDelegate? OnReciveColonyMoveTime;
    public void OnReciveInitColonyMoveTimeAction() => OnReciveColonyMoveTime?.Invoke();

    public delegate void OnReciveColonyMoveDelegate();
    public event OnReciveColonyMoveDelegate? OnReciveColonyMove;
    public void OnReciveColonyMoveAction() => OnReciveColonyMove?.Invoke();

    public delegate void OnReciveColonyPlunderDelegate(int point, int exploit, int coin, int item, int itemcount, int ebook, int pType);
    public event OnReciveColonyPlunderDelegate? OnReciveColonyPlunder;
    public void OnReciveColonyPlunderAction(int point, int exploit, int coin, int item, int itemcount, int ebook, int pType)
        => OnReciveColonyPlunder?.Invoke(point, exploit, coin, item, itemcount, ebook, pType);

    public delegate void OnReciveColonyScanDelegate();
    public event OnReciveColonyScanDelegate? OnReciveColonyScan;
    public void OnReciveColonyScanAction() => OnReciveColonyScan?.Invoke();

    public delegate void OnReciveColonyAttackDelegate();
    public event OnReciveColonyAttackDelegate? OnReciveColonyAttack;
    public void OnReciveColonyAttackAction() => OnReciveColonyAttack?.Invoke();

    public delegate void OnReciveColonyAttackedDelegate(string user, int defence, int flag);
    public event OnReciveColonyAttackedDelegate? OnReciveColonyAttacked;
    public void OnReciveColonyAttackedAction(string user, int defence, int flag) => OnReciveColonyAttacked?.Invoke(user, defence, flag);

    public delegate void OnReciveColonyBombAttackDelegate(int type);
    public event OnReciveColonyBombAttackDelegate? OnReciveColonyBombAttack;
    public void OnReciveColonyBombAttackAction(int type) => OnReciveColonyBombAttack?.Invoke(type);

    public delegate void OnReciveColonyBombAttackedDelegate(string user, int defence, int flag);
    public event OnReciveColonyBombAttackedDelegate? OnReciveColonyBombAttacked;
    public void OnReciveColonyBombAttackedAction(string user, int defence, int flag)
        => OnReciveColonyBombAttacked?.Invoke(user, defence, flag);

    public delegate void OnReciveColonyBattleResultDelegate();
    public event OnReciveColonyBattleResultDelegate? OnReciveColonyBattleResult;
    public void OnReciveColonyBattleResultAction() => OnReciveColonyBattleResult?.Invoke();

    public delegate void OnReciveColonyBattleFailedDelegate();
    public event OnReciveColonyBattleFailedDelegate? OnReciveColonyBattleFailed;
    public void OnReciveColonyBattleFailedAction() => OnReciveColonyBattleFailed?.Invoke();

    public delegate void OnReciveColonyUpdateDelegate();
    public event OnReciveColonyUpdateDelegate? OnReciveColonyUpdate;
    public void OnReciveColonyUpdateAction() => OnReciveColonyUpdate?.Invoke();
}
