namespace Tamberlow.Engine;

/// <summary>One font file.</summary>
sealed class FontFace
{
    readonly AssetFile _file;

    FontFace(AssetFile file) => _file = file;

    public static FontFace Of(AssetFile file) => file.Face ??= new FontFace(file);
}
