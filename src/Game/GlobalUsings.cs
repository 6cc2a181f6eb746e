global using Tamberlow.Core;
global using Tamberlow.Data;
global using Tamberlow.Engine;
global using Tamberlow.Net;
global using Tamberlow.Platform;
global using Tamberlow.UI;
global using static Tamberlow.Core.Enums;
global using static Tamberlow.Net.Speaking;
