namespace Tamberlow.UI;

/// <summary>The languages of the game; the choice takes the player back to the login.</summary>
public sealed class VSelectLanguage : BasePopup
{
    public Label _title = null!;

    /// <summary>Its children are the buttons, each named by its <see cref="LanguageType"/>.</summary>
    public SceneObject _languageList = null!;
    public SceneObject _btnClose = null!;

    /// <summary>The language that was spoken when the popup was made: English where the game does not know the computer's.</summary>
    int _curLangType;

    /// <summary>The current language, as it calls itself.</summary>
    public string CurrentLanguage { get; private set; } = "";

    public void ChangeLanguage(int type)
    {
        if (type == GameConfig.GetInstance().LType)
            return;
        GameConfig.GetInstance().LType = type;
        L10N.ReloadLang();
        NetworkEventDispatcher.GetInstance().ScLanguageChangeAction();
        CommonUtil.GoToStart();
        Scene.Load("Login"); // also when the title is there already, so that no text keeps the old language
    }

    protected override void OnCreated()
    {
        L10N.NamedLabel(_title);
        var stored = (LanguageType)GameConfig.GetInstance().LType;
        _curLangType = (int)(_languageList.Children.Any(choice => choice.Name == $"{stored}") ? stored : LanguageType.English);
        foreach (var choice in _languageList.Children)
            if (Enum.TryParse<LanguageType>(choice.Name, out var language))
                Offer(choice, (int)language);
            else
                UIGrayScaler.SetGrayScaled(choice, 0.3f, 0);
        _btnClose.OnClick(_ => ClosePopup(false));
    }

    void Offer(SceneObject choice, int language)
    {
        choice.OnClick(_ => Ask(language));
        if (language != _curLangType || choice.Get<UILabelButton>() is not { } button)
            return;
        CurrentLanguage = button.Text;
        button.SetBg("Button_TextButtonGold");
    }

    void Ask(int language)
    {
        if (language == _curLangType)
            return;
        L10N.ReadAhead((LanguageType)language);
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
            1, L10N.GetLang("UI_CHANGE_LANGUAGE"), L10N.GetLang("UI_CHANGE_LANGUAGE_TITLE"), () => ChangeLanguage(language), []);
    }
}
