namespace Tamberlow.Game.Tests;

/// <summary>Tests that use the one running game of the process: its clock, its data folder, its singletons.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class RunningGame
{
    public const string Name = "Game";
}
