/*
 * Checks how TemplateLibrary turns XML into scene objects, components and plain objects. A test
 * puts texts into _files, asks Library for a template and compares what Instantiate, Prototype,
 * ValueOf or FindUnfilled gives; faults are gathered in _problems through the ProblemFound event.
 * The component classes at the end are the targets: attributes find their public fields by name,
 * so renaming a field means changing the XML here too.
 */
using System.Numerics;

namespace Tamberlow.Engine.Tests.Templates;

public class TemplateTests
{
    /// <summary>
    /// Keys are bare template names: Find("Prefabs/All.prefab") looks up "All", without the folder
    /// and the ending. Subfolders such as UI/ remain part of the key.
    /// </summary>
    readonly Dictionary<string, string> _files = [];
    readonly List<TemplateProblem> _problems = [];

    TemplateLibrary Library
    {
        // Each read builds a new library, so a changed text in _files takes effect at the next use
        // of the property and no template is shared between two uses. A name that is not in the
        // dictionary yields null, which the library reports as a problem.
        get
        {
            var library = new TemplateLibrary(_files.GetValueOrDefault);
            library.ProblemFound += _problems.Add;
            return library;
        }
    }

    [Fact]
    public void Fields_of_every_kind_are_filled()
    {
        // The type of the field decides how a text is read: "a, b" stays one string, while "1, 2,
        // 3" becomes an array. A value with @ is a path to an object inside the template, "@/"
        // being its root; Row has no @ and so names another template. The dot in pair.Caption
        // leads into a nested object.
        _files["All"] = """
            <Object Component="AllKinds" Count="3" Share="0.5" Text="a, b" Tint="FF0000" Offset="1 2" Kind="Sliced" Numbers="1, 2, 3"
                    Target="@Inner/Deep" Labels="@One, @Deep" pair.Caption="@One" Far="@/" Row="Row">
              <Field Name="Steps"><Item At="1" Name="first"/><Item At="2"/></Field>
              <Label Name="One" Text="one" Size="30" At="1 2 -3"/>
              <Object Name="Inner"><Label Name="Deep" Active="false"/></Object>
            </Object>
            """;
        _files["Row"] = "<Sprite SpriteName='row' Size='100 40'/>";

        var copy = Library.Find("Prefabs/All.prefab")!.Instantiate();
        var all = copy.Get<AllKinds>()!;

        Assert.Empty(_problems);
        Assert.Equal("All(Clone)", copy.Name);
        Assert.Equal((3, 0.5f, "a, b", new Color(1, 0, 0), new Vector2(1, 2), SpriteKind.Sliced),
            (all.Count, all.Share, all.Text, all.Tint, all.Offset, all.Kind));
        Assert.Equal([1, 2, 3], all.Numbers);
        // The second item names no Name and keeps the value from the initialiser of Step.
        Assert.Equal(["first", ""], all.Steps.Select(step => step.Name));
        Assert.Equal("All(Clone)/Inner/Deep", all.Target!.Path);
        Assert.Equal([copy.Find("One")!.Get<Label>()!, all.Target.Get<Label>()!], all.Labels);
        Assert.Same(all.Labels[0], all.pair.Caption);
        Assert.Same(copy, all.Far);
        // Size ends up in the object's scale: one number counts for both width and height, two are
        // taken singly, and the depth stays 1.
        Assert.Equal(new Vector3(30, 30, 1), all.Labels[0].Object.Scale);
        Assert.False(all.Target.ActiveSelf);
        // Row holds the other template's object, not a child of this copy. Only Copy puts one into
        // the scene, as the last child, which the next line relies on.
        Assert.Equal(new Vector3(100, 40, 1), all.Row!.Copy(copy).Scale);
        Assert.Equal("Row(Clone)", copy.Children[^1].Name);
        copy.DestroyNow();
    }

