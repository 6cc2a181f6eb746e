namespace Tamberlow.UI;

/// <summary>The player's nation bids the city welcome, and tells what is new there.</summary>
public sealed class OathPopup : BasePopup
{
    /// <summary>A card for each nation.</summary>
    public NationCard[] Cards = [];
    public Sprite[] _flags = [];
    public Label _lbText = null!;
    public SceneObject _btnNeighbours = null!;

    /// <param name="text">the key of what has happened; the nation's name has a place in it</param>
    public static void Open(int nation, string text)
    {
        var popup = (OathPopup)CreatePopup("Popup/OathPopup");
        popup.Show(nation, text);
        popup.OpenPopup();
    }

    public void Show(int nation, string text)
    {
        foreach (var (index, card) in Cards.Index())
            card.Object.SetActive(index == nation - 1);
        foreach (var flag in _flags)
            flag.SpriteName = CommonUtil.GetFactionBanner(nation);
        _lbText.Text = CommonUtil.ConvTagMsg(L10N.GetLang(text), L10N.GetCountryName(nation));
    }

    protected override void OnCreated() => _btnNeighbours.OnClick(_ =>
    {
        ClosePopup(false);
        VUIBottomLeft.GoTo(ScType.Local);
    });
}
