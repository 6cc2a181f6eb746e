using Tamberlow.Core;
using Tamberlow.Engine;
using Tamberlow.Platform;

if (args is ["--player", { Length: > 0 } player])
    LocalServer.PlayAs(player);
else if (args.Length > 0)
{
    Log.Error("Tamberlow [--player NAME]");
    return 1;
}
if (!GameStart.Open())
    return 1;
GameWindow.Run();
return 0;
