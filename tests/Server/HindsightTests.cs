/*
 * Puts the advice given after a defeat to the test by following it and counting the victories
 * again. The two long tests set up a player at random, ask Hindsight or Duel for a lesson, let
 * Heed or HeedInArena carry it out, and compare the promised Wins with what Scouts.GetOdds then
 * finds. The lesson has to be learnt before the player is changed, and the odds taken afterwards.
 * The kinds of lesson met are collected, so a run with too little variety fails too. A small
 * theory pins the lesson for three fixed pairs of levels.
 */
using static Tamberlow.Core.Enums.AllResourceType;

namespace Tamberlow.Server.Tests;

public sealed class HindsightTests(TestServer test) : IClassFixture<TestServer>
{
    const int Battles = 1000, Heroes = 4, Many = 200;

    /// <summary>Battles of all kinds, lost for all kinds of reasons: whoever does what the lesson says wins as often as it promised.</summary>
    [Fact]
    public async Task What_a_lost_battle_teaches_is_true()
    {
        await using var game = await test.JoinAsync("Discens");
        HashSet<Lesson> taught = [], likely = [];
        List<double> flattery = [];
        await test.ChangeAsync("Discens", player =>
        {
            var world = test.Server.World;
            // The fixed seed gives the same sequence of levels, enemies and places in each run, so
            // a failing battle number can be found again.
            var chance = new Random(1);
            player.Build(12);
            player.Heroes.Clear();
            // The line-up is filled from the front of player.Heroes, three or four of them, so the
            // others stay on the bench and leave Lesson.Substitute somebody to name.
            foreach (var hero in (int[])[1, 4, 7, 10, 12, 20])
                player.Recruit(hero);
            Tables.GetBattleFormationData().ForEach(formation => player.Research[formation.EResearchID] = 4);
            for (var battle = 0; battle < Battles; battle++)
            {
                var level = chance.Next(7, 20);
                // The enemy is as old as the heroes or up to three tenths younger, rounded down:
                // at level 10 and battle % 7 == 3 it is 10 * 17 / 20 = 8.
                var enemies = Tables.GetAllBattleArmayData().FindAll(army => Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel == level * (20 - battle % 7) / 20);
                var enemy = enemies[chance.Next(enemies.Count)].idx;
                player.Heroes.ForEach(hero => hero.SetLevel(level));
                player.LineUp.Heroes = new double[LineUp.Places];
                player.LineUp.Formation = 1;
                // Shuffled places are paired with the heroes in list order, so an odd battle
                // leaves out just the fourth, the very hero whom Heed adds for Lesson.Company.
                foreach (var (place, hero) in Enumerable.Range(0, LineUp.Places).OrderBy(_ => chance.Next()).Take(Heroes - battle % 2).Zip(player.Heroes))
                    player.LineUp.Heroes[place] = hero.Id;
                player[Soldier] = 100_000;
                player.Muster(world);
                // Quartering comes after Muster, which would fill the ranks again. It meets
                // remainders 5 and 6, where the enemy is youngest, so thin ranks can be what loses
                // the battle.
                if (battle % 7 > 4)
                    player.Heroes.ForEach(hero => hero.Soldiers /= 4);

                var asItWas = Scouts.GetOdds(player.GetArmy(world), enemy);
                // The enemy is handed over as a function that builds a new side at each call, so
                // no battle starts with what an earlier one left behind.
                var hindsight = new Hindsight(player, Team.Of(world, player), player.GetArmy(world),
                    () => BattleSide.Of(Tables, new BattleNpcData(enemy, null).GetArmyData()!));
                var lesson = hindsight.Learn();
                taught.Add(lesson.Lesson);
                if (asItWas is 6 or 7)
                    likely.Add(lesson.Lesson);
                Heed(world, player, lesson);
                // Heed has already changed the player here, so an equal second lesson shows that
                // Learn rests on what the constructor was given and not on the player's present
                // state.
                if (battle % 20 == 0)
                    Assert.Equal(lesson, hindsight.Learn()); // the player may have gone on before it is found
                var wins = Scouts.GetOdds(player.GetArmy(world), enemy);
                // Wins of 0 promises nothing and is not checked. Battle and lesson stand on both
                // sides only to appear in the failure message. For Lesson.Luck the count is
                // capped, so 10 victories found match a promise of 9.
                if (lesson.Wins > 0)
                    // Whoever has lost does not win them all.
                    Assert.Equal((battle, lesson, lesson.Wins), (battle, lesson, lesson.Lesson == Lesson.Luck ? Math.Min(wins, 9) : wins));
                // For lessons that rearrange the line-up the promise is also held against a count
                // with Many. Single differences may go either way; only their average has to stay
                // near 0.
                if (lesson.Lesson is Lesson.Front or Lesson.Middle or Lesson.Rear or Lesson.Exchange or Lesson.Substitute or Lesson.Formation)
                    flattery.Add(lesson.Wins
                        - Scouts.GetOdds(player.GetArmy(world), () => BattleSide.Of(Tables, new BattleNpcData(enemy, null).GetArmyData()!), Many));
            }
        });
        Assert.True(likely.Contains(Lesson.Luck) && likely.Count > 1, string.Join(", ", likely)); // who could have been much surer hears how
        Assert.InRange(flattery.Average(), -0.3, 0.3); // a line-up that was only lucky is not praised
        Assert.True(taught.Count > 6 && taught.Contains(Lesson.Formation), string.Join(", ", taught));
    }

