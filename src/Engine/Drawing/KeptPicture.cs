using Silk.NET.OpenGL;
using SkiaSharp;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>
/// The window's last picture. Where a few people walk through a still city, only the places where they were and are is drawn
/// anew: a game is left open for hours.
/// </summary>
sealed unsafe class KeptPicture
{
    /// <summary>One triangle that reaches beyond the picture, farther than all that is drawn later: at the same depth a card's rounding would decide.</summary>
    const string VertexCode = """
        #version 330
        uniform vec2 squares;
        out vec2 square;
        void main()
        {
            vec2 corner = vec2(gl_VertexID % 2, gl_VertexID / 2) * 2.0;
            square = corner * squares;
            gl_Position = vec4(corner * 2.0 - 1.0, 0.5, 1.0);
        }
        """;

    const string FragmentCode = """
        #version 330
        uniform sampler2D changed;
        uniform vec3 ground;
        in vec2 square;
        out vec4 result;
        void main()
        {
            if (texelFetch(changed, ivec2(square), 0).r == 0.0)
                discard;
            result = vec4(ground, 1.0);
        }
        """;

    readonly uint _buffer = Gl.GenFramebuffer(), _colors = Gl.GenTexture(), _depths = Gl.GenRenderbuffer();
    readonly uint _program = Shader.Load(VertexCode, FragmentCode), _corners = Gl.GenVertexArray(), _changed = Texture.Make(1, 1, levels: 1);
    readonly int _ground;
    int _width, _height;

    public KeptPicture() => _ground = Gl.GetUniformLocation(_program, "ground");

    /// <summary>Whether it looks as the window did last.</summary>
    public bool IsTrue { get; private set; }

    /// <summary>The window was drawn without it.</summary>
    public void Forget() => IsTrue = false;

    public (int Width, int Height) Size => (_width, _height);

    public SKBitmap Read() => Snapshot.Read(_colors, _width, _height);

    /// <summary>From here on all is drawn into it, where something has changed.</summary>
    public void Begin(int width, int height, Damage damage, Color ground)
    {
        if ((width, height) != (_width, _height))
            MakeRoom(width, height);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _buffer);
        if (IsTrue && !damage.IsWhole)
            Cover(damage, ground);
        else
            Gl.Clear(ClearBufferMask.ColorBufferBit);
        IsTrue = true;
    }

    /// <summary>Shows it in the window.</summary>
    public void End()
    {
        Gl.Disable(EnableCap.DepthTest);
        Gl.DepthMask(true);
        Gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        CopyToTarget();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>Copies it to where everything is drawn just now.</summary>
    public void CopyToTarget()
    {
        Gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, _buffer);
        Gl.BlitFramebuffer(0, 0, _width, _height, 0, 0, _width, _height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    /// <summary>Lays fresh ground where something has changed. All else is left nearer than whatever is drawn on it.</summary>
    void Cover(Damage damage, Color ground)
    {
        Gl.Viewport(0, 0, (uint)_width, (uint)_height);
        Gl.ClearDepth(0.0);
        Gl.Clear(ClearBufferMask.DepthBufferBit);
        Gl.Enable(EnableCap.DepthTest);
        Gl.DepthFunc(DepthFunction.Always);
        Gl.ActiveTexture(TextureUnit.Texture0);
        Gl.BindTexture(TextureTarget.Texture2D, _changed);
        Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.R8, (uint)damage.Columns, (uint)damage.Rows, 0,
            PixelFormat.Red, PixelType.UnsignedByte, damage.Changed);
        Gl.UseProgram(_program);
        Gl.Uniform3(_ground, ground.R, ground.G, ground.B);
        Gl.BindVertexArray(_corners);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        Gl.DepthFunc(DepthFunction.Lequal);
        Gl.DepthMask(false);
    }

    /// <summary>With its colours in the order in which windows have them, a picture is copied at once.</summary>
    void MakeRoom(int width, int height)
    {
        _width = width;
        _height = height;
        IsTrue = false;
        Gl.UseProgram(_program);
        Gl.Uniform2(Gl.GetUniformLocation(_program, "squares"), (float)width / Damage.Side, (float)height / Damage.Side);
        Gl.BindTexture(TextureTarget.Texture2D, _colors);
        Gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Bgra, PixelType.UnsignedByte, null);
        Gl.BindTexture(TextureTarget.Texture2D, 0); // what is drawn into must not be read meanwhile
        Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, _depths);
        Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent16, (uint)width, (uint)height);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, _buffer);
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, _colors, 0);
        Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, _depths);
    }
}
