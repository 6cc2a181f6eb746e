using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>
/// Corners of quads on their way to the card. Several buffers there get them in turn, so that no new picture waits for the card
/// to be done with the last one.
/// </summary>
sealed unsafe class CornerBuffer
{
    /// <summary>Indices have 16 bits.</summary>
    const int Size = 65536;

    /// <summary>The way around every quad, the same for all buffers.</summary>
    static uint _indices;

    readonly Vertex[] _corners = GC.AllocateArray<Vertex>(Size, pinned: true);
    readonly (uint Array, uint Corners)[] _onCard = [MakeOnCard(), MakeOnCard(), MakeOnCard()];
    int _turn;

    public int Count { get; private set; }

    public int Room => Size - Count;

    public void Clear() => Count = 0;

    public void Add(ReadOnlySpan<Vertex> corners, Vector2 origin)
    {
        Copy(corners, _corners.AsSpan(Count), origin);
        Count += corners.Length;
    }

    /// <summary>A corner is one vector of eight parts, of which the first two are its place.</summary>
    static void Copy(ReadOnlySpan<Vertex> from, Span<Vertex> to, Vector2 origin)
    {
        if (origin == Vector2.Zero)
        {
            from.CopyTo(to);
            return;
        }
        var way = Vector256.Create(origin.X, origin.Y, 0, 0, 0, 0, 0, 0);
        var isPlace = Vector256.Create(-1, -1, 0, 0, 0, 0, 0, 0).AsSingle();
        var corners = MemoryMarshal.Cast<Vertex, Vector256<float>>(from);
        var moved = MemoryMarshal.Cast<Vertex, Vector256<float>>(to);
        for (var i = 0; i < corners.Length; i++)
            moved[i] = Vector256.ConditionalSelect(isPlace, corners[i] + way, corners[i]);
    }

    public void Send()
    {
        _turn = (_turn + 1) % _onCard.Length;
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, _onCard[_turn].Corners);
        Gl.BufferSubData<Vertex>(BufferTargetARB.ArrayBuffer, 0, _corners.AsSpan(0, Count));
    }

    /// <summary>Has the card draw from what was sent last.</summary>
    public void Bind() => Gl.BindVertexArray(_onCard[_turn].Array);

    static (uint Array, uint Corners) MakeOnCard()
    {
        const VertexAttribPointerType Float = VertexAttribPointerType.Float,
            Byte = VertexAttribPointerType.UnsignedByte, SignedByte = VertexAttribPointerType.Byte;
        var array = Gl.GenVertexArray();
        var corners = Gl.GenBuffer();
        Gl.BindVertexArray(array);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, Size * Vertex.Size, null, BufferUsageARB.DynamicDraw);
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
        var indices = new ushort[Size / 4 * 6];
        ReadOnlySpan<ushort> quad = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++)
            indices[i] = (ushort)(i / 6 * 4 + quad[i % 6]);
        var buffer = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, buffer);
        Gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        return buffer;
    }
}