    /// <summary>In the arena heroes stand on the places of a formation only, and each formation has a team of its own.</summary>
    [Fact]
    public async Task What_a_lost_fight_in_the_arena_teaches_is_true()
    {
        const int Fights = 150, Level = 15;
        await using var game = await test.JoinAsync("Harenus");
        await using var other = await test.JoinAsync("Adversus");
        HashSet<Lesson> taught = [];
        await test.ChangeAsync("Harenus", player =>
        {
            var world = test.Server.World;
            var chance = new Random(1);
            var rival = world.FindPlayer("Adversus")!;
            foreach (var fighter in (Player[])[player, rival])
            {
                // Both sides get the same seven heroes, of whom four or five fight, so each team
                // has two or three in reserve.
                fighter.Build(Level);
                fighter.Heroes.Clear();
                foreach (var hero in (int[])[1, 4, 7, 10, 12, 20, 135])
                    fighter.Recruit(hero).SetLevel(Level);
                Tables.GetBattleFormationData().ForEach(formation => fighter.Research[formation.EResearchID] = 4);
            }
            for (var fight = 0; fight < Fights; fight++)
            {
                // The rival's level runs from 13 to 17 around the player's 15, so the duels range
                // from easy to hard.
                rival.Heroes.ForEach(hero => hero.SetLevel(Level - 2 + fight % 5));
                foreach (var fighter in (Player[])[player, rival])
                {
                    fighter.ArenaFormation = 1 + chance.Next(3);
                    foreach (var formation in Tables.GetBattleFormationData())
                    {
                        var heroes = fighter.Heroes.ConvertAll(hero => hero.Id).ToArray();
                        chance.Shuffle(heroes);
                        // A team has five entries in either case: five heroes in an even fight,
                        // four and a closing 0 in an odd one. That 0 is the empty place which
                        // Lesson.Company looks for.
                        fighter.ArenaTeams[formation.idx] = [.. heroes.Take(5 - fight % 2), .. new double[fight % 2]];
                    }
                }
                var duel = new Duel(world, player, rival);
                // Learn(world) returns a function, and only calling that yields the lesson.
                var lesson = duel.Learn(world)();
                taught.Add(lesson.Lesson);
                // These have no case in HeedInArena or promise nothing to compare. They were added
                // to taught before, so they still count for the final check.
                if (lesson.Wins == 0 || lesson.Lesson is Lesson.Luck or Lesson.Levels)
                    continue;
                HeedInArena(player, lesson);
                Assert.Equal((fight, lesson, lesson.Wins), (fight, lesson, Scouts.GetOdds(player.GetArenaArmy(world), duel.Defenders)));
            }
        });
        Assert.True(taught.IsSupersetOf([Lesson.Company, Lesson.Exchange, Lesson.Substitute, Lesson.Formation]) && !taught.Contains(Lesson.Ranks),
            string.Join(", ", taught));
    }

