/*
 * Checks that finishing a research raises the stats of a hero that is already there by exactly
 * what its row promises. The table is the shipped one, and its rows are run one after another
 * through RESEARCH_UPGRADE on the same hero, so the stats add up and only the difference to the
 * previous state is compared.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>The researches that ship: each is known to the rules by its number.</summary>
public sealed class ResearchReplyTests() : ReplyTests(
    ("eresearch.csv", File.ReadAllText(Path.Combine(GameContent.Folder, "Data", "Tables", "eresearch.csv"))))
{
    [Fact]
    public void What_a_technique_promises_reaches_the_heroes_at_once()
    {
        User.Hero.SetHero(new() { OwnerHeroID = 1 });
        var hero = User.Hero.GetHero(1)!;
        // Must list the stats in the same order as Promised, since the two are compared by
        // position.
        int[] Stats() => [hero.NormalAttack, hero.NormalDefence, hero.SkillAttack, hero.SkillDefence, hero.MagicAttack, hero.MagicDefence];
        static int[] Promised(VoGdResearch row) => [row.NormalAttack, row.NormalDefence, row.SkillAttack, row.SkillDefence, row.MagicAttack, row.MagicDefence];
        var techniques = Tables.GetResearchData();
        // Makes sure that rows with a promise were found, as the loop would also pass with none.
        // Rows that promise nothing must change nothing.
        Assert.Equal(6, techniques.Count(row => Promised(row).Sum() > 0));

        foreach (var row in techniques)
        {
            var before = Stats();
            Receive("RESEARCH_UPGRADE",
                new() { { "R1", row.idx }, { "R2", 1 }, { "R3", 1 }, { "R4", 0 }, { "R5", Wait(1, Enums.WaittingTimeType.Technical, 60, row.idx) } });
            Assert.Equal(Promised(row), Stats().Zip(before, (now, then) => now - then));
        }
    }
}
