using System.Runtime.CompilerServices;
using Tamberlow.Engine;

namespace Tamberlow.Game.Tests;

static class TestData
{
    /// <summary>No test touches the settings of whoever runs it.</summary>
    [ModuleInitializer]
    internal static void UseOwnFolder() => DataFolder.Path = Directory.CreateTempSubdirectory("tamberlow-tests-").FullName;
}
