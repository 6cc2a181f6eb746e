/*
 * Turns XML text into the plan that an Animator follows, or into a single clip. Both public
 * readers return null when the text is not well-formed or its root has another name. A plan is
 * built from the inside out: keys, tracks, clips and states, then transitions, and last the state
 * names are checked against the finished plan. A fault found in a single element goes to Report
 * and does not stop the reading, which goes on with a zero, an empty value or without that track.
 */
using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>Reads animators and single clips from XML; the format is told in docs/packs.md.</summary>
public sealed class AnimationReader(string file, Func<string, Clip?> findClip, Action<TemplateProblem>? report = null)
{
    const string Any = "Any";

    internal static AnimatorPlan? ReadPlan(AssetFile file) => new AnimationReader(file.Path, Assets.Load<Clip>).ReadPlan(file.Text);

    internal static Clip? ReadClip(AssetFile file) => new AnimationReader(file.Path, Assets.Load<Clip>).ReadClip(file.Text);

    public AnimatorPlan? ReadPlan(string text)
    {
        if (Parse(text) is not { Name.LocalName: "Animator" } root)
            return null;
        var states = root.Elements("State").Select(ReadState).ToList();
        // Each layer starts in its first state, so the one named by Start is moved to the front.
        // With A, B, C and Start C, first is 2: the insertion gives C, A, B, C, and the old place,
        // now 3, is removed. Nothing moves at 0, where it is already first, or at -1, where no
        // state has the name.
        if (Text(root, "Start") is { } start && states.FindIndex(state => state.Name == start) is > 0 and var first)
        {
            states.Insert(0, states[first]);
            states.RemoveAt(first + 1);
        }
        var plan = new AnimatorPlan(states, root.Elements("Transition").Select(ReadTransition));
        Check(plan, root);
        return plan;
    }

    public Clip? ReadClip(string text) => Parse(text) is { Name.LocalName: "Clip" } root ? ReadClip(root, Path.GetFileNameWithoutExtension(file)) : null;

    XElement? Parse(string text)
    {
        try
        {
            // Keeps line positions on the elements, so that later problems can point into the
            // text.
            return XDocument.Parse(text, LoadOptions.SetLineInfo).Root;
        }
        catch (XmlException error)
        {
            Report(new TemplateProblem(file, error.LineNumber, error.Message));
            return null;
        }
    }

    AnimatorState ReadState(XElement element)
    {
        var name = Text(element, "Name") ?? "";
        var clip = ReadClip(element, name);
        // A clip found by path brings its tracks, events and length, and replaces those written
        // inside the state; it loops if either side says so. If none is found, the state keeps
        // what it holds itself.
        if (Text(element, "Clip") is { } path)
        {
            if (findClip(path) is { } found)
                clip = new Clip(name, found.Tracks, found.Events, found.Length, clip.Loops || found.Loops);
            else
                Report(element, $"there is no clip {path}");
        }
        return new AnimatorState(name, clip, Text(element, "Next"), (int)Number(element, "Layer"), Number(element, "Blend"));
    }

    /// <summary>
    /// A missing Length gives 0, on which Clip takes the time of its last key or event. Tracks that
    /// ReadTrack refused are null and drop out here.
    /// </summary>
    Clip ReadClip(XElement element, string name) => new(
        name,
        element.Elements("Track").Select(ReadTrack).OfType<Track>(),
        element.Elements("Event").Select(moment => new ClipEvent(Number(moment, "At"), Text(moment, "Method") ?? "", Text(moment, "Text") ?? "")),
        Number(element, "Length"),
        Text(element, "Loop") == "true");

    /// <summary>
    /// Both a missing From and "Any" become null, which the animator takes as any state of the
    /// layer.
    /// </summary>
    static AnimatorTransition ReadTransition(XElement element) =>
        new(Text(element, "Trigger") ?? "", Text(element, "To") ?? "", Text(element, "From") is { } from && from != Any ? from : null);

