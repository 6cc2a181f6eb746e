using System.Numerics;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>Many templates side by side, each with its name.</summary>
static class Sheet
{
    const float Margin = 24, Caption = 28;

    public static void Fill(SceneObject root, string[] names)
    {
        var columns = (int)MathF.Ceiling(MathF.Sqrt(names.Length));
        var rows = (names.Length + columns - 1) / columns;
        var cell = new Vector2(Screen.DesignWidth, Screen.DesignHeight) / new Vector2(columns, rows);
        for (var i = 0; i < names.Length; i++)
        {
            var place = new SceneObject(names[i], root)
            {
                Position = new Vector3((i % columns + 0.5f) * cell.X - Screen.DesignWidth / 2f, Screen.DesignHeight / 2f - (i / columns + 0.5f) * cell.Y, 0),
            };
            Fill(place, names[i], cell - new Vector2(Margin));
        }
    }

    static void Fill(SceneObject place, string name, Vector2 room)
    {
        var caption = new SceneObject("Caption", place) { Position = new Vector3(0, Caption / 2 - room.Y / 2, -1), Scale = new Vector3(Caption) }.Add<Label>();
        caption.Text = Label.Literal(name);
        var shown = new SceneObject("Shown", place);
        TemplateLibrary.Main.Find(name)?.Instantiate(shown);
        if (WidgetArea.Around(shown) is not { Width: > 0, Height: > 0 } area)
            return;
        var scale = Math.Min(1, Math.Min(room.X / area.Width, (room.Y - 2 * Caption) / area.Height));
        shown.Scale = new Vector3(scale, scale, 1);
        shown.Position = new Vector3(-area.Center * scale, 0);
    }
}
