/*
 * Compares a hero before and after a rebirth and sends the request once he has the level for it
 * and the player has confirmed. UpdateInfo works out both sides from _hero and his table row, and
 * sets Selected on the button, which the click handler and the press hint both read. The click
 * opens RebornConfirmPopup, whose confirmation sends the request. The server's answer comes back
 * through OnReborn, which draws the next comparison or closes the popup after the last rebirth.
 */
namespace Tamberlow.UI;

/// <summary>Dawn: the hero who was, the hero who will be, and between them what changes when he begins again.</summary>
public sealed class Awaken_ReincarnatePopup : BasePopup
{
    public const int MostRebirths = 10;

    const string Template = "Prefabs/Popup/Awaken_ReincarnatePopup.prefab";
    /// <summary>
    /// Ranks is the distance from the first title to the highest, FirstLevel the level needed at a
    /// RebirthValue of 0, and RebornBonus what the preview adds to titles and required level for
    /// one more rebirth.
    /// </summary>
    const int Ranks = 59, FirstLevel = 51, RebornBonus = 5;

    public HeroInfoSerialized _heroInfoSerialized = new(), After = new();
    public Label _lbArmyLevel = null!, _lbArmyLevelAfter = null!, _lbLevelAfter = null!;
    public Label _lbCurrentRebornCount = null!, _lbAfterRebornCount = null!, _lbCurrentInitialLevel = null!, _lbAfterInitialLevel = null!;
    public Label _lbCurrentMaximumLevel = null!, _lbAfterMaximumLevel = null!, _lbRebornRequiredLevel = null!, _lbAfterRebornRequiredLevel = null!;
    public UILabelButton _btnConfirmReborn = null!;
    public Widget[] Future = [];

    VoUdHero _hero = null!;

    /// <summary>
    /// Looked up at every use, so it follows the hero's present EHeroID. That row has to exist.
    /// </summary>
    VoGdHero Row => Tables.GetHeroData(_hero.EHeroID)!;

    public static Awaken_ReincarnatePopup Open(VoUdHero hero)
    {
        var popup = (Awaken_ReincarnatePopup)CreatePopup(Template);
        popup._hero = hero;
        popup.OpenPopup();
        popup.UpdateInfo();
        return popup;
    }

    /// <summary>How far the soldiers' title can rise from the number of rebirths on.</summary>
    public static int GetMaxTitle(int rebirthValue) => rebirthValue + Ranks;

    public static int GetRebornBonus() => RebornBonus;

    /// <summary>
    /// Follows RebirthValue, not RebirthCount: a value of 0 asks for level 51, a value of 5 for
    /// level 56. RebirthCount only decides when the last rebirth is reached.
    /// </summary>
    public int GetNextRebirthLevel() => _hero.RebirthValue + FirstLevel;

