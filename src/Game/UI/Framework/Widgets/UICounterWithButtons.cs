using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A number that the player changes by buttons or by typing, between a lower bound and a limit.</summary>
public sealed class UICounterWithButtons : Component
{
    static readonly Color DimArrow = new(0.5f, 0.5f, 0.5f);

    public InputField _uiInput = null!;

    /// <summary>The buttons' objects are told apart by the names "btnCounterUp" and "btnCounterDown".</summary>
    public Sprite? _spUpButton, _spDownButton;
    public Sprite _spUpArrow = null!, _spDownArrow = null!;
    public Sprite? _spMain;
    public UILabelButton? _btnMax;

    /// <summary>The lower bound.</summary>
    public int _initialValue = 1;
    public int _defaultStep = 1;
    public string colorDisableButtonsString = "Disabled_Icons", colorDisableMainString = "Disable";

    /// <summary>The player changed the number: down, up or by typing. Code that sets it raises nothing.</summary>
    public event Action<int>? OnCountDownAction, OnCountUpAction, OnDirectInputAction;

    int _limit;

    /// <summary>What "Most" chooses where not every number up to the limit is possible.</summary>
    public Func<int>? Most { get; set; }

    /// <summary>Setting it alone changes nothing on the screen.</summary>
    public int count { get; set; }

    ColorTemplate? DisabledButtons => ColorTemplateConfig.Instance.Get(colorDisableButtonsString);

    public int GetLimit() => _limit;

    public void SetInitialValue(int value) => _initialValue = value;

    public void SetCount(int value)
    {
        count = Math.Min(Math.Max(value, _initialValue), _limit);
        var isNothing = value < _limit && value <= _initialValue && _initialValue == 0;
        _uiInput.Text = isNothing ? "-" : count.ToString(CultureInfo.InvariantCulture);
        UpdateDisabledColor();
    }

    public void SetMax()
    {
        SetCount(Most?.Invoke() ?? _limit);
        OnCountUpAction?.Invoke(count);
    }

    /// <summary>Sets the upper limit; below 1 it switches the picker off.</summary>
    public void SetCountLimit(int limit, int defaultValue)
    {
        _uiInput.Enabled = limit >= 1;
        if (limit < 1)
        {
            _limit = 0;
            SetCount(0);
            SetDisabled();
            return;
        }
        foreach (var part in (Sprite?[])[_spUpButton, _spDownButton, _spMain])
            part?.colorConfig = ColorTemplateConfig.None;
        _limit = limit;
        if (limit < count)
            SetCount(limit);
        else if (count == 0)
            SetCount(defaultValue);
        UpdateDisabledColor();
    }

    public void SetCountLimitMoreStrict(int limit)
    {
        if (limit < _limit)
            SetCountLimit(limit, 1);
    }

    public void SetDisabled()
    {
        _spUpButton?.colorConfig = DisabledButtons;
        _spDownButton?.colorConfig = DisabledButtons;
        _spUpArrow.Color = _spDownArrow.Color = DimArrow;
        _spMain?.colorConfig = ColorTemplateConfig.Instance.Get(colorDisableMainString);
    }

    public void UpdateDisabledColor()
    {
        Show(_spUpButton, _spUpArrow, count < _limit);
        Show(_spDownButton, _spDownArrow, _initialValue < count);
    }

    public void OnDirectInput(string text)
    {
        if (!int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) || number == -1 || number == count)
            return;
        SetCount(number);
        OnDirectInputAction?.Invoke(count);
    }

    protected override void OnCreated()
    {
        Object.OnAnyClick(OnClickEvent);
        _uiInput.Submitted += OnDirectInput;
        _uiInput.FocusChanged += OnFocusChanged;
    }

    /// <summary>Whoever types a number and clicks on "Sell" means that number; what is none gives way to the one that counts.</summary>
    void OnFocusChanged(bool focused)
    {
        if (focused || !Object.ActiveInHierarchy)
            return;
        OnDirectInput(_uiInput.Text);
        SetCount(count);
    }

    void Show(Sprite? button, Sprite arrow, bool enabled)
    {
        if (button is null)
            return;
        arrow.colorConfig = enabled ? ColorTemplateConfig.None : DisabledButtons;
        button.SpriteName = enabled ? "Button_general_white" : "Button_general_grey";
    }

    void OnClickEvent(SceneObject go)
    {
        if (go.Name.Contains("btnCounterUp"))
            Step(_defaultStep, count + 1 <= _limit, OnCountUpAction);
        else if (go.Name.Contains("btnCounterDown"))
            Step(-_defaultStep, count - 1 >= _initialValue, OnCountDownAction);
        else if (go == _btnMax?.Object)
            SetMax();
    }

    void Step(int way, bool possible, Action<int>? changed)
    {
        if (!possible)
            return;
        SetCount(count + way);
        changed?.Invoke(count);
    }
}
