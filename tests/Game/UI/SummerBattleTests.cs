/*
 * Starts a headless game for each test case, feeds it a sample of the summer battle through
 * SummerSamples.Join, and reads back what the panel, a single place and the whole map show. The
 * player's country, the bonus cities and the window size are static state, so the classes share
 * one xUnit collection and do not run side by side. Place tests build their own city row, hand it
 * to SetData, and then compare the marks that are active.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>The parts of the summer battles' screen.</summary>
[Collection(RunningGame.Name)]
public sealed class SummerBattleTests : IDisposable
{
    /// <summary>
    /// The player stands at Here. Own, Other and Nobody are owners of a place, and Far is a place
    /// with no way to Here.
    /// </summary>
    const int Here = 5, Own = 1, Other = 2, Nobody = -1, Far = 9;

    readonly Headless _game = GameContent.Start();

    /// <summary>
    /// The field initialiser has already started the game when this body runs, so the country is
    /// set on the running game's player.
    /// </summary>
    public SummerBattleTests() => User.Player._player.ECountryTypeID = Own;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_panel_tells_strengths_and_waiting_times()
    {
        var panel = _game.Show("Battle/SummerEvent/Panel").Get<VUIEventBattle>()!;
        // Each text is cut down to its argument 1, so the assertions see the value alone, whatever
        // the wording of the language.
        using var texts = new KeyTexts(("ABuffPer", "{1}"), ("PlunderTime", "{1}"), ("MoveTime", "{1}"));
        // The fourth number is the wait before plundering: 3725 seconds are 1 hour, 2 minutes and
        // 5 seconds. The last is the wait before moving, and zero turns its text from red to
        // white.
        SummerSamples.Join("4 3 1 3725 0");
        Assert.Equal(("15", "[FF0000]01:02:05", "[FFFFFF]00:00"), (panel.txtAttackBuff.Text, panel.txtPlunder.Text, panel.txtMove.Text));
        Assert.Equal(["EventBattleSkill1", "EventBattleDSkill2", "EventBattleSkill3", "EventBattleDSkill4"], panel._skills.Select(skill => skill.SpriteName));

        // The same button slides the display out and back. Half a second passes after each press,
        // so the position is read once the slide is over.
        var place = panel.btnLeftUI.Position;
        panel.OnClickBtn(panel.btnLeftUI);
        _game.Run(0.5);
        Assert.NotEqual(place, panel.btnLeftUI.Position);
        panel.OnClickBtn(panel.btnLeftUI);
        _game.Run(0.5);
        Assert.Equal(place, panel.btnLeftUI.Position);
    }

    /// <summary>One marker at most: a march, an attack, a skill, or that the player has to wait for it.</summary>
    [Theory]
    [InlineData(Far, Own, 0, 0, "")]
    [InlineData(6, Own, 0, 0, "Move")]
    [InlineData(6, Nobody, 0, 0, "Move")]
    [InlineData(6, Other, 0, 0, "Attack")]
    [InlineData(6, Other, 60, 0, "Later AtteckDImage")]
    [InlineData(6, Own, 60, 0, "Later iconcol02")]
    [InlineData(2, Other, 0, 0, "")] // a capital
    [InlineData(2, Own, 0, 0, "Move")]
    [InlineData(Far, Own, 0, 1, "Move")]
    [InlineData(Here, Own, 0, 1, "")]
    [InlineData(6, Other, 0, 2, "Skill")]
    [InlineData(Far, Other, 0, 2, "")]
    [InlineData(Far, Other, 0, 3, "Skill")]
    [InlineData(Far, Other, 60, 3, "Later AtteckDImage")]
    [InlineData(Far, Nobody, 0, 3, "")]
    public void A_place_shows_what_can_be_done_there(int idx, int owner, int wait, int skill, string marker)
    {
        SummerSamples.Join($"{Here} 0 0 0 {wait}");
        // MoveCityID3 is the only link filled in. Places 2 and 6 are thus neighbours of Here,
        // while Far and Here itself get 0, which joins them to nothing.
        var row = new VoGdSummerEventCity { idx = idx, Level = 1, CityTypeID = 2, MoveCityID3 = idx is Far or Here ? 0 : Here };
        var place = _game.Show("Battle/SummerEvent/Place").Get<VBtnEventBattleObject>()!;
        place.SetData(new(row) { ECountryTypeID = owner }, row);
        // The skill is laid over a place that already has its data, because what it allows depends
        // on the owner: skill 3 marks a far place of Other but not one of Nobody.
        if (skill > 0)
            place.SetSkillEffect(skill, true);
        // All active marks are gathered, so two at once would give "Move, Attack" and fail against
        // the single expected name.
        var shown = new[] { place.MoveAnimationGO, place.AttackAnimationGO, place.SkillEffectAnimationGO }.Where(mark => mark.ActiveSelf)
            .Select(mark => mark.Name);
        // The waiting mark is told by its picture too, as one object serves both a delayed attack
        // and a delayed march.
        if (place.Move2AnimationGO.Object.ActiveSelf)
            shown = shown.Append($"Later {place.Move2AnimationGO.SpriteName}");
        Assert.Equal(marker, string.Join(", ", shown));
    }

    /// <summary>The displays keep their size, while the map grows until it fills the window.</summary>
    [Theory]
    [InlineData(2442, 1290)]
    [InlineData(1440, 900)]
    [InlineData(1024, 768)]
    [InlineData(3840, 1080)]
    public void What_is_told_of_an_isle_lies_under_no_display_in_windows_of_every_shape(int width, int height)
    {
        Camera.Main!.FillsWindow = true;
        Screen.Resize(width, height);
        var map = _game.Show("Battle/BattleType/VMSummerEvent").Get<VMSummerEvent>()!;
        SummerSamples.Join("4 0 0 0 0");
        _game.Run(0.1);
        // Both displays are measured in the map's own coordinates, the same as the card, so the
        // comparison holds at any window size.
        var left = Around(map.Object.FindBelow("EventBattleUILeft")!);
        var right = Around(map.Object.FindBelow("VBtnSkill1")!.Parent!);
        var isles = map.Object.GetAllBelow<VBtnEventBattleObject>();
        Assert.NotEmpty(isles);
        foreach (var isle in isles)
        {
            map._card.Show(isle);
            // X is a left edge. If the left display ended at -400, the right one began at 400 and
            // the card were 300 wide, X could lie from -400 to 100.
            Assert.InRange(Around(map._card.Object).X, left.X + left.Width, right.X - Around(map._card.Object).Width);
        }
        // Later tests use the same static screen, so it gets its usual size back.
        Screen.Resize(2442, 1290);

        Rect Around(SceneObject shown) => WidgetArea.Around(shown, map.Object)!.Value;
    }

    /// <summary>
    /// The place is city 7. Named first it doubles, named second it quadruples, named twice it is
    /// Fever, and otherwise it has no mark.
    /// </summary>
    [Theory]
    [InlineData(7, 8, "x2")]
    [InlineData(8, 7, "x4")]
    [InlineData(7, 7, "Fever")]
    [InlineData(8, 9, "")]
    public void Bonus_cities_are_marked(int first, int second, string bonus)
    {
        User.SummerEvent.SetBounsCityID([first, second]);
        var row = new VoGdSummerEventCity { idx = 7, Level = 2, CityTypeID = 2 };
        var place = _game.Show("Battle/SummerEvent/Place").Get<VBtnEventBattleObject>()!;
        place.SetData(new(row) { ECountryTypeID = Nobody }, row);
        // The bonus is the part of the object's name after its last underscore. Joining the parts
        // without a separator makes a second active mark fail the test.
        var shown = new[] { place.BonusAnimationGO, place.MiddleBonusAnimationGO, place.GreatBonusAnimationGO }.Where(mark => mark.ActiveSelf)
            .Select(mark => mark.Name.Split('_')[^1]);
        Assert.Equal(bonus, string.Concat(shown));
    }
}