    [Fact]
    public void An_include_takes_parameters_and_changes_parts()
    {
        // Title takes over Body's colour and replaces its size 32 by 44. The style called Label
        // applies to label elements without being asked for: the title below is bold although it
        // names only the style Title.
        _files["Styles"] = """
            <Styles>
              <Values Ink="102030"/>
              <Style Name="Body" Size="32" Color="{Ink}"/>
              <Style Name="Title" Basis="Body" Size="44"/>
              <Style Name="Label" Bold="true"/>
            </Styles>
            """;
        // The values under Parameters hold where an include gives none. For the include with Size
        // 400 300 the title's height is 300 / 2 - (4 + 6) = 140.
        _files["UI/Frame"] = """
            <Object>
              <Parameters Size="100 50" Title=""/>
              <Sprite Name="Ground" Size="{Size}"/>
              <Add If="{Title}" Component="BoxCollider"/>
              <Label If="{Title}" Name="Title" Text="{Title}" At="0 {Size.y / 2 - (4 + 6)} -1" Style="Title"/>
            </Object>
            """;
        // Part reaches into the included template, changes its Ground and hangs a new child below
        // it. The second include has no name and is called Frame after the last part of its path;
        // without a Title it gets neither label nor collider. Repeat counts i from 0, so Row2 lies
        // at 2 * -40 = -80, and its own Size 20 wins over the 32 of Body.
        _files["Screen"] = """
            <Object>
              <Include Template="UI/Frame" Name="Big" Size="400 300" Title="Hello" At="5 6"><Part Path="Ground" SpriteName="paper"><Object Name="More"/></Part></Include>
              <Include Template="UI/Frame"/>
              <Label Repeat="3" Name="Row{i}" At="0 {i * -40}" Style="Body" Size="20"/>
            </Object>
            """;

        var screen = Library.Find("Screen")!.Instantiate();

        Assert.Empty(_problems);
        Assert.Equal(["Big", "Frame", "Row0", "Row1", "Row2"], screen.Children.Select(child => child.Name));
        Assert.Equal(new Vector3(400, 300, 1), screen.Find("Big/Ground")!.Scale);
        Assert.Equal("paper", screen.Find("Big/Ground")!.Get<Sprite>()!.SpriteName);
        Assert.NotNull(screen.Find("Big/Ground/More"));
        var title = screen.Find("Big/Title")!;
        Assert.Equal((140f, 44f, "102030", "Hello"), (title.Position.Y, title.Scale.X, title.Get<Label>()!.Color.ToHex(), title.Get<Label>()!.Text));
        Assert.True(title.Get<Label>()!.Bold);
        Assert.Null(screen.Find("Frame/Title"));
        Assert.Equal((true, false), (screen.Find("Big")!.Get<BoxCollider>() is not null, screen.Find("Frame")!.Get<BoxCollider>() is not null));
        Assert.Equal((-80f, 20f), (screen.Find("Row2")!.Position.Y, screen.Find("Row2")!.Scale.X));
        screen.DestroyNow();
    }

    [Fact]
    public void What_a_template_writes_is_known_without_a_copy()
    {
        _files["Page"] = "<Object Component='AllKinds' Count='3'><Object Component='AllKinds' Share='1'/></Object>";
        var page = Library.Find("Page")!;
        Assert.Equal(3, page.ValueOf(nameof(AllKinds.Count)));
        // Share is written only on the inner object, and ValueOf answers for the root alone.
        Assert.Null(page.ValueOf(nameof(AllKinds.Share)));
    }

    [Fact]
    public void Templates_may_refer_to_each_other()
    {
        // One needs Two and Two needs One, so neither can be finished before the other is begun.
        // Both references must lead to the same prototype: a fresh object at each mention would
        // never come to an end.
        _files["One"] = "<Object Component='AllKinds' Row='Two'/>";
        _files["Two"] = "<Object Component='AllKinds' Row='One' Other='One'/>";
        var one = Library.Find("One")!.Prototype;
        var two = one.Get<AllKinds>()!.Row!.Get<AllKinds>()!;
        Assert.Empty(_problems);
        Assert.Same(one, two.Row);
        Assert.Same(one.Get<AllKinds>(), two.Other);
        _files["Two"] = "<Object/>";
        _files["One"] = "<Object Component='AllKinds' Other='Two'/>";
        // Find alone reports the fault, with no copy made: Other asks for an AllKinds component,
        // and the root of Two now has none.
        Library.Find("One");
        Assert.Contains("Two is no AllKinds", _problems[0].Message, StringComparison.Ordinal);
    }

    [Fact]
    public void A_configuration_object_is_read_in_the_same_way()
    {
        // Step is no component; its public fields are filled from attributes all the same.
        var kinds = Library.ReadObject<AllKinds.Step>("Data/Step.asset", "<Step At='2' Name='last'/>");
        Assert.Equal((2f, "last"), (kinds!.At, kinds.Name));
    }

