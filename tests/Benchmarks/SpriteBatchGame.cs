/*
 * Draws the swarm through a SpriteBatch, one white texture for all squares. Open must come first,
 * as its single frame makes MonoGame call LoadContent, which creates what Submit uses.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;

namespace Tamberlow.Benchmarks;

/// <summary>The yardstick: MonoGame draws the same sprites.</summary>
sealed class SpriteBatchGame : Game
{
    SpriteBatch _batch = null!;
    Texture2D _picture = null!;

    SpriteBatchGame() => _ = new GraphicsDeviceManager(this) { PreferredBackBufferWidth = Swarm.Width, PreferredBackBufferHeight = Swarm.Height };

    /// <summary>The window stays open: closing it can hang where the processor draws.</summary>
    public static SpriteBatchGame Open()
    {
        var game = new SpriteBatchGame();
        game.RunOneFrame();
        return game;
    }

    protected override void LoadContent()
    {
        _batch = new SpriteBatch(GraphicsDevice);
        _picture = new Texture2D(GraphicsDevice, WhiteSquare.Side, WhiteSquare.Side);
        _picture.SetData(Enumerable.Repeat(Color.White, WhiteSquare.Side * WhiteSquare.Side).ToArray());
    }

    public void Submit(int frame)
    {
        // Begin without arguments defers the sprites, so they reach the graphics device in End,
        // and a measurement has to include it.
        _batch.Begin();
        for (var i = 0; i < Swarm.Count; i++)
        {
            var place = Swarm.Place(i, frame);
            // The casts cut off fractions, so squares stand on whole pixels: 10.7 becomes 10.
            _batch.Draw(_picture, new Rectangle((int)place.X, (int)place.Y, Swarm.Size, Swarm.Size), Color.White);
        }
        _batch.End();
    }
}
