namespace Tamberlow.UI;

/// <summary>A picture with words in it, of which a language can have one of its own.</summary>
public sealed class LanguageBasedSprite : Component
{
    /// <summary>The picture of one language; that of DEFAULT stands in where another has none.</summary>
    public sealed class LangBGPair
    {
        public LanguageType lang = LanguageType.DEFAULT;
        public string BG = "";
    }

    public LangBGPair[] BGConfig = [];

    /// <summary>Shows it: one of the two.</summary>
    public WorldSprite? BG_spriteRenderer;
    public Sprite? BG_image;

    protected override void OnFirstFrame()
    {
        if ((PictureFor((LanguageType)GameConfig.GetInstance().LType) ?? PictureFor(LanguageType.DEFAULT)) is not { Length: > 0 } picture)
            return;
        if (BG_spriteRenderer is not null)
            BG_spriteRenderer.Picture = Assets.Load<Picture>(picture);
        else
            BG_image?.SpriteName = picture;
    }

    string? PictureFor(LanguageType language) => Array.Find(BGConfig, pair => pair.lang == language)?.BG;
}
