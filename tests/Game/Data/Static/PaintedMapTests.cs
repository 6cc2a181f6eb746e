/*
 * Compares the places and ways drawn on two maps with the tables of isles and colonies, so a town
 * moved in a table alone makes a test fail. A way may be named from both its ends, so Way puts the
 * smaller idx first and Distinct then leaves it once.
 */
using Tamberlow.Art.Maps;

namespace Tamberlow.Game.Tests.Data;

/// <summary>Maps are painted with room for the towns that the tables put there, and with the ways between them.</summary>
public sealed class PaintedMapTests
{
    const int Middle = 1221, Height = 645;

    static (int, int) Way(int from, int to) => (Math.Min(from, to), Math.Max(from, to));

    [Fact]
    public void The_summer_isles_lie_where_their_table_says()
    {
        var isles = GameContent.Tables.Rows<VoGdSummerEventCity>("esummereventcity.csv");
        // The table counts x from the middle and y upward, the picture y downward: a yPos of 45 is
        // painted at 600. A place without an isle becomes null and fails the next check.
        var painted = Array.ConvertAll(new SummerMap().Places,
            place => isles.Find(isle => (Middle + isle.xPos, Height - isle.yPos) == ((int)place.X, (int)place.Y))?.idx);

        Assert.Equal(isles.Select(isle => (int?)isle.idx), painted.Order());
        // Lanes name their ends by index in Places, and painted turns these into the idx of the
        // table.
        Assert.Equal(isles.SelectMany(isle => isle.Neighbours.Select(other => Way(isle.idx, other))).Distinct().Order(),
            SummerMap.Lanes().Select(lane => Way(painted[lane.From]!.Value, painted[lane.To]!.Value)).Order());
    }

    [Fact]
    public void The_colonies_lie_where_their_table_says()
    {
        var colonies = GameContent.Tables.Rows<VoGdColonyCity>("ecolonycity.csv");

        Assert.Equal(colonies.Select(colony => (colony.xPos, colony.yPos)), IslandMap.Counted);
        Assert.Equal(colonies.SelectMany(colony => colony.Neighbours.Select(other => Way(colony.idx, other))).Distinct().Order(), IslandMap.Ways.Order());
    }
}
