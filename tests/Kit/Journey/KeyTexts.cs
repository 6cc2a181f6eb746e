using Tamberlow.Sheets;

namespace Tamberlow.Kit;

/// <summary>Lets some texts read as their own keys, as long as it lives.</summary>
public sealed class KeyTexts : IDisposable
{
    readonly Pack _texts;

    public KeyTexts(params string[] keys) : this([.. keys.Select(key => (key, key))]) { }

    /// <summary>Lets them read as the test likes, such as "{1}" for the value alone.</summary>
    public KeyTexts(params (string Key, string Text)[] texts)
    {
        _texts = Pack.Open(SmallPack.Of(("Data/assetbundle/lang/lang_en.txt", string.Join('\n', texts.Select(text => $"{text.Key}|{text.Text}")))))!;
        GameContent.Open();
        Assets.Add(_texts);
        L10N.ReloadLang(reloadDefault: true);
    }

    public void Dispose()
    {
        Assets.Replace([_texts], []);
        L10N.ReloadLang(reloadDefault: true);
    }
}
