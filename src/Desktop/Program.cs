/*
 * Starts the game in a fixed order: options, server addresses, game start, icon, window; a step
 * that fails before the window ends the program with exit code 1.
 */
using Tamberlow.Core;
using Tamberlow.Engine;
using Tamberlow.Platform;

var options = new Queue<string>(args);
// A --player with no name after it is refused just like an unknown option.
while (options.TryDequeue(out var option))
    if (option == "--verbose")
        Log.IsVerbose = true;
    else if (option != "--player" || !options.TryDequeue(out var player) || !LocalServer.PlayAs(player))
        return Refuse("Tamberlow [--player NAME] [--verbose]    A name has letters, digits and blanks.");
try
{
    // The value is dropped: reading it here brings its errors to this catch.
    _ = ServerAddresses.Current;
}
catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
{
    return Refuse($"{error.Message} Mend it, or take it from the game's package again.");
}
if (!GameStart.Open())
    return 1;
using (var icon = typeof(Program).Assembly.GetManifestResourceStream("icon")!)
    WindowIcon.Show(icon);
GameWindow.Run();
return 0;

static int Refuse(string trouble)
{
    SystemMessage.Show("Tamberlow", trouble);
    return 1;
}
