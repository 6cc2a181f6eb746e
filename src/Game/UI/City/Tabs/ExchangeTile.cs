namespace Tamberlow.UI;

/// <summary>One of the goods of the exchange, to give or to get.</summary>
public sealed class ExchangeTile : Component
{
    public AllResourceType Kind;
    public CheckBox _chosen = null!;
    public Label _held = null!;

    /// <summary>So many of another good for so many of this one.</summary>
    public SceneObject _price = null!;
    public Label _cost = null!, _yield = null!;
    public Sprite _given = null!;

    public bool IsChosen
    {
        set => _chosen.IsChecked = value;
    }

    public void ShowHeld(int count)
    {
        _held.Object.SetActive(true);
        _held.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_EXCHANGE_HELD"), CommonUtil.ConvNumToStr(count));
    }

    /// <param name="rate">so many for one; below 0, one for so many</param>
    public void ShowPrice(AllResourceType given, int rate)
    {
        _price.SetActive(rate != 0);
        _cost.Text = $"{Math.Max(rate, 1)}";
        _yield.Text = $"{Math.Max(-rate, 1)}";
        _given.SpriteName = ResourceTemplateConfig.Instance.Get(given)!.IconSprite_Name;
    }
}
