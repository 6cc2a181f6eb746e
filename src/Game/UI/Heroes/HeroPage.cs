namespace Tamberlow.UI;

/// <summary>The sheet about one hero: who he is, whom he leads, what he can do, and his talents.</summary>
public sealed class HeroPage : Component
{
    public Label _lbHeroName = null!, _lbDesc = null!, _lbArmyType = null!, _lbSkill = null!, _lbSkillDesc = null!;
    public Sprite _spSkill = null!, _spSoldier = null!;
    public Label _lbLeadership = null!, _lbCourage = null!, _lbIntelligence = null!, _lbSoldiers = null!;

    /// <summary>Open the pages about the skill and the soldiers.</summary>
    public SceneObject _btnSkill = null!, _btnSoldiers = null!;

    VoUdHero? _hero;

    static GameDataManager Tables => GameDataManager.GetInstance();

    public void Show(VoUdHero hero)
    {
        var row = Tables.GetHeroData(hero.EHeroID)!;
        var (soldier, skill) = (Tables.GetSolderData(hero.ESoldierID), Tables.GetSkillData(row.ESkillID));
        _hero = hero;
        (_lbHeroName.Text, _lbDesc.Text) = (L10N.GetLang(row.Name), L10N.GetLang(row.Desc));
        _lbArmyType.Text = L10N.GetLang(soldier?.Name);
        soldier?.GetImageNameFull(_spSoldier);
        _btnSkill.SetActive(skill is not null);
        (_lbSkill.Text, _lbSkillDesc.Text) = (L10N.GetLang(skill?.Name), L10N.GetLang($"{skill?.Name}_DESC"));
        if (skill is not null)
            _spSkill.SpriteName = skill.GetBoardName();
        (_lbLeadership.Text, _lbCourage.Text) = ($"{hero.GetTotalLeadership(false)}", $"{hero.GetTotalBrave(false)}");
        (_lbIntelligence.Text, _lbSoldiers.Text) = ($"{hero.GetTotalIntellect(false)}", CommonUtil.ConvNumToStr(hero.GetMaxSoldierCount(false)));
    }

    protected override void OnCreated()
    {
        _btnSkill.OnClick(_ => Open(startsWithSkill: true));
        _btnSoldiers.OnClick(_ => Open(startsWithSkill: false));
    }

    void Open(bool startsWithSkill)
    {
        if (_hero is not null)
            HeroSoldierPopup.Open(_hero, startsWithSkill);
    }
}
