using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>A decoded picture on its way to the graphics card. It goes in parts, so that no frame waits for a large one.</summary>
sealed unsafe class TextureUpload
{
    const int Plane = 0x0DE1, Rgba = 0x1908, Rgba8 = 0x8058, Byte = 0x1401, PixelsInPart = 1 << 17;

    static readonly delegate* unmanaged<int, uint*, void> Create = (delegate* unmanaged<int, uint*, void>)GraphicsCard.Function("glGenTextures");

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> MakeRoom =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)GraphicsCard.Function("glTexImage2D");

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> Send =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)GraphicsCard.Function("glTexSubImage2D");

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

    /// <summary>The filter comes first: a driver that knows of the smaller versions makes room for all of them at once.</summary>
    void Begin()
    {
        uint id;
        Create(1, &id);
        Id = id;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_MIP_LINEAR);
        Rlgl.EnableTexture(id);
        for (var level = 0; level < _picture.Levels; level++)
            MakeRoom(Plane, level, Rgba8, _picture.WidthOf(level), _picture.HeightOf(level), 0, Rgba, Byte, null);
        Rlgl.DisableTexture();
    }

    public void SendPart()
    {
        if (IsWaiting)
            return;
        if (Id == 0)
            LargeBlocks.Hand(_room!.Result, Begin);
        var (width, height) = (_picture.WidthOf(_level), _picture.HeightOf(_level));
        var rows = Math.Min(height - _row, Math.Max(1, PixelsInPart / width));
        Rlgl.EnableTexture(Id);
        Send(Plane, _level, 0, _row, width, rows, Rgba, Byte, _next);
        Rlgl.DisableTexture();
        _next += (long)width * rows;
        _row += rows;
        if (_row == height)
            (_level, _row) = (_level + 1, 0);
    }
}
