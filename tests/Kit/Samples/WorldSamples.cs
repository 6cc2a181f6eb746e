using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Net;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Kit;

/// <summary>The world as the server would tell it.</summary>
public sealed class WorldSamples : Component
{
    const int Home = 47;

    static UserDataManager User => UserDataManager.GetInstance();
    static SMReceiveManager Replies => SMReceiveManager.GetInstance();
    static GameDataManager Tables => GameDataManager.GetInstance();

    /// <summary>The world in a season, for somebody who follows the second nation.</summary>
    public void Visit(int season) => Visit(season, nation: 2, Home);

    /// <summary>The free cities, for somebody who follows nobody yet.</summary>
    public void BeFree(int season) => Visit(season, nation: 0, city: 1);

    /// <summary>Presses the button of the world once more.</summary>
    public void ZoomOut()
    {
        Tables.ScreenChange = (int)ScType.World;
        UIEventDispatcher.GetInstance().HighlightScreenAction();
    }

    /// <summary>Opens the card of a city.</summary>
    public void Meet(int city)
    {
        Object.GetBelow<VWorldPopup>(includeInactive: true)!.AddEvent();
        Object.GetBelow<VWorldPopup>(includeInactive: true)!.Object.SetActive(true);
        WorldEventDispatcher.GetInstance().WorldMapCityClickAction(Tables.GetCity(city)!, User.City.GetCity(city)!);
    }

    /// <summary>Opens the choice of gifts for the city whose card is open.</summary>
    public void Give() => PointerListener.Of(Object.GetBelow<VWorldPopup>()!._btnInvest.Object).Click();

    void Visit(int season, int nation, int city)
    {
        (User.Player._player.ECityID, User.Player._player.ECountryTypeID) = (city, nation);
        User.Player.UpdateESeasonID(season);
        VMMainUI.HandleUIVisibility((int)ScType.World);
        Object.GetBelow<VMWorld>()!.Open(ScType.World);
        Replies.netReciveCity.ScCityList(new()
        {
            { "C1", new NetArray(Tables.GetCities().GetCities().Select(City)) }, { "C2", new NetObject { { "I1", 1 }, { "I2", 0 } } }, { "C3", new NetArray() },
        });
    }

    static NetObject City(VoGdCity city) => new()
    {
        { "C1", city.idx }, { "C2", city.Prosperity + city.idx * 37 }, { "C3", city.ECountryTypeID }, { "C4", 40 + city.idx }, { "C5", 1 },
    };
}
