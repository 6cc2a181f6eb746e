using System.Globalization;
using System.Numerics;

namespace Tamberlow.UI;

// A page is a flow of texts and images; what follows an image stands beside it as long as there is room.
public sealed partial class VHelpPopup
{
    const int NoPage = int.MinValue;
    const float Margin = 5, Gap = 24, TextSize = 38, LineSpacing = 1.25f;

    public ScrollView _page = null!;
    public SceneObject _contents = null!, _pageControl = null!, _btnPrevious = null!, _btnNext = null!;
    public Label _lbTitle = null!, _lbPage = null!;
    public Sprite _imageTemplate = null!;

    /// <summary>Where pictures are looked for before the interface's own.</summary>
    public Atlas[] _pictures = [];
    public Label _textTemplate = null!;

    readonly Stack<Sprite> cachedImages = [];
    readonly Stack<Label> cachedTexts = [];
    int pageIndex = NoPage;

    float PageWidth => _page.Panel!.ClipRange.Z - Margin;

    public void OpenPage(string pageKey)
    {
        if (helpData?.pages is not { } pages)
        {
            ShowNothing();
            return;
        }
        _pageControl.SetActive(pages.Count > 1);
        pageIndex = NoPage;
        OpenPage(pages.FindIndex(page => page.key == pageKey));
    }

    /// <summary>Shows a page, or the first or last one for a number beyond them.</summary>
    public void OpenPage(int index)
    {
        if (index == pageIndex || helpData?.pages is not { } pages)
            return;
        ClearPage();
        pageIndex = Math.Clamp(index, 0, pages.Count - 1);
        var page = pages[pageIndex];
        _btnPrevious.SetActive(pageIndex > 0);
        _btnNext.SetActive(pageIndex < pages.Count - 1);
        _lbPage.Text = $"{pageIndex + 1} / {pages.Count}";
        _lbTitle.Text = L10N.GetLang(page.title.Length > 0 ? page.title : helpData.title, true);
        AddComponents(page.nodes ?? [], new Flow(Margin, 0, 0), 0);
        _page.ResetPosition();
        _page.UpdateScrollBars();
        _page.VerticalBar?.Object.SetActive(_page.Bounds.Height > _page.Panel!.ClipRange.W);
    }

    public void ClearPage()
    {
        foreach (var element in _contents.Children.ToArray())
        {
            element.SetActive(false);
            if (element.Get<Sprite>() is { } image)
                cachedImages.Push(image);
            else if (element.Get<Label>() is { } text)
                cachedTexts.Push(text);
            element.SetParent(_textTemplate.Object.Parent);
        }
    }

    void ShowNothing()
    {
        _pageControl.SetActive(false);
        _lbTitle.Text = L10N.GetLang(helpData?.title);
        _lbPage.Text = "- / -";
    }

    /// <summary>Where the next element begins, counted to the right and down, and the lower edge of the image beside it, or 0.</summary>
    readonly record struct Flow(float X, float Y, float ImageBottom);

    /// <summary>Lays nodes below each other and their children beside them, until one no longer fits beside the image.</summary>
    /// <returns>the place below them, and the first node that is still to be placed</returns>
    (Flow End, int Next) AddComponents(List<VoGdHelp.Node> nodes, Flow start, int first)
    {
        var y = start.Y;
        var lowest = start.ImageBottom;
        var next = first;
        var endsRow = false;
        while (next < nodes.Count && !endsRow)
        {
            var node = nodes[next];
            next++;
            var isImage = node.type == VoGdHelp.NodeType.Image;
            (var place, endsRow) = isImage ? AddImage(node, start with { Y = y }) : AddText(node, start with { Y = y });
            if (node.nodes is { } children)
                place = AddChildren(children, place, start);
            lowest = Math.Max(lowest, place.ImageBottom);
            y = Math.Max(place.Y, place.ImageBottom) + (isImage ? Gap : 0);
        }
        return (new Flow(start.X, y, lowest), next);
    }

