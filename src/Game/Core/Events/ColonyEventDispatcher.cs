/*
 * Carries colony news to listeners and keeps the outcome of the last attack in plain fields beside
 * it. The Action methods neither read nor write these fields: code that handles an attack must
 * fill them before it raises news whose listeners read them, and code that has shown the result
 * must reset them, since nothing here does. Listeners run inside the raising call.
 */
namespace Tamberlow.Core;

/// <summary>Colonies: moves, scans, attacks, bombs and plunder.</summary>
public sealed partial class ColonyEventDispatcher : Singleton<ColonyEventDispatcher>
{
    /// <summary>Result code of the last attack; 0 when none waits to be shown.</summary>
    public int WinType;
    /// <summary>
    /// Medal and Point start at 0 and then keep the last value written, so they must be written
    /// anew for each attack or a reader gets those of an earlier one.
    /// </summary>
    public int Medal;
    public int Point;

    /// <summary>The last attack cost the player's own camp.</summary>
    public bool HasLostCamp;

    /// <summary>The camp that the player attacks.</summary>
    public VoUdPlayerColony? Target;

    /// <summary>The colony that the last attack won for the player's nation, or 0.</summary>
    public int Won;

    public delegate void OnClickColonyDelegate(VoUdPlayerColony data);
    public News<OnClickColonyDelegate> OnClickColony { get; } = new();
    public void OnClickColonyAction(VoUdPlayerColony data) => OnClickColony.Listeners?.Invoke(data);

    public delegate void OnClickColonyBombDelegate(int id, double userId, string userName);
    public News<OnClickColonyBombDelegate> OnClickColonyBomb { get; } = new();
    /// <summary>
    /// The colony id is an int and the user id a double; a double in the first place does not
    /// compile, which guards against swapping the two.
    /// </summary>
    public void OnClickColonyBombAction(int id, double userId, string userName) => OnClickColonyBomb.Listeners?.Invoke(id, userId, userName);

    public delegate void OnReciveColonyInforDelegate();
    public News<OnReciveColonyInforDelegate> OnReciveColonyInfor { get; } = new();
    /// <summary>
    /// Brings no data, so listeners read the state elsewhere, and that state must be up to date
    /// before this call.
    /// </summary>
    public void OnReciveColonyInforAction() => OnReciveColonyInfor.Listeners?.Invoke();

    public delegate void OnReciveColonyListDelegate();
    public News<OnReciveColonyListDelegate> OnReciveColonyList { get; } = new();
    public void OnReciveColonyListAction() => OnReciveColonyList.Listeners?.Invoke();

    public delegate void OnReciveInitColonyMoveTimeDelegate();
    public News<OnReciveInitColonyMoveTimeDelegate> OnReciveColonyMoveTime { get; } = new();
    public void OnReciveInitColonyMoveTimeAction() => OnReciveColonyMoveTime.Listeners?.Invoke();

    public delegate void OnReciveColonyMoveDelegate();
    public News<OnReciveColonyMoveDelegate> OnReciveColonyMove { get; } = new();
    public void OnReciveColonyMoveAction() => OnReciveColonyMove.Listeners?.Invoke();

    public delegate void OnReciveColonyPlunderDelegate(int point, int exploit, int coin, int item, int itemcount, int ebook, int pType);
    public News<OnReciveColonyPlunderDelegate> OnReciveColonyPlunder { get; } = new();
    /// <summary>
    /// All seven values are ints, so only their order tells them apart and a swap compiles. Seven
    /// is also the most that Hear can wrap: with an eighth parameter, listening to this news
    /// through Hear would throw.
    /// </summary>
    public void OnReciveColonyPlunderAction(int point, int exploit, int coin, int item, int itemcount, int ebook, int pType)
        => OnReciveColonyPlunder.Listeners?.Invoke(point, exploit, coin, item, itemcount, ebook, pType);

    public delegate void OnReciveColonyScanDelegate();
    public News<OnReciveColonyScanDelegate> OnReciveColonyScan { get; } = new();
    public void OnReciveColonyScanAction() => OnReciveColonyScan.Listeners?.Invoke();

    public delegate void OnReciveColonyAttackedDelegate(string user, int defence, int flag);
    public News<OnReciveColonyAttackedDelegate> OnReciveColonyAttacked { get; } = new();
    /// <summary>
    /// The bomb news OnReciveColonyBombAttacked has the same parameters, so one method can handle
    /// both. The delegate types differ, though, so it must be registered with each News property
    /// separately.
    /// </summary>
    public void OnReciveColonyAttackedAction(string user, int defence, int flag) => OnReciveColonyAttacked.Listeners?.Invoke(user, defence, flag);

    public delegate void OnReciveColonyBombAttackDelegate(int type);
    public News<OnReciveColonyBombAttackDelegate> OnReciveColonyBombAttack { get; } = new();
    public void OnReciveColonyBombAttackAction(int type) => OnReciveColonyBombAttack.Listeners?.Invoke(type);

    public delegate void OnReciveColonyBombAttackedDelegate(string user, int defence, int flag);
    public News<OnReciveColonyBombAttackedDelegate> OnReciveColonyBombAttacked { get; } = new();
    public void OnReciveColonyBombAttackedAction(string user, int defence, int flag)
        => OnReciveColonyBombAttacked.Listeners?.Invoke(user, defence, flag);

    public delegate void OnReciveColonyBattleFailedDelegate();
    public News<OnReciveColonyBattleFailedDelegate> OnReciveColonyBattleFailed { get; } = new();
    public void OnReciveColonyBattleFailedAction() => OnReciveColonyBattleFailed.Listeners?.Invoke();

    public delegate void OnReciveColonyUpdateDelegate();
    public News<OnReciveColonyUpdateDelegate> OnReciveColonyUpdate { get; } = new();
    public void OnReciveColonyUpdateAction() => OnReciveColonyUpdate.Listeners?.Invoke();
}
