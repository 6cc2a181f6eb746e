namespace Tamberlow.Packer.Tests;

public sealed class ContentTests
{
    /// <summary>The build checks the content when the content has changed, this also when classes have.</summary>
    [Fact]
    public void The_games_content_fits_the_games_classes()
    {
        var root = Workshop.FindRoot();

        Assert.Empty(new Workshop(root, Path.Combine(root, "packs")).Check());
    }
}
