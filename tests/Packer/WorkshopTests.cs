namespace Tamberlow.Packer.Tests;

public sealed class WorkshopTests
{
    [Fact]
    public void A_pack_for_which_there_is_no_room_leaves_nothing_behind()
    {
        var shelf = Directory.CreateTempSubdirectory("tamberlow-shelf-").FullName;
        var pack = Path.Combine(shelf, "city.zip");
        Workshop.Finish(pack, file => File.WriteAllText(file, "the old city"));
        Assert.Throws<IOException>(() => Workshop.Finish(pack, file =>
        {
            File.WriteAllText($"{file}.half", "the new");
            throw new IOException("The disk is full");
        }));
        Assert.Equal([pack], Directory.GetFileSystemEntries(shelf));
        Assert.Equal("the old city", File.ReadAllText(pack));
        Directory.Delete(shelf, recursive: true);
    }
}
