/*
 * Builds an Atlas from a JSON description: Read turns the page names into textures, then
 * MakePicture gives each sprite its rectangle on one of them. A missing page or misplaced sprite
 * throws InvalidDataException, which Pack.Load logs and answers with null.
 */
using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Makes an atlas of its description in a pack.</summary>
static class AtlasReader
{
    public static Atlas? Read(AssetFile file)
    {
        var content = Json.Read<AtlasContent>(file.Text) ?? new();
        // Keeps the order of the description, because sprites name their page by its index here.
        var pages = content.Pages.Select(page => PageOf(file, page)).ToArray();
        var atlas = new Atlas(file.Name, content.Sprites.Select(entry => MakePicture(entry.Key, entry.Value, pages, content.Scale)));
        // When the load yields null, the atlas goes on answering with its own pictures.
        if (content.Replacement is { Length: > 0 } replacement)
            atlas.Replacement = Assets.Load<Atlas>(replacement);
        return atlas;
    }

    static FileTexture PageOf(AssetFile atlas, string page) =>
        atlas.Beside(page)?.Texture ?? throw new InvalidDataException($"{atlas.Path} names the page {page}, which does not exist.");

    static Picture MakePicture(string name, SpriteContent sprite, FileTexture[] pages, float scale)
    {
        // Checked first, since Pack.Load does not catch the index errors that would follow
        // otherwise.
        if (sprite.Rect.Length != 4 || sprite.Page < 0 || sprite.Page >= pages.Length)
            throw new InvalidDataException($"The sprite {name} has no place on a page.");
        var area = new Vector4(sprite.Rect);
        return new Picture(name, pages[sprite.Page])
        {
            Area = area,
            Scale = scale,
            Border = sprite.Border is { Length: 4 } border ? new Vector4(border) : default,
            Anchor = sprite.Pivot is { Length: 2 } pivot ? new Vector2(pivot[0] / area.Z, 1 - pivot[1] / area.W) : new Vector2(0.5f),
        };
    }

    sealed record AtlasContent
    {
        public string[] Pages { get; init; } = [];
        public float Scale { get; init; } = 1;
        public Dictionary<string, SpriteContent> Sprites { get; init; } = [];
        public string? Replacement { get; init; }
    }

    sealed record SpriteContent
    {
        public int Page { get; init; }
        public float[] Rect { get; init; } = [];
        /// <summary>
        /// Unless it has exactly four numbers, nothing keeps its size in stretching.
        /// </summary>
        public float[]? Border { get; init; }
        /// <summary>
        /// Pixels from the rectangle's upper left; in 64 by 32, (16, 8) becomes the anchor (0.25,
        /// 0.75).
        /// </summary>
        public float[]? Pivot { get; init; }
    }
}
