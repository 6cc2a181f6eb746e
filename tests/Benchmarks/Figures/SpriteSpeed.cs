using System.Numerics;
using Tamberlow.Engine;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>
/// Submits 10,000 small sprites beside the sprite batch that C# games commonly use. That one is told of every sprite
/// in every frame; ours keeps them on the graphics card until they change, so standing and moving ones are measured.
/// What the card's driver does with them is left out on both sides, for here it is a program that draws.
/// </summary>
sealed class SpriteSpeed : IFigure
{
    public const int Count = 10_000, Size = 12, Frames = 500;
    public const double Median = 0.5;

    /// <summary>Where a sprite stands in a frame, in pixels.</summary>
    public static Vector2 Place(int sprite, int frame)
    {
        const int Columns = 125;
        return new Vector2(sprite % Columns * Size + frame % 8, sprite / Columns * Size + frame % 5);
    }

    public void Measure()
    {
        var theirs = SpriteBatchGame.Measure();
        Stage.Open();
        var sprites = new SceneObject[Count];
        for (var i = 0; i < Count; i++)
            sprites[i] = Make();
        Stage.Settle();
        Graphics.HearNoMore();
        var standing = Figure.Milliseconds(Snapshot.Draw, Frames, Median);
        var frame = 0;
        var moving = Figure.Milliseconds(() =>
        {
            frame++;
            for (var i = 0; i < Count; i++)
                sprites[i].Position = new Vector3(Place(i, frame) * Screen.RootScale - Vector2.One, 0);
            Snapshot.Draw();
        }, Frames, Median);
        Figure.Print("sprites_vs_monogame", theirs / moving);
        Figure.Print("standing_sprites_vs_monogame", theirs / standing);
        Figure.Print("monogame_sprites_ms", theirs);
        Figure.Print("sprites_ms", moving);
        Figure.Print("standing_sprites_ms", standing);
    }

    static SceneObject Make()
    {
        var place = new SceneObject("Sprite");
        var sprite = place.Add<WorldSprite>();
        sprite.Picture = Stage.AnyPicture;
        sprite.Size = new Vector2(Size) * Screen.RootScale;
        return place;
    }
}