    /// <summary>
    /// Lessons name heroes by Kind while teams hold their Id, hence the two lookups. The team is
    /// changed in place and not stored again, so it has to be the player's own array.
    /// </summary>
    static void HeedInArena(Player player, BattleLesson lesson)
    {
        var team = player.ArenaTeams[player.ArenaFormation];
        double Find(int kind) => player.Heroes.Find(hero => hero.Kind == kind)!.Id;
        int PlaceOf(int kind) => Array.IndexOf(team, Find(kind));
        switch (lesson.Lesson)
        {
            case Lesson.Company:
                // The first empty place goes to the highest hero who is not in the team. All are
                // level 15, and MaxBy keeps the first of equals, so list order decides.
                team[Array.IndexOf(team, 0)] = player.Heroes.Where(hero => !team.Contains(hero.Id)).MaxBy(hero => hero.Level)!.Id;
                break;
            case Lesson.Exchange:
                var one = PlaceOf(lesson.First);
                var other = PlaceOf(lesson.Second);
                (team[one], team[other]) = (team[other], team[one]);
                break;
            case Lesson.Substitute:
                team[PlaceOf(lesson.First)] = Find(lesson.Second);
                break;
            case Lesson.Formation:
                player.ArenaFormation = lesson.First;
                break;
        }
    }

    /// <summary>Heroes who wear nothing lose to younger ones, and more lessons would not help; against much older ones nothing else would.</summary>
    [Theory]
    [InlineData(60, 56, Lesson.Care)]
    [InlineData(20, 56, Lesson.Levels)]
    [InlineData(8, 26, Lesson.Levels)]
    public async Task Only_the_young_are_sent_to_school(int level, int enemyLevel, Lesson expected)
    {
        // The cases share one server, so each needs a player of its own name.
        var name = $"Discens {level}";
        await using var game = await test.JoinAsync(name, player =>
        {
            player.Build(level);
            player.Heroes.Clear();
            player.LineUp.Heroes = new double[LineUp.Places];
            // With three places to a rank, 0, 4 and 7 put one hero each in front, middle and rear.
            foreach (var place in (int[])[0, 4, 7])
                player.LineUp.Heroes[place] = player.Recruit(1 + place).Id;
            player.Heroes.ForEach(hero => hero.SetLevel(level));
            player[Soldier] = 100_000;
            player.Muster(test.Server.World);
            var enemy = Tables.GetAllBattleArmayData().Last(army => Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel == enemyLevel).idx;
            var lesson = new Hindsight(player, Team.Of(test.Server.World, player), player.GetArmy(test.Server.World),
                () => BattleSide.Of(Tables, new BattleNpcData(enemy, null).GetArmyData()!)).Learn();
            Assert.Equal(new(expected, 0), lesson);
        });
    }

    /// <summary>
    /// Does to the player what the lesson says and nothing more, because any further change would
    /// spoil the comparison with lesson.Wins. First and Second are kinds of heroes, except that
    /// First is a formation for Lesson.Formation and a level for Lesson.Levels.
    /// </summary>
    static void Heed(World world, Player player, BattleLesson lesson)
    {
        var places = player.LineUp.Heroes;
        int PlaceOf(int kind) => Array.IndexOf(places, Find(kind));
        double Find(int kind) => player.Heroes.Find(hero => hero.Kind == kind)!.Id;
        switch (lesson.Lesson)
        {
            case Lesson.Ranks:
                player.Muster(world);
                break;
            case Lesson.Company:
                places[Array.IndexOf(places, 0)] = player.Heroes[Heroes - 1].Id;
                // Only the newcomer is filled up. A new Muster would also refill the others, whose
                // ranks may have been quartered.
                player.Heroes[Heroes - 1].Soldiers = player.Heroes[Heroes - 1].MaxSoldiers(world, player);
                break;
            case Lesson.Front or Lesson.Middle or Lesson.Rear:
                // The hero keeps his file and changes rank: from place 7, Lesson.Middle leads to 7
                // % 3 + 3 * 1 = 4. This needs Front, Middle and Rear to follow each other in the
                // enum, and a free target, since whoever stood there would be overwritten.
                var from = PlaceOf(lesson.First);
                (places[from], places[from % 3 + 3 * (lesson.Lesson - Lesson.Front)]) = (0, places[from]);
                break;
            case Lesson.Exchange:
                var one = PlaceOf(lesson.First);
                var other = PlaceOf(lesson.Second);
                (places[one], places[other]) = (places[other], places[one]);
                break;
            case Lesson.Substitute:
                places[PlaceOf(lesson.First)] = Find(lesson.Second);
                player.GetHero(Find(lesson.Second)).Soldiers = player.GetHero(Find(lesson.Second)).MaxSoldiers(world, player);
                break;
            case Lesson.Formation:
                player.LineUp.Formation = lesson.First;
                break;
            case Lesson.Levels:
                // Math.Max keeps heroes who are already older from being set back. Muster follows
                // so that it works with the new levels.
                player.Heroes.ForEach(hero => hero.SetLevel(Math.Max(hero.Level, lesson.First)));
                player.Muster(world);
                break;
        }
    }
}
