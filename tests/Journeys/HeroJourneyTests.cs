/*
 * Leads one hero from hiring to dismissal in three client sessions against the same server. The
 * first only creates the player, whose means are then raised on the server; the second hires the
 * hero and does all the work on him; the third, after a server restart, compares the heroes with
 * the evening before and dismisses him. The helpers act on whichever client _game holds, so they
 * may run only inside a session. The hero is passed along by his owner number, which outlasts
 * awakening and restart alike.
 */
namespace Tamberlow.Journeys.Tests;

/// <summary>The life of a hero, by touch alone: hired, trained, taught, awakened, sent to battle, and dismissed at the end.</summary>
[Trait("Category", "Journey")]
public sealed class HeroJourneyTests(TestServer test) : IClassFixture<TestServer>, IDisposable
{
    const string Player = "Livia", Yes = "Answers/Okbtn";

    readonly OwnComputer _computer = new();
    /// <summary>
    /// One sign-in service serves the three sessions, so they all reach the same account.
    /// </summary>
    readonly FakeSignIn _service = new(Player);
    Headless _game = null!;

    static List<VoUdHero> Heroes => User.Hero.GetAllActiveHeros();

    public void Dispose() => _computer.Dispose();

    [Fact]
    public async Task A_hero_is_hired_grows_fights_and_leaves_and_the_server_remembers()
    {
        using (_game = Beginning.Start(test, _service))
        {
            _game.SignIn();
            _game.TakeOffice(Player);
        }
        // The first client is closed by now, so the next sign-in loads these values instead of
        // holding older ones. The million of each resource keeps cost from stopping a step.
        await test.ChangeAsync(Player, player =>
        {
            player.Tutorials = int.MaxValue;
            Array.Fill(player.Buildings, 30);
            foreach (var kind in new[]
            {
                AllResourceType.Coin, AllResourceType.Exploit, AllResourceType.Point, AllResourceType.AwakenA, AllResourceType.AwakenB, AllResourceType.AwakenC,
            })
                player[kind] = 1_000_000;
        });
        double hired;
        string evening;
        using (_game = Enter())
        {
            hired = Hire();
            Train(hired);
            Practise(hired);
            Awaken(hired);
            SendToBattle(hired);
            evening = Describe();
        }
        await test.RestartAsync();
        using (_game = Enter())
        {
            Assert.Equal(evening, Describe());
            Dismiss(hired);
        }
    }

    /// <summary>
    /// One line for each hero, sorted by owner number so that the order in which the server sends
    /// them does not matter. The place in the line-up is included, so SendToBattle is checked
    /// across the restart too.
    /// </summary>
    static string Describe() => string.Join('\n', Heroes.OrderBy(hero => hero.OwnerHeroID).Select(hero =>
        $"{hero.EHeroID} {hero.Level} {hero.Exp} {hero.LeaderShip} {hero.Brave} {hero.Intellect} {hero.ETrainingTypeID} {User.BattleFormation.GetSelectedBattlePreset()!.GetHeroPosition(hero.OwnerHeroID)}"));

    Headless Enter()
    {
        // The field is set here and not only by the caller, because Settle below already needs the
        // new client.
        _game = Beginning.Start(test, _service);
        _game.SignIn();
        _game.Await(() => _game.IsShown("VMCity"));
        Settle();
        return _game;
    }

    void Open(BuildingIdx building, string tab)
    {
        // Windows left open by the step before would lie in the way of the new tab.
        VMController.GetInstance()!.ForceCloseAllBackableUI();
        VMLargePopup.Instance!.OpenTap((int)building, tab, false, "");
        Settle();
    }

    void Settle()
    {
        // The short run gives the loading overlay time to appear; without it the wait could end
        // before loading has begun.
        _game.Run(0.2);
        _game.Await(() => !_game.IsShown("VMLoading/Overlay"));
    }

    void Tap(string button)
    {
        _game.Tap(button);
        Settle();
    }

    /// <summary>A click on a hero who is selected already would tell all about him.</summary>
    void Select(double hero)
    {
        // While BtnSave is shown the line-up is being edited, and there the tap is needed even on
        // the selected hero, to take him up for a new place.
        if (HeroSelectPanel.SelectedButton?.UserHeroData?.OwnerHeroID == hero && !_game.IsShown("BtnSave"))
            return;
        _game.Tap(HeroSelectPanel.Instance!._heroListTab.GetButtons().OfType<BaseHeroButton>().First(row => row.UserHeroData?.OwnerHeroID == hero).Object);
        Settle();
    }

