using System.Buffers.Binary;

namespace Tamberlow.Net;

/// <summary>Messages over a byte stream. One reader and one writer at a time may use it.</summary>
public sealed class MessageStream(Stream stream, int limit = MessageStream.MaxFrame)
{
    /// <summary>What a frame, and all that is read from it, may take at most.</summary>
    public const int MaxFrame = 4 * 1024 * 1024;

    const byte Version = 1;

    static readonly byte[] Greeting = [(byte)'T', (byte)'M', (byte)'B', Version];

    readonly WireWriter _writer = new();
    byte[] _buffer = new byte[4096];
    int _start, _end;

    /// <summary>Both ends greet first; ends of different versions part here.</summary>
    public async Task GreetAsync(CancellationToken cancel = default)
    {
        await stream.WriteAsync(Greeting, cancel).ConfigureAwait(false);
        if (!await FillAsync(Greeting.Length, cancel).ConfigureAwait(false))
            throw new WireException("closed before the greeting");
        if (!_buffer.AsSpan(_start, Greeting.Length).SequenceEqual(Greeting))
            throw new WireException("the other end speaks another version");
        _start += Greeting.Length;
    }

    /// <summary>The next message, or null when the other end has closed between two of them.</summary>
    public async ValueTask<NetMessage?> ReadAsync(CancellationToken cancel = default)
    {
        if (!await FillAsync(sizeof(int), cancel).ConfigureAwait(false))
            return _start == _end ? null : throw new WireException("closed within a frame");
        var length = BinaryPrimitives.ReadInt32LittleEndian(_buffer.AsSpan(_start));
        if (length < 0 || length > limit)
            throw new WireException($"a frame of {(uint)length} bytes");
        _start += sizeof(int);
        if (!await FillAsync(length, cancel).ConfigureAwait(false))
            throw new WireException("closed within a frame");
        _start += length;
        return WireReader.Read(_buffer.AsSpan(_start - length, length), limit);
    }

    public ValueTask WriteAsync(NetMessage message, CancellationToken cancel = default) =>
        stream.WriteAsync(_writer.Write(message), cancel);

    /// <summary>Waits until that many bytes are there. The buffer grows with what has come, not with what was announced.</summary>
    async ValueTask<bool> FillAsync(int length, CancellationToken cancel)
    {
        while (_end - _start < length)
        {
            if (_end == _buffer.Length)
                MakeRoom();
            var read = await stream.ReadAsync(_buffer.AsMemory(_end), cancel).ConfigureAwait(false);
            if (read == 0)
                return false;
            _end += read;
        }
        return true;
    }

    void MakeRoom()
    {
        var rest = _buffer.AsSpan(_start, _end - _start);
        var target = rest.Length > _buffer.Length / 2 ? new byte[_buffer.Length * 2] : _buffer;
        rest.CopyTo(target);
        _buffer = target;
        _start = 0;
        _end = rest.Length;
    }
}
