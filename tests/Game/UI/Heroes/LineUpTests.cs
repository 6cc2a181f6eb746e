/*
 * Works on the selected line-up as a player would: choosing a hero and a place, dragging troops,
 * saving, cancelling or leaving. Places gives the line-up as one string, so a case can compare all
 * nine places at once. Changes by hand need the edit mode, which BtnEdit or taking up a troop
 * begins, and a save can still be refused by the later answer. The level of the laboratory bounds
 * how many heroes may stand there, so cases set it before they open the page.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The page on which heroes find their places for the next battle.</summary>
public sealed class LineUpTests : HeroPages
{
    static VoUdBattlePreset LineUp => User.BattleFormation.GetSelectedBattlePreset()!;

    /// <summary>Who stands at the nine places: at first heroes 1, 3, 2 and 4 at the first, third, fifth and eighth one.</summary>
    static string Places => string.Join(' ', LineUp.ListHero);

    FormationTab OpenField() => Open<FormationTab>(BuildingIdx.Lab, "UI_MENU_LINEUP");

    [Theory]
    [InlineData(14, 15, true)]
    [InlineData(15, 16, false)] // the fifth place is the last
    public void A_laboratory_with_room_for_somebody_more_says_so(int before, int after, bool isTold)
    {
        using var texts = new KeyTexts("UI_FORMATION_ROOM");
        SetLaboratory(before);
        User.Building.SetBuildingLevel((int)BuildingIdx.Lab, after);
        Game.Run(12); // the season is announced first
        Assert.Equal(isTold, Game.Find<VUIScreenMessage>("Ticker").MainMessage.Text == "UI_FORMATION_ROOM");
    }

    [Fact]
    public void A_place_that_was_filled_before_the_laboratory_is_left_is_no_news()
    {
        using var texts = new KeyTexts("UI_FORMATION_ROOM");
        SetLaboratory(14);
        // The level rises while the laboratory's own page is open, and the free place is filled
        // before that page is left. By then nothing is left to announce.
        Open<VTechTap>(BuildingIdx.Lab, "UI_MENU_TECH");
        User.Building.SetBuildingLevel((int)BuildingIdx.Lab, 15);
        Game.Run(1);
        var idle = User.Hero.GetAllActiveHeros().First(hero => LineUp.GetHeroPosition(hero.OwnerHeroID) < 0);
        LineUpPlaces.PutIntoNextBattle(idle.OwnerHeroID);
        Game.Back();
        Game.Run(12);
        Assert.NotEqual("UI_FORMATION_ROOM", Game.Find<VUIScreenMessage>("Ticker").MainMessage.Text);
    }

    /// <summary>
    /// The sign on a place tells beforehand what a tap will do: add, swap, remove, or nothing when
    /// the sign is missing. In the second case a fifth hero finds no room at level 14, so the tap
    /// changes nothing. A swap does not raise the number of heroes and works at level 9 as well.
    /// </summary>
    [Theory]
    [InlineData(15, 5, 2, "Button_add", "1 5 3 0 2 0 0 4 0")]
    [InlineData(14, 5, 2, "", "1 0 3 0 2 0 0 4 0")] // the laboratory does not lead a fifth one yet
    [InlineData(9, 5, 3, "Button_swap", "1 0 5 0 2 0 0 4 0")] // he relieves another one
    [InlineData(9, 1, 3, "Button_swap", "3 0 1 0 2 0 0 4 0")] // they change places
    [InlineData(14, 1, 2, "Button_swap", "-1 1 3 0 2 0 0 4 0")] // he takes a free place
    [InlineData(9, 1, 1, "Button_close", "0 0 3 0 2 0 0 4 0")] // he leaves
    public void A_line_up_is_changed_by_hero_and_place_and_a_refused_one_comes_back(int laboratory, int hero, int place, string mark, string expected)
    {
        SetLaboratory(laboratory);
        var signs = OpenField()._heroPositionBtn.Select(button => button._spCheck).ToArray();
        var before = Places;
        Game.Tap("BtnEdit");
        Select(hero - 1);
        Assert.Equal(mark, signs[place - 1].Object.ActiveSelf ? signs[place - 1].SpriteName : "");
        Game.Tap($"FormationHeroBtn{place}");
        Assert.Equal(expected, Places);
        Game.Tap("BtnSave");

        // The refusal comes after the save, so the page must still know the old line-up to bring
        // it back.
        User.BattleFormation.IsArranged = false;
        NetworkEventDispatcher.GetInstance().ScFormationArrangeAction();
        Assert.Equal(before, Places);
    }

    [Fact]
    public void Whoever_gains_a_level_in_the_school_stands_in_the_line_up_with_it()
    {
        OpenField();
        var hero = User.Hero.GetHero(1)!;
        hero.Level++;
        NetworkEventDispatcher.GetInstance().ScHeroCheckAction();
        Assert.Equal($"{hero.Level}", Game.TextOf("FormationHeroBtn1/Hero/Level"));
    }

    /// <summary>So it is with every new player's.</summary>
    [Fact]
    public void A_hero_who_goes_to_battle_alone_needs_no_others_to_do_so()
    {
        // Both messages are given their keys as text, so the wrong one would be told apart from
        // the right one.
        using var texts = new KeyTexts("UI_FORMATION_ERROR_01", "UI_FORMATION_ERROR_03");
        LineUp.ListHero = [1, 0, 0, 0, 0, 0, 0, 0, 0];
        PointerListener.Of(OpenField()._btnSelectFormation.Object).Press(true);
        Assert.Equal("UI_FORMATION_ERROR_03", SimpleDescPopup.Instance!._desc.Text);
    }

    [Fact]
    public void A_line_up_without_heroes_stays_open_and_hears_what_it_lacks()
    {
        OpenField();
        Game.Tap("BtnEdit");
        // Emptied directly in the data, after editing has begun, so that the save meets a line-up
        // with nobody in it. It must show the message and leave the page in edit mode.
        LineUp.ListHero = [0, 0, 0, 0, 0, 0, 0, 0, 0];
        Game.Tap("BtnSave");
        Assert.Equal((true, true), (Game.IsShown("VMMsgPopup"), Game.IsShown("BtnSave")));
    }

    [Fact]
    public void The_tab_pressed_again_leaves_alone_what_is_being_edited()
    {
        var page = OpenField();
        var first = User.BattleFormation.GetBattlePresetList()[0];
        var second = User.BattleFormation.GetBattlePresetList()[1];
        // Both line-ups are joined, so a change that ends up in the wrong one is noticed too.
        var before = string.Join(' ', first.ListHero.Concat(second.ListHero));
        Game.Tap(page._formationBtn[1].Object);
        Game.Tap("BtnEdit");
        OpenField();
        Game.Tap("BtnCancel");
        Assert.Equal(before, string.Join(' ', first.ListHero.Concat(second.ListHero)));
    }

    [Fact]
    public void A_troop_is_carried_to_another_place_and_a_click_after_it_counts_no_more()
    {
        OpenField();
        var first = Game.Find("FormationHeroBtn1");
        var second = Game.Find("FormationHeroBtn2");
        Game.Drag(first, second.Position.X - first.Position.X, second.Position.Y - first.Position.Y);
        Assert.True(Game.IsShown("BtnSave")); // whoever takes up a troop edits already
        Assert.Equal("-1 1 3 0 2 0 0 4 0", Places);
        // Hero 5 is chosen, so if the end of the short drag counted as a tap on the second place,
        // he would be put there.
        Select(4);
        Game.Drag(second, 20, 0);
        Assert.Equal("-1 1 3 0 2 0 0 4 0", Places);
        Game.Drag(second, -300, 2000); // beside the window: he goes back to his place
        Assert.Equal("-1 1 3 0 2 0 0 4 0", Places);
        // The column is the goal here: a troop that is dropped on it leaves the line-up.
        CarryTo(Rows[0].Object, second);
        Assert.DoesNotContain(1, LineUp.ListHero);
    }

    [Fact]
    public void A_troop_feels_the_pointer_up_to_its_heads_and_a_free_place_leaves_that_to_the_one_behind()
    {
        var places = OpenField()._heroPositionBtn;
        for (var place = 0; place < places.Length; place++)
        {
            if (place % 3 == 0) // the first of each column has nobody behind it
                continue;
            var front = places[place];
            var behind = places[place - 1];
            // The point lies 160 units above the foot of the front place, scaled to the world. If
            // that place is empty, the pointer must reach the one behind it.
            var heads = front.Object.WorldPosition + new Vector3(0, 160 * Screen.RootScale, 0);
            Assert.Equal((front.IsEmpty ? behind : front).Object, Camera.Main!.Pick(Camera.Main.ToScreen(heads))?.Object);
        }
    }

    /// <summary>A drag along the column scrolls it as ever, and Escape takes a troop out of the player's hand.</summary>
    [Fact]
    public void A_hero_is_carried_from_the_column_onto_the_field()
    {
        SetLaboratory(15);
        var page = OpenField();
        var before = Places;
        var row = Rows[4].Object;
        var free = Game.Find("FormationHeroBtn2");
        CarryTo(free, row);
        Assert.Equal(before, Places); // nothing is edited yet

        Game.Tap("BtnEdit");
        Game.Drag(row, 0, 200);
        Assert.Equal(before, Places);
        // The drag begins on the step button inside the row, which must hand it on just as the row
        // itself does.
        CarryTo(free, Rows[4]._step.Object);
        Assert.Equal(("1 5 3 0 2 0 0 4 0", false), (Places, page._newcomer.Object.ActiveSelf));
        CarryTo(free, row);
        Assert.Equal("1 5 3 0 2 0 0 4 0", Places); // he stands there already

        // The drag is done by hand, because it has to be broken off halfway: the figure in hand is
        // visible, then Back takes it away. The release over the free place must then put nobody
        // there, and the earlier edit is undone as well.
        var start = Camera.Main!.ToScreen(row.WorldPosition);
        Input.Press(start);
        Input.Move(start + new Vector2(200, 0));
        Game.RunFrame();
        Assert.True(page._newcomer.Object.ActiveSelf);
        Game.Back();
        Input.Release(Camera.Main.ToScreen(free.WorldPosition));
        Game.RunFrame();
        Assert.Equal((before, false), (Places, page._newcomer.Object.ActiveSelf));
    }

    /// <summary>
    /// The goal comes first and the start second. Dividing by the root scale turns the distance in
    /// the world into the units that Drag expects.
    /// </summary>
    void CarryTo(SceneObject place, SceneObject from)
    {
        var way = (place.WorldPosition - from.WorldPosition) / Screen.RootScale;
        Game.Drag(from, way.X, way.Y);
    }
}
