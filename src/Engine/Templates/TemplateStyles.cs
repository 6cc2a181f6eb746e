/*
 * Reads the elements under a root once, in document order, into two dictionaries that TemplateText
 * consults while it fills attributes. Order matters: a style takes over its basis as read so far,
 * and a later duplicate name replaces the earlier one.
 */
using System.Xml.Linq;

namespace Tamberlow.Engine;

/// <summary>The named sets of attributes and the named values that all templates share.</summary>
sealed class TemplateStyles
{
    readonly Dictionary<string, string> _values = [];
    readonly Dictionary<string, Dictionary<string, string>> _styles = [];

    public TemplateStyles(TemplateLibrary library, XElement? file)
    {
        foreach (var element in file?.Elements() ?? [])
        {
            if (element.Name.LocalName == "Values")
                foreach (var value in element.Attributes())
                    _values[value.Name.LocalName] = value.Value;
            else
                Add(library, element);
        }
    }

    public string? Value(string name) => _values.GetValueOrDefault(name);

    public IReadOnlyDictionary<string, string>? Find(string name) => _styles.GetValueOrDefault(name);

    /// <summary>A style begins with all that its basis says.</summary>
    void Add(TemplateLibrary library, XElement element)
    {
        var attributes = new Dictionary<string, string>();
        if (element.Attribute("Basis")?.Value is { } basis)
        {
            // The basis is copied, so that what is set below does not change it; after an unknown
            // one the style keeps only its own attributes.
            if (Find(basis) is { } known)
                attributes = new(known);
            else
                library.Report(TemplateText.Problem("Styles", element, $"the style {basis} must stand before the one built on it"));
        }
        // Own attributes come last and win: Size 2 in the basis and Size 3 here give 3.
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName is not ("Name" or "Basis"))
                attributes[attribute.Name.LocalName] = attribute.Value;
        _styles[element.Attribute("Name")?.Value ?? ""] = attributes;
    }
}