    protected override void OnCreated()
    {
        _btnConfirmReborn.Object.OnClick(OnClickEvent);
        // The hint is put together at the press, so it names the level needed now. When the hero
        // may be reborn, the text is empty.
        _btnConfirmReborn.Object.OnPress((go, press) => SimpleDescPopup.Press(
            go, press, _btnConfirmReborn.Selected ? "" : CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_300033"), GetNextRebirthLevel())));
        this.Hear(NetworkEventDispatcher.GetInstance().ScHeroRebirthEvent, OnReborn);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHeroCheckEvent, UpdateInfo); // who trains may reach the level meanwhile
    }

    /// <summary>After the last life there is nothing to compare any more.</summary>
    void OnReborn()
    {
        AudioManager.Instance.PlayUISound(Object, "Hero_Rebirth");
        if (_hero.RebirthCount < MostRebirths)
            UpdateInfo();
        else
            ClosePopup(false);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        // The title passed on is the same sum that UpdateInfo shows as the title afterwards; both
        // must change together, or the question would promise something else than the comparison.
        if (_btnConfirmReborn.Selected)
            RebornConfirmPopup.Ask(Row, _hero, Row.ESoldierTitleID + _hero.RebirthValue + RebornBonus, () => Server.SendHero.CsHeroRebirth(_hero.OwnerHeroID));
    }

    void UpdateInfo()
    {
        // With a row title of 1 and a RebirthValue of 5 he starts at title 6, and at 11 after the
        // rebirth. The highest titles are then 6 + 59 = 65 and 11 + 59 = 70.
        var first = Row.ESoldierTitleID + _hero.RebirthValue;
        _heroInfoSerialized.UpdateHeroInfo(_hero, Row);
        // Both sides get the hero as he is now. What differs afterwards stands in the separate
        // labels filled below.
        After.UpdateHeroInfo(_hero, Row);
        _lbArmyLevel.Text = TitleOf(_hero.ESoldierTitleID);
        _lbArmyLevelAfter.Text = TitleOf(first + RebornBonus);
        _lbLevelAfter.Text = HeroProgress.LevelText(1);
        _lbCurrentRebornCount.Text = $"{_hero.RebirthCount}";
        _lbAfterRebornCount.Text = $"{_hero.RebirthCount + 1}";
        _lbCurrentInitialLevel.Text = TitleOf(first);
        _lbAfterInitialLevel.Text = TitleOf(first + RebornBonus);
        _lbCurrentMaximumLevel.Text = TitleOf(GetMaxTitle(first));
        _lbAfterMaximumLevel.Text = TitleOf(GetMaxTitle(first + RebornBonus));
        _lbRebornRequiredLevel.Text = HeroProgress.LevelText(GetNextRebirthLevel());
        // At 8 rebirths the one after next still exists and its level is shown, 5 higher. At 9 the
        // next rebirth is the tenth and last, so a dash stands there.
        _lbAfterRebornRequiredLevel.Text = _hero.RebirthCount + 1 < MostRebirths ? HeroProgress.LevelText(GetNextRebirthLevel() + RebornBonus) : "-";
        // This one flag opens the click, silences the press hint and gives the future side its
        // colours. Reaching the level exactly is enough.
        _btnConfirmReborn.Selected = _hero.Level >= GetNextRebirthLevel();
        foreach (var widget in Future)
            widget.grayScale = _btnConfirmReborn.Selected ? 0 : 1;
    }

    static string TitleOf(int title) => Tables.GetSolderTitleData(title)?.GetTitle() ?? "";
}

/// <summary>The last question before a hero begins again: the same one twice, as he is and as he will be.</summary>
public sealed class RebornConfirmPopup : BasePopup
{
    const string Template = "Prefabs/Popup/RebornConfirmPopup.prefab";

    public Label _lbTitle = null!, _lbExplain = null!, lb_HeroName = null!, lb_HeroLevel = null!,
        lb_HeroArmyLevel = null!, lb_HeroLevel2 = null!, lb_HeroArmyLevel2 = null!;
    public Sprite _spHeroImage = null!, _spHeroImage2 = null!;
    public UILabelButton _btnConfirm = null!;

    public override bool KeepsNewsWaiting => true;

    /// <summary>
    /// Fills the window before it opens. The caller passes the new title because the window does
    /// not work it out itself; the level afterwards is always 1.
    /// </summary>
    public static void Ask(VoGdHero row, VoUdHero hero, int titleAfter, Action onConfirm)
    {
        var popup = (RebornConfirmPopup)CreatePopup(Template);
        popup.SetTitle(L10N.GetLang("UI_HERO_REBIRTH_QUESTION"));
        popup.SetMessage(L10N.GetLang("UI_EXPLAIN_REBORN1"));
        popup.UpdateHeroInfo(row, hero, titleAfter);
        popup.PopupConfirmEvent += onConfirm;
        popup.OpenPopup();
    }

    public void SetTitle(string text) => _lbTitle.Text = text;

    public void SetMessage(string text) => _lbExplain.Text = text;

    public void UpdateHeroInfo(VoGdHero row, VoUdHero hero, int titleAfter)
    {
        lb_HeroName.Text = L10N.GetLang(row.Name);
        lb_HeroLevel.Text = HeroProgress.LevelText(hero.Level);
        lb_HeroLevel2.Text = HeroProgress.LevelText(1);
        lb_HeroArmyLevel.Text = Tables.GetSolderTitleData(hero.ESoldierTitleID)?.GetTitle() ?? "";
        lb_HeroArmyLevel2.Text = Tables.GetSolderTitleData(titleAfter)?.GetTitle() ?? "";
        row.SetImageNameFull(_spHeroImage, null);
        row.SetImageNameFull(_spHeroImage2, null);
    }

    /// <summary>
    /// The caller's action runs first, and then the window closes.
    /// </summary>
    protected override void OnCreated() => _btnConfirm.Object.OnClick(_ =>
    {
        PopupConfirmEventAction();
        ClosePopup(false);
    });
}
