namespace Tamberlow.UI;

/// <summary>The game's colours and greyed looks by name.</summary>
public sealed class ColorTemplateConfig : SingletonScriptableObject<ColorTemplateConfig>
{
    public ColorTemplate[] Configs = [];

    readonly HashSet<string> _missing = [];

    /// <summary>The normal look, to which widgets return.</summary>
    public static ColorTemplate? None => Instance.Get("None");

    /// <summary>The tag that colours the text after it.</summary>
    public static string GetHexColor(Color color) => $"[{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}]";

    public string GetHexColor(string templateName) => GetHexColor(Get(templateName)?.Color ?? Color.White);

    public ColorTemplate? Get(string templateName)
    {
        foreach (var template in Configs)
            if (template.TemplateName == templateName)
                return template;
        if (_missing.Add(templateName))
            Log.Warning($"There is no colour template {templateName}.");
        return null;
    }

    static int Byte(float part) => (int)(part * 255);
}
