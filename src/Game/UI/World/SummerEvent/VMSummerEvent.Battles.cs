namespace Tamberlow.UI;

// The player's ships on their way from isle to isle, and the fights that wait for them there.
public sealed partial class VMSummerEvent
{
    const string ClashPath = "Prefabs/Battle/SummerEvent/Clash.prefab";

    /// <summary>How long ships sail to the next isle, and a battle can be seen.</summary>
    const float SailSeconds = 1.1f, ClashSeconds = 1.2f;

    /// <summary>Ships and battles are before the towns.</summary>
    const float Before = -12;

    /// <summary>The player's ships, while they sail. The others follow the first.</summary>
    public WorldSprite[] _ships = [];

    /// <summary>Where the army stood when it was drawn last, and what it has sailed against.</summary>
    int _place, _target;

    /// <summary>Wherever the army is now, its ships have sailed there from where it was.</summary>
    void ShowShips()
    {
        var from = Find(_place);
        var to = Find(Event.GetEventUser()?.GetCityid() ?? 0);
        _place = to?.GetData.idx ?? 0;
        if (from is not null && to is not null && from != to)
            Send(from, to);
    }

    void Send(VBtnEventBattleObject from, VBtnEventBattleObject to)
    {
        var sail = Assets.Load<Atlas>("atlas/Map")?.Find($"ship_0{User.Player.GetECountryTypeID()}");
        var first = _ships[0].Object;
        foreach (var ship in _ships)
        {
            ship.Picture = sail;
            ship.FlipX = to.Object.Position.X > from.Object.Position.X;
        }
        first.Position = from.Object.Position with { Z = Before };
        first.SetActive(true);
        TweenPosition.Begin(first, SailSeconds, to.Object.Position with { Z = Before }).Finished += () => first.SetActive(false);
    }

    void OnAttack(int skill, bool isWon, string name) => StartTask(Fight(_target, isWon, name));

    /// <summary>The ships sail there and fight before the map shows what has become of it. Who was beaten comes back.</summary>
    IEnumerator<IWait?> Fight(int target, bool isWon, string name)
    {
        var from = Find(_place);
        var to = Find(target);
        _place = Event.GetEventUser()?.GetCityid() ?? 0;
        if (from is not null && to is not null && from != to)
        {
            AudioManager.Instance.PlayUISound(this, "MultiBattle_Start");
            Send(from, to);
            yield return Wait.Seconds(SailSeconds);
        }
        ShowClash(target);
        yield return Wait.Seconds(ClashSeconds);
        ShowClash(target, isWon);
        yield return Wait.Seconds(ClashSeconds);
        if (from is not null && to is not null && from != to && _place != target)
            Send(to, from);
        Refresh();
        Tell(!isWon ? "UI_SUMMER_LOST" : _place == target ? "UI_SUMMER_WON" : "UI_SUMMER_WON_ONE", name);
    }

    void OnAttacked(string name, bool isHeld)
    {
        ShowClash(_place, isHeld);
        Refresh();
        Tell(isHeld ? "UI_SUMMER_HELD" : "UI_SUMMER_BEATEN", name);
    }

    /// <summary>Soldiers fight on an isle, and how it ended for the player once it has.</summary>
    void ShowClash(int isle, bool? isWon = null)
    {
        if (isWon is { } known)
            AudioManager.Instance.PlayUISound(this, known ? "Battle_Victory" : "Battle_Defeat");
        if (Find(isle) is not { } place)
            return;
        var clash = Prefabs.Create<IsleClash>(ClashPath, _places);
        clash.Object.Position = place.Object.Position with { Z = Before };
        clash.Fight(isWon);
        StartTask(EndClash(clash.Object));
    }

    static IEnumerator<IWait?> EndClash(SceneObject clash)
    {
        yield return Wait.Seconds(ClashSeconds);
        clash.Destroy();
    }
}
