using Tamberlow.Core;
using Tamberlow.Engine;

if (!GameStart.Open())
    return 1;
GameWindow.Run();
return 0;
