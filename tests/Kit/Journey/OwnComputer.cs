namespace Tamberlow.Kit;

/// <summary>A computer on which nobody has played yet: an empty data folder, and no other server than the test's.</summary>
public sealed class OwnComputer : IDisposable
{
    readonly ServerAddresses _server = ServerAddresses.Current;
    readonly string _folder = DataFolder.Path;

    public OwnComputer() => DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-start-").FullName;

    public void Dispose()
    {
        ServerAddresses.Current = _server;
        var own = DataFolder.Path;
        DataFolder.Path = _folder;
        Directory.Delete(own, recursive: true);
    }
}
