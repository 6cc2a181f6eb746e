/*
 * Measures how large RichPlayer's snapshot is on the wire, and how long it takes to encode and
 * decode.
 */
namespace Tamberlow.Benchmarks.Figures;

sealed class SnapshotSpeed : IFigure
{
    public void Measure()
    {
        var snapshot = RichPlayer.Snapshot();
        var writer = new WireWriter();
        var frame = writer.Write(snapshot).ToArray();
        Figure.Print("snapshot_kb", frame.Length / 1024.0);
        Figure.PrintMilliseconds("snapshot_encode_ms", () => writer.Write(snapshot));
        // The reader gets the frame without its first four bytes.
        Figure.PrintMilliseconds("snapshot_decode_ms", () => WireReader.Read(frame.AsSpan(sizeof(int))));
    }
}
