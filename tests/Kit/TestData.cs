namespace Tamberlow.Kit;

public static class TestData
{
    /// <summary>No test touches the settings of whoever runs it. Every test project says so when it is loaded.</summary>
    public static void UseOwnFolder() => DataFolder.Path = NewFolder();

    /// <summary>A folder that lasts as long as the tests run.</summary>
    public static string NewFolder()
    {
        var folder = Directory.CreateTempSubdirectory("tamberlow-tests-");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Remove(folder);
        return folder.FullName;
    }

    static void Remove(DirectoryInfo folder)
    {
        try
        {
            folder.Delete(recursive: true);
        }
        catch (IOException)
        {
            // A game that still runs writes into it to the last moment; the system clears the rest.
        }
    }
}
