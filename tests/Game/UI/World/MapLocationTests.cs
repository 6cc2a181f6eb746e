/*
 * Puts objects on the numbered marks of a map and checks where they end up. In the first test the
 * marks are written in a template, in the second Init makes them from a named map.
 * PlaceActualObject hangs the object beside the mark and gives it the mark's position and scale.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI.World;

[Collection(RunningGame.Name)]
public sealed class MapLocationTests
{
    [Fact]
    public void Things_stand_on_their_mark_however_often_they_are_put_there()
    {
        using var game = GameContent.Start();
        using var map = GameContent.AddTemplate("Marks", """
            <Object Component="MapLocationList">
              <Object Name="Row" At="100 0"><Object Component="MapLocationMark" _index="3" At="20 -40" Scale="2 2 1" /></Object>
            </Object>
            """);
        var list = Prefabs.Create<MapLocationList>("Marks", game.Root);
        var city = new SceneObject("City", game.Root);
        // The second round starts from an object that already has the mark's place and scale, so
        // anything added up instead of set would show.
        for (var i = 0; i < 2; i++)
        {
            list.PlaceActualObject(3, city);
            Assert.Equal((new Vector3(20, -40, 0), new Vector3(2, 2, 1)), (city.Position, city.Scale));
            // Position is relative to the parent: Row stands at 100 and the mark at 20, which
            // makes 120 from the root.
            Assert.Equal(120, game.Root.ToLocal(city.WorldPosition).X, 0.1f);
        }
        // An unknown index changes nothing: the city keeps the parent it got from mark 3.
        list.PlaceActualObject(4, city); // no such place
        Assert.Equal("Row", city.Parent!.Name);
        Assert.False(game.IsShown("MapLocationMark"));
    }

    [Fact]
    public void A_painted_map_brings_its_places()
    {
        using var game = GameContent.Start();
        using var map = GameContent.AddTemplate("Farms", """<Object Component="MapLocationList" _map="farms" At="-1000 500" />""");
        var list = Prefabs.Create<MapLocationList>("Farms", game.Root);
        list.Init();
        // The marks come in the order of their indices, from 0 to 15.
        Assert.Equal(Enumerable.Range(0, 16), list.Marks.Select(mark => mark._index));
        var farm = new SceneObject("Farm", game.Root);
        list.PlaceActualObject(5, farm);
        Assert.Equal(new Vector2(700, -400), new Vector2(farm.Position.X, farm.Position.Y));
    }
}
