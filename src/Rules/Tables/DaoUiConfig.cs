using System.Globalization;
using System.Xml.Linq;

namespace Tamberlow.Data;

/// <summary>A tab of a building's popup.</summary>
public class TabInfo
{
    [Column("idx")] public int Idx;
    [Text] public string Name = "";
    /// <summary>The building level from which it shows.</summary>
    [Strict] public int Level = 1;
    [Sprite] public string IconName = "";
    [HelpPage] public string Help = "";

    /// <summary>What the tab is called where the text of its name means another thing, too.</summary>
    public string? Title { get; set; }

    public int BuildingIdx { get; set; }
    public bool IsEnabled { get; set; } = true;
    public List<string> TapNames { get; } = [];
}

/// <summary>A page of a full-size popup; pages of one group are its tabs.</summary>
[Strict]
public sealed class VoUiLargePopup : TabInfo
{
    public int Group;
    public string PfName = "";
    public bool Layout;
    [HelpPage] public string PageKey = "";
    /// <summary>The page is built anew whenever its tab is chosen.</summary>
    public bool RefreshWhenTabChange;
}

/// <summary>How a building's popup is laid out.</summary>
public sealed class VoUiBuilding
{
    /// <summary>The levels from which buildings show their looks, and what each look adds to the picture's name.</summary>
    static readonly (int Level, string Suffix)[] Looks = [(0, "_humble"), (3, "_grown"), (10, ""), (25, "_glorious"), (40, "_imperial"), (65, "_eternal")];

    public int idx, Btn1_LpopIdx, Btn2_LpopIdx, Btn3_LpopIdx;
    public string Name = "", ImgName = "", ObjName = "", Description = "", Btn1 = "", Btn2 = "", Btn3 = "", Btn4 = "", BtnOther = "";
    public string? DefaultTapName;

    public List<TabInfo> tabInfo { get; } = [];

    public List<TabInfo> GetValidTabs(int level) => tabInfo.FindAll(tab => tab.Level <= level);

    /// <summary>0 to 5.</summary>
    public static int GetLook(int level) => Array.FindLastIndex(Looks, look => look.Level <= level);

    /// <summary>The name of a picture that rises with a level.</summary>
    public static string GetPicture(string name, int level) => name + Looks[GetLook(level)].Suffix;
}

public sealed class DaoUiConfig
{
    const string BuildingFile = "VoUiBuilding2.xml";

    readonly List<VoUiBuilding> _buildingUiList;
    readonly List<VoUiLargePopup> _largepopupConflist;

    public DaoUiConfig(TableSource tables)
    {
        _buildingUiList = tables.Xml(BuildingFile, root => root.Descendants("VoUiBuilding").Select(ReadBuilding).ToList());
        _largepopupConflist = tables.Rows<VoUiLargePopup>("uilargepopup.csv");
    }

    public List<VoUiBuilding> GetBuildingUiList() => _buildingUiList;
    public VoUiBuilding? GetIdxToBuildingData(int idx) => _buildingUiList.Find(b => b.idx == idx);
    public VoUiBuilding? GetObjNameToBuildingData(string str) => _buildingUiList.Find(b => b.ObjName == str);
    public VoUiLargePopup? GetLargePopConfData(int idx) => _largepopupConflist.Find(p => p.Idx == idx);

    /// <summary>All pages of the popup that a page belongs to.</summary>
    public List<VoUiLargePopup> GetButtonGroupData(int idx, int level) =>
        _largepopupConflist.FindLast(p => p.Idx == idx) is { } page ? _largepopupConflist.FindAll(p => p.Group == page.Group) : [];

    /// <summary>A building's own values stand before its first tab; what follows a tab belongs to that tab.</summary>
    static VoUiBuilding ReadBuilding(XElement element)
    {
        var building = new VoUiBuilding();
        object target = building;
        foreach (var child in element.Elements())
        {
            if (child.Name != "TabInfo")
            {
                Set(target, child);
                continue;
            }
            var tab = new TabInfo();
            building.tabInfo.Add(tab);
            target = tab;
            foreach (var value in child.Elements())
                Set(tab, value);
        }
        building.DefaultTapName ??= building.tabInfo.FirstOrDefault()?.Name;
        building.tabInfo.ForEach(tab => tab.BuildingIdx = building.idx);
        return building;
    }

    static void Set(object target, XElement element)
    {
        var name = element.Name.LocalName;
        var text = element.Value;
        if (text.Length == 0)
            return;
        if (target is TabInfo tab && name == "TapName")
            tab.TapNames.Add(text);
        else if (target.GetType().GetField(name) is { } field)
            field.SetValue(target, Convert.ChangeType(text, field.FieldType, CultureInfo.InvariantCulture));
        else if (target.GetType().GetProperty(name) is { CanWrite: true } property)
            property.SetValue(target, Convert.ChangeType(text, property.PropertyType, CultureInfo.InvariantCulture));
    }
}
