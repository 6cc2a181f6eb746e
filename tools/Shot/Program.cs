/*
 * Reads the arguments, opens content and window, and then does one thing: plays the game as host
 * or guest, shows a template in the viewer, or has Photographer follow, film or take pictures.
 * Errors in the log are counted throughout, and a single one makes the exit code 1.
 */
using System.Runtime.InteropServices;
using Tamberlow.Engine;
using Tamberlow.Shot;

if (Arguments.Read(args) is not { } arguments)
    return Arguments.Explain();
if (!Content.HasPictures)
{
    Console.Error.WriteLine("Pictures and fonts are missing. \"dotnet run --project tools/Packer\" makes them.");
    return 1;
}
var faults = 0;
Log.Written += (level, _) => faults += level == LogLevel.Error ? 1 : 0;
TestData.UseOwnFolder();
// Content loads on another thread while the window opens on this one; the result is awaited below,
// where a failure is thrown again as it was.
var content = Task.Run(() => Content.Open(arguments.Language));
if (GameWindow.Open("Tamberlow", hidden: !arguments.HasWindow) is not null)
    return 1;
content.GetAwaiter().GetResult();
if (arguments.IsGame)
{
    Screen.Resize(arguments.Width, arguments.Height);
    using var terminate = EndOn(PosixSignal.SIGTERM);
    using var interrupt = EndOn(PosixSignal.SIGINT);
    if (arguments.Guest is { } guest)
        Guest.Play(guest, arguments.Host, arguments.Language);
    else
        Host.Play(arguments);
    GameWindow.Close();
}
else if (Content.Find(arguments.Name, arguments.Attributes) is not { Length: > 0 } names)
    Log.Error($"There is no template or folder {arguments.Name}.");
else if (arguments.HasWindow)
    Viewer.Run(names[0], arguments.Language);
else
{
    Screen.Resize(arguments.Width, arguments.Height);
    // Following goes before filming, and a film shows only the first template found.
    if (arguments.Follows)
        Photographer.Follow(names, arguments);
    else if (arguments.Moments > 0)
        Photographer.Film(names[0], arguments);
    else
        Photographer.Take(names, arguments);
    GameWindow.Close();
}
Directory.Delete(DataFolder.Path, recursive: true);
// A name that finds nothing ends here too: it is logged as an error, and so counted.
return faults == 0 ? 0 : 1;

// The server that plays along takes these signals for its own end alone.
PosixSignalRegistration EndOn(PosixSignal signal) => PosixSignalRegistration.Create(signal, static _ => Environment.Exit(1));
