namespace Tamberlow.Data;

/// <summary>A feature and the player level that opens it. The first rows stand in the order of <c>FeatureLevelLimit</c>.</summary>
public sealed class VoGdLevelLimit
{
    public int idx, Level;
    /// <summary>FeatureID is the key that screens ask for, and the tab on which the building's popup opens.</summary>
    public string FeatureName = "", FeatureID = "";
    [Sprite] public string SpriteName = "";
    [Text] public string FeatureNameUI = "", FeatureDesc = "";
    [RowOf("ebuilding.csv")] public int BuildingID;
    [RowOf("uilargepopup.csv")] public int LargePopupID;
    [HelpPage] public string HelpKey = "";

    /// <summary>Nothing to do with, but something to see in the city.</summary>
    public bool IsSight => FeatureName == "SIGHT";
}

public sealed class DaoGdFeatureLevelLimit(TableSource tables)
{
    readonly List<VoGdLevelLimit> _dataList = tables.Rows<VoGdLevelLimit>("efeatureLimit.csv");

    public List<VoGdLevelLimit> GetFeatureLevels() => _dataList;
}
