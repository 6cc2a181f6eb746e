using System.Xml.Linq;

namespace Tamberlow.Data;

/// <summary>A step of the tutorial. It starts, and ends, when all conditions of any one of its sets hold.</summary>
public sealed class VoGdTutorial
{
    public int id;
    /// <summary>The bit of the player's saved progress that stands for this step; below 0 it is not saved.</summary>
    public int saveId = -1;
    /// <summary>Steps that count as done together with this one, separated by commas.</summary>
    public string relatedIds = "";
    public bool canSkip, selfClearDisabled, checkNextOnComplete;
    public List<List<InfoNode>>? startConditions, endConditions;

    /// <summary>Whoever fulfils one of these sets knows it all already and is taught nothing.</summary>
    public List<List<InfoNode>>? knownConditions;
    public List<InfoNode>? actions;

    /// <summary>One condition or action: its kind and its arguments.</summary>
    public sealed class InfoNode
    {
        public int id;
        public string target = "", additionalInfo = "";
    }
}

public sealed class DaoGdTutorial(TableSource tables)
{
    readonly List<VoGdTutorial> _list = tables.Xml("VoTutorial.xml", root => root.Descendants("Tutorial").Select(Step).ToList());

    public List<VoGdTutorial> GetAllTutoData() => _list;
    public VoGdTutorial? GetTuto(int val) => _list.Find(t => t.id == val);

    static VoGdTutorial Step(XElement step) => new()
    {
        id = (int?)step.Attribute("id") ?? 0,
        saveId = (int?)step.Attribute("saveId") ?? -1,
        relatedIds = (string?)step.Attribute("relatedIds") ?? "",
        canSkip = Flag(step, "canSkip"),
        selfClearDisabled = Flag(step, "selfClearDisabled"),
        checkNextOnComplete = Flag(step, "checkNextOnComplete"),
        startConditions = Sets(step.Element("Start")),
        knownConditions = Sets(step.Element("Known")),
        endConditions = Sets(step.Element("End")),
        actions = step.Element("Actions") is { } actions ? Nodes(actions, "Action") : null,
    };

    static bool Flag(XElement step, string name) => bool.Parse((string?)step.Attribute(name) ?? "False");

    /// <summary>Conditions may stand in sets, or alone: then they are one set together. An empty set always holds.</summary>
    static List<List<VoGdTutorial.InfoNode>>? Sets(XElement? conditions) => conditions == null
        ? null
        : [.. conditions.DescendantsAndSelf().Where(set => set.Name == "ConditionSet" || set.Element("Condition") != null)
            .Select(set => Nodes(set, "Condition"))];

    static List<VoGdTutorial.InfoNode> Nodes(XElement parent, string name) => [.. parent.Elements(name).Select(node => new VoGdTutorial.InfoNode
    {
        id = (int?)node.Attribute("id") ?? 0,
        target = (string?)node.Attribute("target") ?? "",
        additionalInfo = (string?)node.Attribute("additionalInfo") ?? "",
    })];
}
