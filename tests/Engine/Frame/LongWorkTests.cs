/*
 * Checks that work put off with Scene.Leave is done piece by piece in later frames, and that
 * further clicks wait until it is finished. A click on the door writes to the diary and leaves two
 * more pieces behind. Loop.IsWatched is static, so the constructor sets it and Dispose takes it
 * back.
 */
namespace Tamberlow.Engine.Tests.Frame;

/// <summary>What a click brings may take longer than one frame, as a window with its pages does.</summary>
public sealed class LongWorkTests : IDisposable
{
    readonly Headless _game = new();
    readonly SceneObject _door = new("Door");
    readonly List<string> _diary = [];

    public LongWorkTests()
    {
        Loop.IsWatched = true;
        _door.SetParent(_game.Root);
        _door.Add<BoxCollider>().Size = new(200, 200, 1);
        PointerListener.Of(_door).Clicked += _ => Open();
        _game.RunFrame();
    }

    public void Dispose()
    {
        Loop.IsWatched = false;
        _game.Dispose();
    }

    void Open()
    {
        Work("knock");
        Scene.Leave(_door, () => Work("door"));
        Scene.Leave(_door, () => Work("light"));
    }

    void Work(string what)
    {
        _diary.Add(what);
        Thread.Sleep(TimeSpan.FromMilliseconds(2));
    }

    void Click()
    {
        var middle = Camera.Main!.ToScreen(_door.WorldPosition);
        Input.Press(middle);
        Input.Release(middle);
    }

    [Fact]
    public void It_is_spread_over_frames_and_the_next_click_waits_for_all_of_it()
    {
        Click();
        Click();
        // Frames one to three belong to the first click. The fourth brings the second knock, and
        // the picture is still kept because its door and light are waiting.
        foreach (var (work, keepsPicture) in new[] { ("knock", true), ("door", true), ("light", true), ("knock", true) })
        {
            _game.RunFrame();
            Assert.Equal((work, keepsPicture), (_diary[^1], Scene.KeepsPicture));
        }
        Assert.Equal(4, _diary.Count);
    }

    [Fact]
    public void Whoever_goes_leaves_nothing_to_do()
    {
        _game.ExpectFault("What was left to do for Root/Door was not done");
        Scene.Leave(_door, () => throw new InvalidOperationException());
        Scene.Leave(_door, _door.Destroy);
        // The piece before has destroyed the door, so this one is dropped and the diary stays
        // empty.
        Scene.Leave(_door, Open);
        for (var frame = 0; frame < 3; frame++)
            _game.RunFrame();
        Assert.Equal((0, false), (_diary.Count, Scene.KeepsPicture));
    }
}
