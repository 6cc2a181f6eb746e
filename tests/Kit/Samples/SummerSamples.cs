using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;

namespace Tamberlow.Kit;

/// <summary>The summer battles with the player in their midst, and the mines of the wallet.</summary>
public sealed class SummerSamples : Component
{
    static UserDataManager User => UserDataManager.GetInstance();

    /// <summary>"city attack defence plunder move": where the player stands, his steps of strength, and the seconds that he waits.</summary>
    public static void Join(string state)
    {
        if (Array.ConvertAll(state.Split(' '), int.Parse) is not [var city, var attack, var defence, var plunder, var move])
            return;
        User.SummerEvent.SetEventUser(city, plunder, move, attack, defence, 3, [0, 2], 0);
        EventBattleEventDispatcher.GetInstance().OnReceiveEventBattleJoinAction();
    }

    /// <summary>Puts the cities on the map, each held by one of the nations or by nobody.</summary>
    public void Map()
    {
        foreach (var city in User.SummerEvent.GetEventCity())
        {
            city.SetECountryTypeID(city.ECity.idx <= 3 ? city.ECity.idx : city.ECity.idx % 4 is 0 ? -1 : city.ECity.idx % 4);
            Prefabs.Create<VBtnEventBattleObject>("Prefabs/Battle/SummerEvent/Place.prefab", Object).SetData(city, city.ECity);
        }
    }

    public void Mines()
    {
        var popup = Object.Get<NFTMinePopup>()!;
        popup.AddEvent();
        popup.SetData(null);
    }
}
