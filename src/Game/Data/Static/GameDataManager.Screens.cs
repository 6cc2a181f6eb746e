namespace Tamberlow.Data;

// Which screen is shown.
public sealed partial class GameDataManager
{
    int _screenChange = -1;

    public int CurrentScreen { get; private set; } = -1;

    /// <summary>Where leaving the current screen leads back to.</summary>
    public int OldScreenIndex { get; private set; }

    /// <summary>A number of <see cref="ScType"/>. Setting it builds the new screen before it returns.</summary>
    public int ScreenChange
    {
        get => _screenChange;
        set
        {
            if (value == CurrentScreen && !CanBeShownAgain((ScType)value))
                return;
            if (IsWayBack((ScType)CurrentScreen, (ScType)value))
                OldScreenIndex = CurrentScreen;
            if (value != CurrentScreen)
                PopupEventDispatcher.GetInstance().CloseLargePopActiont();
            _screenChange = CurrentScreen = value;
            UIEventDispatcher.GetInstance().ChangeScreenAction(value);
        }
    }

    static bool CanBeShownAgain(ScType screen) => screen is ScType.Battle or ScType.FarmProductMap or ScType.MineProductMap;

    /// <summary>Nobody goes back into a battle or a lobby, and the two resource maps count as one screen.</summary>
    static bool IsWayBack(ScType from, ScType to) => from switch
    {
        ScType.SingleBattlePlay or ScType.NPCMultyBattlePlay or ScType.SummerBattleEvent
            or ScType.HarborBattleWaitting or ScType.HarborBattleStart => false,
        ScType.FarmProductMap => to != ScType.MineProductMap,
        ScType.MineProductMap => to != ScType.FarmProductMap,
        _ => true,
    };
}
