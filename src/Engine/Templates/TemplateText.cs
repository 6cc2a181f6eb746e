using System.Xml;
using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>The attributes of one template file as they are meant: with styles, parameters and shared values filled in.</summary>
sealed class TemplateText(TemplateLibrary library, string file)
{
    /// <summary>Attributes that steer the reading and are no fields.</summary>
    static readonly HashSet<string> Steering = ["Style", "If", "Repeat", "Component", "Template", "Path"];

    public string File => file;

    /// <summary>The parameters, and "i" inside a repeated element.</summary>
    public Dictionary<string, string> Values { get; } = [];

    public string Of(XElement element, string attribute) => element.Attribute(attribute) is { } found ? Fill(found) : "";

    public string Fill(XAttribute attribute) => Fill(attribute.Value, attribute);

    string Fill(string text, XObject source)
    {
        try
        {
            return TemplateExpression.Fill(text, name => Values.GetValueOrDefault(name) ?? library.Styles.Value(name));
        }
        catch (FormatException error)
        {
            Report(source, error.Message);
            return "";
        }
    }

    /// <summary>The fields that an element sets: first what its styles say, then its own attributes.</summary>
    public IEnumerable<(string Name, string Text, XObject Source)> FieldsOf(XElement element)
    {
        foreach (var style in StylesOf(element))
            foreach (var (name, text) in style)
                if (element.Attribute(name) is null)
                    yield return (name, Fill(text, element), element);
        foreach (var attribute in element.Attributes())
            if (!Steering.Contains(attribute.Name.LocalName))
                yield return (attribute.Name.LocalName, Fill(attribute), attribute);
    }

    /// <summary>The style called as the element itself, which all of its kind have, and those it names.</summary>
    IEnumerable<IReadOnlyDictionary<string, string>> StylesOf(XElement element)
    {
        if (library.Styles.Find(element.Name.LocalName) is { } common)
            yield return common;
        foreach (var name in Of(element, "Style").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            if (library.Styles.Find(name) is { } style)
                yield return style;
            else
                Report(element, $"there is no style {name}");
    }

    public float Number(string text, XObject source) => FieldText.Parse(typeof(float), text) is float number ? number : Wrong(text, source, 0f);

    /// <summary>Reports a text that is no value of a type, and goes on with another one.</summary>
    public T Wrong<T>(string text, XObject source, T instead, Type? type = null)
    {
        Report(source, $"\"{text}\" is no {(type ?? typeof(T)).Name}");
        return instead;
    }

    public void Report(XObject source, string message) => library.Report(Problem(file, source, message));

    public static TemplateProblem Problem(string file, XObject source, string message) => new(file, LineOf(source), message);

    public static int LineOf(XObject source) => ((IXmlLineInfo)source).LineNumber;
}
