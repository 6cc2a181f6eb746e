using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>
/// Hands corners to the graphics card in as few draw calls as its textures and clip areas allow. What was handed over
/// stays there and can be drawn again.
/// </summary>
sealed unsafe class Canvas
{
    /// <summary>Indices have 16 bits.</summary>
    const int ChunkSize = 65536;

    /// <summary>
    /// A driver that draws with the processor keeps all pictures of a drawing until it takes its place for another one. Where one
    /// begins before the last is done, it takes more places, and seldom comes back to them: pictures that are long gone would
    /// stay there. When the pictures take so much, it begins another drawing by itself.
    /// </summary>
    const long MostAtOnce = 64 << 20;

    /// <summary>Counts the calls of all canvases, for textures and panels remember the last one that used them.</summary>
    static int _callNumber;

    /// <summary>Counts these drawings, and what the pictures of the last one take.</summary>
    static int _drawing;
    static long _atOnce;

    /// <summary>The way around every quad, the same for all buffers.</summary>
    static uint _indices;

    readonly Shader _shader = new();
    readonly List<Chunk> _chunks = [];
    readonly List<Call> _calls = [];
    Chunk _chunk = null!;
    Call _call = null!;
    int _chunkCount, _callCount;

    /// <summary>
    /// Corners and the buffers on the card that get them in turn, so that no new picture waits for the card to be done
    /// with the last one.
    /// </summary>
    sealed class Chunk
    {
        public readonly Vertex[] Vertices = GC.AllocateArray<Vertex>(ChunkSize, pinned: true);
        public readonly (uint Array, uint Corners)[] Buffers = [MakeBuffer(), MakeBuffer(), MakeBuffer()];
        public int Count, Turn;
    }

    /// <summary>What one draw call needs.</summary>
    sealed class Call
    {
        public readonly Texture?[] Pages = new Texture?[Shader.MostPages];
        public readonly float[] Clips = new float[Shader.MostClips * 8];
        public int Pictures, Letters, ClipCount, Start, End;
        public Chunk Chunk = null!;
    }

    public int DrawCalls => _callCount;