    double Hire()
    {
        Open(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO");
        _game.Await(() => User.Hero.GetScoutedHero().Count > 0);
        var coins = User.Player.GetCoin();
        _game.Tap(_game.Find<HeroButton_Recruit>("VMLargePopup").Object);
        // Read before hiring, to be compared with the level the hero really has afterwards.
        var promised = _game.Find<VRecruimentTab>("VMLargePopup")._lbLevel.Text;
        Tap("BtnHire");
        _game.Tap("BtnConfirm");
        // The player begins with one hero, so the second is the new one; he is then told apart by
        // the higher owner number.
        _game.Await(() => Heroes.Count == 2);
        Assert.True(User.Player.GetCoin() < coins);
        var hired = Heroes.MaxBy(hero => hero.OwnerHeroID)!.OwnerHeroID;
        Assert.Equal(promised, UI.HeroProgress.LevelText(User.Hero.GetHero(hired)!.Level));
        // The new hero gets a place in the line-up without being put there. SendToBattle looks for
        // a free place and must not start before this has happened.
        _game.Await(() => User.BattleFormation.GetSelectedBattlePreset()!.GetHeroPosition(hired) >= 0);
        return hired;
    }

    /// <summary>Training takes its time; a paid master teaches at once.</summary>
    void Train(double id)
    {
        Open(BuildingIdx.TrainingSchool1, "UI_MENU_TRAIN");
        Select(id);
        _game.Tap("TrainingTypeRadioBtn1");
        Tap("TrainingStartButton");
        // The question comes only in some cases, so it is answered only if it is there.
        if (_game.IsShown(Yes))
            _game.Tap(Yes);
        var hero = User.Hero.GetHero(id)!;
        // The button numbered 1 chooses training type 2.
        _game.Await(() => hero.ETrainingTypeID == 2);
        Settle();
        var exp = hero.Exp;
        Tap("BtnMaster");
        _game.Tap(Yes);
        _game.Await(() => hero.Exp > exp);
    }

    void Practise(double id)
    {
        Open(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(id);
        Tap("BtnAdjust");
        Tap("BtnFirst");
        var hero = User.Hero.GetHero(id)!;
        _game.Await(() => hero.WaittingResetStat);
        Settle();
        // A roll of 50, 40, 30 for a hero who has just these values would prove nothing, so it is
        // repeated until at least one differs.
        for (; (hero.NewLeaderShip, hero.NewBrave, hero.NewIntellect) == (hero.LeaderShip, hero.Brave, hero.Intellect); Settle())
            Tap("BtnAgain"); // the dice may change nothing
        var rolled = (hero.NewLeaderShip, hero.NewBrave, hero.NewIntellect);
        Tap("BtnTake");
        _game.Tap("BtnConfirm");
        _game.Await(() => !hero.WaittingResetStat);
        Assert.Equal(rolled, (hero.LeaderShip, hero.Brave, hero.Intellect));
    }

    void Awaken(double id)
    {
        Open(BuildingIdx.TrainingSchool1, "UI_GENERAL_PROMOTE");
        Select(id);
        var kind = User.Hero.GetHero(id)!.EHeroID;
        Tap("BtnAwaken");
        Tap("BtnAll");
        Tap("BtnGive");
        _game.Tap(Yes);
        _game.Await(() => _game.IsShown("HeroInfoConfirmPopup")); // nothing more is missing
        _game.Tap("BtnConfirm");
        // Awakening changes EHeroID but not the owner number, so he is looked up afresh by the
        // latter.
        _game.Await(() => User.Hero.GetHero(id)!.EHeroID != kind);
    }

    /// <summary>Moves the hero to another place of the line-up.</summary>
    void SendToBattle(double id)
    {
        Open(BuildingIdx.Lab, "UI_MENU_LINEUP");
        var lineUp = User.BattleFormation.GetSelectedBattlePreset()!;
        // Zero or less means an empty place. Places count from 0 and the buttons from 1: if 0 and
        // 1 are taken, place 2 is found and FormationHeroBtn3 tapped.
        var place = Enumerable.Range(0, VoUdBattlePreset.Slots).First(place => lineUp.GetOwnerHeroID(place) <= 0);
        Tap("BtnEdit");
        Select(id);
        Tap($"FormationHeroBtn{place + 1}");
        Tap("BtnSave");
        Assert.Equal(place, lineUp.GetHeroPosition(id));
    }

    void Dismiss(double id)
    {
        Open(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO");
        Select(id);
        Tap("OutHeroBtn");
        Tap("BtnConfirm");
        _game.Tap(Yes); // nobody can hire an awakened hero again
        // Only the hero the player began with is left.
        _game.Await(() => Heroes.Count == 1);
    }
}
