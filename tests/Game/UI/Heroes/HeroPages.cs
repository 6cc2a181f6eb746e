/*
 * Starts the city for each case, fills it with sample data and offers short ways to open a page
 * and choose a hero.
 */
namespace Tamberlow.Game.Tests.UI.Heroes;

/// <summary>The city of a player of level 24 with seven heroes, whose pages can be opened.</summary>
[Collection(RunningGame.Name)]
public abstract class HeroPages : IDisposable
{
    /// <summary>
    /// The Game property is initialised before this body runs, so the samples are laid into a game
    /// that has already started.
    /// </summary>
    protected HeroPages()
    {
        Samples.Begin();
        User.WaittingTime._listwaittingtime.Clear();
        HeroSamples.LineUp();
    }

    protected Headless Game { get; } = GameContent.Start("city");

    protected static HeroSelectPanel Column => HeroSelectPanel.Instance!;

    /// <summary>
    /// Built anew at each read, so a kept list goes stale when the column changes.
    /// </summary>
    protected static List<HeroButton_Equipment> Rows =>
        [.. Column._heroListTab.GetButtons().OfType<HeroButton_Equipment>().Where(row => row.Object.ActiveInHierarchy)];

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Open<T>(BuildingIdx building, string tab) where T : class
    {
        VMLargePopup.Instance!.OpenLargePopup((int)building, tab, false, "");
        Game.RunFrame();
        return Game.Find<T>("VMLargePopup");
    }

    /// <summary>Chooses a hero by his place in the column.</summary>
    protected void Select(int row)
    {
        Column.UpdateHeroInfo(Rows[row], onlySelect: true);
        Game.RunFrame();
    }

    /// <summary>
    /// Writes the level straight into the list, where buildings count from zero.
    /// </summary>
    protected static void SetLaboratory(int level) => User.Building._building.ListBuildingLevel[(int)BuildingIdx.Lab - 1] = level;
}