    /// <summary>Those that no longer fit beside their node go on below it, where its row began.</summary>
    Flow AddChildren(List<VoGdHelp.Node> children, Flow beside, Flow row)
    {
        var (end, next) = AddComponents(children, beside, 0);
        return next == children.Count ? end : AddComponents(children, row with { Y = end.Y }, next).End;
    }

    /// <summary>An image that is too wide takes the whole rest of the row.</summary>
    (Flow End, bool EndsRow) AddImage(VoGdHelp.Node node, Flow place)
    {
        var image = GetImageObject();
        image.Atlas = Array.Find(_pictures, atlas => atlas.Has(node.data)) ?? _imageTemplate.Atlas;
        image.SpriteName = node.data;
        var options = node.additionalData.Split(',');
        var size = options.Length == 2 ? new Vector2(Number(options[0]), Number(options[1])) : image.NativeSize;
        var room = PageWidth - place.X - node.indent;
        var isTooWide = size.X > room;
        if (isTooWide)
            size *= room / size.X;
        image.Object.Scale = new Vector3(size, 1);
        image.Object.Position = new Vector3(place.X, -place.Y, 0);
        return isTooWide
            ? (place with { Y = Math.Max(place.Y + size.Y, place.ImageBottom), ImageBottom = 0 }, true)
            : (place with { X = place.X + size.X + node.indent, ImageBottom = place.Y + size.Y }, false);
    }

    /// <summary>A text that ends below the image beside it is the last one there.</summary>
    (Flow End, bool EndsRow) AddText(VoGdHelp.Node node, Flow place)
    {
        var text = GetTextObject();
        var options = node.additionalData.Split(',');
        var size = options[0].Length > 0 ? Number(options[0]) : TextSize;
        text.Text = L10N.GetLang(node.data, true);
        text.Wrap = MathF.Floor(PageWidth - place.X);
        text.Bold = options.Contains("b");
        text.LineSpacing = LineSpacing;
        if (Color.TryParse(Option(options, 'c'), out var color))
            text.Ink = color;
        if (Option(options, 's') is { } shadow)
        {
            text.Shadow = Color.Black;
            text.ShadowOffset = new Vector2(0, (shadow.Length > 0 ? Number(shadow) : -2) / size);
        }
        if (Option(options, 'o') is { } outline)
            text.Outline = (outline.Length > 0 ? Number(outline) : 2) / size;
        if (Option(options, 'l') is { Length: > 0 } spacing)
            text.LineSpacing = Number(spacing);
        text.Object.Scale = new Vector3(size, size, 1);
        text.Object.Position = new Vector3(place.X, -place.Y, 0);

        var lines = text.LineCount;
        var bottom = place.Y + size * (lines + (lines - 1) * (text.LineSpacing - 1));
        var isBelowImage = place.ImageBottom > 0 && bottom > place.ImageBottom;
        return (new Flow(place.X + node.indent, bottom + Gap, isBelowImage ? 0 : place.ImageBottom), isBelowImage);
    }

    Sprite GetImageObject() => Show(cachedImages.TryPop(out var used) ? used : _imageTemplate.Object.Copy().Get<Sprite>()!);

    Label GetTextObject()
    {
        var text = Show(cachedTexts.TryPop(out var used) ? used : _textTemplate.Object.Copy().Get<Label>()!);
        text.Ink = _textTemplate.Ink;
        text.Shadow = Color.Clear;
        text.Outline = 0;
        return text;
    }

    T Show<T>(T element) where T : Widget
    {
        element.Object.SetParent(_contents);
        element.Object.SetActive(true);
        return element;
    }

    /// <summary>What follows a letter among the options of a text.</summary>
    static string? Option(string[] options, char letter) => Array.Find(options, option => option.Length > 0 && option[0] == letter && option != "b")?[1..];

    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
