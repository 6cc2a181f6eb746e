/*
 * Checks how packs, which are zip archives, are opened, refused, searched and read. Zip builds
 * small archives in memory, and several tests then cut them or change single bytes to imitate
 * damage. An unacceptable archive makes Pack.Open return null, while a damaged entry in an
 * otherwise good pack affects only that entry. The last tests cover loading beside the game, which
 * needs running frames to finish, and an atlas that passes questions on to its replacement.
 */
using System.IO.Compression;
using System.Text;

namespace Tamberlow.Engine.Tests.Packs;

public sealed class PackTests
{
    /// <summary>
    /// Nothing is compressed, so the contents stand literally in the bytes and tests can find and
    /// change them.
    /// </summary>
    static byte[] Zip(params (string Path, string Content)[] files)
    {
        using var bytes = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block must end before the
        // bytes are taken.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
            foreach (var (path, content) in files)
            {
                using var entry = zip.CreateEntry(path, CompressionLevel.NoCompression).Open();
                entry.Write(Encoding.UTF8.GetBytes(content));
            }
        return bytes.ToArray();
    }

    [Theory]
    [InlineData("Data/Words.csv")]
    [InlineData("Data/Words")]
    [InlineData("data\\WORDS.txt")]
    [InlineData("/Data/words.csv")]
    public void An_asset_is_found_however_its_path_is_spelt(string path)
    {
        // The material shares the path without its extension, so "Data/Words" is settled by the
        // asked type. "data\\WORDS.txt" finds the csv too: slashes, case and even a different
        // extension don't matter.
        var pack = Pack.Open(Zip(("Data/Words.csv", "a,b"), ("Data/Words.mat", "{}")))!;
        Assert.Equal("a,b", pack.Load<TextAsset>(path)?.Text);
        // Different spellings lead to the same loaded instance, not to equal copies.
        Assert.Same(pack.Load<TextAsset>(path), pack.Load<TextAsset>("Data/Words.csv"));
    }

    [Fact]
    public void The_asked_kind_decides_between_namesakes()
    {
        var pack = Pack.Open(Zip(("A/Grey.txt", "words"), ("A/Grey.mat", """{ "grayScale": 1 }""")))!;
        Assert.Equal(1, pack.Load<Material>("A/Grey")?.GrayScale);
        Assert.Equal("words", pack.Load<TextAsset>("A/Grey")?.Text);
        // Namesakes of other kinds are no substitute: without a font at this path the answer is
        // null.
        Assert.Null(pack.Load<Font>("A/Grey"));
        Assert.Null(pack.Load<TextAsset>("A/Missing"));
    }

    [Theory]
    [InlineData("../outside.txt")]
    [InlineData("A/../../outside.txt")]
    [InlineData("/root.txt")]
    [InlineData("C:/root.txt")]
    [InlineData("A\\B.txt")]
    public void A_pack_that_reaches_elsewhere_is_refused(string path) => Assert.Null(Pack.Open(Zip((path, "x"))));

    /// <summary>
    /// The two paths differ only in case, which lookups ignore, so they would name the same asset.
    /// </summary>
    [Fact]
    public void A_pack_that_holds_a_path_twice_is_refused() => Assert.Null(Pack.Open(Zip(("A/b.txt", "x"), ("a/B.txt", "y"))));

    [Fact]
    public void A_truncated_pack_is_refused()
    {
        var whole = Zip(("A/b.txt", new string('x', 1000)));
        // The record that ends a zip archive without a comment takes 22 bytes, so cutting 30
        // removes it and part of the directory before it.
        Assert.Null(Pack.Open(whole[..^30]));
        Assert.Null(Pack.Open([]));
    }

