/*
 * Checks the tables in two passes. The first builds them through the Groups of a GameDataManager
 * and notes each finished file with its row class; the second goes over the lines again with
 * checks made from the marks on that class. Only if both find nothing do the rules across tables
 * run, since they need a complete set. The passes share the lists of one instance: the cell checks
 * fill named and names, which the later steps read, so their order matters.
 */
using System.Globalization;
using System.Reflection;

namespace Tamberlow.Data;

/// <summary>A cell that names something outside the tables.</summary>
public readonly record struct NamedCell(string File, int Line, string Column, Type Kind, string Name);

/// <summary>Reads all tables and tells everything that is wrong with them, each fault with its file, line and column.</summary>
public sealed class TableCheck
{
    /// <summary>The tables in which things of a kind are rows.</summary>
    static readonly Dictionary<int, string> ItemTables = new()
    {
        [(int)AllResourceType.NormalItem] = "enormalitem.csv",
        [(int)AllResourceType.PartsItem] = "epartsitem.csv",
        [(int)AllResourceType.BoxItem] = "eboxitem.csv",
        [(int)AllResourceType.Jewerly] = "ejewelry.csv",
        [(int)AllResourceType.Hero] = "ehero.csv",
    };

    /// <summary>Tables whose rows are there for others: what no other table names is never met in the game.</summary>
    static readonly string[] Served = ["enormalitem.csv", "eboxitem.csv", "esetitem.csv", "eitemaddabilitytype.csv", "eskill.csv", "eskilladdeffect.csv"];

    readonly TableSource tables;
    readonly List<string> faults = [];
    readonly List<NamedCell> names = [];
    /// <summary>
    /// The ids of a table by file and key column, filled by Keys at the first question, so that a
    /// table is not read again for each cell that refers to it.
    /// </summary>
    readonly Dictionary<(string, string), HashSet<int>> keys = [];
    /// <summary>
    /// The rows, as file and id, that some cell refers to. CheckRow fills it, and Read compares the
    /// Served tables with it.
    /// </summary>
    readonly HashSet<(string, int)> named = [];

    TableCheck(TableSource tables) => this.tables = tables;

    /// <summary>Every fault, and every text, sprite and help page that the tables name.</summary>
    public static (IReadOnlyList<string> Faults, IReadOnlyList<NamedCell> Names) Run(TableSource tables)
    {
        var check = new TableCheck(tables);
        check.Read();
        return (check.faults, check.names);
    }

    void Read()
    {
        List<(string File, Type Row)> found = [];
        tables.Finished = (file, row, csv) =>
        {
            found.Add((file, row));
            if (csv.value != null)
                faults.AddRange(csv.Unread.Select(column => $"{file}: nothing reads column \"{column}\""));
        };
        var game = new GameDataManager();
        // Load would stop at the first broken table; here each group is tried by itself, so one
        // run can report several.
        foreach (var read in game.Groups)
            Try(() => read(tables));
        // Taken back before the second pass, as a later call would add to found while the loop
        // below goes through it, and that throws.
        tables.Finished = null;
        foreach (var (file, row) in found)
            CheckCells(file, row);
        // A group that failed has left its table null, and the rules below would trip over it. The
        // names returned then lack those of the layouts.
        if (faults.Count > 0)
            return;
        faults.AddRange(TableRules.Broken(game));
        // If no checked cell refers to row 7 of eskill.csv, this reports "eskill.csv: nothing
        // leads to row 7". It relies on CheckCells having run for all files.
        faults.AddRange(from table in Served from id in Keys(table, "idx") where !named.Contains((table, id)) select $"{table}: nothing leads to row {id}");
        faults.AddRange(names.Where(cell => cell.Kind == typeof(HelpPageAttribute) && game.Help(cell.Name) == null)
            .Select(cell => $"{cell.File}, line {cell.Line}, column \"{cell.Column}\": there is no help page {cell.Name}"));
        names.AddRange(Layouts(game));
    }

