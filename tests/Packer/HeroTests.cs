/*
 * Compares the IsWoman column of two tables with the heroes that have portraits, by id.
 */
using Tamberlow.Sheets;

namespace Tamberlow.Packer.Tests;

public sealed class HeroTests
{
    [Theory]
    [InlineData("heroes.csv")]
    [InlineData("lords.csv")]
    public void The_tables_know_who_is_a_woman(string plans)
    {
        var women = Art.Figures.Portraits.Heroes.All.Where(hero => hero.IsWoman).Select(hero => hero.Id).ToHashSet();
        var rows = Book.Open(Path.Combine(Workshop.FindRoot(), "content", "Data")).Rows<HeroPlan>(plans);

        // This groups as (IsWoman == 1) != contained, so only disagreeing ids are left.
        Assert.Empty(rows.Where(row => row.IsWoman == 1 != women.Contains(row.idx)).Select(row => row.idx));
    }
}
