/*
 * Gives the row components of the workshop their data and reads back flags, texts and sprites. The
 * static constructor opens the game content and registers small templates before the first test
 * runs. Each test case then gets a running game of its own, under whose root Show builds the row
 * to be tried. Dispose ends that game, so a row does not outlive its case, while the templates
 * serve the whole class.
 */
namespace Tamberlow.Game.Tests.UI;

/// <summary>The rows of the ship workshop, which no screen shows yet.</summary>
[Collection(RunningGame.Name)]
public sealed class WorkshopTests : IDisposable
{
    readonly Headless _game = GameContent.Start();

    static WorkshopTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Test/Team", """
            <Object Component="VBtnShipRoomList"><Label Name="UI_SHIPBUILDING_TEAM_ITEM_NAME" /><Label Name="UI_SHIPBUILDING_TEAM_ITEM_NUM" /><Label Name="UI_SHIPBUILDING_SHIPS_1" /><Sprite Name="Checkmark" /></Object>
            """);
        GameContent.AddTemplate("Test/Worker", """
            <Object Component="VBtnShipWorker" FaceGO="@Face" NameGO="@Title"><Sprite Name="Face" /><Label Name="Title" /></Object>
            """);
        GameContent.AddTemplate("Test/Artisan", """
            <Object Component="VBtnVisitArtisan" SpriteGO="@Face"><Sprite Name="Face" /></Object>
            """);
        GameContent.AddTemplate("Test/Place", """
            <Object Component="VBtnWorkshopArtisan" SkillEffectGO="@Effect"><Sprite Name="Face" /><Sprite Name="SkillIcon" /><Sprite Name="CheckIcon" /><Label Name="UI_GUILD_MASTER_NAME_1" /><Object Name="Effect" /></Object>
            """);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The top object of the template must carry a T; a wrong template name or type ends in a null
    /// here or in the calling test.
    /// </summary>
    T Show<T>(string template) where T : Component => TemplateLibrary.Main.Find($"Test/{template}")!.Instantiate(_game.Root).Get<T>()!;

    [Theory]
    [InlineData(0, 2, true, true)] // without a count the workers are counted
    [InlineData(3, 2, true, false)]
    [InlineData(1, 2, false, false)]
    public void A_team_of_three_is_full(int count, int workers, bool mayJoin, bool isOpen)
    {
        var team = Show<VBtnShipRoomList>("Team");
        // Below three the team is open: no count and two workers make 2, while a count of 3 closes
        // it although two are listed. With mayJoin false even a count of 1 stays closed.
        team.SetData(new()
        {
            NickName = "Nerva", ship = new() { Level = 4 }, MemberCount = count,
            Workers = [.. Enumerable.Range(0, workers).Select(_ => new VoUdMakeShipWorker())],
        }, mayJoin);
        Assert.Equal((isOpen, isOpen ? "teamjoin" : "teamjoinn"), (team.IsJoin, team.Object.FindBelow("Checkmark")!.Get<Sprite>()!.SpriteName));
    }

    [Theory]
    [InlineData(4, 0, "UI_SHIPBUILDING_TIPS_FUNC6", "UI_SHIPBUILDING_TIPS_FUNC7")]
    [InlineData(5, 1, "First", "UI_SHIPBUILDING_TIPS_FUNC7")]
    [InlineData(10, 2, "First", "Second")]
    public void A_worker_learns_with_his_level(int level, int skills, string first, string second)
    {
        // Keys given without a text are shown as themselves, so the expected values can be written
        // as keys.
        using var texts = new KeyTexts("First", "Second", "UI_SHIPBUILDING_TIPS_FUNC6", "UI_SHIPBUILDING_TIPS_FUNC7");
        (User.WorkShop.WorkerSkill[6], User.WorkShop.WorkerSkill[7]) = (new() { Name = "First" }, new() { Name = "Second" });
        var worker = Show<VBtnShipWorker>("Worker");
        // The level comes from idx: 4 teaches nothing, 5 the first skill, 10 both. With 3 as
        // second argument the row reads skills 6 and 7, which are set above.
        worker.SetData(new() { idx = level, IconName = "Hero_1" }, 3);
        Assert.Equal((skills, first, second), (worker.GetSkillCount(), worker.GetSkill1Name(), worker.GetSkill2Name()));
        // Null has to empty a row that was filled before, since the same row is used again.
        worker.SetData(null, 3);
        Assert.Equal((0, "", "", "nohero"), (worker.GetSkillCount(), worker.GetWorkerLevel(), worker.GetWorkerName(), worker.FaceGO.Get<Sprite>()!.SpriteName));
    }

    [Fact]
    public void An_artisan_is_dark_until_he_was_met_and_tells_what_he_does()
    {
        var visitor = Show<VBtnVisitArtisan>("Artisan");
        var place = Show<VBtnWorkshopArtisan>("Place");
        var artisan = new VoGdArtisan { idx = 2, ImageName = "Hero_2", IconName = "icon_fame" };
        visitor.SetData(artisan, visited: false);
        Assert.NotEqual(Color.White, visitor.SpriteGO.Get<Sprite>()!.Color);
        visitor.SetVisit(true);
        // Null takes the picture away but not the data: GetData still returns the artisan of the
        // first call.
        visitor.SetData(null);
        Assert.Equal((artisan, "nohero", Color.White), (visitor.GetData(), visitor.SpriteGO.Get<Sprite>()!.SpriteName, visitor.SpriteGO.Get<Sprite>()!.Color));

        place.SetData(artisan, 4);
        // Check and visit get opposite values, so that the effect and the check icon cannot be
        // mistaken for each other unnoticed.
        place.SetCheck(true);
        place.SetVisited(false);
        Assert.Equal((4, true, false), (place.GetSlotIndex(), place.SkillEffectGO.ActiveSelf, place.Object.FindBelow("CheckIcon")!.ActiveSelf));
    }
}
