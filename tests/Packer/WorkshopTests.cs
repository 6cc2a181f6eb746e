/*
 * Checks on disk that a pack is either whole or counts as absent. Workshop.Finish gets a writer
 * that fails halfway, and Workshop.PrintOf reads a saved pack in which one bit has been flipped.
 * Each test works on temporary files of its own and deletes them once its checks have passed.
 */
using System.Text;

namespace Tamberlow.Packer.Tests;

public sealed class WorkshopTests
{
    [Fact]
    public void A_pack_for_which_there_is_no_room_leaves_nothing_behind()
    {
        var shelf = Directory.CreateTempSubdirectory("tamberlow-shelf-").FullName;
        var pack = Path.Combine(shelf, "city.zip");
        Workshop.Finish(pack, file => File.WriteAllText(file, "the old city"));
        // The writer leaves a second file beside its target before it throws, so Finish has to
        // clear away more than the path it handed out.
        Assert.Throws<IOException>(() => Workshop.Finish(pack, file =>
        {
            File.WriteAllText($"{file}.half", "the new");
            throw new IOException("The disk is full");
        }));
        Assert.Equal([pack], Directory.GetFileSystemEntries(shelf));
        Assert.Equal("the old city", File.ReadAllText(pack));
        Directory.Delete(shelf, recursive: true);
    }

    [Theory]
    [InlineData("PK\u0001\u0002", 27)] // how large the file is
    [InlineData("ding", 0)]
    public void A_pack_that_is_damaged_anywhere_is_made_anew(string near, int place)
    {
        const string Print = "f79b9a85";
        var file = Path.GetTempFileName();
        var pack = new Art.Pack();
        pack.Add("Audio/bell.qoa", "ding");
        pack.Save(file, Print);
        Assert.Equal(Print, Workshop.PrintOf(file));
        var bytes = File.ReadAllBytes(file);
        // In a zip directory entry byte 27 is the highest of the little-endian size, so flipping
        // 0x10 there adds 268,435,456.
        bytes[bytes.AsSpan().IndexOf(Encoding.ASCII.GetBytes(near)) + place] ^= 0x10;
        File.WriteAllBytes(file, bytes);
        Assert.Equal("", Workshop.PrintOf(file));
        File.Delete(file);
    }
}
