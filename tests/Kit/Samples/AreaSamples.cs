/*
 * Plays the server for the area pages: it builds nested replies from one table of players and
 * hands them to the receive manager, while screens and popups are opened directly. Visit comes
 * first, since it sets who the player is, fills the cities and the vassalage and opens the page;
 * the other steps build on that state. A row's index in the table is its place, and the helpers
 * pass places around to find names, lords and IDs.
 */
namespace Tamberlow.Kit;

/// <summary>The neighbours of a player, as the server would tell them.</summary>
public sealed class AreaSamples : Component
{
    /// <summary>
    /// Me is the player's ID and also the step from a place to an ID: place 0 is the player with ID
    /// 1, and place 6 has ID 7.
    /// </summary>
    const int Me = 1, VassalOfAnother = 6;

    /// <summary>Name, level, nation, guild, its emblem and rank, hostility, seconds of armistice.</summary>
    static readonly (string Name, int Level, int Nation, string Guild, int Emblem, int Rank, int Hostility, int Peace)[] Players =
    [
        ("Octavia Rufa", 24, 2, "Tide Runners", 15, 4, 0, 0), ("Quintus Falco", 31, 1, "First Cohort", 2, 2, 4, 0), ("Drusus Longinus", 38, 1, "", -1, 0, 0, 0),
        ("Aelia Secunda", 22, 2, "Tide Runners", 15, 4, 0, 25_440), ("Tullia Maro", 26, 3, "Oak and Ash", 41, 2, 2, 0),
        ("Orsin the Lame", 44, 3, "Owl Court", 10, 5, 6, 4_212),
        ("Servius Blaesus", 35, 1, "First Cohort", 2, 2, 0, 0), ("Galla Ferox", 79, 3, "Owl Court", 10, 5, 7, 0),
        ("Livia Corvina", 17, 2, "Night Watch", 39, 3, 0, 0),
        ("Marcella Dray", 52, 2, "Tide Runners", 15, 4, 0, 0), ("Ennia Prisca", 15, 0, "", -1, 0, 0, 0), ("Nestor of Kelos", 19, 2, "Night Watch", 39, 3, 0, 0),
    ];

    /// <summary>How many more the player can conquer today.</summary>
    public int Conquests = 2;

    /// <summary>
    /// Set by Alone and read only in Rule, so Alone has to come before it. Nothing sets it back,
    /// and Visit tells of lord and vassals regardless.
    /// </summary>
    bool _isAlone;

    static SMReceiveManager Replies => SMReceiveManager.GetInstance();
    static DaoUdPlayer Player => User.Player;

    /// <summary>The player's own area in a season.</summary>
    public void Visit(int season)
    {
        // ID and nation repeat row 0 of Players, so that the player's record and the city at place
        // 0 agree. Ruler sends the same 14 as O6.
        const int Home = 14;
        (Player._player.OwnerPlayerID, Player._player.ECityID, Player._player.ECountryTypeID, Player._player.EPlayerTitleID) = (Me, Home, 2, 9);
        Player._player.GuildName = Players[0].Guild;
        Player.UpdateESeasonID(season);
        foreach (var city in Tables.GetCities().GetCities())
            User.City.AddCity(new() { ECityID = city.idx, ECountryTypeID = city.ECountryTypeID, ShareRate = 100 });
        Replies.netReciveOccupation.ScOccupationInfo(Vassalage());
        // The area is chosen before the screen changes and the page opens, so both find the right
        // one.
        User.currentArerIndex = Home;
        User.currentAreaPageIndex = 3;
        // Going through City first makes Local a change of screen even if Local was already
        // showing.
        Tables.ScreenChange = (int)ScType.City;
        Tables.ScreenChange = (int)ScType.Local;
        VMMainUI.HandleUIVisibility((int)ScType.Local);
        Object.GetBelow<VMArea>()!.Open(ScType.Local);
        ShowPage();
    }

    /// <summary>Another area of the player's nation, while the oxen still rest.</summary>
    public void Travel(int area)
    {
        Player.UpdateMigrationTime(2_820);
        Tables.ScreenChange = (int)ScType.World;
        // Set before the switch to Local, so that the screen starts with the new area. The page
        // still lists the same players, whichever area is given.
        User.currentArerIndex = area;
        Tables.ScreenChange = (int)ScType.Local;
        VUIAreaNavBar.SetActive(true);
        ShowPage();
    }

    /// <summary>The server tells the page.</summary>
    public void ShowPage() => Replies.netReciveArea.AddAreaList(new() { { "A1", new NetArray(Players.Select((_, i) => City(i))) }, { "A2", 12 } });

    /// <summary>A player of a level.</summary>
    public void Grow(int level) => Player._player.Level = level;

    /// <summary>Gives the player a title, and with it room for vassals.</summary>
    public void Honour(int title) => Player._player.EPlayerTitleID = title;

    /// <summary>Gives the player peace for so many hours.</summary>
    public void Calm(int hours) => Replies.netRecivePlayer.ScPlayerSuspension(new() { { "P1", hours * 3600 - 1 } });

