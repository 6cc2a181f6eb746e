using Tamberlow.Sheets;

namespace Tamberlow.Journeys.Tests;

/// <summary>
/// The whole guide, from the first minute to the world map and beyond, with a player who clicks elsewhere before each step,
/// leaves every lesson in its middle and comes back with another language.
/// </summary>
[Trait("Category", "Journey")]
public sealed class GuideJourney : IClassFixture<TestServer>, IDisposable
{
    static readonly LanguageType[] Languages =
        [LanguageType.English, LanguageType.Japanese, LanguageType.Thai, LanguageType.Chinese_Simple, LanguageType.Chinese_Traditional];

    readonly Pack _texts = Pack.Open(SmallPack.Of(Manuscript.Texts(GameContent.Folder)))!;
    readonly OwnComputer _computer = new();
    readonly TestServer _test;
    readonly List<int> _lessons = [];
    readonly HashSet<LanguageType> _heard = [];
    FakeSignIn _service = null!;
    Headless _game = null!;

    static LanguageType Language => (LanguageType)GameConfig.GetInstance().LType;

    public GuideJourney(TestServer test)
    {
        _test = test;
        GameContent.Open();
        Assets.Add(_texts);
    }

    public void Dispose()
    {
        _game.Dispose();
        Assets.Replace([_texts], []);
        Speak(LanguageType.English);
        _computer.Dispose();
    }

    static void Speak(LanguageType language)
    {
        GameConfig.GetInstance().LType = (int)language;
        L10N.ReloadLang(reloadDefault: true);
    }

    [Fact]
    public async Task Whoever_wanders_off_is_taught_everything_once()
    {
        Begin("Marcia");
        Learn(1, 2, 3, 4, 5);
        _game.EndBattle();
        _game.Tap("VBtnCity");
        Learn(6);
        await GrowAsync(4);
        Learn(7, 12);
        await GrowAsync(5, GiveSword);
        Learn(8);
        await GrowAsync(6, player => player.Recruit(135));
        Learn(9);
        _game.Await(() => VMLargePopup.Instance is { _curBuildingIndex: >= 0 });
        _game.Run(0.5);
        _game.Back(); // the next lesson waits until the laboratory was looked at
        Learn(10);
        Assert.True(_game.IsShown("VMWorld"));
        Return();
        Learn(13);
        await GrowAsync(12, player => player.Country = 1);
        Learn(11);
        _game.Await(() => _game.IsShown("VMFullsizePopup"));
        _game.Back(); // nor is the guild taken away by the next lesson
        Learn(14);
        Assert.Empty(Languages.Except(_heard));
    }

    [Fact]
    public async Task Whoever_has_done_it_all_before_is_held_up_by_nothing()
    {
        Begin("Livia");
        await GrowAsync(12, player =>
        {
            player.Country = 1;
            player.Recruit(135);
            GiveSword(player);
            player.Research[1] = 1;
            player.Today.Taxes = 100;
            player.Did(Server.Deed.CaravansSent);
            player.Beaten.UnionWith(Enumerable.Range(1, 3).SelectMany(Tables.GetArmyDatas).Select(army => army.idx));
        });
        _game.Await(() =>
        {
            Step();
            if (_game.IsShown("VMBattlePlay"))
                _game.EndBattle();
            else if (Scene.Get<TutorialPopup>() is null && !_game.IsShown("VMCity") && !_game.IsShown("VMLoading/Overlay"))
                _game.Tap("VBtnCity");
            else if (Scene.Get<TutorialPopup>() is null && (VMLargePopup.Instance is { _curBuildingIndex: >= 0 } || _game.IsShown("VMFullsizePopup")))
                _game.Back();
            return Enumerable.Range(1, 14).All(User.IsTutorialCleared);
        });
        Assert.Equal([1, 6, 7, 8, 10, 11, 13], _lessons.Order()); // the others have nothing to show any more
    }

    [Fact]
    public void Whoever_sends_the_guide_away_from_a_building_has_his_display_back()
    {
        Begin("Decima");
        _game.Await(() =>
        {
            if (!_game.IsShown("Highlight/Target"))
                _game.Confirm();
            _game.Run(0.5);
            return _game.IsShown("Highlight/Target");
        });
        var display = VMMainUI.Instance!.Object.Get<Panel>()!;
        Assert.Equal(0, display.Alpha); // its words would be lit with the building
        _game.Tap("SkipBtn");
        _game.Run(0.5);
        Assert.Equal(1, display.Alpha);
    }

    /// <summary>The clerk leads to the armoury once there is something to put on.</summary>
    static void GiveSword(Server.Player player) => player.Give(Enums.AllResourceType.PartsItem, 1011, 1);

    void Begin(string name)
    {
        _service = new(name);
        _game = Beginning.Start(_test, _service);
        _game.SignIn();
        _game.TakeOffice(name);
    }

    /// <summary>Follows the guide until these lessons are over, which come in this order.</summary>
    void Learn(params int[] lessons)
    {
        _lessons.Clear();
        _game.Await(() =>
        {
            Step();
            return Array.TrueForAll(lessons, User.IsTutorialCleared);
        });
        Assert.Equal(lessons, _lessons);
    }

    void Step()
    {
        _game.Run(0.1);
        _game.Await(() => !_game.IsShown("VMLoading/Overlay"));
        if (Scene.Get<TutorialPopup>() is { currentTutorial: > 0 and var lesson } guide)
        {
            if (_game.IsShown("Message/MessageArea"))
                Hear(guide._messageText.Text);
            else if (_game.IsShown("Highlight/Target") && !_lessons.Contains(lesson))
            {
                _lessons.Add(lesson);
                Return();
                return;
            }
            _game.Back();
            if (_game.IsShown("Highlight/Target"))
                _game.Tap(guide.Object.FindBelow("Ground")!);
        }
        _game.Confirm();
    }

    void Hear(string words)
    {
        Assert.Contains(words, CommonUtil.getLangTxt((int)Language).Values);
        _heard.Add(Language);
    }

    /// <summary>The city has grown, which takes a player days.</summary>
    async Task GrowAsync(int level, Action<Server.Player>? given = null)
    {
        await _test.ChangeAsync(User.Player.GetNickName(), player => Gifts.Hand(_test.Server.World, player, player =>
        {
            player.Build(level);
            given?.Invoke(player);
        }));
        Return();
    }

    /// <summary>Ends the game, whatever is open, and begins it in the next language.</summary>
    void Return()
    {
        _game.Dispose();
        Speak(Languages[(Array.IndexOf(Languages, Language) + 1) % Languages.Length]);
        _game = Beginning.Start(_test, _service);
        _game.SignIn();
        _game.Await(() => _game.IsShown("VMCity"));
    }
}
