namespace Tamberlow.UI;

/// <summary>What the city gives itself at some level of its hall. Its object is called as the FeatureID of the row that announces it.</summary>
public sealed class Landmark : Component
{
    /// <summary>So many levels before, its ground is cleared for all to see.</summary>
    const int Foresight = 4;

    public SceneObject _work = null!;

    /// <summary>What takes its place one day.</summary>
    public Landmark? _successor;

    VoGdLevelLimit? _news;

    /// <summary>The cleared ground, where there is some.</summary>
    SceneObject? _site;

    public VoGdLevelLimit? News => _news ??= Tables.GetSights().Find(sight => sight.FeatureID == Object.Name);

    public void Show(int playerLevel)
    {
        if (News is not { Level: var from })
            return;
        _work.SetActive(playerLevel >= from && !(playerLevel >= _successor?.News?.Level));
        _site?.SetActive(playerLevel < from && playerLevel >= from - Foresight);
    }

    protected override void OnCreated()
    {
        Explain(_work, () => $"{L10N.GetLang(News?.FeatureNameUI)}\n{L10N.GetLang(News?.FeatureDesc)}");
        _site = Object.Find("Site");
        if (_site is not null)
            Explain(_site, () => CommonUtil.ConvTagMsg(L10N.GetLang("UI_QUEST_PLACE_LATER"), L10N.GetLang(News?.FeatureNameUI), News?.Level));
    }

    static void Explain(SceneObject go, Func<string> text)
    {
        if (go.Get<BoxCollider>() is null)
            return;
        go.OnPress((pressed, isPressed) => SimpleDescPopup.Press(pressed, isPressed, text()));
        go.OnClick(clicked => SimpleDescPopup.Tell(clicked, text()));
    }
}
