/*
 * Reports hero, formation and preset changes to listeners. A raiser forwards its arguments to the
 * current listeners of one News object and keeps nothing, so somebody who attaches later does not
 * get the last value. Signals without arguments expect the listener to read the new state
 * elsewhere, which must therefore be updated before the raise. Where an id, index, difference or
 * hero is passed, its meaning differs from event to event, so handlers should not be moved between
 * events merely because the argument types match.
 */
namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Heroes

    public delegate void ScHeroTrainingStartReciveDelegate();
    public News<ScHeroTrainingStartReciveDelegate> ScHeroTrainingStartEvent { get; } = new();
    public void ScHeroTrainingStartAction() => ScHeroTrainingStartEvent.Listeners?.Invoke();

    public delegate void ScHeroTrainingEndReciveDelegate();
    public News<ScHeroTrainingEndReciveDelegate> ScHeroTrainingEndEvent { get; } = new();
    /// <summary>
    /// Not the same event as HeroTrainingEndEvent, despite the close names: this one has no hero id
    /// and is raised only by this method.
    /// </summary>
    public void ScHeroTrainingEndAction() => ScHeroTrainingEndEvent.Listeners?.Invoke();

    public delegate void ScHeroTrainingTypeReciveDelegate();
    public News<ScHeroTrainingTypeReciveDelegate> ScHeroTrainingTypeEvent { get; } = new();
    public void ScHeroTrainingTypeAction() => ScHeroTrainingTypeEvent.Listeners?.Invoke();

    public delegate void ScHeroAddExpReciveDelegate();
    public News<ScHeroAddExpReciveDelegate> ScHeroAddExpEvent { get; } = new();
    public void ScHeroAddExpAction() => ScHeroAddExpEvent.Listeners?.Invoke();

    public delegate void ScHeroListReciveDelegate();
    public News<ScHeroListReciveDelegate> ScHeroListEvent { get; } = new();
    public void ScHeroListAction() => ScHeroListEvent.Listeners?.Invoke();

    /// <summary><c>time</c>: seconds until new heroes can be scouted.</summary>
    public delegate void ScHeroScoutListReciveDelegate(long time);
    public News<ScHeroScoutListReciveDelegate> ScHeroListScoutEvent { get; } = new();
    /// <summary>
    /// The value is a duration, not a clock time: 3600 means one hour from the raise. Nothing here
    /// counts it down, so a listener showing a timer must do so itself. The event is
    /// ScHeroListScoutEvent, while ScHeroListEvent belongs to the plain hero list.
    /// </summary>
    public void ScHeroScoutListAction(long time) => ScHeroListScoutEvent.Listeners?.Invoke(time);

    public delegate void HeroTrainingComplateDelegate(double ownerheroid);
    public News<HeroTrainingComplateDelegate> HeroTrainingEndEvent { get; } = new();
    /// <summary>
    /// Raises HeroTrainingEndEvent with the id of the hero concerned, so a listener can update one
    /// hero instead of the whole list.
    /// </summary>
    public void HeroTrainingComplateAction(double ownerheroid) => HeroTrainingEndEvent.Listeners?.Invoke(ownerheroid);

    public delegate void ScAddTrainingSlotDelegate();
    public News<ScAddTrainingSlotDelegate> ScAddTrainingSlotEvent { get; } = new();
    public void ScAddTrainingSlotAction() => ScAddTrainingSlotEvent.Listeners?.Invoke();

    public delegate void ScHeroRecruitDelegate(double ownerHeroID);
    public News<ScHeroRecruitDelegate> ScHeroRecruitEvent { get; } = new();
    /// <summary>
    /// Passes the recruited hero's id and not the hero, so the hero must already be stored if
    /// listeners look it up by that id.
    /// </summary>
    public void ScHeroRecruitAction(double ownerHeroID) => ScHeroRecruitEvent.Listeners?.Invoke(ownerHeroID);

    public delegate void ScHeroFireDelegate();
    public News<ScHeroFireDelegate> ScHeroFireEvent { get; } = new();
    /// <summary>
    /// Gives no id, unlike the recruit event, so a listener cannot tell from the call which hero
    /// left.
    /// </summary>
    public void ScHeroFireAction() => ScHeroFireEvent.Listeners?.Invoke();

    public delegate void ScHeroCheckDelegate();
    public News<ScHeroCheckDelegate> ScHeroCheckEvent { get; } = new();
    public void ScHeroCheckAction() => ScHeroCheckEvent.Listeners?.Invoke();

    public delegate void ScHeroAddSlotDelegate();
    public News<ScHeroAddSlotDelegate> ScHeroAddSlotEvent { get; } = new();
    public void ScHeroAddSlotAction() => ScHeroAddSlotEvent.Listeners?.Invoke();

    public delegate void ScResetStatDelegate();
    public News<ScResetStatDelegate> ScResetStatEvent { get; } = new();
    public void ScResetStatAction() => ScResetStatEvent.Listeners?.Invoke();

    public delegate void ScChangeStatDelegate();
    public News<ScChangeStatDelegate> ScChangeStatEvent { get; } = new();
    /// <summary>
    /// Changing and resetting stats are two events; a stat display has to attach to
    /// ScResetStatEvent as well.
    /// </summary>
    public void ScChangeStatAction() => ScChangeStatEvent.Listeners?.Invoke();

    public delegate void ScChangeSoldierDelegate();
    public News<ScChangeSoldierDelegate> ScChangeSoldierEvent { get; } = new();
    public void ScChangeSoldierAction() => ScChangeSoldierEvent.Listeners?.Invoke();

    /// <summary><c>change</c>: new potential minus the old.</summary>
    public delegate void ScChangePotentialDelegate(int change);
    public News<ScChangePotentialDelegate> ScChangePotentialEvent { get; } = new();
    /// <summary>
    /// The sign matters: going from 70 to 75 gives 5, from 75 to 70 gives -5, and 0 means no
    /// change. The new potential itself is not passed, so a listener must read it from the hero.
    /// </summary>
    public void ScChangePotentialAction(int change) => ScChangePotentialEvent.Listeners?.Invoke(change);

    public delegate void ScHeroRebirthDelegate();
    public News<ScHeroRebirthDelegate> ScHeroRebirthEvent { get; } = new();
    public void ScHeroRebirthAction() => ScHeroRebirthEvent.Listeners?.Invoke();

    public delegate void ScAwakeningDelegate();
    public News<ScAwakeningDelegate> ScUseAwakenResourceEvent { get; } = new();
    /// <summary>
    /// The delegate type is ScAwakeningDelegate, and the event concerns the resource; the awakened
    /// hero arrives through ScAwakenHeroEvent.
    /// </summary>
    public void ScUseAwakenResourceAction() => ScUseAwakenResourceEvent.Listeners?.Invoke();

    public delegate void ScAwakenHeroDelegate(VoUdHero newHero);
    public News<ScAwakenHeroDelegate> ScAwakenHeroEvent { get; } = new();
    /// <summary>
    /// Listeners receive the very object the caller passed, so a change one of them makes to it is
    /// seen by the others.
    /// </summary>
    public void ScAwakenHeroAction(VoUdHero newHero) => ScAwakenHeroEvent.Listeners?.Invoke(newHero);

    // Formations and presets

    public delegate void ScFormationInfoDelegate();
    public News<ScFormationInfoDelegate> ScFormationInfoEvent { get; } = new();
    public void ScFormationInfoAction() => ScFormationInfoEvent.Listeners?.Invoke();

    public delegate void ScFormationArrangeDelegate();
    public News<ScFormationArrangeDelegate> ScFormationArrangeEvent { get; } = new();
    public void ScFormationArrangeAction() => ScFormationArrangeEvent.Listeners?.Invoke();

    public delegate void ScPresetSelectDelegate(double presetID);
    public News<ScPresetSelectDelegate> ScPresetSelectEvent { get; } = new();
    /// <summary>
    /// Takes an id held in a double, which is exact for whole numbers up to 9,007,199,254,740,992.
    /// </summary>
    public void ScPresetSelectAction(double presetID) => ScPresetSelectEvent.Listeners?.Invoke(presetID);

    public delegate void ScFormationSelectDelegate(int formation);
    public News<ScFormationSelectDelegate> ScFormationSelectEvent { get; } = new();
    public void ScFormationSelectAction(int formation) => ScFormationSelectEvent.Listeners?.Invoke(formation);

    /// <summary><c>preset</c>: position in the player's presets, from 0.</summary>
    public delegate void ScPresetUnlockDelegate(int preset);
    public News<ScPresetUnlockDelegate> ScPresetUnlockEvent { get; } = new();
    /// <summary>
    /// Takes a position, not the presetID used by ScPresetSelectAction: the third preset is 2. An
    /// int converts to double without a cast, so the compiler would not object if this position
    /// were given to that method.
    /// </summary>
    public void ScPresetUnlockAction(int preset) => ScPresetUnlockEvent.Listeners?.Invoke(preset);

    public delegate void ScColosseumFormationInfoDelegate();
    public News<ScColosseumFormationInfoDelegate> ScColosseumFormationInfoEvent { get; } = new();
    /// <summary>
    /// The three colosseum events are separate from ScFormationInfoEvent, ScFormationArrangeEvent
    /// and ScFormationSelectEvent, so a change in one set is not announced in the other.
    /// </summary>
    public void ScColosseumFormationInfoAction() => ScColosseumFormationInfoEvent.Listeners?.Invoke();

    public delegate void ScColosseumHeroArrangeDelegate();
    public News<ScColosseumHeroArrangeDelegate> ScColosseumHeroArrangeEvent { get; } = new();
    public void ScColosseumHeroArrangeAction() => ScColosseumHeroArrangeEvent.Listeners?.Invoke();

    public delegate void ScColosseumSelectFormationDelegate();
    public News<ScColosseumSelectFormationDelegate> ScColosseumSelectFormationEvent { get; } = new();
    public void ScColosseumSelectFormationAction() => ScColosseumSelectFormationEvent.Listeners?.Invoke();
}