    /// <summary>Opens the card of a city by its place on the page.</summary>
    public void Meet(int place)
    {
        // The popup may still be hidden, so the search includes inactive objects, and it is
        // activated before the reply arrives.
        Object.GetBelow<VAreaPopup>(includeInactive: true)!.Object.SetActive(true);
        // Place 6 has its lord at place 1, so A2 is 2.0 and A3 "Quintus Falco". Place 2 has none:
        // A2 is -1.0, and A3 falls back to the name in row 0. A6 is read from User.Occupation,
        // which must already hold this ID, or the read throws.
        var info = new NetObject
        {
            { "A1", new NetObject
            {
                { "A1", (double)(place + Me) }, { "A2", LordOf(place) is { } lord ? (double)(lord + Me) : -1.0 },
                { "A3", Players[LordOf(place) ?? 0].Name }, { "A4", LiegesOf(place) },
            } },
            { "A2", true }, { "A3", 0L }, { "A4", 1_240 }, { "A5", 7 },
            { "A6", User.Occupation.GetUserOccupation(place + Me)!.SuspensionTime }, { "A7", 1_860 }, { "A8", 4_300 }, { "A9", Conquests },
        };
        // Place 10 has the same lord but gets no A10.
        if (place == VassalOfAnother)
            info.Add("A10", 2); // his lord is stronger
        Replies.netReciveArea.ScAreaPlayerInfo(info);
    }

    /// <summary>Takes lord and vassals away.</summary>
    public void Alone() => _isAlone = true;

    /// <summary>Opens the vassals in the city hall and chooses one; -1 for none.</summary>
    public void Rule(int vassal)
    {
        // Replaces whatever Honour gave, and does so before the reply and the popup.
        Player._player.EPlayerTitleID = 9;
        Replies.netReciveOccupation.ScOccupationInfo(_isAlone ? Nobody() : Vassalage());
        Object.GetBelow<VMLargePopup>(includeInactive: true)!.OpenLargePopup((int)BuildingIdx.Cityhall, "UI_GENERAL_AFFILIATE", false, "");
        // The index counts buttons in the order they are found, not places in Players.
        if (vassal >= 0)
            PointerListener.Of(Object.GetAllBelow<VBtnOccupationList>()[vassal].Object).Click();
    }

    /// <summary>Opens the choice of an armistice.</summary>
    public void Rest() => Object.GetBelow<ArmisticePopup>(includeInactive: true)!.Offer();

    /// <summary>
    /// Takes a place and returns the lord's place, or null for none. That 0 serves 9 while 8 and 11
    /// serve 0 must match Vassalage, and LiegesOf repeats those names.
    /// </summary>
    static int? LordOf(int place) => place switch
    {
        0 => 9,
        8 or 11 => 0,
        VassalOfAnother or 10 => 1,
        _ => null,
    };

    /// <summary>
    /// These are plain names, not looked up in Players: Valens and Marcia have no row there. A
    /// place without vassals gets an empty array, not null.
    /// </summary>
    static string[] LiegesOf(int place) =>
        place switch
        {
            0 => ["Livia Corvina", "Nestor of Kelos"],
            1 => ["Ennia Prisca", "Servius Blaesus"],
            9 => ["Octavia Rufa", "Aelia Secunda", "Valens", "Marcia"],
            _ => [],
        };

    static NetObject City(int place)
    {
        var city = Players[place];
        var data = new NetObject
        {
            { "A1", (double)(place + Me) }, { "A2", city.Name }, { "A3", city.Level }, { "A4", city.Nation }, { "A5", city.Emblem }, { "A6", city.Hostility },
            { "A7", place == 0 ? "Fair prices, warm baths, and a wall that is higher than it looks."
                : "The toll on the bridge is not negotiable. Neither am I." },
            { "A8", city.Peace }, { "A9", 3 }, { "A10", place + 1 },
        };
        // Players without a guild have emblem -1, so places 2 and 10 are sent without A11 and A12.
        if (city.Emblem > 0)
        {
            data.Add("A11", city.Rank);
            data.Add("A12", city.Guild);
        }
        return data;
    }

    /// <summary>
    /// Having no lord is told by an ID of -1.0 inside O1, not by leaving O1 out, and having no
    /// vassals by an empty O2.
    /// </summary>
    static NetObject Nobody() => new() { { "O1", new NetObject { { "O1", -1.0 } } }, { "O2", new NetArray() }, { "O4", false }, { "O5", 0 }, { "O6", 0.0 } };

    /// <summary>A lord above the player, and two vassals below.</summary>
    static NetObject Vassalage() => new()
    {
        { "O1", Ruler(9, 6) }, { "O2", new NetArray([Paying(Ruler(8, 3), 4_250, 40), Paying(Ruler(11, 3), 0, 0)]) },
        { "O3", 9.0 }, { "O4", true }, { "O5", 18_400 }, { "O6", Ago(130) },
    };

    /// <summary>
    /// Serves for the lord and for vassals alike. The title is passed in because Players holds
    /// none.
    /// </summary>
    static NetObject Ruler(int place, int title)
    {
        var city = Players[place];
        return new()
        {
            { "O1", (double)(place + Me) }, { "O2", city.Name }, { "O3", city.Level }, { "O4", title }, { "O5", city.Guild },
            { "O6", 14 }, { "O9", city.Nation }, { "O10", city.Emblem }, { "O11", city.Rank },
        };
    }

    /// <summary>
    /// Adds to the object it is given and returns that same one, so each call needs a fresh Ruler.
    /// </summary>
    static NetObject Paying(NetObject liege, int coin, int minutes)
    {
        liege.Add("O7", coin);
        liege.Add("O8", Ago(minutes));
        return liege;
    }

    /// <summary>
    /// Counts back from the current clock, so ages stay the same whenever the sample runs: 40 is
    /// forty minutes ago, 0 is now.
    /// </summary>
    static double Ago(int minutes) => GameTime.GetTimeMillis(Clock.UtcNow.AddMinutes(-minutes));
}
