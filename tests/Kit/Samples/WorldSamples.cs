/*
 * Hands made-up server replies to the game's own receivers, so that the world map and its pages of
 * farms and mines fill without a server. Visit and BeFree open the map, Farms and Mines a page of
 * sites, and the methods for cards and buttons work on what these have left behind. A page is
 * opened before its reply is delivered. The list and the single card are both made by Site from
 * Holders, so that they agree.
 */
namespace Tamberlow.Kit;

/// <summary>The world as the server would tell it.</summary>
public sealed class WorldSamples : Component
{
    /// <summary>
    /// Show gives the player the id Me, and Site names the same id as the owner of the player's
    /// sites; the two have to stay equal.
    /// </summary>
    const int Home = 47, Me = 1;

    /// <summary>Who holds the places of a map: name or army, level, nation, a guild with its emblem and rank, and seconds that are left.</summary>
    static readonly (string Name, int Level, int Nation, string Guild, int Emblem, int Rank, int Seconds)[] Holders =
    [
        ("", 12, 0, "", 0, 0, 0), ("Quintus Falco", 31, 1, "First Cohort", 2, 2, 18_760),
        ("", 18, 0, "", 0, 0, 0), ("Octavia Rufa", 24, 2, "Tide Runners", 15, 4, 27_068),
        ("", 21, 0, "", 0, 0, 0), ("Nestor of Kelos", 19, 2, "Night Watch", 39, 3, 24_242),
        ("", 23, 0, "", 0, 0, 0), ("Octavia Rufa", 24, 2, "Tide Runners", 15, 4, 7_533),
        ("Livia Corvina", 17, 2, "", 0, 0, 12_017), ("", 16, 0, "", 0, 0, 0), ("Tullia Maro", 26, 3, "Oak and Ash", 41, 2, 6_535), ("", 14, 0, "", 0, 0, 0),
        ("Ennia Prisca", 15, 1, "Iron Oath", 7, 3, 3_146), ("", 16, 0, "", 0, 0, 0),
        ("Aelia Secunda", 22, 2, "Tide Runners", 15, 4, 14_991), ("", 25, 0, "", 0, 0, 0),
    ];

