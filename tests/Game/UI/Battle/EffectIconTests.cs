/*
 * Sets effects on a real icon prefab and checks its frame, picture and number, then the
 * explanation that a press opens. The effect numbers are constants here and are looked up by the
 * icon itself. The press test also needs the Tooltips prefab, because the explanation appears in
 * the shared SimpleDescPopup.Instance.
 */
namespace Tamberlow.Game.Tests.UI.Battle;

[Collection(RunningGame.Name)]
public sealed class EffectIconTests : IDisposable
{
    const int Poison = 7, Venom = 3, Block = 4, Cleanse = 10;

    readonly Headless _game = FieldContent.Start();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Buffs and debuffs differ by their frame. Cleanse comes with a count of 0 and is the one row
    /// whose number stays hidden.
    /// </summary>
    [Theory]
    [InlineData(Cleanse, 0, "frame_combat_buff", "icon_Combat_Cleanse", false)]
    [InlineData(Block, 2, "frame_combat_buff", "icon_Combat_Block", true)]
    [InlineData(Venom, 3, "frame_combat_debuff", "icon_Combat_Venom", true)]
    public void An_icon_tells_what_is_on_a_troop(int effect, int count, string frame, string picture, bool showsCount)
    {
        var icon = Prefabs.Create<EffectIcon>("Prefabs/Battle/Effect/EffectIcon", _game.Root);
        icon.SetEffect(effect, count);
        Assert.Equal((frame, picture, showsCount), (icon.frame.SpriteName, icon.icon.SpriteName, icon.count.Object.ActiveSelf));
    }

    [Fact]
    public void A_pressed_icon_explains_itself_until_it_goes()
    {
        Prefabs.Create("UI/Parts/Tooltips", _game.Root);
        var icon = Prefabs.Create<EffectIcon>("Prefabs/Battle/Effect/EffectIcon", _game.Root);
        icon.SetEffect(Poison, 2);
        icon.Object.SetActive(true);
        icon.StartSpawn();
        _game.Run(1);
        icon.OnPressEvent(icon.Object, true);
        Assert.Equal((icon.effect!.L10NName, true), (SimpleDescPopup.Instance!._title.Text, SimpleDescPopup.Instance._title.Object.ActiveInHierarchy));
        // No release of the press is sent, so the explanation has to go with its icon.
        icon.StartDie();
        icon.Object.SetActive(false);
        _game.Run(1);
        Assert.False(SimpleDescPopup.Instance._title.Object.ActiveInHierarchy);
    }
}
