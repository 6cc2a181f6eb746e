namespace Tamberlow.UI;

/// <summary>A hero who has just come, with a sentence of his own, or a place that was taken.</summary>
public sealed class HeroGreeting : Component
{
    public Sprite _spHero = null!;
    public Label _lbTitle = null!, _lbWords = null!;

    /// <param name="title">the key of what happened; the hero's name has a place in it</param>
    public void Show(VoUdHero hero, string title)
    {
        var row = Tables.GetHeroData(hero.EHeroID);
        row?.SetImageNameFull(_spHero, "");
        _lbTitle.Text = CommonUtil.ConvTagMsg(L10N.GetLang(title), L10N.GetLang(row?.Name));
        _lbWords.Text = L10N.GetLang($"HERO_{hero.FirstForm:D4}_JOINS");
    }

    /// <summary>A lord who would have come.</summary>
    public void Refuse(VoGdBattleArmy lord, string reason)
    {
        Tables.GetHeroData(lord.EHeroID)?.SetImageNameFull(_spHero, "");
        _lbTitle.Text = Turncoat.Tell(lord, "UI_BATTLE_LORD_STAYS");
        _lbWords.Text = reason;
    }

    public void Show(ProductionSite site)
    {
        var isFarm = site is VoUdFarm;
        _spHero.ShowLand(VResourcePopup.GetPicture(site));
        _lbTitle.Text = L10N.GetLang(isFarm ? "UI_SITE_FARM_TAKEN" : "UI_SITE_MINE_TAKEN");
        _lbWords.Text = CommonUtil.ConvTagMsg(L10N.GetLang(isFarm ? "UI_SITE_FARM_YIELD" : "UI_SITE_MINE_YIELD"),
            CommonUtil.ConvNumToStr(VResourcePopup.GetHourly(site)));
    }

    public void Show(VoUdOccupationPlayer vassal)
    {
        _spHero.ShowLand(VBtnArea.SetBackground(vassal.ECountryTypeID, VAreaPopup.GetCityIconIndex(vassal.Level)));
        _lbTitle.Text = L10N.GetLang("UI_VASSAL_WON");
        _lbWords.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_VASSAL_OATH"), Label.Literal(vassal.NickName));
    }

    /// <summary>The own city, which has no lord any more.</summary>
    public void ShowFreedom()
    {
        _spHero.ShowLand(VBtnArea.SetBackground(User.Player.GetECountryTypeID(), VAreaPopup.GetCityIconIndex(User.Player.GetLevel())));
        _lbTitle.Text = L10N.GetLang("MAIL_SET_FREE_TITLE");
        _lbWords.Text = L10N.GetLang("MAIL_ATK_LIBERATION");
    }
}