    [Theory]
    [InlineData("a/B.txt", 0)]
    [InlineData("A/c.txt", 30)]
    public void A_refused_pack_can_be_replaced_by_a_whole_one(string second, int lost)
    {
        var name = Path.GetTempFileName();
        // With lost at 0 the range keeps the whole archive, which is then refused for its double
        // path. With 30 it is refused as truncated.
        File.WriteAllBytes(name, Zip(("A/b.txt", "x"), (second, "y"))[..^lost]);
        Assert.Null(Pack.Open(name));
        // Opening without sharing shows that the refused pack has let go of its file, which
        // replacing it depends on.
        using (File.Open(name, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            File.Delete(name);
    }

    [Fact]
    public void A_file_that_unpacks_to_far_more_than_it_is_is_refused()
    {
        var bytes = Zip(("A/b.txt", new string('x', 1000)));
        var directory = bytes.AsSpan().LastIndexOf("PK\x01\x02"u8);
        // The directory header holds the unpacked size at offset 24. It now claims 400,000,000
        // bytes for an entry of 1000.
        BitConverter.TryWriteBytes(bytes.AsSpan(directory + 24), 400_000_000);
        Assert.Null(Pack.Open(bytes));
    }

    [Fact]
    public void A_damaged_file_is_noticed_and_then_as_good_as_missing()
    {
        var bytes = Zip(("A/whole.txt", "whole"), ("A/broken.txt", "broken"), ("A/wrong.mat", "no material"), ("A/sound.qoa", "qoaf, once"));
        // The first match of a name is in the entry's own header, directly before its content, so
        // the index lands on the last byte of the given content. "broken" becomes "brokeo" and
        // "qoaf" becomes "qoag".
        foreach (var (name, content) in new[] { ("broken.txt", "broken"u8.ToArray()), ("sound.qoa", "qoaf"u8.ToArray()) })
            bytes[bytes.AsSpan().IndexOf(Encoding.UTF8.GetBytes(name)) + name.Length + content.Length - 1] ^= 1;
        var pack = Pack.Open(bytes)!;

        Assert.Equal("whole", pack.Load<TextAsset>("A/whole")?.Text);
        Assert.Contains("broken.txt", pack.FindFault(), StringComparison.Ordinal);
        Assert.Null(pack.Load<TextAsset>("A/broken"));
        Assert.False(pack.Has<TextAsset>("A/broken"));
        Assert.Null(pack.Load<Material>("A/wrong"));
        // A damaged sound still gives a clip, of length 0, where a damaged text or material gives
        // null.
        Assert.Equal(0, pack.Load<SoundClip>("A/sound")!.Length);
    }

    [Fact]
    public void What_stays_on_the_disk_can_be_read_when_its_pack_is_closed_and_replaced()
    {
        var name = Path.GetTempFileName();
        var letters = new string('a', 1 << 20) + "letters";
        var bytes = Zip(("A/first.ttf", "first"), ("A/font.ttf", letters), ("A/broken.ttf", "broken"));
        // The searched text is the entry's name and content in one, 16 bytes long, so 15 is the
        // offset of its last letter.
        bytes[bytes.AsSpan().IndexOf("broken.ttfbroken"u8) + 15] ^= 1;
        File.WriteAllBytes(name, bytes);
        var pack = Pack.Open(name)!;
        // The mapping belongs to the caller, who disposes it. It has to stay readable after the
        // pack is closed and the file deleted.
        using var font = pack.File("A/font.ttf")!.MappedData;
        Assert.Null(pack.File("A/broken.ttf")!.MappedData);
        pack.Close();
        File.Delete(name);
        Assert.Equal(letters, Encoding.UTF8.GetString(font!.AsSpan()));
    }

    [Fact]
    public void Loading_beside_the_game_ends_on_the_main_thread()
    {
        using var game = new Headless();
        var pack = Pack.Open(Zip(("A/b.txt", "words")))!;
        var loading = pack.LoadLater<TextAsset>("A/b");
        // Frames must run while waiting, because the result is handed over on the main thread.
        // After five seconds the wait gives up and the next assertion fails.
        SpinWait.SpinUntil(() => { game.Run(0.02); return loading.IsOver; }, 5000);
        Assert.Equal("words", loading.Result?.Text);
        // For a missing asset the loading is over at once, without a frame.
        Assert.True(pack.LoadLater<TextAsset>("A/none") is { IsOver: true, Result: null });
    }

    [Fact]
    public void An_atlas_answers_for_the_one_it_replaces()
    {
        const string Pages = "\"pages\": [\"Page.png\"]";
        var pack = Pack.Open(Zip(
            ("Page.png", ""),
            ("Low.atlas", $$"""{ {{Pages}}, "scale": 0.5, "sprites": { "star": { "rect": [0, 0, 10, 20] } } }"""),
            ("High.atlas", $$"""{ {{Pages}}, "sprites": { "star": { "rect": [0, 0, 40, 80] }, "moon": { "rect": [40, 0, 8, 8] } } }""")))!;
        var low = pack.Load<Atlas>("Low")!;
        var high = pack.Load<Atlas>("High")!;
        // At scale 0.5 the rect of 10 by 20 stands for a sprite of 20 by 40.
        Assert.Equal(new System.Numerics.Vector2(20, 40), low.SizeOf("star"));
        Assert.False(low.Has("moon"));

        low.Replacement = high;
        Assert.Equal(new System.Numerics.Vector2(40, 80), low.SizeOf("star"));
        Assert.True(low.Has("moon"));
        // A name that neither atlas knows has size zero and doesn't throw.
        Assert.Equal(default, low.SizeOf("sun"));
        // low already points to high, so the way back would close a circle.
        Assert.Throws<InvalidOperationException>(() => high.Replacement = low);
    }
}