    /// <summary>Forgets the last picture and starts a new one.</summary>
    public void Begin()
    {
        (_chunkCount, _callCount) = (0, 0);
        StartChunk();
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
            if (_chunk.Count == ChunkSize)
                StartChunk();
            if (!HasRoom(texture, panel))
                StartCall();
            var (page, clip) = (PlaceOf(texture), PlaceOf(panel));
            var count = Math.Min(corners.Length, ChunkSize - _chunk.Count);
            var part = corners[..count];
            if (part[0].Page != page || part[0].Clip != clip || part[^1].Page != page || part[^1].Clip != clip)
                foreach (ref var corner in part)
                    (corner.Page, corner.Clip) = (page, clip);
            Copy(part, _chunk.Vertices.AsSpan(_chunk.Count), origin);
            _chunk.Count += count;
            _call.End = _chunk.Count;
            corners = corners[count..];
        }
    }

    /// <summary>A corner is one vector of eight parts, of which the first two are its place.</summary>
    static void Copy(ReadOnlySpan<Vertex> from, Span<Vertex> to, Vector2 origin)
    {
        if (origin == Vector2.Zero)
        {
            from.CopyTo(to);
            return;
        }
        var (way, isPlace) = (Vector256.Create(origin.X, origin.Y, 0, 0, 0, 0, 0, 0), Vector256.Create(-1, -1, 0, 0, 0, 0, 0, 0).AsSingle());
        var corners = MemoryMarshal.Cast<Vertex, Vector256<float>>(from);
        var moved = MemoryMarshal.Cast<Vertex, Vector256<float>>(to);
        for (var i = 0; i < corners.Length; i++)
            moved[i] = Vector256.ConditionalSelect(isPlace, corners[i] + way, corners[i]);
    }

    /// <summary>Sends the new picture to the card.</summary>
    public void End()
    {
        for (var i = 0; i < _chunkCount; i++)
            Send(_chunks[i]);
    }

    static void Send(Chunk chunk)
    {
        chunk.Turn = (chunk.Turn + 1) % chunk.Buffers.Length;
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, chunk.Buffers[chunk.Turn].Corners);
        Gl.BufferSubData<Vertex>(BufferTargetARB.ArrayBuffer, 0, chunk.Vertices.AsSpan(0, chunk.Count));
    }

    /// <summary>Lets a driver that draws with the processor end its drawing. To be called before another one begins.</summary>
    public static void Complete()
    {
        if (!GraphicsCard.IsSoftware)
            return;
        Gl.Finish();
        _drawing++;
        _atOnce = 0;
    }

    public void Draw(int width, int height)
    {
        Gl.Viewport(0, 0, (uint)width, (uint)height);
        _shader.Use(width, height);
        for (var i = 0; i < _callCount; i++)
            if (_calls[i].End > _calls[i].Start)
                Draw(_calls[i]);
    }

    readonly float[] _pageSizes = new float[Shader.MostPages * 2];

    void Draw(Call call)
    {
        if (GraphicsCard.IsSoftware && _atOnce + NewBytes(call) >= MostAtOnce)
            Complete();
        for (var page = 0; page < Shader.MostPages; page++)
        {
            if (call.Pages[page] is null && !GraphicsCard.IsSoftware)
                continue;
            Gl.ActiveTexture(TextureUnit.Texture0 + page); // before a blank is made, which would else take the place of the texture before
            var texture = call.Pages[page] is { Id: not 0 } known ? known : Blank.For(page);
            Gl.BindTexture(TextureTarget.Texture2D, texture.Id);
            texture.SeenIn = TextureMemory.Picture;
            if (texture.Drawing != _drawing)
                (texture.Drawing, _atOnce) = (_drawing, _atOnce + texture.Bytes);
            (_pageSizes[page * 2], _pageSizes[page * 2 + 1]) = (texture.Room.X, texture.Room.Y);
        }
        _shader.Set(_pageSizes, call.Clips, call.ClipCount);
        Gl.BindVertexArray(call.Chunk.Buffers[call.Chunk.Turn].Array);
        Gl.DrawElements(PrimitiveType.Triangles, (uint)(call.End - call.Start) / 4 * 6, DrawElementsType.UnsignedShort, (void*)(call.Start / 4 * 6 * sizeof(ushort)));
    }

    /// <summary>What a call adds to the pictures of this drawing.</summary>
    static long NewBytes(Call call)
    {
        var bytes = 0L;
        foreach (var texture in call.Pages)
            if (texture is not null && texture.Drawing != _drawing)
                bytes += texture.Bytes;
        return bytes;
    }

    bool HasRoom(Texture texture, PanelView panel) =>
        (texture.Slot.Call == _callNumber || (texture.HasMipmaps ? _call.Pictures < Shader.PicturePages : Shader.PicturePages + _call.Letters < Shader.MostPages))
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
            Write(panel.Clip, _call.Clips.AsSpan(_call.ClipCount++ * 8));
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
        Array.Clear(_call.Pages);
        (_call.Pictures, _call.Letters, _call.ClipCount, _call.Start, _call.End, _call.Chunk) = (0, 0, 0, _chunk.Count, _chunk.Count, _chunk);
    }

    void StartChunk()
    {
        if (_chunkCount == _chunks.Count)
            _chunks.Add(new Chunk());
        _chunk = _chunks[_chunkCount++];
        _chunk.Count = 0;
        StartCall();
    }

    static (uint Array, uint Corners) MakeBuffer()
    {
        const VertexAttribPointerType Float = VertexAttribPointerType.Float, Byte = VertexAttribPointerType.UnsignedByte, SignedByte = VertexAttribPointerType.Byte;
        var (array, corners) = (Gl.GenVertexArray(), Gl.GenBuffer());
        Gl.BindVertexArray(array);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, ChunkSize * Vertex.Size, null, BufferUsageARB.DynamicDraw);
        ReadOnlySpan<(int Parts, VertexAttribPointerType Type, bool Shares, int Offset)> attributes =
        [
            (2, Float, false, 0), (2, Float, false, 8), (4, Byte, true, 16), (3, SignedByte, true, 20), (4, Byte, true, 24), (2, Byte, false, 28),
        ];
        for (var i = 0; i < attributes.Length; i++)
        {
            Gl.VertexAttribPointer((uint)i, attributes[i].Parts, attributes[i].Type, attributes[i].Shares, Vertex.Size, attributes[i].Offset);
            Gl.EnableVertexAttribArray((uint)i);
        }
        if (_indices == 0)
            _indices = MakeIndices();
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, _indices);
        return (array, corners);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    static uint MakeIndices()
    {
        var indices = new ushort[ChunkSize / 4 * 6];
        ReadOnlySpan<ushort> quad = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + quad[i % 6]);
        var buffer = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, buffer);
        Gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        return buffer;
    }
}
