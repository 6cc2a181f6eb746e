global using Tamberlow.Core;
global using Tamberlow.Data;
global using Tamberlow.Net;
global using static Tamberlow.Core.Enums;
global using static Tamberlow.Core.Enums.AllResourceType;
global using static Tamberlow.Data.Rulebook;
