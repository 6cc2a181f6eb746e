/*
 * Checks a Recipe's fingerprint against a folder of sources that changes step by step. The
 * recipe's own work is empty, as only the fingerprint is asked for.
 */
namespace Tamberlow.Packer.Tests;

public sealed class RecipeTests
{
    [Fact]
    public void A_pack_is_made_again_when_a_source_changes_and_only_then()
    {
        var root = Directory.CreateTempSubdirectory("sources").FullName;
        var recipe = new Recipe("test", ["art", "list.csv"], _ => { });
        Write("art/one.cs", "1");
        Write("list.csv", "a");
        var first = recipe.Fingerprint(root);

        // What lies in a bin folder must not count as a source.
        Write("art/bin/built.dll", "noise");
        Assert.Equal(first, recipe.Fingerprint(root));

        Write("art/deep/two.cs", "2");
        var second = recipe.Fingerprint(root);
        Write("list.csv", "b");
        // Three different values prove that both a new file in a deeper folder and a changed
        // listed file count.
        Assert.Equal(3, new[] { first, second, recipe.Fingerprint(root) }.Distinct().Count());
        Directory.Delete(root, recursive: true);

        void Write(string path, string text)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(root, path))!);
            File.WriteAllText(Path.Combine(root, path), text);
        }
    }
}
