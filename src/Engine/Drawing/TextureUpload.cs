using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>A decoded picture on its way to the graphics card. It goes in parts, so that no frame waits for a large one.</summary>
sealed unsafe class TextureUpload
{
    const int PixelsInPart = 1 << 17;

    readonly PixelData _picture;
    readonly Task<nint>? _room;
    uint* _next;
    int _level, _row;

    public TextureUpload(PixelData picture)
    {
        _picture = picture;
        _next = picture.Start;
        _room = LargeBlocks.Warm(picture.DriverBytes);
        if (_room is null)
            Begin();
    }

    public uint Id { get; private set; }

    /// <summary>Whether there is nothing to do before the next frame.</summary>
    public bool IsWaiting => _room is { IsCompleted: false };

    public bool IsDone => _level == _picture.Levels;

    void Begin() => Id = Texture.Make(_picture.Width, _picture.Height, _picture.Levels);

    public void SendPart()
    {
        if (IsWaiting)
            return;
        if (Id == 0)
            LargeBlocks.Hand(_room!.Result, Begin);
        var width = _picture.WidthOf(_level);
        var height = _picture.HeightOf(_level);
        var rows = Math.Min(height - _row, Math.Max(1, PixelsInPart / width));
        Gl.BindTexture(TextureTarget.Texture2D, Id);
        Gl.TexSubImage2D(TextureTarget.Texture2D, _level, 0, _row, (uint)width, (uint)rows, PixelFormat.Rgba, PixelType.UnsignedByte, _next);
        _next += (long)width * rows;
        _row += rows;
        if (_row == height)
        {
            _level++;
            _row = 0;
        }
    }
}
