namespace Tamberlow.UI;

/// <summary>A night by the sea: insignia, wine and bread are laid down for a hero; when nothing is missing, he awakens.</summary>
public sealed class Awaken_AscensionPopup : BasePopup
{
    const string Template = "Prefabs/Popup/Awaken_AscensionPopup.prefab";
    const int LastForm = 2, Market = 11;
    const float FlashTime = 0.8f, RiseTime = 5, Height = 150;

    public HeroInfoSerialized _heroInfoSerialized = new();

    /// <summary>Insignia, wine and bread.</summary>
    public GiftSlider[] Gifts = [];

    /// <summary>The marks of awakening that the hero has.</summary>
    public Sprite[] _spAwakenBefore = [];
    public Sprite _light = null!;

    /// <summary>Whitens the night for the moment in which the hero awakens.</summary>
    public Sprite _flash = null!;
    public ValueChange[] Values = [];

    /// <summary>What the last awakening has made of the hero: leadership, courage, wisdom and soldiers.</summary>
    public ValueChange[] Gains = [];

    /// <summary>By how much the same four have risen: it rises beside the hero who awakens.</summary>
    public Label[] _risen = [];
    public SceneObject _rise = null!;
    public Label _lbHeroSkillTypeAfter = null!, _lbSkillNote = null!;
    public Sprite _spSkill = null!;

    /// <summary>Opens the page about the skill that the hero will have.</summary>
    public SceneObject _btnSkill = null!;
    public UILabelButton _btnUseOrAwaken = null!, _btnUseMax = null!, _btnRevert = null!, _btnExchange = null!;
    public SwitchToggleGroupSimple goAscensionAvailable = new();

    VoUdHero _hero = null!;

    /// <summary>Leadership, courage, wisdom and soldiers, as they were shown last.</summary>
    int[] _values = [];

    VoGdHero Row => Tables.GetHeroData(_hero.EHeroID)!;
    bool IsAssigned => Array.Exists(Gifts, gift => gift.Assigned > 0);
    bool IsComplete => Row.AwakeningLevel < LastForm && Array.TrueForAll(Gifts, gift => gift.IsFull);

    public static Awaken_AscensionPopup Open(VoUdHero hero)
    {
        var popup = (Awaken_AscensionPopup)CreatePopup(Template);
        popup._hero = hero;
        popup.OpenPopup();
        popup.UpdateHero();
        return popup;
    }

    /// <summary>What lies ready but was not given is asked about.</summary>
    public override void ClosePopup(bool ondestroy)
    {
        if (ondestroy || IsClearing || !IsAssigned)
            base.ClosePopup(ondestroy);
        else
            Notice.Ask("MSG_CHANGE_NOTSAVED", onOk: () => base.ClosePopup(false));
    }

