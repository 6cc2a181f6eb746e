namespace Tamberlow.Data;

/// <summary>Which screen the game shows.</summary>
public static class ShownScreen
{
    const ScType Farms = ScType.FarmProductMap, Mines = ScType.MineProductMap;

    static int _current = -1, _old;

    extension(GameDataManager tables)
    {
        public int CurrentScreen => _current;

        /// <summary>The screen before the last change; battles are passed over.</summary>
        public int OldScreenIndex => _old;

        /// <summary>Setting it changes the screen, unless it is shown already and has nothing to refresh.</summary>
        public int ScreenChange
        {
            get => _current;
            set => ChangeScreen((ScType)_current, (ScType)value);
        }
    }

    /// <summary>A battle is being played, over which no popup may appear by itself.</summary>
    public static bool IsInBattle(this GameDataManager tables) => (ScType)_current switch
    {
        ScType.SingleBattlePlay => !BattleResultPanel.IsOpen,
        ScType.NPCMultyBattlePlay or ScType.HarborBattleStart => true,
        _ => false,
    };

    /// <summary>A battle or its result is shown, which no news may cover before the player has gone on.</summary>
    public static bool IsBattleShown(this GameDataManager tables) =>
        (ScType)_current is ScType.SingleBattlePlay or ScType.NPCMultyBattlePlay or ScType.HarborBattleStart;

    static void ChangeScreen(ScType current, ScType next)
    {
        var isResourceMap = next is Farms or Mines;
        if (next == current && !isResourceMap && next != ScType.Battle)
            return;
        var turnsMap = (current, next) is (Farms, Mines) or (Mines, Farms);
        if (turnsMap || (!isResourceMap && next != ScType.SingleBattlePlay))
            User.currResourcePage = 1;
        var leavesBattle = current is ScType.SingleBattlePlay or ScType.NPCMultyBattlePlay or ScType.SummerBattleEvent or ScType.HarborBattleStart;
        if (isResourceMap && SeasonTimer.GetInstance() is { IsServerReset: true })
        {
            if (leavesBattle)
                ChangeScreen(current, ScType.City); // the battle is over, wherever it was fought
            PopupEventDispatcher.GetInstance().OpenMsgPopupAction(0, L10N.GetLang("UI_ERROR_MINEFARM_RESETTING"), "", null, []);
            return;
        }
        if (!leavesBattle && current != ScType.HarborBattleWaitting && !turnsMap)
            _old = (int)current;
        if (leavesBattle)
            VMController.GetInstance()?.OpenDelayedPopup();
        if (next != current)
            PopupEventDispatcher.GetInstance().CloseLargePopActiont();
        _current = (int)next;
        UIEventDispatcher.GetInstance().ChangeScreenAction((int)next);
    }
}
