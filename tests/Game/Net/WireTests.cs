/*
 * Checks how messages are turned into bytes and back, and how they are cut out of a stream. Frame
 * writes a whole message with its four bytes of length in front; WireReader wants what follows
 * them, so the tests cut those four off. Body builds frames by hand, without a length, to spell
 * out faults that the writer would not produce. MessageStream is tested on top of this, with the
 * lengths in place.
 */
using System.Buffers.Binary;

namespace Tamberlow.Game.Tests.Net;

public class WireTests
{
    /// <summary>
    /// Has the types side by side with their extremes, and a null beside an empty text, since the
    /// two must stay apart. The tests share this one object, so none of them may change it.
    /// </summary>
    static readonly NetObject Everything = new()
    {
        { "b", true }, { "y", (byte)200 }, { "i", int.MinValue }, { "l", long.MaxValue }, { "d", -0.5 },
        { "s", "Grüße, 皇帝 [ff0000]" }, { "empty", "" }, { "null", (string?)null },
        { "bs", new[] { true, false } }, { "ys", new byte[] { 0, 255 } }, { "is", new[] { 0, -1, int.MaxValue } },
        { "ls", new[] { long.MinValue } }, { "ds", new[] { double.NaN, 1e300 } }, { "ss", new[] { "a", "" } },
        { "o", new NetObject { { "i", 5 }, { "deep", new NetArray { new NetArray { 1, 2.0, "three" } } } } },
        { "a", new NetArray([new() { { "i", 1 } }, new() { { "i", 2 } }]) },
    };

    static byte[] Frame(NetObject body) => new WireWriter().Write(NetMessage.Command("TEST", body)).ToArray();

    static byte[] Body(params byte[] bytes) => [(byte)MessageKind.Command, 0, .. bytes];

    [Fact]
    public void Every_type_comes_back_as_it_was()
    {
        var read = WireReader.Read(Frame(Everything).AsSpan(4)).Body;

        Assert.Equal(
            (true, (byte)200, int.MinValue, long.MaxValue, -0.5),
            (read.GetBool("b"), read.GetByte("y"), read.GetInt("i"), read.GetLong("l"), read.GetDouble("d")));
        Assert.Equal("Grüße, 皇帝 [ff0000]", read.GetText("s"));
        // Has tells a key with a null from a missing key, while IsNull is true for both.
        Assert.True(read.Has("null") && read.IsNull("null") && read.IsNull("absent") && !read.Has("absent"));
        Assert.Equal([true, false], read.GetBools("bs"));
        Assert.Equal([0, 255], read.GetBytes("ys"));
        Assert.Equal([0, -1, int.MaxValue], read.GetInts("is"));
        Assert.Equal([long.MinValue], read.GetLongs("ls"));
        Assert.Equal([double.NaN, 1e300], read.GetDoubles("ds"));
        Assert.Equal(["a", ""], read.GetTexts("ss"));
        Assert.Equal("three", read.GetObject("o").GetArray("deep").GetArray(0).GetText(2));
        Assert.Equal([1, 2], read.GetArray("a").Objects.Select(item => item.GetInt("i")));
        // Writing what was read must give the same bytes. This also covers what is not asked for
        // above, such as the empty text and the order of the entries.
        Assert.Equal(Frame(Everything), Frame(read));
    }

    [Fact]
    public void A_typed_read_of_another_type_or_a_missing_key_fails()
    {
        // Numbers are not converted, even where nothing would be lost: an int does not pass as a
        // double, nor a long as an int.
        Assert.Throws<WireException>(() => Everything.GetDouble("i"));
        Assert.Throws<WireException>(() => Everything.GetInt("l"));
        Assert.Throws<WireException>(() => Everything.GetText("null"));
        Assert.Throws<WireException>(() => Everything.GetInt("absent"));
        // The array has two elements, so index 2 is the first one past its end.
        Assert.Throws<WireException>(() => Everything.GetArray("a").GetObject(2));
    }

    /// <summary>
    /// A list shows the shape of its elements and not their number: two objects with the same key
    /// leave one entry in the text.
    /// </summary>
    [Fact]
    public void The_text_for_logs_names_keys_and_types_but_no_values() =>
        Assert.Equal(
            """{"code":"Text","list":[{"id":"Double"}]}""",
            new NetObject
            {
                { "code", "secret" },
                { "list", new NetArray([new() { { "id", 1.0 } }, new() { { "id", 2.0 } }]) },
            }.ToString());