    public void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go == _btnUseMax.Object)
            Array.ForEach(Gifts, gift => gift.TakeAll());
        else if (go == _btnRevert.Object)
            Array.ForEach(Gifts, gift => gift.TakeBack());
        else if (go == _btnExchange.Object)
            VMLargePopup.Instance?.OpenLargePopup(Market, "UI_GENERAL_EXCHANGE", false, "");
        else if (go == _btnUseOrAwaken.Object && IsAssigned)
            Give();
        else if (go == _btnUseOrAwaken.Object && IsComplete)
            AskToAwaken();
        UpdateButton();
    }

    protected override void OnCreated()
    {
        foreach (var button in new[] { _btnUseOrAwaken, _btnUseMax, _btnRevert, _btnExchange })
            button.Object.OnClick(OnClickEvent);
        _btnSkill.OnClick(_ => HeroSoldierPopup.Open(_hero, Tables.GetHeroData(Row.AwakeningEHeroID) ?? Row));
        foreach (var gift in Gifts)
            gift.Changed = UpdateButton;
        this.Hear(NetworkEventDispatcher.GetInstance().ScUseAwakenResourceEvent, OnGiven);
        this.Hear(NetworkEventDispatcher.GetInstance().ScAwakenHeroEvent, OnAwakened);
        this.Hear(NetworkEventDispatcher.GetInstance().ScMarketExchangeResourceEvent, UpdateHero);
        this.Hear(NetworkEventDispatcher.GetInstance().ScHeroCheckEvent, ShowValues); // he may train meanwhile; what lies ready stays there
    }

    /// <summary>After the last gift the hero could awaken at once; whoever wants to wait finds the same button ready for it.</summary>
    void OnGiven()
    {
        UpdateHero();
        if (IsComplete)
            AskToAwaken();
    }

    void AskToAwaken() => HeroInfoConfirmPopup.Ask(
        "UI_HERO_AWAKEN_QUESTION", "UI_GENERAL_TEXT_ASCENSION", Row, _hero.Level, default, L10N.GetLang("UI_EXPLAIN_ASCENSION"),
        () => Server.SendHero.CsAwakeningHero(_hero.OwnerHeroID));

    void OnAwakened(VoUdHero hero)
    {
        AudioManager.Instance.PlayUISound(Object, "Enchant_Equipment");
        _flash.Alpha = 1;
        TweenAlpha.Begin(_flash.Object, FlashTime, 0);
        var before = _values;
        UpdateHero();
        Rise(before);
        _heroInfoSerialized._spHeroImage?.Object.Spring(1.12f, FlashTime);
        if (_spAwakenBefore.ElementAtOrDefault(Row.AwakeningLevel - 1) is { } mark)
            mark.Object.Spring(4, 2 * FlashTime); // falls into its place while the light goes
        var left = _light.Alpha;
        _light.Alpha = 1;
        TweenAlpha.Begin(_light.Object, 4 * FlashTime, left);
    }

    void Rise(int[] before)
    {
        foreach (var (label, (then, now)) in _risen.Zip(before.Zip(_values)))
            label.Text = $"+{CommonUtil.ConvNumToStr(now - then)}";
        _rise.SetActive(true);
        _rise.Get<Panel>()!.Alpha = 1;
        _rise.MoveTo(y: 0);
        TweenPosition.Begin(_rise, RiseTime, _rise.Position with { Y = Height }).Curve = Curve.EaseOut;
        var fade = TweenAlpha.Begin(_rise, RiseTime / 4, 0);
        fade.Delay = RiseTime;
        fade.Finished = () => _rise.SetActive(false);
    }

    void Give()
    {
        var insignia = Gifts[0].Assigned;
        var wine = Gifts[1].Assigned;
        var bread = Gifts[2].Assigned;
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(
            1, L10N.GetLang("UI_HERO_GIVE_QUESTION"), L10N.GetLang("UI_HERO_GIVE"),
            () => Server.SendHero.CsAwakeningCount(_hero.OwnerHeroID, insignia, wine, bread),
            Array.FindAll([((int)AllResourceType.AwakenA, insignia), ((int)AllResourceType.AwakenB, wine), ((int)AllResourceType.AwakenC, bread)],
                gift => gift.Item2 > 0));
    }

    void UpdateHero()
    {
        var row = Row;
        var next = Tables.GetHeroData(row.AwakeningEHeroID);
        goAscensionAvailable.Toggle(next is not null);
        foreach (var (index, mark) in _spAwakenBefore.Index())
            (mark.grayScale, mark.Alpha) = index < row.AwakeningLevel ? (0, 1) : (1, 0.35f);
        Gifts[0].Show(_hero.AAwakeningItem, row.AAwakeningItem, User.Player.GetAwakeningCount_A());
        Gifts[1].Show(_hero.BAwakeningItem, row.BAwakeningItem, User.Player.GetAwakeningCount_B());
        Gifts[2].Show(_hero.CAwakeningItem, row.CAwakeningItem, User.Player.GetAwakeningCount_C());
        ShowValues();
        ShowSkill(row, next);
        UpdateButton();
    }

    void ShowValues()
    {
        _heroInfoSerialized.UpdateHeroInfo(_hero, Row);
        _values = [_hero.GetTotalLeadership(false), _hero.GetTotalBrave(false), _hero.GetTotalIntellect(false), _hero.GetMaxSoldierCount(false)];
        if (Tables.GetHeroData(Row.AwakeningEHeroID) is not null)
            ShowGains(); // they stay when there is nothing more to come
    }

    void ShowGains()
    {
        int[] next = [_hero.GetTotalLeadership(true), _hero.GetTotalBrave(true), _hero.GetTotalIntellect(true), _hero.GetMaxSoldierCount(true)];
        var gains = _values.Zip(next).ToArray();
        foreach (var (value, (now, then)) in Values.Zip(gains).Concat(Gains.Zip(gains)))
            value.Show(now, then);
    }

    void ShowSkill(VoGdHero row, VoGdHero? next)
    {
        var skill = Tables.GetSkillData(next?.ESkillID ?? row.ESkillID);
        var isNew = next is not null && next.ESkillID != row.ESkillID;
        _lbHeroSkillTypeAfter.Text = L10N.GetLang(skill?.Name);
        _lbHeroSkillTypeAfter.colorConfig = ColorTemplateConfig.Instance.Get(isNew ? "Skill_Skill" : "None");
        _lbSkillNote.Text = L10N.GetLang(isNew ? "UI_SKILL_NEW" : "UI_SKILL_STAYS");
        _spSkill.SpriteName = skill?.GetBoardName() ?? "";
    }

    /// <summary>Light grows with what lies there.</summary>
    void UpdateButton()
    {
        _light.Object.Get<TweenAlpha>()?.Stop();
        _light.Alpha = Gifts.Average(gift => gift.Share);
        _btnRevert.isEnabled = IsAssigned;
        _btnUseMax.isEnabled = !Array.TrueForAll(Gifts, gift => gift.Share >= 1);
        _btnUseOrAwaken.isEnabled = IsAssigned || IsComplete;
        _btnUseOrAwaken.Text = L10N.GetLang(IsComplete && !IsAssigned ? "UI_GENERAL_TEXT_ASCENSION" : "UI_HERO_GIVE");
    }
}

