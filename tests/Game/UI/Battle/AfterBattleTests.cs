/*
 * Checks the line that AfterBattle.End adds to the chat while Tables.IsFullHP is 0, and that it
 * goes once the server reports full ranks. Both tests first set User.ChatMsgList and
 * Tables.IsFullHP, which End's outcome depends on.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class AfterBattleTests : IDisposable
{
    readonly Headless _game = FieldContent.Start(framesPerSecond: 12);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_call_for_soldiers_leaves_room_for_what_people_say()
    {
        User.ChatMsgList = [];
        Tables.IsFullHP = 0;
        NetReciveChatting.OnChatReceive(new() { ChatMsg = ["Salve!"], ChatType = 1, IsSystem = ChatKind.PlayerMessage });
        for (var battles = 0; battles < 3; battles++)
            AfterBattle.End(isOwn: true, leave: () => { });
        // Three battles leave one call, not three. Its entry has no text in ChatMsg, so
        // FirstOrDefault gives null for it.
        Assert.Equal(["Salve!", null], User.ChatMsgList.Select(line => line.ChatMsg.FirstOrDefault()));
    }

    [Fact]
    public void Nobody_calls_for_soldiers_who_have_come()
    {
        User.ChatMsgList = [];
        Tables.IsFullHP = 0;
        var lines = Prefabs.Create("UI/Parts/Chat", _game.Root).GetBelow<ChatLog>()!.Lines.Object;
        _game.RunFrame();
        AfterBattle.End(isOwn: true, leave: () => { });
        Assert.Single(lines.Children, line => line.ActiveSelf);
        // AreFull = 1 is the answer that has to hide the line which End brought up.
        NetReciveHero.UpdateHpInfo(new() { Heroes = [], Barracks = 0, AreFull = 1 });
        Assert.DoesNotContain(lines.Children, line => line.ActiveSelf);
    }
}
