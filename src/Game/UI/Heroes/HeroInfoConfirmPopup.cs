namespace Tamberlow.UI;

/// <summary>Asks before a step that concerns one hero, with the hero in it, the price, and what will happen.</summary>
public class HeroInfoConfirmPopup : BasePopup
{
    const string Template = "Prefabs/Popup/HeroInfoConfirmPopup.prefab";

    public Sprite _spHero = null!;
    public Label _lbTitle = null!, _lbLevel = null!, _lbExplain = null!, _lbName = null!;
    public GeneralResourceCounter _lbCost = null!;
    public UILabelButton _btnConfirm = null!;
    public SceneObject _btnClose = null!, _goCost = null!;

    public override bool KeepsNewsWaiting => true;

    /// <summary>Asks with the words of the thing that is to be done: the window's heading and the button's label are keys.</summary>
    /// <param name="onlyOneLeft">the hero is the last of the line-up, so that he cannot go</param>
    public static HeroInfoConfirmPopup Ask(
        string title, string confirm, VoGdHero hero, int level, ResourcePair cost, string explain,
        Action onConfirm, bool isLoss = false, bool onlyOneLeft = false)
    {
        var popup = (HeroInfoConfirmPopup)CreatePopup(Template);
        popup._lbTitle.Text = L10N.GetLang(title);
        popup._btnConfirm.textToLocalize = confirm;
        popup._btnConfirm.SetBg(isLoss ? "Button_general_red" : "Button_general_blue");
        popup.UpdateHeroInfo(hero, level, cost, explain, onConfirm);
        popup.OpenPopup();
        popup.UpdateStatus(onlyOneLeft);
        return popup;
    }

    public void UpdateHeroInfo(VoGdHero hero, int level, ResourcePair cost, string explain, Action onConfirm)
    {
        PopupConfirmEvent -= onConfirm;
        PopupConfirmEvent += onConfirm;
        hero.SetImageNameFull(_spHero, "");
        _lbName.Text = L10N.GetLang(hero.Name);
        _lbExplain.Text = explain;
        _lbLevel.Text = HeroProgress.LevelText(level);
        _goCost.SetActive(cost.resourceType != AllResourceType.NONE);
        if (cost.resourceType != AllResourceType.NONE)
            _lbCost.Set((int)cost.resourceType, cost.count, checkSufficient: true, id: cost.ItemId);
    }

    /// <summary>The last hero of the line-up that goes to battle cannot leave it.</summary>
    public void UpdateStatus(bool isOnlyHero) => _btnConfirm.Selected = !isOnlyHero;

    public void OnClickEvent(SceneObject go)
    {
        if (go == _btnConfirm.Object && !_btnConfirm.Selected)
            return;
        if (go == _btnConfirm.Object)
            PopupConfirmEventAction();
        ClosePopup(false);
    }

    protected override void OnCreated()
    {
        _btnConfirm.Object.OnClick(OnClickEvent);
        _btnClose.OnClick(OnClickEvent);
        _btnConfirm.TellWhyNot("UI_FORMATION_ERROR_02");
    }
}
