/*
 * Plays a clip with no sound device and checks that its position still follows the game's time, at
 * double pitch and in a loop as well. The clip is only the head of a sound file in a zip, which is
 * enough to tell its length.
 */
using System.IO.Compression;

namespace Tamberlow.Engine.Tests.Audio;

public sealed class AudioTests
{
    /// <summary>A clip of two seconds: the head of its file tells 88,200 samples at 44,100 a second.</summary>
    static SoundClip TwoSeconds()
    {
        using var bytes = new MemoryStream();
        // The zip must be closed before its bytes are taken, because its directory is written only
        // then.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry("Horn.qoa").Open())
            entry.Write([.. "qoaf"u8, 0, 1, 0x58, 0x88, 2, 0, 0xAC, 0x44]);
        return Pack.Open(bytes.ToArray())!.Load<SoundClip>("Horn")!;
    }

    [Fact]
    public void Without_a_device_sounds_keep_their_time()
    {
        using var game = new Headless();
        var source = new SceneObject("Horn", game.Root).Add<AudioSource>();
        source.Clip = TwoSeconds();
        Assert.Equal(2, source.Clip.Length);
        Assert.False(source.IsPlaying);

        source.Play();
        game.Run(1.5);
        Assert.True(source.IsPlaying);
        Assert.InRange(source.Position, 1.4f, 1.6f);
        game.Run(1);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.StartPosition = 1;
        source.Pitch = 2;
        source.Play();
        game.Run(0.75);
        Assert.True(source.IsPlaying);
        // From 1 second, 0.75 seconds at double pitch lead to 2.5; the clip ends at 2, so the loop
        // stands at 0.5.
        Assert.InRange(source.Position, 0.4f, 0.6f);
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
    }
}
