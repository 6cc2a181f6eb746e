using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>How the world's rows are written. A new kind of row needs its line here and a table in <see cref="World"/>.</summary>
[JsonSourceGenerationOptions(UseStringEnumConverter = true)]
[JsonSerializable(typeof(Account))]
[JsonSerializable(typeof(Almanac))]
[JsonSerializable(typeof(Guild))]
[JsonSerializable(typeof(Harbour))]
[JsonSerializable(typeof(Isles))]
[JsonSerializable(typeof(Letter))]
[JsonSerializable(typeof(Player))]
[JsonSerializable(typeof(Replay))]
[JsonSerializable(typeof(Town))]
sealed partial class Kept : JsonSerializerContext;
