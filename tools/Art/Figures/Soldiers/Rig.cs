namespace Tamberlow.Art.Figures.Soldiers;

/// <summary>Where a joint sits on its parent, how it is turned (degrees) and sized at rest. Higher orders are drawn in front.</summary>
public record Joint(string Name, string? Parent, float X, float Y, float Turn = 0, int Order = 0, float Size = 1);

/// <summary>What a joint adds to its rest at a moment. The way to the next key eases in and out, or only speeds up if it is sharp.</summary>
public record Key(float At, float Turn = 0, float X = 0, float Y = 0, float Size = 1, bool Sharp = false);

/// <summary>A moment of a clip that the game wants to know about.</summary>
public record Mark(float At, string Name);

/// <summary>A colour at a moment, with alpha.</summary>
public record Hue(float At, string Color);

/// <param name="Colors">by component and field, what a motion does to the figure's colours</param>
public record Clip(float Length, bool Loop, Dictionary<string, Key[]> Tracks, Mark[] Marks, Dictionary<string, Hue[]>? Colors = null)
{
    /// <summary>The same motion in another time.</summary>
    public Clip Paced(float pace) =>
        new(Length * pace, Loop,
            Tracks.ToDictionary(track => track.Key, track => Array.ConvertAll(track.Value, key => key with { At = key.At * pace })),
            Array.ConvertAll(Marks, mark => mark with { At = mark.At * pace }),
            Colors?.ToDictionary(track => track.Key, track => Array.ConvertAll(track.Value, hue => hue with { At = hue.At * pace })));
}

public record Part(string Joint, string Sprite);

public record FigureData(string Name, string Body, string Size, float Scale, float Pace, string Attack, Part[] Parts);

/// <summary>All that the game needs to move figures, as it stands in figures.json.</summary>
public record FigureBook(Dictionary<string, Joint[]> Bodies, Dictionary<string, Clip> Clips, Dictionary<string, FigureData> Figures);