    [Theory]
    [InlineData("<Object>\n<Lable/></Object>", 2, "Lable")]
    [InlineData("<Label Texts='x'/>", 1, "Texts")]
    [InlineData("<Label\n LineLimit='many'/>", 2, "many")]
    [InlineData("<Object Component='AllKinds' Target='@Nowhere'/>", 1, "Nowhere")]
    [InlineData("<Object Component='AllKinds' Labels='@A'><Sprite Name='A'/></Object>", 1, "Label")]
    [InlineData("<Object><Include Template='Broken'/></Object>", 1, "includes itself")]
    [InlineData("<Object>\n\n<Include Template='Missing'/></Object>", 3, "Missing")]
    [InlineData("<Object At='{Width}'/>", 1, "Width")]
    [InlineData("<Object><Part Path='A'/></Object>", 1, "A")]
    [InlineData("<Object Style='Loud'/>", 1, "Loud")]
    [InlineData("<Object>\n", 2, "")]
    public void Faults_name_file_and_line(string text, int line, string named)
    {
        _files["Broken"] = text;
        Library.Find("Broken");
        // Searches all problems, because one fault may lead to others.
        Assert.Contains(_problems, problem => problem.File == "Broken" && problem.Line == line && problem.Message.Contains(named, StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("<Object>\n<Object Component='Timepiece' Face='@A'><Label Name='A'/></Object></Object>", "")]
    [InlineData("<Object>\n<Object Component='Timepiece'/></Object>", "2 Timepiece.Face")]
    [InlineData("<Object>\n\n<Include Template='Part'><Part Path='Watch' Name='Watch'/></Include></Object>", "3 Timepiece.Face")]
    [InlineData("<Object>\n<Include Template='Part'><Part Path='Watch' Face='@/A'/></Include><Label Name='A'/></Object>", "")]
    [InlineData("<Object Component='Timepiece' Face='@A'><Label Name='A'/><Field Name='Hands'><Item Tip='@A'/><Item Name='late'/></Field></Object>",
        "1 Timepiece.Hands.Tip")]
    public void A_forgotten_field_is_told_where_it_should_be_filled(string text, string expected)
    {
        _files["Part"] = "<Object>\n\n\n<Object Name='Watch' Component='Timepiece'/></Object>";
        _files["Screen"] = text;
        // Keeps the line and the first word of each message, which names class and field, so the
        // wording behind it may change freely.
        Assert.Equal(expected, string.Join('\n', Library.Find("Screen")!.FindUnfilled().Select(problem => $"{problem.Line} {problem.Message.Split(' ')[0]}")));
        Assert.Empty(_problems);
    }

    [Fact]
    public void A_live_object_is_copied_with_its_inner_references()
    {
        _files["Original"] = "<Object Component='AllKinds' Labels='@One' pair.Caption='@One'><Label Name='One' Text='old'/></Object>";
        var original = Library.Find("Original")!.Instantiate();
        var all = original.Get<AllKinds>()!;
        all.Labels[0].Text = "new";
        // Set by code after the instantiation, yet the copy must point to its own child and not to
        // the original's.
        all.Far = original.Children[0];

        var copy = original.Copy();
        var copied = copy.Get<AllKinds>()!;

        Assert.Equal("Original(Clone)(Clone)", copy.Name);
        Assert.Same(copy.Children[0].Get<Label>(), copied.Labels[0]);
        Assert.Same(copied.Labels[0], copied.pair.Caption);
        Assert.Same(copy.Children[0], copied.Far);
        Assert.Equal("new", copied.Labels[0].Text);
        // With a shared list, a change to one object's labels would show in the other.
        Assert.NotSame(all.Labels, copied.Labels);
        original.DestroyNow();
        copy.DestroyNow();
    }

    [Fact]
    public void A_copy_is_no_decision_about_what_its_original_left_open()
    {
        using var game = new Headless();
        var box = new SceneObject("box", game.Root).Add<CheckBox>();
        // Switched off before any frame has run, so the original has not yet acted on
        // StartsChecked. The copy has to take over that open wish, not the unchecked state of the
        // moment.
        box.Object.SetActive(false);
        box.StartsChecked = true;
        var copy = box.Object.Copy(game.Root);
        copy.SetActive(true);
        game.RunFrame();
        Assert.True(copy.Get<CheckBox>()!.IsChecked);
    }
}

/// <summary>
/// Shows which fields FindUnfilled asks for: Face and Hand.Tip, whose types allow no null though
/// they start with it. Name may be null and Sound has a value, so neither is reported.
/// </summary>
public class Timepiece : Component
{
    public Label Face = null!;
    public Label? Name;
    public string Sound = "";
    public List<Hand> Hands = [];

    public class Hand
    {
        public string Name = "";
        public Label Tip = null!;
    }
}

/// <summary>
/// Has a field for each sort of value that a template can write, from numbers to references, lists
/// and nested objects.
/// </summary>
public class AllKinds : Component
{
    public int Count;
    public float Share;
    public string Text = "";
    public Color Tint;
    public Vector2 Offset;
    public SpriteKind Kind;
    public int[] Numbers = [];
    public SceneObject? Target, Far, Row;
    public AllKinds? Other;
    public List<Label> Labels = [];
    public List<Step> Steps = [];
    public Pair pair = new();

    public class Step
    {
        public float At;
        public string Name = "";
    }

    public class Pair
    {
        public Label? Caption;
    }
}
