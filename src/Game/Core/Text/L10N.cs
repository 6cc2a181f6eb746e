namespace Tamberlow.Core;

/// <summary>The texts of the player's language, with the English ones behind them.</summary>
public static class L10N
{
    /// <summary>Thai sets no space between words: these would else be parted, alone or beside some others.</summary>
    const string ThaiWords =
        "กิลด์ รายชื่อ เสียหาย ความเสียหาย มากขึ้น น้อยลง คิดเงิน ประตูเมือง กองทัพ กระเป๋า สมาชิก สถานี ครั้ง พลัง รหัส ตลอด จำนวน กลับ กลางคืน กรุ๊งกริ๊ง รีสตาร์ต เอสทริด อาริสตัน ควินทัล โรวัน เฟอร์โร วาร์โรว์ เธสเซล ออเรน";

    /// <summary>Shorter ones are parts of other words.</summary>
    const int ShortestName = 5;

    static Dictionary<string, string>? _lang, _defaultLang;
    static (LanguageType Language, Task<(Dictionary<string, string>, string[])> Texts) _ahead;

    /// <summary>Reads the texts of the language in the settings. The English ones stay unless <paramref name="reloadDefault"/> is set.</summary>
    public static void ReloadLang(bool reloadDefault = false) => Use((LanguageType)GameConfig.GetInstance().LType, reloadDefault);

    /// <summary>Reads them beside the game, while the player is asked whether he wants another language.</summary>
    public static void ReadAhead(LanguageType language) => _ahead = (language, Task.Run(() => Read(language)));

    /// <summary>Reads the texts of a language, whatever the settings say.</summary>
    public static void Use(LanguageType language, bool reloadDefault = false)
    {
        LanguageFontConfig.Instance.UpdateFontsForLanguage(language);
        LineBreaks.Phrases = language switch
        {
            LanguageType.Japanese => Phrases.Japanese,
            LanguageType.Thai => Phrases.Thai,
            LanguageType.Chinese_Simple => Phrases.SimplifiedChinese,
            LanguageType.Chinese_Traditional => Phrases.TraditionalChinese,
            _ => Phrases.Off,
        };
        (_lang, LineBreaks.Words) = !reloadDefault && _ahead.Texts is { } texts && _ahead.Language == language ? texts.Result : Read(language);
        _ahead = default;
        if (_defaultLang is null || reloadDefault)
            _defaultLang = CommonUtil.getDefaultLangTxt();
    }

    static (Dictionary<string, string> Texts, string[] Words) Read(LanguageType language)
    {
        var texts = CommonUtil.getLangTxt((int)language);
        return (texts, language == LanguageType.Thai ? [.. FindThaiWords(texts).Distinct().OrderByDescending(word => word.Length)] : []);
    }

    static IEnumerable<string> FindThaiWords(Dictionary<string, string> texts) =>
        texts.Where(text => text.Key.EndsWith("_NAME", StringComparison.Ordinal)
            && (text.Key.StartsWith("HERO_", StringComparison.Ordinal) || text.Key.StartsWith("CITY_", StringComparison.Ordinal)))
            .SelectMany(text => text.Value.Split(' ')).Where(word => word.Length >= ShortestName).Concat(ThaiWords.Split(' '));

    /// <summary>The text of a key, else nothing or, when asked for, the key itself.</summary>
    public static string GetLang(string? key, bool getKeyIfEmpty = false)
    {
        if (string.IsNullOrEmpty(key))
            return "";
        if (_lang?.GetValueOrDefault(key) is { Length: > 0 } text)
            return text;
        return _defaultLang?.GetValueOrDefault(key) ?? (getKeyIfEmpty ? key : "");
    }

    /// <summary>What somebody has said. Those whom the computer plays say the key of a text, so that everybody reads it in his own language.</summary>
    public static string Said(string words) => words.StartsWith("SAID_", StringComparison.Ordinal) ? GetLang(words, true) : words;

    public static string GetCountryName(int countryIndex) => GetLang($"FORCE_000{countryIndex}_NAME");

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