    /// <summary>What the layouts name; they have no lines that could be told.</summary>
    static IEnumerable<NamedCell> Layouts(GameDataManager game)
    {
        NamedCell Text(string file, string element, string key) => new(file, 0, element, typeof(TextAttribute), key);
        var buildings = game.GetBuildingUiList().SelectMany(b => b.tabInfo.Select(tab => tab.Name).Append(b.Name).Append(b.Description))
            .Select(key => Text("VoUiBuilding2.xml", "Name", key));
        var help = game._help.All.SelectMany(topic => (topic.pages ?? []).SelectMany(page => page.nodes ?? [])
            .Where(node => node.type == VoGdHelp.NodeType.Text).Select(node => node.data).Append(topic.title)).Select(key => Text("VoHelp.xml", "Help", key));
        // Only with id 0 is the target of an action taken as a text key; the others are passed
        // over.
        var tutorial = game.GetAllTutorial().SelectMany(step => step.actions ?? []).Where(action => action.id == 0)
            .Select(action => Text("VoTutorial.xml", "Action", action.target));
        return buildings.Concat(help).Concat(tutorial);
    }

    /// <summary>
    /// A group gives one message at most, as its reading ends at the throw. Exceptions of other
    /// kinds pass through and end the whole check.
    /// </summary>
    void Try(Action read)
    {
        try
        {
            read();
        }
        catch (TableException e)
        {
            faults.Add(e.Message);
        }
    }

    void CheckCells(string file, Type row)
    {
        Action<CSVReader>[] checks = [.. Checks(file, row, "")];
        foreach (var csv in tables.Lines(file))
        {
            // Six cells under five headers are a fault; a line with fewer cells than headers is
            // not reported here.
            if (csv.value!.Length > csv.GetHeaders().Count)
                faults.Add($"{file}, line {csv.Line}: there are more cells than columns");
            foreach (var check in checks)
                check(csv);
        }
    }

    IEnumerable<Action<CSVReader>> Checks(string file, Type row, string suffix)
    {
        foreach (var (field, columns, type) in RowReader.Fields(row, suffix))
        {
            for (var i = 0; i < columns.Length; i++)
            {
                // Column and number are declared inside the loop so that each check keeps its own.
                // The checks run later, when a captured i would already have its final value.
                var column = columns[i];
                var number = i + 1;
                if (field.GetCustomAttribute<RowOfAttribute>() is { } other)
                    yield return csv => CheckRow(file, csv, column, other.Table, other.Key);
                // The kind stands in another column of the same line: for the second element
                // "Kind{0}" becomes Kind2, and its value picks the table. A kind without an entry
                // in ItemTables gives null, which CheckRow skips.
                if (field.GetCustomAttribute<ItemOfAttribute>() is { } item)
                    yield return csv => CheckRow(file, csv, column,
                        ItemTables.GetValueOrDefault(csv.GetInt(string.Format(CultureInfo.InvariantCulture, item.Kind, number))), "idx");
                if (field.GetCustomAttribute<NamesAttribute>() is { } named)
                    yield return csv => Note(file, csv, column, named);
                // Goes down into a record with the same suffix that RowReader uses, so both arrive
                // at the same column names.
                if (!RowReader.IsCell(type))
                    foreach (var check in Checks(file, type, $"{number}"))
                        yield return check;
            }
        }
    }

    void CheckRow(string file, CSVReader csv, string column, string? table, string key)
    {
        // Zero and negative ids count as no reference and are neither looked up nor noted.
        if (table == null || csv.GetInt(column) is not (var id and > 0))
            return;
        named.Add((table, id));
        if (!Keys(table, key).Contains(id))
            faults.Add($"{file}, {csv.Bad(column, $"{table} has no row {id}").Message}");
    }

    void Note(string file, CSVReader csv, string column, NamesAttribute named)
    {
        // With an Ending of 2, "Hero_1" is noted as "Hero". A name no longer than the ending is
        // left out, and so is an empty one.
        var ending = named is TextAttribute text ? text.Ending : 0;
        if (csv.GetString(column) is { } name && name.Length > ending)
            names.Add(new(file, csv.Line, column, named.GetType(), name[..^ending]));
    }

    HashSet<int> Keys(string table, string key)
    {
        if (!keys.TryGetValue((table, key), out var found))
            keys[(table, key)] = found = [.. tables.Lines(table).Select(row => row.GetInt(key))];
        return found;
    }
}
