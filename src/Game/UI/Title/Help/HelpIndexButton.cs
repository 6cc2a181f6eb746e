using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A topic of the manual's index, with the topics below it.</summary>
public sealed class HelpIndexButton : Component
{
    public SceneObject _bar = null!, _childs = null!, _open = null!;
    public Sprite _arrow = null!;
    public Label _title = null!;

    /// <summary>The ink of the topic that is shown.</summary>
    public Color selectedColor;

    /// <summary>How far inner topics stand to the right.</summary>
    public float Indent = 32;

    Color _notSelectedColor;
    VHelpPopup _popup = null!;

    public VoGdHelp helpData { get; private set; } = null!;

    /// <summary>The topic above; none for the outer ones.</summary>
    public HelpIndexButton? parent { get; private set; }

    public void Init(VHelpPopup popup, HelpIndexButton? above, VoGdHelp topic)
    {
        _popup = popup;
        parent = above;
        helpData = topic;
        Object.Name = topic.key;
        _notSelectedColor = _title.Ink;
        _title.Text = L10N.GetLang(topic.title, true);
        _title.Bold = above is null;
        _arrow.Object.SetActive(topic.helps is not null);
        if (above is not null)
            _title.Object.MoveTo(x: _title.Object.Position.X + Indent);
        _bar.OnClick(OnClickEvent);
    }

    /// <summary>Shows or hides the inner topics.</summary>
    public void Toggle(bool open)
    {
        if (helpData.helps is null)
            return;
        _childs.SetActive(open);
        _arrow.Object.Angles = new Vector3(0, 0, open ? 0 : 90);
    }

    public void SetHighlight(bool shown)
    {
        if (helpData.pages is null)
            return;
        _open.SetActive(shown);
        _title.Ink = shown ? selectedColor : _notSelectedColor;
    }

    /// <summary>A topic with pages shows them; one without opens or closes.</summary>
    void OnClickEvent(SceneObject go)
    {
        if (helpData.pages is not null)
        {
            _popup.OnClickIndex(this, "");
            return;
        }
        Toggle(!_childs.ActiveSelf);
        _popup.FitIndex();
    }
}
