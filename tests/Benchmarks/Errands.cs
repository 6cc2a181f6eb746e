/*
 * Keeps a simulated player busy. Each call of RunAsync draws one errand from a weighted table,
 * builds its data, sends the command and holds the caller until an answer arrives. The table is
 * only read, so several games can share it.
 */
using Tamberlow.Server;

namespace Tamberlow.Benchmarks;

/// <summary>What a player in the city asks of the server, about as often as a player does.</summary>
static class Errands
{
    /// <summary>
    /// The weights are relative and add up to 121, not 100: Player.HOME with its 20 should come up
    /// in about one draw of six. Data is a function, so its random numbers are drawn anew for each
    /// request, and Next leaves out its upper end: Next(1, 26) gives 1 to 25.
    /// </summary>
    static readonly (int Weight, string Command, string Reply, Func<NetObject>? Data)[] All =
    [
        (20, "Player.HOME", "PLAYER_HOME", null),
        (10, "Quest.INFO", "QUEST_INFO", null),
        (10, "Player.TAXINFO", "TAX_INFO", null),
        (10, "Player.TAXRECEIVE", "TAX_RECEIVE", () => new() { { "AD", false } }),
        (20, "Building.UPGRADE", "BUILDING_UPGRADE", () => new() { { "B1", Random.Shared.Next(1, 26) }, { "B2", -1.0 } }),
        (5, "WaittingTime.CHECK", "WAITTINGTIME_CHECK", null),
        (5, "Building.BUY", "CONSCRIPTION_BUY", () => new() { { "C1", Random.Shared.Next(1, 50) } }),
        (3, "Building.FREE", "CONSCRIPTION_FREE", null),
        (5, "Research.INFO", "RESEARCH_INFO", null),
        (2, "Player.CHOICETAXEVENT", "TAX_EVENTRESULT", () => new() { { "T1", Random.Shared.Next(2) } }),
        (5, "Item.EQUIPLIST", "ITEM_EQUIPLIST", () => new() { { "I1", 0 }, { "I2", 1000 } }),
        (10, "Area.LIST", "AREA_LIST", () => new() { { "A1", Random.Shared.Next(1, 62) }, { "A2", 1 } }),
        (5, "Area.INFO", "AREA_INFO", () => new() { { "A1", (double)Random.Shared.Next(1, 900) } }),
        (5, "Farm.LIST", "FARM_LIST", () => new() { { "F1", Random.Shared.Next(1, 62) }, { "F2", 1 } }),
        (3, "City.LIST", "CITY_LIST", () => new() { { "C1", 0 } }),
        (3, "Chattting.SENDMSG", "CHATMSG", () => new() { { "cht01", new[] { "Anyone selling food?" } }, { "cht02", 1 }, { "cht03", "" }, { "cht05", -1 } }),
    ];

    /// <summary>Does one of them, and waits until the server has said yes or no.</summary>
    public static async Task<NetMessage> RunAsync(BareGame game)
    {
        var (_, command, reply, data) = Random.Shared.Pick(All, errand => errand.Weight);
        await game.SendAsync(command, data?.Invoke());
        // A refusal has to end the wait as well, because randomly chosen requests need not suit
        // the player's state.
        return await game.HearAsync(reply, "ERROR");
    }
}
