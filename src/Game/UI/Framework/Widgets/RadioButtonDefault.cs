namespace Tamberlow.UI;

/// <summary>One of several choices, with its texts and, where it costs something, its price.</summary>
public sealed class RadioButtonDefault : CheckBox
{
    public Label[] _labels = [];
    public HelperLabelWithIcon _cost = null!;

    public event Action<RadioButtonDefault>? OnSelectionChangeAction;

    public int Idx { get; private set; }

    /// <summary>Takes a text for each label and one more for the price; an empty one or "0" is no price.</summary>
    public void Setup(SceneObject radioRoot, int id, string[] texts, Action<RadioButtonDefault> onSelectionChange)
    {
        RadioRoot = radioRoot;
        Idx = id;
        for (var i = 0; i < _labels.Length; i++)
            _labels[i].Text = texts[i];
        var price = texts.ElementAtOrDefault(_labels.Length) ?? "";
        _cost.Object.SetActive(price is not ("" or "0"));
        if (_cost.Object.ActiveSelf)
            _cost.Setup(price);
        OnSelectionChangeAction -= onSelectionChange;
        OnSelectionChangeAction += onSelectionChange;
    }

    protected override void OnSet() => OnSelectionChangeAction?.Invoke(this);
}
