/*
 * Gives the tests their own data folder before other code here runs.
 */
using System.Runtime.CompilerServices;

static class Settings
{
    [ModuleInitializer]
    internal static void Begin() => TestData.UseOwnFolder();
}