/// <summary>One of the three gifts: what was given stays, what lies ready can be moved by the knob.</summary>
public sealed class GiftSlider : Component
{
    public Label _left = null!, _count = null!;
    public Slider _slider = null!, _before = null!;

    int _given, _needed, _held;

    /// <summary>What lies ready and was not given yet.</summary>
    public int Assigned { get; private set; }
    public bool IsFull => _given >= _needed;

    /// <summary>What was given and what lies ready, of all that is needed.</summary>
    public float Share => _needed > 0 ? (float)(_given + Assigned) / _needed : 1;

    public Action? Changed { get; set; }

    public void Show(int given, int needed, int held)
    {
        _given = Math.Min(given, needed); // an older game may have asked for more
        _needed = needed;
        _held = held;
        _slider.Lowest = ShareOf(_given);
        _slider.Highest = ShareOf(Math.Min(_given + held, needed));
        _before.Value = ShareOf(_given);
        Assign(0);
    }

    public void TakeAll() => Assign(Math.Min(_held, _needed - _given));

    public void TakeBack() => Assign(0);

    protected override void OnCreated() => _slider.Changed += OnMoved;

    /// <summary>The knob stands for a whole number; a share that is a hair too small must not cost one.</summary>
    void OnMoved(float share)
    {
        var count = Math.Clamp((int)MathF.Round(share * _needed) - _given, 0, Math.Min(_held, _needed - _given));
        if (count == Assigned)
            return;
        Assigned = count;
        ShowCounts();
        Changed?.Invoke();
    }

    void Assign(int count)
    {
        Assigned = count;
        _slider.Value = ShareOf(_given + count);
        ShowCounts();
    }

    void ShowCounts()
    {
        _left.Text = CommonUtil.ConvTagMsgSafe(L10N.GetLang("UI_HERO_GIFT_LEFT"), CommonUtil.ConvNumToStr(_held - Assigned));
        _count.Text = $"{_given + Assigned}/{_needed}";
    }

    float ShareOf(int count) => _needed > 0 ? (float)count / _needed : 1;
}
