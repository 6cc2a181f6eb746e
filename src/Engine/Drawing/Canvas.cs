using System.Numerics;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>
/// Hands corners to the graphics card in as few draw calls as its textures and clip areas allow. What was handed over
/// stays there and can be drawn again.
/// </summary>
sealed unsafe class Canvas
{
    /// <summary>Counts the calls of all canvases, for textures and panels remember the last one that used them.</summary>
    static int _callNumber;

    readonly Shader _shader = new();
    readonly List<CornerBuffer> _buffers = [];
    readonly List<Call> _calls = [];
    readonly float[] _pageSizes = new float[Shader.MostPages * 2];
    CornerBuffer _buffer = null!;
    Call _call = null!;
    int _bufferCount, _callCount;

    /// <summary>What one draw call needs.</summary>
    sealed class Call
    {
        public readonly Texture?[] Pages = new Texture?[Shader.MostPages];
        public readonly float[] Clips = new float[Shader.MostClips * 8];
        public int Pictures, Letters, ClipCount, Start, End;
        public CornerBuffer Buffer = null!;

        /// <summary>Forgets what it was, and draws what will be added to a buffer from here on.</summary>
        public void Begin(CornerBuffer buffer)
        {
            Array.Clear(Pages);
            Pictures = Letters = ClipCount = 0;
            Buffer = buffer;
            Start = End = buffer.Count;
        }
    }

    public int DrawCalls => _callCount;

    /// <summary>Forgets the last picture and starts a new one.</summary>
    public void Begin()
    {
        _bufferCount = _callCount = 0;
        StartBuffer();
    }

    public void Add(QuadList quads, PanelView panel)
    {
        if (quads.IsEmpty)
            return;
        foreach (ref var run in quads.Runs)
            if (run.IsReady)
                Add(quads.Vertices[run.Start..run.End], quads.Origin, run.Texture, panel);
    }

    void Add(Span<Vertex> corners, Vector2 origin, Texture texture, PanelView panel)
    {
        while (corners.Length > 0)
        {
            if (_buffer.Room == 0)
                StartBuffer();
            if (!HasRoom(texture, panel))
                StartCall();
            var part = corners[..Math.Min(corners.Length, _buffer.Room)];
            Assign(part, PlaceOf(texture), PlaceOf(panel));
            _buffer.Add(part, origin);
            _call.End = _buffer.Count;
            corners = corners[part.Length..];
        }
    }

    /// <summary>Most have the places that they had in the last picture.</summary>
    static void Assign(Span<Vertex> corners, byte page, byte clip)
    {
        if (IsAssigned(corners[0]) && IsAssigned(corners[^1]))
            return;
        foreach (ref var corner in corners)
        {
            corner.Page = page;
            corner.Clip = clip;
        }

        bool IsAssigned(in Vertex corner) => corner.Page == page && corner.Clip == clip;
    }

    /// <summary>Sends the new picture to the card.</summary>
    public void End()
    {
        for (var i = 0; i < _bufferCount; i++)
            _buffers[i].Send();
    }

    public void Draw(int width, int height)
    {
        Gl.Viewport(0, 0, (uint)width, (uint)height);
        _shader.Use(width, height);
        for (var i = 0; i < _callCount; i++)
            if (_calls[i].End > _calls[i].Start)
                Draw(_calls[i]);
    }

    void Draw(Call call)
    {
        SoftwareDrawing.MakeRoom(call.Pages);
        for (var page = 0; page < Shader.MostPages; page++)
        {
            if (call.Pages[page] is null && !GraphicsCard.IsSoftware)
                continue;
            Gl.ActiveTexture(TextureUnit.Texture0 + page); // before a blank is made, which would else take the place of the texture before
            var texture = call.Pages[page] is { Id: not 0 } known ? known : Blank.For(page);
            Gl.BindTexture(TextureTarget.Texture2D, texture.Id);
            texture.SeenIn = TextureMemory.Picture;
            SoftwareDrawing.Add(texture);
            texture.Room.CopyTo(_pageSizes, page * 2);
        }
        _shader.Set(_pageSizes, call.Clips, call.ClipCount);
        call.Buffer.Bind();
        Gl.DrawElements(PrimitiveType.Triangles, (uint)(call.End - call.Start) / 4 * 6,
            DrawElementsType.UnsignedShort, (void*)(call.Start / 4 * 6 * sizeof(ushort)));
    }

    bool HasRoom(Texture texture, PanelView panel) =>
        (texture.Slot.Call == _callNumber
            || (texture.HasMipmaps ? _call.Pictures < Shader.PicturePages : Shader.PicturePages + _call.Letters < Shader.MostPages))
        && (panel.Slot.Call == _callNumber || _call.ClipCount < Shader.MostClips);

    byte PlaceOf(Texture texture)
    {
        if (texture.Slot.Call != _callNumber)
        {
            var place = texture.HasMipmaps ? _call.Pictures++ : Shader.PicturePages + _call.Letters++;
            texture.Slot = (_callNumber, (byte)place);
            _call.Pages[place] = texture;
        }
        return texture.Slot.Place;
    }

    byte PlaceOf(PanelView panel)
    {
        if (panel.Slot.Call != _callNumber)
        {
            panel.Slot = (_callNumber, (byte)_call.ClipCount);
            Write(panel.Clip, _call.Clips.AsSpan(_call.ClipCount * 8));
            _call.ClipCount++;
        }
        return panel.Slot.Place;
    }

    /// <summary>A hard edge fades within the pixel that it crosses.</summary>
    static void Write(ClipArea clip, Span<float> numbers)
    {
        var isSoft = clip.Softness != Vector2.Zero;
        ReadOnlySpan<float> all =
        [
            clip.Low.X, clip.Low.Y, clip.High.X, clip.High.Y,
            1 / Math.Max(clip.Softness.X, 1), 1 / Math.Max(clip.Softness.Y, 1), isSoft ? 0 : 0.5f, 0,
        ];
        all.CopyTo(numbers);
    }

    void StartCall()
    {
        if (_callCount == _calls.Count)
            _calls.Add(new Call());
        _call = _calls[_callCount++];
        _callNumber++;
        _call.Begin(_buffer);
    }

    void StartBuffer()
    {
        if (_bufferCount == _buffers.Count)
            _buffers.Add(new CornerBuffer());
        _buffer = _buffers[_bufferCount++];
        _buffer.Clear();
        StartCall();
    }
}
