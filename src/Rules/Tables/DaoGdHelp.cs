/*
 * Reads nested help topics from VoHelp.xml and finds them by key path. Topic calls itself for
 * inner topics and adds each finished one to the flat _list, so one search reaches every depth
 * while helps keeps the tree. Nodes does the same for what a page shows. ListOrNone turns an empty
 * result into null, which readers of helps, pages and nodes must expect.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Tamberlow.Data;

/// <summary>A help topic with its pages; topics nest.</summary>
public sealed class VoGdHelp
{
    public string title = "", image = "", key = "";
    /// <summary>The keys from the root topic down to this one, as topics are asked for and as their buttons nest.</summary>
    public string fullKeyPath = "", ObjPath = "";
    public bool isRoot;
    public List<VoGdHelp>? helps;
    public List<Page>? pages;

    public sealed class Page
    {
        public string title = "", key = "";
        public List<Node>? nodes;
    }

    public enum NodeType { Image, Text }

    public sealed class Node
    {
        public NodeType type;
        public string data = "", additionalData = "";
        public float indent;
        public List<Node>? nodes;
    }
}

public sealed class DaoGdHelp
{
    readonly List<VoGdHelp> _list = [];

    /// <summary>
    /// Select is lazy and Topic fills _list as it runs, so ToList is what makes the reading happen.
    /// </summary>
    public DaoGdHelp(TableSource tables) => tables.Xml("VoHelp.xml", root => root.Elements("Help").Select(topic => Topic(topic, null)).ToList());

    public IReadOnlyList<VoGdHelp> All => _list;
    public List<VoGdHelp> GetRootHelps() => _list.FindAll(h => h.isRoot);
    /// <summary>
    /// Whole paths are compared, case included: topic b inside a is found as a/b, not as b.
    /// </summary>
    public VoGdHelp? GetHelp(string fullkeyPath) => _list.Find(h => h.fullKeyPath == fullkeyPath);

    /// <summary>Reads a topic with all below it; the list holds inner topics before the outer one.</summary>
    VoGdHelp Topic(XElement element, VoGdHelp? parent)
    {
        var key = Text(element, "key");
        var topic = new VoGdHelp
        {
            title = Text(element, "title"),
            image = Text(element, "image"),
            key = key,
            fullKeyPath = parent == null ? key : $"{parent.fullKeyPath}/{key}",
            ObjPath = parent == null ? key : $"{parent.ObjPath}/Childs/{key}",
            isRoot = parent == null,
        };
        // The outer topic must exist by now, since inner ones build their paths on its own: key b
        // under a gives a/b, and a/Childs/b in ObjPath.
        topic.helps = ListOrNone(element.Elements("Help").Select(inner => Topic(inner, topic)));
        topic.pages = ListOrNone(element.Elements("Page").Select(page => new VoGdHelp.Page
        {
            title = Text(page, "title"),
            key = Text(page, "key"),
            nodes = Nodes(page),
        }));
        // Nodes placed right under a topic, outside a page, are logged and not kept.
        foreach (var node in Nodes(element) ?? [])
            Log.Error($"{topic.title} - {key} : page is not existing and try to add node [{node.data},{node.additionalData}]");
        _list.Add(topic);
        return topic;
    }

    /// <summary>
    /// Elements not named exactly Image or Text are skipped, which also keeps Enum.Parse from
    /// failing.
    /// </summary>
    static List<VoGdHelp.Node>? Nodes(XElement parent) => ListOrNone(
        from element in parent.Elements()
        where Enum.IsDefined(typeof(VoGdHelp.NodeType), element.Name.LocalName)
        let type = Enum.Parse<VoGdHelp.NodeType>(element.Name.LocalName)
        select new VoGdHelp.Node
        {
            // A missing indent becomes 5 for an image and 50 for a text. One that is given is read
            // with a decimal point whatever the machine's culture, and throws if it is no number.
            type = type,
            data = Text(element, "data"),
            additionalData = Text(element, "additionalData"),
            indent = element.Attribute("indent") is { } indent ? float.Parse(indent.Value, CultureInfo.InvariantCulture)
            : type == VoGdHelp.NodeType.Image ? 5 : 50,
            nodes = Nodes(element),
        });

    static string Text(XElement element, string attribute) => (string?)element.Attribute(attribute) ?? "";

    static List<T>? ListOrNone<T>(IEnumerable<T> items) => items.ToList() is { Count: > 0 } list ? list : null;
}
