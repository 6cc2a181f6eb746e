using System.Text.RegularExpressions;
using Tamberlow.Core;
using Tamberlow.Data;
using Tamberlow.Engine;
using Tamberlow.Kit;
using Tamberlow.Server;
using Tamberlow.Tables;
using Tamberlow.UI;
using static Tamberlow.Core.Enums;

namespace Tamberlow.Desktop.Tests;

/// <summary>Every page of every building, of the full-size popup and of the manual, for players who have nothing and for those who have everything.</summary>
public sealed partial class WalkTests(CityGame city) : IClassFixture<CityGame>
{
    const int Highest = 80, Riches = 1_000_000_000;

    static GameDataManager Tables => GameDataManager.GetInstance();

    [Theory]
    [InlineData(1, false, LanguageType.Japanese)]
    [InlineData(10, false, LanguageType.Thai)]
    [InlineData(10, true, LanguageType.Chinese_Simple)]
    [InlineData(25, true, LanguageType.Chinese_Traditional)]
    [InlineData(Highest, false, LanguageType.Thai)]
    [InlineData(Highest, true, LanguageType.Japanese)]
    public void Every_page_opens_without_a_fault_and_shows_words(int level, bool isRich, LanguageType language)
    {
        var game = city.Enter(player => Provide(player, level, isRich));
        var texts = Pack.Open(SmallPack.Of([.. Manuscript.Texts(GameContent.Folder)]))!;
        HashSet<string> faults = [];
        var place = "";
        Assets.Replace([], [texts]);
        L10N.Use(language);
        Log.Written += Hear;
        try
        {
            foreach (var building in Tables.GetBuildingUiList())
                foreach (var tab in building.GetValidTabs(level).Where(Built.Tab))
                    Look($"{building.ObjName}, {tab.Name}", () => VMLargePopup.Instance!.OpenLargePopup(building.idx, tab.Name, false, ""));
            foreach (var page in Enum.GetValues<TabIdx>().Where(page => Tables.GetLargePopConfigData((int)page) is { } row && row.Level <= level && Built.Page(row.PfName)))
                Look($"{page}", () => VMFullsizePopup.Instance!.OpenLargePopup((int)page));
            if (level == Highest)
                foreach (var (topic, page) in Tables.RootHelps().SelectMany(WithPages))
                    Look($"Help, {topic.fullKeyPath}, {page.key}", () => PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(topic.fullKeyPath, page.key));
        }
        finally
        {
            Log.Written -= Hear;
            Assets.Replace([texts], []);
            L10N.ReloadLang(reloadDefault: true);
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Look(string name, Action open)
        {
            place = name;
            open();
            game.Run(0.1);
            city.AwaitAllAnswers();
            if (ShownPopups.IsEmpty)
                faults.Add($"{place} does not open");
            faults.UnionWith(
                from popup in UIEventDispatcher.GetInstance().PopupList.FindAll(popup => popup.ActiveInHierarchy)
                from label in popup.GetAllBelow<Label>()
                where Key().IsMatch(label.Text)
                select $"{place}: {label.Object.Path} says {label.Text}");
            VMController.GetInstance()!.ForceCloseAllBackableUI();
        }

        void Hear(LogLevel severity, string line)
        {
            if (severity == LogLevel.Error && !Robot.IsPictureMissing(line))
                faults.Add($"{place}: {line}");
        }
    }

    static IEnumerable<(VoGdHelp Topic, VoGdHelp.Page Page)> WithPages(VoGdHelp topic) =>
        (topic.pages ?? []).Select(page => (topic, page)).Concat((topic.helps ?? []).SelectMany(WithPages));

    /// <summary>The name of a text, or a gap in one, that nobody has filled.</summary>
    [GeneratedRegex(@"\b[A-Z]{2,}_[A-Z0-9_]+\b|\{\d\}")]
    private static partial Regex Key();

    static void Provide(Player player, int level, bool isRich)
    {
        player.Build(level);
        if (!isRich)
            return;
        foreach (var kind in (AllResourceType[])[AllResourceType.Coin, AllResourceType.Food, AllResourceType.Exploit, AllResourceType.Soldier, AllResourceType.Point, AllResourceType.Medal])
            player[kind] = Riches;
        for (var other = 0; other < 3; other++)
            player.Recruit(135);
        player.Heroes.ForEach(hero => hero.SetLevel(level));
        foreach (var (kind, item) in ((AllResourceType, int)[])[(AllResourceType.NormalItem, 1005), (AllResourceType.NormalItem, 1013), (AllResourceType.BoxItem, 2001), (AllResourceType.PartsItem, 1011), (AllResourceType.PartsItem, 1017), (AllResourceType.Jewerly, 4001)])
            player.Give(kind, item, 6);
    }
}
