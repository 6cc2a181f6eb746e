using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Tamberlow.Benchmarks.Figures;

namespace Tamberlow.Benchmarks;

/// <summary>The yardstick: MonoGame draws the same sprites.</summary>
sealed class SpriteBatchGame : Game
{
    SpriteBatch _batch = null!;
    Texture2D _picture = null!;

    SpriteBatchGame() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = 1600, PreferredBackBufferHeight = 845 };

    /// <summary>Milliseconds in which all sprites are submitted. The window stays open: closing it can hang where the processor draws.</summary>
    public static double Measure()
    {
        var game = new SpriteBatchGame();
        game.RunOneFrame();
        Graphics.HearNoMore(typeof(GraphicsDevice).Assembly);
        var frame = 0;
        return Figure.Milliseconds(() => game.Submit(frame++), SpriteSpeed.Frames, SpriteSpeed.Median);
    }

    protected override void LoadContent()
    {
        _batch = new SpriteBatch(GraphicsDevice);
        _picture = new Texture2D(GraphicsDevice, 64, 64);
        _picture.SetData(Enumerable.Repeat(Color.White, 64 * 64).ToArray());
    }

    void Submit(int frame)
    {
        _batch.Begin();
        for (var i = 0; i < SpriteSpeed.Count; i++)
        {
            var place = SpriteSpeed.Place(i, frame);
            _batch.Draw(_picture, new Rectangle((int)place.X, (int)place.Y, SpriteSpeed.Size, SpriteSpeed.Size), Color.White);
        }
        _batch.End();
    }
}