    Track? ReadTrack(XElement element)
    {
        var field = Text(element, "Field") ?? "";
        if (TrackTarget.TypeOf(field) is not { } type)
        {
            Report(element, $"there is no field {field}");
            return null;
        }
        // Keys may stand in any order in the text; those with the same time keep their written
        // order.
        var keys = element.Elements("Key").Select(key => ReadKey(key, field, type)).OrderBy(key => key.At);
        return new Track(Text(element, "Path") ?? "", field, [.. keys]);
    }

    TrackKey ReadKey(XElement element, string field, Type type)
    {
        var at = Number(element, "At");
        var text = Text(element, "Value") ?? "";
        // Values that cannot glide are kept as objects beside zeroed numbers. A text that cannot
        // be read is reported, yet its key stays, with a null value.
        if (!TrackTarget.Glides(type))
        {
            var value = FieldText.CanParse(type) ? FieldText.Parse(type, text) : null;
            if (value is null)
                Report(element, $"\"{text}\" is no {type.Name}");
            return new TrackKey(at, default, value);
        }
        var curve = Text(element, "Curve") is { } name ? Curve.Parse(name) : null;
        // Slopes are read with an empty field name, so the defaults for scale and rotation do not
        // touch them: "2 3" on localScale is (2, 3, 1, 0) as a value but (2, 3, 0, 0) as a slope.
        return new TrackKey(at, Numbers(element, text, field, type))
        {
            Curve = curve,
            In = Text(element, "In") is { } coming ? Numbers(element, coming, "", type) : default,
            Out = Text(element, "Out") is { } leaving ? Numbers(element, leaving, "", type) : default,
        };
    }

    /// <summary>One number turns about z, or scales both sides; two keep the depth as it is.</summary>
    Vector4 Numbers(XElement source, string text, string field, Type type)
    {
        if (type == typeof(Color))
            return Color.TryParse(text, out var color) ? new Vector4(color.R, color.G, color.B, color.A) : Wrong(source, text, type);
        var depth = field == "localScale" ? 1 : 0;
        // The arms for rotation and scale must come before the general one for a single number:
        // "90" is (0, 0, 90, 0) for localRotation, "2" is (2, 2, 1, 0) for localScale, and either
        // is only an x elsewhere.
        return FieldText.Numbers(text) switch
        {
            [var angle] when field == "localRotation" => new Vector4(0, 0, angle, 0),
            [var size] when field == "localScale" => new Vector4(size, size, 1, 0),
            [var x] => new Vector4(x, 0, 0, 0),
            [var x, var y] => new Vector4(x, y, depth, 0),
            [var x, var y, var z] => new Vector4(x, y, z, 0),
            [var x, var y, var z, var w] => new Vector4(x, y, z, w),
            _ => Wrong(source, text, type),
        };
    }

    Vector4 Wrong(XElement source, string text, Type type)
    {
        Report(source, $"\"{text}\" is no {type.Name}");
        return default;
    }

    /// <summary>
    /// Only reports: the plan is returned all the same, and the animator passes over a transition
    /// or Next whose state it cannot find.
    /// </summary>
    void Check(AnimatorPlan plan, XElement root)
    {
        foreach (var element in root.Elements())
            foreach (var name in new[] { Text(element, "To"), Text(element, "Next"), Text(element, "From") })
                if (name is not null && name != Any && plan.Find(name) is null)
                    Report(element, $"there is no state {name}");
    }

    static string? Text(XElement element, string attribute) => element.Attribute(attribute)?.Value;

    /// <summary>
    /// A missing attribute is a silent 0, an unreadable one a reported 0. The invariant culture
    /// makes "0.5" read the same on computers that write a decimal comma.
    /// </summary>
    float Number(XElement element, string attribute)
    {
        if (Text(element, attribute) is not { } text)
            return 0;
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number))
            return number;
        Report(element, $"\"{text}\" is no number");
        return 0;
    }

    void Report(XElement source, string message) => Report(TemplateText.Problem(file, source, message));

    void Report(TemplateProblem problem)
    {
        if (report is null)
            Log.Error(problem.ToString());
        else
            report(problem);
    }
}
