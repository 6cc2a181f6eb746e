using Tamberlow.Core;
using Tamberlow.Engine;
using Tamberlow.Platform;

var options = new Queue<string>(args);
while (options.TryDequeue(out var option))
    if (option == "--verbose")
        Log.IsVerbose = true;
    else if (option == "--player" && options.TryDequeue(out var player) && player.Length > 0)
        LocalServer.PlayAs(player);
    else
    {
        Log.Error("Tamberlow [--player NAME] [--verbose]");
        return 1;
    }
if (!GameStart.Open())
    return 1;
GameWindow.Run();
return 0;
