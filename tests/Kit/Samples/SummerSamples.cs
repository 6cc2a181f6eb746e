namespace Tamberlow.Kit;

/// <summary>The summer battles with the player in their midst, and the mines of the wallet.</summary>
public sealed class SummerSamples : Component
{
    /// <summary>Who holds the isles after half an hour; -1 is nobody.</summary>
    static readonly int[] Holders = [1, 2, 3, 1, 1, 3, 2, 1, 3, 3, 2, 2, 3, 3, 2, 2, 2, 3, -1, 2, 2];

    /// <summary>"city attack defence plunder move": where the player stands, his steps of strength, and the seconds that he waits.</summary>
    public static void Join(string state)
    {
        if (Array.ConvertAll(state.Split(' '), int.Parse) is not [var city, var attack, var defence, var plunder, var move])
            return;
        User.SummerEvent.SetEventUser(city, plunder, move, attack, defence, 17, [0, 2], 0);
        EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleJoinAction();
    }

    /// <summary>Eight o'clock, for somebody of the second nation who has just come.</summary>
    public void Arrive()
    {
        SetClock(minutes: 0);
        Begin([.. User.SummerEvent.GetEventCity().Select(city => city.ECity.DefaultValue)], 2, [14, 11]);
        User.SummerEvent.SetEventUser(2, 0, 0, 0, 0, 30, [0, 1, 2, 3], 0);
        Show();
    }

    /// <summary>The middle of the evening. "city plunder move scouts": where the player stands, and the seconds that each still takes.</summary>
    public void Fight(string state)
    {
        if (Array.ConvertAll(state.Split(' '), int.Parse) is not [var city, var plunder, var move, var scouts])
            return;
        SetClock(minutes: 24);
        Begin(Holders, 2, scouts > 0 ? [12, 12] : [10, 6]);
        User.SummerEvent.SetUserSize([3, 2, 5, 1, 4, 2, 7, 0, 3, 6, 8, 2, 1, 3, 5, 2, 1, 0, 0, 2, 1]);
        User.SummerEvent.SetEventUser(city, plunder, move, 3, 2, 14, [0, 1, 3], scouts);
        Show();
    }

    /// <summary>Presses an isle, or a button of the display.</summary>
    public void Press(string name) => PointerListener.Of(Object.FindBelow(name)!).Click();

    /// <summary>Somebody attacks the player and is beaten.</summary>
    public static void Clash() => EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleAttackedAction("Titus Ferran", true);

    /// <summary>The player's ships land on the first isle that can be attacked, and win it.</summary>
    public void Land()
    {
        var isle = Object.GetAllBelow<VBtnEventBattleObject>().Find(place => place.IsAttack)!;
        Press(isle.Object.Name); // tells about it
        Press(isle.Object.Name); // sails
        User.SummerEvent.SetEventUser(isle.GetData.idx, 0, 0, 3, 2, 13, [0, 1, 3], 0);
        EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleAttackSkilllAction(0, true, "Titus Ferran");
    }

    public void End()
    {
        User.Player._player.ECountryTypeID = 2;
        Object.Get<SummerEndPopup>()!.SetData([8, 14, 9]);
    }

    /// <summary>So many minutes after eight.</summary>
    public void SetClock(int minutes)
    {
        var time = GameTime.GetInstance();
        var eight = TimeSpan.FromHours(20);
        time.UpdateServerTime(GameTime.GetTimeMillis(Clock.UtcNow));
        time.UpdateServerTime(GameTime.GetTimeMillis(Clock.UtcNow + eight + TimeSpan.FromMinutes(minutes) - time.GetServerTime().TimeOfDay));
        Object.GetBelow<VMSummerEvent>()?.Refresh();
    }

    public void Mines()
    {
        var popup = Object.Get<NFTMinePopup>()!;
        popup.AddEvent();
        popup.SetData(null);
    }

    static void Begin(int[] holders, int nation, int[] bonus)
    {
        var player = User.Player;
        player._player.ECountryTypeID = nation;
        player._player.Level = 42;
        player.UpdateESeasonID((int)SeasonIdx.Summer);
        User.Building._building.ListBuildingLevel[(int)BuildingIdx.Barracks - 1] = 42;
        User.SummerEvent.SetEventCity(holders);
        User.SummerEvent.SetBounsCityID(bonus);
    }

    void Show()
    {
        Tables.ScreenChange = (int)ScType.SummerBattleEvent;
        VMMainUI.Instance?.OnScreenChangeEvent((int)ScType.SummerBattleEvent);
        Object.GetBelow<VUICommon>()?.InitUserData();
        EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleJoinAction();
    }
}
