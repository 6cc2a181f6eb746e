using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.Net;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>Marcia looks over her wall.</summary>
[Trait("Category", "Journey")]
public sealed class NeighbourJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20;

    Headless _game = null!;

    static UserDataManager User => UserDataManager.GetInstance();

    void Settle()
    {
        city.AwaitAnswers();
        city.AwaitAnswers();
        _game.Run(0.3);
    }

    void Tap(string name)
    {
        _game.Tap(name);
        Settle();
    }

    void Visit(string name)
    {
        if (_game.IsShown("VMArea(Clone)"))
            _game.Back();
        Tap("VBtnLocal");
        Tap(_game.Find("VMArea(Clone)").GetAllBelow<VBtnArea>().Find(button => button.GetData()!.NickName == name)!.Object.Name);
    }

    [Fact]
    public void She_writes_at_her_gate_and_asks_for_peace()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player[AllResourceType.Point] = 500;
        });
        Visit(User.Player.GetNickName());
        _game.Tap("OwnMessage");
        _game.Type("Mind the [dog].");
        _game.PressKey(Key.Enter);
        Tap("Okbtn");
        Assert.Equal("Mind the [dog].", User.Player.GetMessge());

        Tap("btnTruce");
        Tap("Option2");
        Tap("btnConfirm");
        Tap("Okbtn");
        Assert.InRange(User.Player.GetProtectTime(), 71 * 3600, 72 * 3600);
        Assert.Equal((380, true), (User.Player.GetPoint(), _game.IsShown("GracePeriodGroup_Player")));

        Tap("btnCancelGrace");
        Tap("Okbtn");
        Assert.Equal((0, true), (User.Player.GetProtectTime(), _game.IsShown("btnTruce")));
        Visit(User.Player.GetNickName());
        Tap("btnTruce");
        Assert.False(_game.IsShown("btnConfirm")); // once a day
        Tap("Okbtn");

        Tap("btnAffiliate");
        Assert.True(_game.IsShown("VOccupationTab(Clone)"));
        Tap("ToRegion");
        Assert.True(_game.IsShown("VMArea(Clone)"));
        _game.Back();
        Settle();
        Assert.True(_game.IsShown("VMCity"));
    }
}
