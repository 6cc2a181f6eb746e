namespace Tamberlow.Game.Tests;

/// <summary>Tests that use the one running game of the process: its clock, its data folder, its singletons.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class RunningGame : ICollectionFixture<RunningGame.EmptyDataFolder>
{
    public const string Name = "Game";

    /// <summary>Keeps the tests away from the files of whoever runs them.</summary>
    public sealed class EmptyDataFolder : IDisposable
    {
        readonly string _folder = Directory.CreateTempSubdirectory("tamberlow-").FullName;

        public EmptyDataFolder() => DataFolder.Path = _folder;

        public void Dispose()
        {
            Preferences.Finish();
            Directory.Delete(_folder, recursive: true);
        }
    }
}
