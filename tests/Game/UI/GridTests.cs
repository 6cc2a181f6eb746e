/*
 * Checks where two kinds of grid put children of different sizes. Grid builds the grid and its
 * children, gives them their sizes in the way that kind reads them, and runs one frame so that the
 * positions are set before the tests compare them.
 */
namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class GridTests : IDisposable
{
    readonly Headless _game = GameContent.Start();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// A size of 0 leaves a child of Grid_DetectSize without a SizeForGrid, so the cell alone
    /// decides. With a cell of 100 the second child then stands at 100, while sizes 100 and 200
    /// push it to 250.
    /// </summary>
    T Grid<T>(Arrangement arrangement, float cell, params int[] sizes) where T : Grid, new()
    {
        var grid = new SceneObject("Grid", _game.Root).Add<T>();
        grid.arrangement = arrangement;
        grid.cellWidth = cell;
        grid.cellHeight = cell;
        foreach (var size in sizes)
        {
            var child = new SceneObject("Child", grid.Object);
            if (grid is Grid_DetectSize && size > 0)
            {
                child.Add<SizeForGrid>().width = size;
                child.Get<SizeForGrid>()!.height = size;
            }
            else if (grid is UIGridExtension)
                child.Add<NumberButton>().Height = size;
        }
        _game.RunFrame();
        return grid;
    }

    [Theory]
    [InlineData(new[] { 100, 200 }, new[] { 0f, 250 })]
    [InlineData(new[] { 0, 0 }, new[] { 0f, 100 })]
    public void Children_are_stepped_over_by_the_sizes_they_tell(int[] sizes, float[] expected)
    {
        var grid = Grid<Grid_DetectSize>(Arrangement.Horizontal, 100, sizes);
        Assert.Equal(expected, grid.Object.Children.Select(child => child.Position.X));
    }

    [Fact]
    public void List_buttons_are_stepped_over_by_the_sizes_they_report()
    {
        var grid = Grid<UIGridExtension>(Arrangement.Vertical, 10, 50, 50);
        // Rows go downwards, so the positions are negative: the second button lies 80 below the
        // first, though the cell is 10.
        Assert.Equal([-60, -140], grid.Object.Children.Select(child => child.Position.Y));
    }
}
