using Tamberlow.Core;
using Tamberlow.Engine;

namespace Tamberlow.Kit;

/// <summary>Lets some texts read as their own keys, as long as it lives.</summary>
public sealed class KeyTexts : IDisposable
{
    readonly Pack _texts;

    public KeyTexts(params string[] keys)
    {
        _texts = Pack.Open(SmallPack.Of(("Data/assetbundle/lang/lang_en.txt", string.Join('\n', keys.Select(key => $"{key}|{key}")))))!;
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
