/*
 * Shows numbered pages, whose picture, text and link are all looked up with the one index
 * idxSprite. OnShown sets it to the first page and Turn moves it; both then call SetBG, which
 * brings the screen in line with it.
 */
namespace Tamberlow.UI;

/// <summary>What is new in this version, as a short picture book.</summary>
public sealed class UpdateNoticePopup : BasePopup
{
    /// <summary>The pictures of one language; those of DEFAULT stand in where another has none.</summary>
    public sealed class LangBGListPair
    {
        public LanguageType lang = LanguageType.DEFAULT;
        public string[] BG = [];
    }

    public SceneObject btnX = null!, btnNext = null!, btnPrev = null!;
    public Label lbPage = null!, lbNews = null!;
    public WorldSprite BG = null!;
    public LangBGListPair[] BGConfig = [];

    /// <summary>What a click on each page's picture opens.</summary>
    public string[] UrlsOnClick = [];

    int idxSprite;
    bool hasOpened;

    /// <summary>
    /// The longest list sets the count, so BGConfig needs at least one entry: Max throws on an
    /// empty sequence.
    /// </summary>
    int PageCount => BGConfig.Max(list => list.BG.Length);

    protected override void OnCreated()
    {
        btnX.OnClick(_ => VMControllerBase.GetInstance()?.ForceCloseUpto<UpdateNoticePopup>());
        btnNext.OnClick(_ => Turn(1));
        btnPrev.OnClick(_ => Turn(-1));
        BG.Object.OnClick(_ => OpenLink());
    }

    protected override void OnShown()
    {
        base.OnShown();
        idxSprite = 0;
        SetBG();
    }

    protected override void OnFirstFrame()
    {
        hasOpened = true;
        base.OnFirstFrame();
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (hasOpened)
            AnalyticsEvent.NotificationPopupClosed();
    }

    void Turn(int pages)
    {
        // Adding PageCount keeps the remainder from going negative: with three pages, one back
        // from the first gives (0 - 1 + 3) % 3 = 2, the last.
        idxSprite = (idxSprite + pages + PageCount) % PageCount;
        SetBG();
    }

    void SetBG()
    {
        btnNext.SetActive(PageCount > 1);
        btnPrev.SetActive(PageCount > 1);
        // The fallback goes page by page: a language with two pictures of three takes its third
        // from DEFAULT. If that has none either, the picture shown before stays.
        var picture = PictureFor((LanguageType)GameConfig.GetInstance().LType) ?? PictureFor(LanguageType.DEFAULT);
        if (picture is not null)
            BG.Picture = Assets.Load<Picture>(picture);
        lbPage.Text = $"{idxSprite + 1} / {PageCount}";
        lbNews.Text = L10N.GetLang($"UI_UPDATE_{idxSprite + 1}");
    }

    string? PictureFor(LanguageType language) => Array.Find(BGConfig, list => list.lang == language)?.BG.ElementAtOrDefault(idxSprite);

    void OpenLink()
    {
        if (UrlsOnClick.ElementAtOrDefault(idxSprite) is { Length: > 0 } address)
            Browser.Open(address);
    }
}
