namespace Tamberlow.Core;

/// <summary>The texts of the player's language, with the English ones behind them.</summary>
public static class L10N
{
    static readonly Dictionary<string, string> _lang = [], _defaultLang = [];

    /// <summary>The text of a key, else nothing or, when asked for, the key itself.</summary>
    public static string GetLang(string? key, bool getKeyIfEmpty = false)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (_lang.TryGetValue(key, out var text) && text.Length > 0 || _defaultLang.TryGetValue(key, out text))
            return text;
        return getKeyIfEmpty ? key : "";
    }

    /// <summary>
    /// Puts the texts into all labels below an object whose names are keys; "{1}" can hold the text that was there. Label
    /// buttons see to their own.
    /// </summary>
    public static void SetLang(SceneObject go, bool keepTextIfNotFound)
    {
        foreach (var label in go.GetAllBelow<Label>(includeInactive: true))
            if (label.Object.GetAbove<UILabelButton>() is null)
                NamedLabel(label, keepTextIfNotFound ? [label.Text] : []);
    }

    /// <summary>Gives a label the text of the key that its object is named by; without one it keeps what it has.</summary>
    public static void NamedLabel(Label label, params string[] parameters)
    {
        var text = GetLang(label.Object.Name);
        if (text.Length > 0)
            label.Text = CommonUtil.ConvTagMsg(text, parameters);
    }
}
