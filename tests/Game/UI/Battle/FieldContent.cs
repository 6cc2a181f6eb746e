using System.Text.Json;
using Tamberlow.Art.Figures.Beasts;
using Tamberlow.Art.Figures.Soldiers;

namespace Tamberlow.Game.Tests.UI.Battle;

/// <summary>A battle field without a window, with the real tables and the real motions of all soldiers.</summary>
static class FieldContent
{
    static readonly JsonSerializerOptions CamelCase = new() { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };

    static FieldContent() =>
        Figure.Book = Json.Read<Engine.FigureBook>(JsonSerializer.Serialize(Menagerie.Join(Barracks.Muster(Army.All)), CamelCase));

    public static Headless Start(int framesPerSecond = 60) => GameContent.Start(framesPerSecond: framesPerSecond);
}
