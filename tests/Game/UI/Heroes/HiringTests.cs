/*
 * Covers both directions of hiring: how an offer is compared with an own hero, what the page shows
 * as offers run out, where a hired hero is placed, and who may be dismissed. The cases change the
 * heroes or the line-up in User and let an event or a tap bring the page up to date.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The page on which heroes are hired and dismissed.</summary>
public sealed class HiringTests : HeroPages
{
    [Fact]
    public void Whoever_is_for_hire_stands_beside_the_hero_who_was_chosen_last()
    {
        var page = Open<VRecruimentTab>(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO")._page;
        Select(1);
        Assert.False(page._faces.ActiveSelf);
        var own = User.Hero.GetHero(2)!;
        // Practice raises the hero's present value, yet the marks must compare what both were born
        // with, so the expected value comes from the table. When the two are equal, neither side
        // is marked.
        own.LeaderShip = 20; // the newcomer can practise, too
        var born = Tables.GetHeroData(own.EHeroID)!.LeaderShip;
        foreach (var row in Tables.GetHeroData().Where(row => row.Weight > 0))
        {
            page.Show(new() { EHeroID = row.idx, Level = 1 }, own);
            Assert.Equal((row.LeaderShip > born, row.LeaderShip < born), (page._marks[0].Object.ActiveSelf, page._otherMarks[0].Object.ActiveSelf));
        }
    }

    [Fact]
    public void After_a_hero_has_come_or_gone_the_page_is_about_those_who_are_left_to_hire()
    {
        using var texts = new KeyTexts("UI_HERO_ALLHIRED");
        var page = Open<VRecruimentTab>(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO");
        new HeroSamples().Quay(3);
        NetworkEventDispatcher.GetInstance().ScHeroFireAction();
        // A copy is walked through, because each turn removes an offer from the list itself. After
        // each hire the next offer must be the chosen one, until none is left.
        foreach (var offer in User.Hero.GetScoutedHero().ToArray())
        {
            Assert.Equal(offer, HeroSelectPanel.SelectedButton?.UserHeroData);
            User.Hero.RemoveHeroFromScoutList(offer.EHeroID);
            NetworkEventDispatcher.GetInstance().ScHeroRecruitAction(1);
        }
        Assert.Null(HeroSelectPanel.SelectedButton);
        Assert.Equal("UI_HERO_ALLHIRED", page.goNobody.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData("Unit_001", 3)] // foot, beside who stands in front already
    [InlineData("Unit_002", 9)] // archers
    [InlineData("Unit_006", 9)] // engines
    public void Whoever_was_hired_stands_where_his_soldiers_fight(string soldiers, int place)
    {
        const int Hired = 2;
        SetLaboratory(15);
        var lineUp = User.BattleFormation.GetSelectedBattlePreset()!;
        lineUp.BattleFormationID = 1;
        // Hero 1 alone holds the first place, so the kind of soldiers decides: foot goes to place
        // 3, archers and engines to place 9. GetHeroPosition counts from zero, hence the one that
        // is added.
        lineUp.ListHero = [1, 0, 0, 0, 0, 0, 0, 0, 0];
        User.Hero.GetHero(Hired)!.ESoldierID = Tables.GetSolderData().Find(row => row.SoldierUnit == soldiers)!.idx;
        NetworkEventDispatcher.GetInstance().ScHeroRecruitAction(Hired); // his page has closed before the answer
        Assert.Equal((place, true), (lineUp.GetHeroPosition(Hired) + 1, Game.IsShown("WelcomePopup(Clone)")));
    }

    [Fact]
    public void The_last_hero_of_the_line_up_cannot_be_dismissed()
    {
        User.BattleFormation.GetSelectedBattlePreset()!.ListHero = [1, 0, 0, 0, 0, 0, 0, 0, 0];
        Open<VRecruimentTab>(BuildingIdx.TrainingSchool1, "UI_MENU_GETHERO");
        foreach (var (row, canGo) in new[] { (0, false), (1, true) })
        {
            Select(row);
            Game.Tap("OutHeroBtn");
            Game.RunFrame();
            var question = Game.Find<HeroInfoConfirmPopup>("HeroInfoConfirmPopup(Clone)");
            Assert.Equal(canGo, question._btnConfirm.Selected);
            // The question is closed and a frame is run, so that the next turn finds its own popup
            // and not this one.
            question.ClosePopup(false);
            Game.RunFrame();
        }
    }
}
