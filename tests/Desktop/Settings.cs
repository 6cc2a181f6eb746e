using System.Runtime.CompilerServices;

// A running game is a process: its roots are single objects.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

static class Settings
{
    [ModuleInitializer]
    internal static void Begin() => TestData.UseOwnFolder();
}