    /// <summary>
    /// A row breaks the rule that its text names. An entry begins with the number of its key: 0
    /// says that the key is new and spelled out next, a higher number points back to one already
    /// seen. So 7 in the fourth row points to nothing, and the 1 in the row with the same key twice
    /// repeats "k". The last row is well formed but for its depth: one array, 99 more inside each
    /// other, and a 0 that leaves the innermost empty.
    /// </summary>
    public static TheoryData<string, byte[]> Malformed => new()
    {
        { "nothing", [] },
        { "more entries than bytes", Body(0xff, 0xff, 0xff, 0xff, 0x07) },
        { "endless number", Body(0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff) },
        { "key never spelled out", Body(1, 7, (byte)WireType.Null) },
        { "unknown type", Body(1, 0, 1, (byte)'k', 99) },
        { "int out of range", Body(1, 0, 1, (byte)'k', (byte)WireType.Int, 0xff, 0xff, 0xff, 0xff, 0x7f) },
        { "bool of 2", Body(1, 0, 1, (byte)'k', (byte)WireType.Bool, 2) },
        { "text that is not UTF-8", Body(1, 0, 1, 0xff, (byte)WireType.Null) },
        { "the same key twice", Body(2, 0, 1, (byte)'k', (byte)WireType.Null, 1, (byte)WireType.Null) },
        { "bytes left over", Body(0, 0) },
        { "nested too deeply",
            Body([1, 0, 1, (byte)'k', (byte)WireType.Array, .. Enumerable.Repeat(new byte[] { 1, (byte)WireType.Array }, 99).SelectMany(pair => pair), 0]) },
    };

    [Theory]
    [MemberData(nameof(Malformed))]
    public void A_malformed_frame_is_refused(string what, byte[] frame)
    {
        // The text is there to name the case in the test results.
        Assert.NotEmpty(what);
        // Assert.Throws wants exactly this type, so an index error or a lack of memory that gets
        // out of the reader fails the test too.
        Assert.Throws<WireException>(() => WireReader.Read(frame));
    }

    [Fact]
    public void A_frame_cut_anywhere_is_refused()
    {
        var frame = Frame(Everything)[4..];
        // Runs from the empty frame to one byte less than the whole; the whole frame is valid and
        // must stay out of the loop.
        for (var length = 0; length < frame.Length; length++)
            Assert.Throws<WireException>(() => WireReader.Read(frame.AsSpan(0, length)));
    }

    [Fact]
    public void A_small_frame_cannot_take_much_memory()
    {
        // An empty object costs hardly a byte or two to send but an object in memory to receive,
        // so the length of a frame says little about what reading it takes.
        var frame = Frame(new() { { "list", new NetArray(Enumerable.Repeat(new NetObject(), 10_000)) } })[4..];

        Assert.Throws<WireException>(() => WireReader.Read(frame, limit: 64 * 1024));
        // The same bytes pass under the default limit, which shows that it was the lower limit
        // that refused them and not their form.
        Assert.Equal(10_000, WireReader.Read(frame).Body.GetArray("list").Count);
    }

    [Fact]
    public async Task Messages_arrive_whole_however_the_stream_cuts_them()
    {
        var pipe = new MemoryStream();
        var sender = new MessageStream(pipe);
        var large = new NetObject { { "text", new string('x', 20_000) } };
        await sender.WriteAsync(NetMessage.Command("SMALL"));
        await sender.WriteAsync(NetMessage.Command("LARGE", large));
        await sender.WriteAsync(NetMessage.Command("LAST"));

        // Seven bytes at a time cut the large message into more than 2,800 reads, and a single
        // read may hold the end of one message and the start of the next.
        var receiver = new MessageStream(new Dribble(pipe.ToArray()));

        Assert.Equal("SMALL", (await receiver.ReadAsync())!.Name);
        Assert.Equal(20_000, (await receiver.ReadAsync())!.Body.GetText("text").Length);
        Assert.Equal("LAST", (await receiver.ReadAsync())!.Name);
        // An end between two messages is an orderly one and gives null; an end inside a message
        // throws, as the next test shows.
        Assert.Null(await receiver.ReadAsync());
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    [InlineData(100)]
    public async Task An_announced_length_that_is_wrong_or_never_comes_ends_the_stream(int length)
    {
        // Four bytes of length leave ten of content. A length of 100 is believable in itself, but
        // the stream ends before it is reached.
        var bytes = new byte[14];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, length);

        await Assert.ThrowsAsync<WireException>(async () => await new MessageStream(new MemoryStream(bytes)).ReadAsync());
    }

    /// <summary>Hands out a few bytes at a time.</summary>
    sealed class Dribble(byte[] bytes) : MemoryStream(bytes)
    {
        /// <summary>
        /// Limits this overload alone, so the messages are cut up as long as MessageStream reads
        /// through it. A buffer with less than seven bytes of room is filled no further than its
        /// length.
        /// </summary>
        public override ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default) =>
            base.ReadAsync(buffer[..Math.Min(buffer.Length, 7)], cancellationToken);
    }
}
