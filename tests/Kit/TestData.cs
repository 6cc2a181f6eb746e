using Tamberlow.Engine;

namespace Tamberlow.Kit;

public static class TestData
{
    /// <summary>No test touches the settings of whoever runs it. Every test project says so when it is loaded.</summary>
    public static void UseOwnFolder() => DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-tests-").FullName;
}
