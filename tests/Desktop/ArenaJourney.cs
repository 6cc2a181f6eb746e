/*
 * Plays the arena through its buttons: a fight, its replay, a second fight after the rest is
 * bought off, and the prize. The steps share one player, and each check counts on the fights,
 * points and coins that the steps before it have left. Open leads to the challengers, and Fight
 * taps one of them and lets EndFight watch the battle to its exit.
 */
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>A steward's heroes go to the arena.</summary>
[Trait("Category", "Journey")]
public sealed class ArenaJourney(CityGame city) : IClassFixture<CityGame>
{
    const int Level = 20, Hero = 21;

    Headless _game = null!;

    static VoUdColosseumPlayer Own => UserDataManager.GetInstance().Colosseum._playerColosseum;

    [Fact]
    public void From_the_first_fight_to_the_prize()
    {
        _game = city.Enter(player =>
        {
            player.Build(Level);
            player.Recruit(Hero);
            player.Heroes.ForEach(hero => hero.SetLevel(Level));
            player[AllResourceType.Point] = 100;
        });
        Open();
        var shown = _game.TextOf("Challenger1/ChallengeBtn/PlayerName");
        Fight("Challenger1");
        Assert.True(_game.IsShown("ArenaBattle(Clone)")); // back on the sand
        Assert.Equal((1, true), (Own.BattleCountOfDay, Own.RemainBattleTime > 0));
        Assert.Equal(shown, _game.Find<VBtnColosseumReplayData>("BattleLog").Info!.DefenceNickName);

        city.Tap("Fight");
        EndFight();
        Assert.Equal(1, Own.BattleCountOfDay); // it was only watched

        city.Tap("Challenger0/ChallengeBtn"); // the heroes rest
        city.Tap("Answers/Okbtn");
        // One of the 100 points given at the start has paid for the rest, which leaves 99.
        Assert.Equal((0, 99), (Own.RemainBattleTime, UserDataManager.GetInstance().Player.GetPoint()));
        Fight("Challenger0");

        city.Tap("AWARDBTN"); // not yet
        city.Tap("Answers/Okbtn");
        // The points are raised in the server's record, so the game has to restart before it knows
        // of them.
        city.Server.ChangeAsync(UserDataManager.GetInstance().Player.GetNickName(), player => player.Arena.Points = 200).Wait();
        city.Restart();
        Open();
        Assert.Equal((2, 200), (Own.BattleCountOfDay, Own.RankingPoint));
        var coin = UserDataManager.GetInstance().Player.GetCoin();
        city.Tap("AWARDBTN");
        city.Tap("OkBtn");
        Assert.True(UserDataManager.GetInstance().Player.GetCoin() > coin);
        city.Tap("Answers/Okbtn");
        // The prize is handed out once: the button stays visible but is switched off.
        Assert.False(_game.Find<UILabelButton>("AWARDBTN").isEnabled);
    }

    void Open()
    {
        city.Tap("VBtnArena");
        Assert.True(_game.IsShown("ArenaBattle(Clone)/Challengers"));
    }

    void Fight(string challenger)
    {
        city.Tap($"{challenger}/ChallengeBtn");
        EndFight();
    }

    /// <summary>
    /// Serves fights and replays alike, because it begins with waiting for the battle screen and
    /// not with a tap on a challenger.
    /// </summary>
    void EndFight()
    {
        _game.Await(() => _game.IsShown("VMBattlePlay"));
        _game.RunUntil(() => BattleResultPanel.IsOpen, 3_000); // no figure moves here: the field waits for each in vain
        _game.Run(5);
        _game.Tap("btnExit");
        city.AwaitAllAnswers();
    }
}
