namespace Tamberlow.Benchmarks;

/// <summary>A hidden window with a camera and the game's content, for figures that draw.</summary>
static class Stage
{
    const float FrameTime = 1 / 60f;

    public static Picture? AnyPicture => Assets.Load<Atlas>("atlas/UI/Atlas_Merged")?.Find("icon_star");

    public static SceneObject Open()
    {
        if (GameWindow.Open("Tamberlow", hidden: true) is not null)
            throw new InvalidOperationException("This figure needs OpenGL 3.3.");
        if (Installation.FindFolder("packs") is not { } packs || !Assets.Open(packs))
            throw new InvalidOperationException("This figure needs the packs.");
        L10N.Use(Enums.LanguageType.English);
        Screen.Resize(1600, 845);
        new SceneObject("Camera").Add<Camera>();
        var root = new SceneObject("Screen");
        root.Add<ScreenRoot>();
        return root;
    }

    /// <summary>Runs frames until every picture has arrived.</summary>
    public static void Settle()
    {
        for (var i = 0; i < 30 || Snapshot.IsIncomplete; i++)
            Frame();
        Snapshot.Take().Dispose(); // a driver without a card is still drawing, and the next letter would wait for it
    }

    public static void Frame()
    {
        Loop.Advance(FrameTime);
        Snapshot.Draw();
    }

    /// <summary>A frame without what the graphics card does.</summary>
    public static void Update()
    {
        Loop.Advance(FrameTime);
        Snapshot.Prepare();
    }

    /// <summary>What a frame leaves to be cleared away. Once a second countdowns are written anew, which is no steady frame.</summary>
    public static long BytesPerFrame()
    {
        var bytes = new long[99];
        for (var i = 0; i < bytes.Length; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frame();
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(bytes);
        return bytes[bytes.Length / 2];
    }
}