    static SMReceiveManager Replies => SMReceiveManager.GetInstance();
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
        // The card may still be inactive, hence the wider search. It is prepared and switched on
        // before the click is announced.
        Object.GetBelow<VWorldPopup>(includeInactive: true)!.AddEvent();
        Object.GetBelow<VWorldPopup>(includeInactive: true)!.Object.SetActive(true);
        WorldEventDispatcher.GetInstance().WorldMapCityClickAction(Tables.GetCity(city)!, User.City.GetCity(city)!);
    }

    /// <summary>Opens the choice of gifts for the city whose card is open.</summary>
    public void Give() => PointerListener.Of(Object.GetBelow<VWorldPopup>()!._btnInvest.Object).Click();

    public void Farms() => Show(ScType.FarmProductMap);

    public void Mines() => Show(ScType.MineProductMap);

    /// <summary>Opens the card of a farm, or a mine, by its place on the page.</summary>
    public void Look(int place)
    {
        var popup = Object.GetBelow<VResourcePopup>(includeInactive: true)!;
        popup.AddEvent();
        popup.Object.SetActive(true);
        // The current screen decides what is answered, so Farms or Mines has to come first; on any
        // screen but the farms' the answer is a mine. The place counts from 0 and must be below
        // 16, the length of Holders.
        if (Tables.ScreenChange == (int)ScType.FarmProductMap)
            Replies.netReciveResourceProduct.ScFarmInfo(Site("Fa", 13, place));
        else
            Replies.netReciveResourceProduct.ScMineInfo(Site("Mi", 12, place));
    }

    void Show(ScType map)
    {
        (User.Player._player.OwnerPlayerID, User.Player._player.EPlayerTitleID, User.Player._player.ECityID) = (Me, 9, Home);
        // The city list that Visit delivers is not sent for these pages, so the cities are entered
        // here, each with the nation that the table gives it.
        foreach (var city in Tables.GetCities().GetCities())
            User.City.AddCity(new() { ECityID = city.idx, ECountryTypeID = city.ECountryTypeID, ShareRate = 100 });
        User.currentArerIndex = Home;
        User.currResourcePage = 1;
        Tables.ScreenChange = (int)ScType.City;
        Tables.ScreenChange = (int)map;
        VMMainUI.HandleUIVisibility((int)map);
        Prefabs.Create<VResProductMap>("Area/VMResourceProductMap", Object).Open(map);
        if (map == ScType.FarmProductMap)
            Replies.netReciveResourceProduct.ScFarmList(Sites("Fa", 13));
        else
            Replies.netReciveResourceProduct.ScMineList(Sites("Mi", 12));
    }

    static NetObject Sites(string prefix, int guildKey) =>
        new() { { "List", new NetArray(Holders.Select((_, place) => Site(prefix, guildKey, place))) }, { "1", Holders.Length } };

    /// <summary>
    /// The guild's rank stands in the field numbered guildKey and its name in the next: Fa13 and
    /// Fa14 for a farm, Mi12 and Mi13 for a mine. Farms have a field Fa12 of their own, which moves
    /// the two up by one.
    /// </summary>
    static NetObject Site(string prefix, int guildKey, int place)
    {
        var (name, level, nation, guild, emblem, rank, seconds) = Holders[place];
        var army = Tables.GetBattleNpcReadonly((2 + place) * 100 + 3)!;
        // Place 0 has no name, so the army looked up as 203 lends its name, and its negative index
        // is the owner. Place 1 belongs to player 11, and place 3 to the player himself, with site
        // number 4704.
        var site = new NetObject
        {
            { $"{prefix}1", Home * 100.0 + place + 1 }, { $"{prefix}2", name == "" ? -army.idx : name == Holders[3].Name ? Me : place + 10.0 },
            { $"{prefix}3", place + 1 }, { $"{prefix}4", Home }, { $"{prefix}5", 1 },
            { $"{prefix}6", name == "" ? army.Name : name }, { $"{prefix}7", level },
            { $"{prefix}9", emblem }, { $"{prefix}10", seconds }, { $"{prefix}11", nation },
            { $"{prefix}{guildKey}", rank }, { $"{prefix}{guildKey + 1}", guild },
        };
        if (guildKey == 13)
            site.Add("Fa12", 0);
        if (place == 12)
            site.Add($"{prefix}18", 2_712);
        // The name is compared, not the place, so places 3 and 7 are both the player's and get
        // field 17. The others, armies included, get 15 and 16.
        if (name != Holders[3].Name)
        {
            site.Add($"{prefix}15", 3 + place);
            site.Add($"{prefix}16", 1240);
        }
        else
            site.Add($"{prefix}17", 6720);
        return site;
    }

    void Visit(int season, int nation, int city)
    {
        User.Player._player.ECityID = city;
        User.Player._player.ECountryTypeID = nation;
        User.Player.UpdateESeasonID(season);
        User.Player.UpdateCityLoyalty(96);
        Tables.ScreenChange = (int)ScType.World;
        VMMainUI.HandleUIVisibility((int)ScType.World);
        Object.GetBelow<VMWorld>()!.Open(ScType.World);
        Replies.netReciveCity.ScCityList(new()
        {
            { "C1", new NetArray(Tables.GetCities().GetCities().Select(City)) },
            { "C2", new NetObject { { "I1", 1 }, { "I2", 0 } } }, { "C3", HarbourSamples.Owners },
        });
    }

    /// <summary>
    /// The figures follow from the index, so cities differ: city 47 has 87 in C4, and 47 more than
    /// the table's prosperity in C2.
    /// </summary>
    static NetObject City(VoGdCity city) => new()
    {
        { "C1", city.idx }, { "C2", city.Prosperity + city.idx }, { "C3", city.ECountryTypeID }, { "C4", 40 + city.idx }, { "C5", 1 },
    };
}
