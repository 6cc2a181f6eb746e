namespace Tamberlow.Engine.Tests.Controls;

/// <summary>Plays the demo scene, which holds every kind of widget, at slow, usual and fast frame rates.</summary>
public abstract class DemoGame : IDisposable
{
    protected Headless Game { get; private set; } = null!;
    protected DemoScreen Demo { get; private set; } = null!;

    protected void Start(int framesPerSecond = 60)
    {
        Game = new Headless(framesPerSecond: framesPerSecond);
        var library = new TemplateLibrary(path => path == "Demo" ? File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Controls/Demo.xml")) : null);
        library.ProblemFound += problem => Assert.Fail(problem.ToString());
        Demo = library.Find("Demo")!.Instantiate(Game.Root).Get<DemoScreen>()!;
        Game.RunFrame();
        Assert.Equal("Check checked", Demo.Take());
    }

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }
}
