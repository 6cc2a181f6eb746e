using System.Xml.Linq;

namespace Tamberlow.UI;

/// <summary>The terms of the game and of personal data. Only who agrees to both goes on.</summary>
public sealed class TermsPopup : Component
{
    const string Terms = "Data/assetbundle/lang/agree_k.txt", Ink = "[422828]";

    /// <summary>So many paragraphs are about the game, all others about personal data.</summary>
    const int AboutTheGame = 2;

    public Label _gameuse = null!, _personal = null!;
    public CheckBox _guChk = null!, _psChk = null!;
    public UILabelButton _confirm = null!;

    protected override void OnCreated()
    {
        L10N.SetLang(Object, true);
        _gameuse.Text = Ink;
        _personal.Text = Ink;
        _guChk.Changed = _psChk.Changed = _ => _confirm.isEnabled = _guChk.IsChecked && _psChk.IsChecked;
        _confirm.Object.OnClick(_ => Object.Destroy());
        _confirm.isEnabled = false;
    }

    protected override void OnFirstFrame()
    {
        if (Assets.Load<TextAsset>(Terms) is { } terms)
        {
            var paragraphs = XDocument.Parse(terms.Text).Descendants("string").Select(paragraph => paragraph.Value).ToList();
            _gameuse.Text += string.Concat(paragraphs.Take(AboutTheGame));
            _personal.Text += string.Concat(paragraphs.Skip(AboutTheGame));
        }
        Fit(_gameuse);
        Fit(_personal);
    }

    /// <summary>The whole text can be dragged.</summary>
    static void Fit(Label label)
    {
        if (label.Object.Get<BoxCollider>() is not { } collider)
            return;
        var size = label.RelativeSize;
        collider.Center = new(size.X / 2, -size.Y / 2, 0);
        collider.Size = new(size.X, size.Y, 0);
    }
}
