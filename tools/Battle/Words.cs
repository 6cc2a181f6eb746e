namespace Tamberlow.Battles;

/// <summary>What heroes, soldiers, armies and skills are called.</summary>
public static class Words
{
    sealed class Row
    {
        public string key = "", en = "";
    }

    /// <param name="folder">the folder content/Texts</param>
    public static Dictionary<string, string> Read(string folder) =>
        TableSource.Folder(folder).Rows<Row>("names.csv").ToDictionary(row => row.key, row => row.en);
}
