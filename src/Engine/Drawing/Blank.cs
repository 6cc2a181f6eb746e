namespace Tamberlow.Engine;

/// <summary>
/// Stands where a draw call needs no texture. A driver that draws with the processor has one program for each mixture of
/// kinds of textures, so every place always has the same kind.
/// </summary>
sealed class Blank : Texture
{
    static readonly Lazy<Texture> Picture = new(() => new Blank()), Letters = new(() => new GlyphPage(64));

    Blank()
    {
        using var pixels = new PixelData(2, 2);
        Take(new TextureUpload(pixels).Id, pixels.Size, hasMipmaps: true, pixels.Room);
    }

    public static Texture For(int page) => (page < Shader.PicturePages ? Picture : Letters).Value;
}
