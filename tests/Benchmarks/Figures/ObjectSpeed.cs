using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>
/// The same sprites as objects of a scene, standing and moving, beside the sprite batch, which knows no scene. What the
/// card's driver does with them is left out on both sides.
/// </summary>
sealed class ObjectSpeed : IFigure
{
    const int Frames = 500;
    const double Median = 0.5;

    public void Measure()
    {
        var yardstick = SpriteBatchGame.Open();
        Graphics.HearNoMore(typeof(SpriteBatch).Assembly);
        var frame = 0;
        var theirs = Figure.Milliseconds(() => yardstick.Submit(frame++), Frames, Median);
        Stage.Open();
        var sprites = new SceneObject[Swarm.Count];
        for (var i = 0; i < Swarm.Count; i++)
            sprites[i] = Make();
        Stage.Settle();
        Graphics.HearNoMore();
        var standing = Figure.Milliseconds(Snapshot.Draw, Frames, Median);
        var moving = Figure.Milliseconds(() =>
        {
            frame++;
            for (var i = 0; i < Swarm.Count; i++)
                sprites[i].Position = new Vector3(Swarm.Place(i, frame) * Screen.RootScale - Vector2.One, 0);
            Snapshot.Draw();
        }, Frames, Median);
        Figure.Print("moving_objects_vs_monogame", theirs / moving);
        Figure.Print("standing_objects_vs_monogame", theirs / standing);
        Figure.Print("moving_objects_ms", moving);
        Figure.Print("standing_objects_ms", standing);
    }

    static SceneObject Make()
    {
        var place = new SceneObject("Sprite");
        var sprite = place.Add<WorldSprite>();
        sprite.Picture = Stage.AnyPicture;
        sprite.Size = new Vector2(Swarm.Size) * Screen.RootScale;
        return place;
    }
}
