/*
 * Joins the two pipes of a connection into one Stream by passing each call to the reading or the
 * writing side. It keeps no bytes itself, so Door can use one for the secret and Session another
 * on the same transport afterwards.
 */
using System.IO.Pipelines;

namespace Tamberlow.Server;

/// <summary>Both directions of a connection as one stream.</summary>
sealed class PipeStream(IDuplexPipe pipe) : Stream
{
    /// <summary>
    /// Disposing this stream leaves both pipes open, as nothing here overrides Dispose; they remain
    /// the connection's to end.
    /// </summary>
    readonly Stream _in = pipe.Input.AsStream(), _out = pipe.Output.AsStream();

    public override bool CanRead => true;
    public override bool CanWrite => true;
    public override bool CanSeek => false;
    public override long Length => throw new NotSupportedException();
    public override long Position { get => throw new NotSupportedException(); set => throw new NotSupportedException(); }

    /// <summary>
    /// Without these asynchronous overrides the base class would fall back on the blocking Read and
    /// Write below.
    /// </summary>
    public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) => _in.ReadAsync(buffer, cancellationToken);
    public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default) =>
        _out.WriteAsync(buffer, cancellationToken);
    public override Task FlushAsync(CancellationToken cancellationToken) => _out.FlushAsync(cancellationToken);

    public override int Read(byte[] buffer, int offset, int count) => _in.Read(buffer, offset, count);
    public override void Write(byte[] buffer, int offset, int count) => _out.Write(buffer, offset, count);
    public override void Flush() => _out.Flush();
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();
    public override void SetLength(long value) => throw new NotSupportedException();
}
