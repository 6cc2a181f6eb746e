using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A text with an icon at its side, which moves as the text grows.</summary>
public class HelperLabelWithIcon : Component
{
    /// <summary>Its object's name is the text's key.</summary>
    public Label lbText = null!;
    public Sprite? spIcon;

    /// <summary>The frame behind the icon.</summary>
    public Sprite? spIcon2;

    public bool iconAlignedLeft;
    public int defaultMargin = 6;

    /// <summary>The icon stands as high as the label first did.</summary>
    public bool AlignIconYPos = true;

    /// <summary>The label makes room for the icon, so that both stay around the label's first place.</summary>
    public bool ReCenter;

    /// <summary>Text and icon are centred together on the label's first place.</summary>
    public bool CenteringAsOne;

    /// <summary>Text and icon are centred together on the parent.</summary>
    public bool newCenter;

    Vector3? _start;

    public string LabelName
    {
        get => lbText.Object.Name;
        set => lbText.Object.Name = value;
    }

    /// <summary>Setting it moves nothing.</summary>
    public string Text
    {
        get => lbText.Text;
        set => lbText.Text = value;
    }

    public string Icon
    {
        get => spIcon?.SpriteName ?? "";
        set => spIcon?.SpriteName = value;
    }

    public string? IconFrame
    {
        get => spIcon2?.SpriteName;
        set => spIcon2?.SpriteName = value ?? "";
    }

    public ResourceTemplate Config
    {
        set
        {
            Icon = value.IconSprite_Name;
            IconFrame = value.GetFrame(false);
        }
    }

    public ColorTemplate? LabelColor
    {
        set => lbText.colorConfig = value;
    }

    public ColorTemplate? IconColor
    {
        set
        {
            spIcon?.colorConfig = value;
            spIcon2?.colorConfig = value;
        }
    }

    /// <summary>Sets up every text with an icon below an object, hidden ones included.</summary>
    public static void SetupAllChildren(SceneObject root, bool keepCurrentText)
    {
        foreach (var helper in root.GetAllBelow<HelperLabelWithIcon>(includeInactive: true))
            helper.Setup(keepCurrentText);
    }

    public float Setup(bool keepCurrentText) => Setup(keepCurrentText ? Text : L10N.GetLang(LabelName, true) ?? "");

    public float Setup(string text) => Setup(text, Icon);

    public float Setup(string text, AllResourceType type) =>
        Setup(text, ResourceTemplateConfig.Instance.Get(type)?.IconSprite_Name ?? "");

    public float Setup(string text, string icon) => Setup(text, icon, IconFrame ?? "");

    /// <summary>Shows text, icon and frame and returns where the next thing in the row may begin.</summary>
    public float Setup(string text, string icon, string frame)
    {
        var start = _start ??= lbText.Object.Position;
        Text = text;
        var end = lbText.Object.Position.X + defaultMargin;
        if (icon.Length == 0 || spIcon is null)
        {
            lbText.Object.Position = start;
            spIcon?.Object.SetActive(false);
            spIcon2?.Object.SetActive(false);
            return end;
        }
        Icon = icon;
        spIcon.Object.SetActive(true);
        SetupFrame(frame);
        spIcon2?.Object.SetActive(frame.Length > 0);
        if (newCenter)
        {
            SetupCentered();
            return 0;
        }
        var distance = PlaceIcon(spIcon, start);
        if (CenteringAsOne)
            CenterBlock(spIcon, start.X);
        return iconAlignedLeft ? end - distance : end + distance;
    }

    /// <summary>An empty name hides the frame.</summary>
    public void SetupFrame(string frame)
    {
        if (frame.Length == 0)
            spIcon2?.Object.SetActive(false);
        else
            IconFrame = frame;
    }

    public void SetIconScale(float x, float y) => spIcon?.Object.Scale = new Vector3(x, y, 0);

    public void SetupCentered()
    {
        if (spIcon is null)
            return;
        lbText.Pivot = spIcon.Pivot = Pivot.Center;
        spIcon2?.Pivot = Pivot.Center;
        var icon = spIcon.Width();
        var text = lbText.TextWidth();
        var edge = (icon + defaultMargin + text) / 2;
        var side = iconAlignedLeft ? -1 : 1;
        spIcon.Object.MoveTo(x: side * (edge - icon / 2));
        lbText.Object.MoveTo(x: -side * (edge - text / 2));
        spIcon2?.Object.MoveTo(x: spIcon.Object.Position.X);
    }

    float PlaceIcon(Sprite icon, Vector3 start)
    {
        var side = iconAlignedLeft ? -1 : 1;
        var labelShare = lbText.Pivot.Share();
        if (ReCenter)
        {
            var room = (labelShare == 0.5f ? 0.5f : 1) * (icon.Object.Scale.X + defaultMargin);
            lbText.Object.MoveTo(start.X - side * room, start.Y);
        }
        var beside = iconAlignedLeft ? labelShare : 1 - labelShare;
        var within = iconAlignedLeft ? 1 - icon.Pivot.Share() : icon.Pivot.Share();
        var distance = beside * lbText.TextWidth() + within * icon.Width() + defaultMargin;
        icon.Object.MoveTo(lbText.Object.Position.X + side * distance, AlignIconYPos ? start.Y : null);
        spIcon2?.Object.MoveTo(icon.Object.Position.X, icon.Object.Position.Y);
        return distance + icon.Object.Scale.X;
    }

    void CenterBlock(Sprite icon, float center)
    {
        var (iconLeft, iconRight) = Edges(icon, icon.Object.Scale.X);
        var (textLeft, textRight) = Edges(lbText, lbText.TextWidth());
        var shift = center - (iconAlignedLeft ? iconLeft + textRight : textLeft + iconRight) / 2;
        foreach (var widget in new Widget?[] { lbText, icon, spIcon2 })
            widget?.Object.MoveTo(x: widget.Object.Position.X + shift);
    }

    static (float Left, float Right) Edges(Widget widget, float width)
    {
        var left = widget.Object.Position.X - widget.Pivot.Share() * width;
        return (left, left + width);
    }
}
