namespace Tamberlow.UI;

/// <summary>The sheet about one hero: who he is, whom he leads, what he can do, and his talents, beside those of another one.</summary>
public sealed class HeroPage : Component
{
    public Label _lbHeroName = null!, _lbDesc = null!, _lbArmyType = null!, _lbSkill = null!, _lbSkillDesc = null!;
    public Sprite _spSkill = null!, _spSoldier = null!;

    /// <summary>Leadership, courage, intelligence and soldiers, of this hero and of the other one.</summary>
    public Label[] _values = [], _otherValues = [];
    public Sprite[] _marks = [], _otherMarks = [];

    /// <summary>The faces above the values when there are two heroes.</summary>
    public SceneObject _faces = null!;
    public Sprite _face = null!, _otherFace = null!;
    public Label _lbTerms = null!;

    /// <summary>Open the pages about the skill and the soldiers.</summary>
    public SceneObject _btnSkill = null!, _btnSoldiers = null!;

    VoUdHero? _hero;

    /// <param name="other">one's own hero, who counts as he would stand there at the same level, with nothing on and before any
    /// practice: the other one can have both, too</param>
    public void Show(VoUdHero hero, VoUdHero? other = null)
    {
        var row = Tables.GetHeroData(hero.EHeroID)!;
        var soldier = Tables.GetSolderData(hero.ESoldierID);
        var skill = Tables.GetSkillData(row.ESkillID);
        _hero = hero;
        _lbHeroName.Text = L10N.GetLang(row.Name);
        _lbDesc.Text = L10N.GetLang(row.Desc);
        _lbArmyType.Text = L10N.GetLang(soldier?.Name);
        soldier?.GetImageNameFull(_spSoldier);
        _btnSkill.SetActive(skill is not null);
        _lbSkill.Text = L10N.GetLang(skill?.Name);
        _lbSkillDesc.Text = L10N.GetLang($"{skill?.Name}_DESC");
        if (skill is not null)
            _spSkill.SpriteName = skill.GetBoardName();
        _faces.SetActive(other is not null);
        _face.SpriteName = row.GetImageName();
        _otherFace.SpriteName = Tables.GetHeroData(other?.EHeroID ?? 0)?.GetImageName() ?? "";
        _lbTerms.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_HERO_COMPARED"), hero.Level);
        ShowValues(ValuesOf(hero), other is null ? null : ValuesOf(AsNewcomer(other, hero.Level)));
    }

    static VoUdHero AsNewcomer(VoUdHero hero, int level)
    {
        var bare = new VoUdHero();
        bare.SetHero(hero);
        bare.OwnerHeroID = 0;
        bare.Level = level;
        bare.LeaderShip = bare.Brave = bare.Intellect = bare.ColoLeaderShip = bare.ColoBrave = bare.ColoIntellect = 0;
        return bare;
    }

    static int[] ValuesOf(VoUdHero hero) =>
        [hero.GetTotalLeadership(false), hero.GetTotalBrave(false), hero.GetTotalIntellect(false), hero.GetMaxSoldierCount(false)];

    /// <summary>Of two values the better one is marked.</summary>
    void ShowValues(int[] values, int[]? others)
    {
        for (var i = 0; i < values.Length; i++)
        {
            _values[i].Text = CommonUtil.ConvNumToStr(values[i]);
            _otherValues[i].Text = others is null ? "" : CommonUtil.ConvNumToStr(others[i]);
            _marks[i].Object.SetActive(values[i] > others?[i]);
            _otherMarks[i].Object.SetActive(values[i] < others?[i]);
        }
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
