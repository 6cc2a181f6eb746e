namespace Tamberlow.Core;

public sealed partial class NetworkEventDispatcher
{
    // Heroes

    public delegate void ScHeroTrainingStartReciveDelegate();
    public event ScHeroTrainingStartReciveDelegate? ScHeroTrainingStartEvent;
    public void ScHeroTrainingStartAction() => ScHeroTrainingStartEvent?.Invoke();

    public delegate void ScHeroTrainingEndReciveDelegate();
    public event ScHeroTrainingEndReciveDelegate? ScHeroTrainingEndEvent;
    public void ScHeroTrainingEndAction() => ScHeroTrainingEndEvent?.Invoke();

    public delegate void ScHeroTrainingTypeReciveDelegate();
    public event ScHeroTrainingTypeReciveDelegate? ScHeroTrainingTypeEvent;
    public void ScHeroTrainingTypeAction() => ScHeroTrainingTypeEvent?.Invoke();

    public delegate void ScHeroAddExpReciveDelegate();
    public event ScHeroAddExpReciveDelegate? ScHeroAddExpEvent;
    public void ScHeroAddExpAction() => ScHeroAddExpEvent?.Invoke();

    public delegate void ScHeroListReciveDelegate();
    public event ScHeroListReciveDelegate? ScHeroListEvent;
    public void ScHeroListAction() => ScHeroListEvent?.Invoke();

    /// <summary><c>time</c>: seconds until new heroes can be scouted.</summary>
    public delegate void ScHeroScoutListReciveDelegate(long time);
    public event ScHeroScoutListReciveDelegate? ScHeroListScoutEvent;
    public void ScHeroScoutListAction(long time) => ScHeroListScoutEvent?.Invoke(time);

    public delegate void HeroTrainingComplateDelegate(double ownerheroid);
    public event HeroTrainingComplateDelegate? HeroTrainingEndEvent;
    public void HeroTrainingComplateAction(double ownerheroid) => HeroTrainingEndEvent?.Invoke(ownerheroid);

    public delegate void ScAddTrainingSlotDelegate();
    public event ScAddTrainingSlotDelegate? ScAddTrainingSlotEvent;
    public void ScAddTrainingSlotAction() => ScAddTrainingSlotEvent?.Invoke();

    public delegate void ScHeroRecruitDelegate(double ownerHeroID);
    public event ScHeroRecruitDelegate? ScHeroRecruitEvent;
    public void ScHeroRecruitAction(double ownerHeroID) => ScHeroRecruitEvent?.Invoke(ownerHeroID);

    public delegate void ScHeroFireDelegate();
    public event ScHeroFireDelegate? ScHeroFireEvent;
    public void ScHeroFireAction() => ScHeroFireEvent?.Invoke();

    public delegate void ScHeroCheckDelegate();
    public event ScHeroCheckDelegate? ScHeroCheckEvent;
    public void ScHeroCheckAction() => ScHeroCheckEvent?.Invoke();

    public delegate void ScHeroAddSlotDelegate();
    public event ScHeroAddSlotDelegate? ScHeroAddSlotEvent;
    public void ScHeroAddSlotAction() => ScHeroAddSlotEvent?.Invoke();

    public delegate void ScResetStatDelegate();
    public event ScResetStatDelegate? ScResetStatEvent;
    public void ScResetStatAction() => ScResetStatEvent?.Invoke();

    public delegate void ScChangeStatDelegate();
    public event ScChangeStatDelegate? ScChangeStatEvent;
    public void ScChangeStatAction() => ScChangeStatEvent?.Invoke();

    public delegate void ScChangeSoldierDelegate();
    public event ScChangeSoldierDelegate? ScChangeSoldierEvent;
    public void ScChangeSoldierAction() => ScChangeSoldierEvent?.Invoke();

    /// <summary><c>change</c>: new potential minus the old.</summary>
    public delegate void ScChangePotentialDelegate(int change);
    public event ScChangePotentialDelegate? ScChangePotentialEvent;
    public void ScChangePotentialAction(int change) => ScChangePotentialEvent?.Invoke(change);

    public delegate void ScHeroRebirthDelegate();
    public event ScHeroRebirthDelegate? ScHeroRebirthEvent;
    public void ScHeroRebirthAction() => ScHeroRebirthEvent?.Invoke();

    public delegate void ScAwakeHeroInfoDelegate();
    public event ScAwakeHeroInfoDelegate? ScAwakeHeroInfoEvent;
    public void ScAwakeHeroInfoAction() => ScAwakeHeroInfoEvent?.Invoke();

    public delegate void ScAwakeningDelegate();
    public event ScAwakeningDelegate? ScUseAwakenResourceEvent;
    public void ScUseAwakenResourceAction() => ScUseAwakenResourceEvent?.Invoke();

    public delegate void ScAwakenHeroDelegate(VoUdHero newHero);
    public event ScAwakenHeroDelegate? ScAwakenHeroEvent;
    public void ScAwakenHeroAction(VoUdHero newHero) => ScAwakenHeroEvent?.Invoke(newHero);

    // Formations and presets

    public delegate void ScFormationInfoDelegate();
    public event ScFormationInfoDelegate? ScFormationInfoEvent;
    public void ScFormationInfoAction() => ScFormationInfoEvent?.Invoke();

    public delegate void ScFormationArrangeDelegate();
    public event ScFormationArrangeDelegate? ScFormationArrangeEvent;
    public void ScFormationArrangeAction() => ScFormationArrangeEvent?.Invoke();

    public delegate void ScPresetSelectDelegate(double presetID);
    public event ScPresetSelectDelegate? ScPresetSelectEvent;
    public void ScPresetSelectAction(double presetID) => ScPresetSelectEvent?.Invoke(presetID);

    public delegate void ScFormationSelectDelegate(int formation);
    public event ScFormationSelectDelegate? ScFormationSelectEvent;
    public void ScFormationSelectAction(int formation) => ScFormationSelectEvent?.Invoke(formation);

    /// <summary><c>preset</c>: position in the player's presets, from 0.</summary>
    public delegate void ScPresetUnlockDelegate(int preset);
    public event ScPresetUnlockDelegate? ScPresetUnlockEvent;
    public void ScPresetUnlockAction(int preset) => ScPresetUnlockEvent?.Invoke(preset);

    public delegate void ScColosseumFormationInfoDelegate();
    public event ScColosseumFormationInfoDelegate? ScColosseumFormationInfoEvent;
    public void ScColosseumFormationInfoAction() => ScColosseumFormationInfoEvent?.Invoke();

    public delegate void ScColosseumHeroArrangeDelegate();
    public event ScColosseumHeroArrangeDelegate? ScColosseumHeroArrangeEvent;
    public void ScColosseumHeroArrangeAction() => ScColosseumHeroArrangeEvent?.Invoke();

    public delegate void ScColosseumSelectFormationDelegate();
    public event ScColosseumSelectFormationDelegate? ScColosseumSelectFormationEvent;
    public void ScColosseumSelectFormationAction() => ScColosseumSelectFormationEvent?.Invoke();
}
