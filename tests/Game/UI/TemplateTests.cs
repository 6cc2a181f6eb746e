/*
 * Loads the templates under Prefabs by name, gathers the problems the library reports, and fails
 * with the whole list instead of stopping at the first.
 */
using System.Text.RegularExpressions;

namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public class TemplateTests
{
    [Fact]
    public void Every_template_is_read_without_a_fault()
    {
        GameContent.Open();
        var faults = new List<string>();
        void Note(TemplateProblem problem)
        {
            if (!Regex.IsMatch(problem.Message, "^there is no [A-Z]")) // the packer looks for pictures and other assets
                faults.Add(problem.ToString());
        }

        // The library is shared, so the listener is attached only while the files are read.
        TemplateLibrary.Main.ProblemFound += Note;
        var prefabs = Path.Combine(GameContent.Folder, "Prefabs");
        // A template's name is its path below Prefabs without the extension: UI/Parts/CheckBox.xml
        // is found as UI/Parts/CheckBox. Style sheets are left out.
        foreach (var file in Directory.GetFiles(prefabs, "*.xml", SearchOption.AllDirectories)
            .Where(file => !file.EndsWith("Styles.xml", StringComparison.Ordinal)))
            TemplateLibrary.Main.Find(Path.ChangeExtension(Path.GetRelativePath(prefabs, file), null));
        TemplateLibrary.Main.ProblemFound -= Note;
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
