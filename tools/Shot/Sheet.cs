/*
 * Lays pictures out in a grid on one bitmap, with a caption under each cell. Begin must come
 * first, since it draws the captions and takes the bitmap on which Add then paints; Save writes
 * what has gathered there. Begin uses the stage itself, so whatever was shown before is gone.
 */
using System.Numerics;
using SkiaSharp;
using Tamberlow.Engine;

namespace Tamberlow.Shot;

/// <summary>Pictures of many templates side by side, each with its name.</summary>
sealed class Sheet(string[] names)
{
    const int Margin = 12, Caption = 24;

    readonly int _columns = (int)MathF.Ceiling(MathF.Sqrt(names.Length));
    SKBitmap _picture = new();

    /// <summary>
    /// Rows are rounded up: 7 names give 3 columns and (7 + 2) / 3 = 3 rows.
    /// </summary>
    Vector2 Cell => new((float)Screen.DesignWidth / _columns, (float)Screen.DesignHeight / ((names.Length + _columns - 1) / _columns));

    /// <summary>Begins with a picture of all names.</summary>
    public void Begin()
    {
        // The sheet has the design size, whatever size the templates are shown at; that size is
        // put back at the end.
        var width = Screen.Width;
        var height = Screen.Height;
        Screen.Resize(Screen.DesignWidth, Screen.DesignHeight);
        Stage.Show(null);
        Loop.Advance(0);
        var root = Stage.Root;
        for (var i = 0; i < names.Length; i++)
        {
            // Counted from the top, 24 pixels above the lower edge of the cell; the next line
            // turns Y over for the camera.
            var middle = new Vector2(i % _columns + 0.5f, i / _columns + 1) * Cell - new Vector2(0, Margin + Caption / 2);
            var place = root.ToLocal(Camera.Main!.ToWorld(new Vector2(middle.X, Screen.Height - middle.Y)));
            var label = new SceneObject("Caption", root) { Position = place, Scale = new Vector3(Caption) }.Add<Label>();
            label.Text = Label.Literal(names[i]);
        }
        Loop.Advance(0);
        _picture = Snapshot.Take();
        Screen.Resize(width, height);
    }

    /// <summary>Adds the part of a picture that a template takes up, made smaller where it is larger than its cell.</summary>
    public void Add(int number, SKBitmap picture, Rect area)
    {
        if (area.Width < 1 || area.Height < 1)
            return;
        var corner = new Vector2(number % _columns, number / _columns) * Cell;
        // Three margins in height: above the picture, between it and the caption, and below the
        // caption.
        var room = Cell - new Vector2(2 * Margin, 3 * Margin + Caption);
        // An area of 800 x 200 in a room of 400 x 300 gets 0.5; a small one keeps its size.
        var scale = Math.Min(1, Math.Min(room.X / area.Width, room.Y / area.Height));
        var x = corner.X + (Cell.X - area.Width * scale) / 2;
        var y = corner.Y + Margin + (room.Y - area.Height * scale) / 2;
        using var canvas = new SKCanvas(_picture);
        using var image = SKImage.FromBitmap(picture);
        // The area counts from the bottom, the bitmap from the top: Y = 780 with height 200 in a
        // picture 1080 high is read from row 100 to 300.
        canvas.DrawImage(image,
            new SKRect(area.X, picture.Height - area.Y - area.Height, area.X + area.Width, picture.Height - area.Y),
            new SKRect(x, y, x + area.Width * scale, y + area.Height * scale),
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    public void Save(string path) => Snapshot.Save(_picture, path);
}
