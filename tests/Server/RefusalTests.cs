using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

/// <summary>What nobody may do, and what he hears then.</summary>
public sealed class RefusalTests(TestServer test) : IClassFixture<TestServer>
{
    static NetObject Raise(BuildingIdx building) => new RaiseBuilding { Building = (int)building, Wait = -1 };

    static NetObject Say(string text, int channel = 1, int kind = ChatKind.PlayerMessage) =>
        new ChatMessage { Parts = [text], Channel = channel, From = "Somebody else", Kind = kind };

    public static TheoryData<string, string, NetObject?> Refused => new()
    {
        { "Building.UPGRADE", "ERROR_370004", Raise(BuildingIdx.House1) }, // as high as the city hall
        { "Building.UPGRADE", Refusal.General, Raise(BuildingIdx.Lab) }, // not there yet
        { "Building.UPGRADE", Refusal.General, Raise((BuildingIdx)99) },
        { "Building.UPGRADE", Refusal.General, new() { { "B1", "1" }, { "B2", -1.0 } } }, // a text for a number
        { "Building.UPGRADE", Refusal.General, null },
        { "Building.BUY", "ERROR_290005", new() { { "C1", 100_000 } } }, // more than there is room for
        { "Building.BUY", Refusal.General, new() { { "C1", -10 } } },
        { "WaittingTime.INIT", Refusal.General, new() { { "W1", 1_000_001.0 } } }, // somebody else's
        { "Player.ADDSLOT", "ERROR_110001", new() { { "P1", 6 } } },
        { "Player.ADDSLOT", Refusal.General, new() { { "P1", 1 } } },
        { "Player.CHOICETAXEVENT", Refusal.General, new() { { "T1", 0 } } },
        { "Research.UPGRADE", Refusal.General, new() { { "R1", 1 } } },
        { "Quest.REQUITAL", Refusal.General, new() { { "Q1", 2 } } },
        { "Player.MESSAGE", "ERROR_100013", new() { { "P1", new string('x', 200) } } },
        { "Player.TUTORIAL", Refusal.General, new() { { "P1", 40 }, { "P2", false } } },
        { "Player.PUBLIC_OPINION", Refusal.General, new() { { "1", int.MaxValue } } },
        { "Player.BUYMC", Refusal.General, new() { { "P1", int.MaxValue }, { "P2", false } } },
        { "Chattting.SENDMSG", Refusal.General, Say("I am the law", kind: ChatKind.GameMasterNotice) },
        { "Chattting.SENDMSG", Refusal.General, Say("The server ends", kind: ChatKind.RaidInvitation) }, // he has not called for a raid
        { "Chattting.SENDMSG", Refusal.General, Say("no item", kind: ChatKind.ItemBoast) }, // other games would fail to show it
        { "Chattting.SENDMSG", Refusal.General, Say(new string('x', 1000)) },
        { "Chattting.SENDMSG", Refusal.General, Say("Psst", channel: 0) },
    };

    [Theory]
    [MemberData(nameof(Refused))]
    public async Task What_is_refused_has_a_reason_and_changes_nothing(string command, string reason, NetObject? data)
    {
        await using var game = await test.JoinAsync("Calvo", player => player[Coin] = 100);
        var before = await test.DescribeAsync("Calvo");
        Assert.Equal(reason, await game.BeRefusedAsync(command, data));
        Assert.Equal(before, await test.DescribeAsync("Calvo"));
    }
}
