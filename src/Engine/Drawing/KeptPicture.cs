using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>
/// The window's last picture. Where a few people walk through a still city, only the places where they were and are is drawn
/// anew: a game is left open for hours.
/// </summary>
sealed unsafe class KeptPicture
{
    const uint ReadFrom = 0x8CA8, DrawTo = 0x8CA9;
    const int Colors = 0x4000, Exactly = 0x2600, Plane = 0x0DE1, Rgba8 = 0x8058, Bgra = 0x80E1, Byte = 0x1401;

    /// <summary>Nearer than all that is drawn.</summary>
    const float Near = -0.5f;

    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> Copy =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)GraphicsCard.Function("glBlitFramebuffer");

    /// <summary>With its colours in the order in which windows have them, a picture is copied at once.</summary>
    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> MakeColors =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)GraphicsCard.Function("glTexImage2D");

    uint _buffer, _colors;
    int _width, _height;

    /// <summary>Whether it looks as the window did last.</summary>
    public bool IsTrue { get; private set; }

    /// <summary>The window was drawn without it.</summary>
    public void Forget() => IsTrue = false;

    public (int Width, int Height) Size => (_width, _height);

    public SKBitmap Read() => Snapshot.Read(_colors, _width, _height);

    /// <summary>From here on all is drawn into it, where something has changed. False where that is impossible.</summary>
    public bool Begin(int width, int height, Damage damage, Color ground)
    {
        if ((width, height) != (_width, _height))
            MakeRoom(width, height);
        if (_buffer == 0)
            return false;
        Rlgl.EnableFramebuffer(_buffer);
        if (IsTrue && !damage.IsWhole)
            Cover(damage, ground);
        else
            Rlgl.ClearScreenBuffers();
        return IsTrue = true;
    }

    /// <summary>Shows it in the window.</summary>
    public void End()
    {
        Rlgl.DisableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.BindFramebuffer(DrawTo, 0);
        CopyToTarget();
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Copies it to where everything is drawn just now.</summary>
    public void CopyToTarget()
    {
        Rlgl.BindFramebuffer(ReadFrom, _buffer);
        Copy(0, 0, _width, _height, 0, 0, _width, _height, Colors, Exactly);
    }

    /// <summary>Stands something invisible before all that has not changed, and lays fresh ground where something has.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    void Cover(Damage damage, Color ground)
    {
        var (view, projection) = (Rlgl.GetMatrixModelview(), Rlgl.GetMatrixProjection());
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        Rlgl.SetMatrixProjection(Matrix4x4.Identity);
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.Begin(DrawMode.Quads);
        for (var row = 0; row < damage.Rows; row++)
        {
            for (int from = 0, to; from < damage.Columns; from = to + 1)
            {
                for (to = from; to < damage.Columns && !damage.Has(to, row); to++)
                    ;
                if (to > from)
                    AddQuad(from, row, to, row + 1, Near);
            }
        }
        Rlgl.End();
        Rlgl.DrawRenderBatchActive();
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.DisableDepthMask();
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4f(ground.R, ground.G, ground.B, 1);
        AddQuad(0, 0, damage.Columns, damage.Rows, 0);
        Rlgl.End();
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetMatrixModelView(view);
        Rlgl.SetMatrixProjection(projection);
    }

    void AddQuad(int left, int bottom, int right, int top, float depth)
    {
        var (x, y) = (2f * Damage.Side / _width, 2f * Damage.Side / _height);
        Rlgl.Vertex3f(left * x - 1, bottom * y - 1, depth);
        Rlgl.Vertex3f(right * x - 1, bottom * y - 1, depth);
        Rlgl.Vertex3f(right * x - 1, top * y - 1, depth);
        Rlgl.Vertex3f(left * x - 1, top * y - 1, depth);
    }

    void MakeRoom(int width, int height)
    {
        if (_buffer != 0)
        {
            Rlgl.UnloadFramebuffer(_buffer); // with its depths
            Rlgl.UnloadTexture(_colors);
        }
        (_width, _height, IsTrue) = (width, height, false);
        _buffer = Rlgl.LoadFramebuffer();
        _colors = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.EnableTexture(_colors);
        MakeColors(Plane, 0, Rgba8, width, height, 0, Bgra, Byte, null);
        Rlgl.DisableTexture();
        Rlgl.FramebufferAttach(_buffer, _colors, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.FramebufferAttach(_buffer, Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (!Rlgl.FramebufferComplete(_buffer))
            _buffer = 0; // this driver draws all each time
    }
}
