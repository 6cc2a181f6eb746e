namespace Tamberlow.UI;

/// <summary>The summer isles on an evening of battles: the map, what is pressed on it, and what its display is asked for.</summary>
public sealed class VMSummerEvent : PlaceMap, IScreen
{
    const string PlacePath = "Prefabs/Battle/SummerEvent/Place.prefab";

    /// <summary>No skill is being aimed.</summary>
    const int None = -1;

    /// <summary>How long before the end the sun begins to go down.</summary>
    const float DuskSeconds = 2400;

    /// <summary>Seconds before the end in which the music hurries.</summary>
    const int LastDances = 1800;

    public SceneObject _places = null!;
    public SummerPlaceCard _card = null!;

    /// <summary>What the isles of each nation are worth, and the time until the end.</summary>
    public Label[] _nations = [];
    public Label _lbLeft = null!;

    /// <summary>The same map at nightfall, which appears little by little.</summary>
    public WorldSprite _dusk = null!;

    /// <summary>Says what the skill that is being aimed waits for.</summary>
    public Label _lbHint = null!;

    readonly List<VBtnEventBattleObject> _isles = [];
    int _skill = None;

    static UserDataManager User => UserDataManager.GetInstance();
    static GameDataManager Tables => GameDataManager.GetInstance();
    static DaoUdSummerEvent Event => User.SummerEvent;
    static NetSendSummerEvent Server => SMSendManager.GetInstance().SendSummerEvent;

    /// <summary>Seconds until the end; 0 when it is over.</summary>
    static int Left
    {
        get
        {
            var (rules, now) = (Tables.GetSummerEventConfig(), GameTime.GetInstance().GetServerTime());
            return now.Hour >= rules.StartTime && now.Hour < rules.EndTime ? (int)(now.Date.AddHours(rules.EndTime) - now).TotalSeconds : 0;
        }
    }

    public void Open(ScType screen) => Refresh();

    /// <summary>An aimed skill and an open card go first. Whoever leaves brings the army home, where nobody can harm it.</summary>
    public override bool OnBack()
    {
        if (_skill != None)
            Aim(None);
        else if (_card.Place is not null)
            _card.Close();
        else
            Leave();
        return true;
    }

    void Leave()
    {
        Server.CsSEventExit();
        base.OnBack();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        L10N.SetLang(Object, keepTextIfNotFound: true);
        var events = EventBattleEventDispatcher.GetInstance();
        this.Hear(events.OnReceiveEventBattleJoin, Refresh);
        this.Hear(events.OnReceiveEventBattleUpdate, Refresh);
        this.Hear(events.OnReceiveEventBattleMove, Refresh);
        this.Hear(events.OnReceiveEventBattleMoveSkill, Refresh);
        this.Hear(events.OnReceiveEventBattleAttackSkill, OnAttack);
        this.Hear(events.OnReceiveEventBattleAttacked, OnAttacked);
        this.Hear(events.OnReceiveEventBattlePlunder, OnPlunder);
        this.Hear(events.OnReceiveEventBattleBuff, _ => Refresh());
        this.Hear(events.OnReceiveEventBattleSoldierCountSkill, Refresh);
        this.Hear(events.OnReceiveEventBattlePlunderTimeSkill, name => Tell("UI_SUMMER_STORM_HIT", name));
        this.Hear(events.OnReceiveEventBattleAttackedSkill, name => Tell("UI_SUMMER_STORM_FELT", name));
        this.Hear(events.OnReceiveScEventFailSkillEvent, () => Tell("UI_SUMMER_NOBODY"));
        this.Hear(events.OnReceiveEventScan, Refresh);
        this.Hear(events.OnReceiveEventBattleEnd, () => SummerEndPopup.Show(GetWorth()));
        this.Hear(events.OnClickEventBattleUI, OnButton);
        this.Hear(TimerController.OnUpdate, Tick);
        _card._btnSail.Object.OnClick(_ => Sail(_card.Place!));
        _card._btnAttack.Object.OnClick(_ => Sail(_card.Place!));
    }

    /// <summary>A first press tells about an isle, a second one sails there. A skill that is being aimed takes the first.</summary>
    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Get<VBtnEventBattleObject>() is not { } isle)
            return;
        if (_skill != None)
        {
            var (skill, isTarget) = (_skill, isle.IsTarget && Event.GetMoveTime() < 1);
            Aim(None);
            if (isTarget)
                Server.CsSEventSkill(skill, isle.GetData.idx);
            return;
        }
        if (_card.Place == isle && (isle.IsMove || isle.IsAttack))
        {
            Sail(isle);
            return;
        }
        _card.Show(isle);
    }

    void Sail(VBtnEventBattleObject isle)
    {
        _card.Close();
        if (isle.IsAttack && Event.GetAttackCount() < 1)
            Tell("UI_SUMMER_SPENT");
        else
            Server.CsSEventMove(isle.GetData.idx);
    }

    void OnButton(string name)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        _card.Close();
        if (name.StartsWith("VBtnSkill", StringComparison.Ordinal))
            UseSkill(name[^1] - '1');
        else if (name == "VBtnCity")
            Leave();
        else if (name == "VBtnPlunder")
            Plunder();
        else if (name == "VBtnScan")
            SendScouts();
        else if (name is "VBtnGoldBuff" or "VBtnExBuff")
            Server.CsSEventBuff(name == "VBtnGoldBuff" ? 1 : 2);
    }

    static void Plunder()
    {
        if (Event.GetPlunderTime() < 1)
            Server.CsSEventPlunder();
    }

    static void SendScouts()
    {
        var price = Tables.GetSummerEventConfig().ScanPrice;
        if (Event.GetScanTime() < 1)
            Check.Ask(CommonUtil.ConvTagMsg(L10N.GetLang("UI_SUMMER_SCAN_ASK"), Tables.GetSummerEventConfig().ScanTime / 60), L10N.GetLang("UI_SUMMER_SCAN"), price, [((int)AllResourceType.Point, price)], Server.CsSEventScan);
    }

    /// <summary>The first skill needs no target. A skill that is spent can be bought anew.</summary>
    void UseSkill(int skill)
    {
        if (!Event.GetEnableSkill(skill))
        {
            var price = VUIEventBattle.PriceOf(skill);
            Check.Ask(L10N.GetLang($"UI_SUMMER_SKILL{skill + 1}_TEXT"), L10N.GetLang($"UI_SUMMER_SKILL{skill + 1}"), price, [((int)AllResourceType.Point, price)], () => Server.CsSEventBuySkill(skill));
        }
        else if (skill == 0)
            Notice.AskText(L10N.GetLang("UI_SUMMER_SKILL1_TEXT"), () => Server.CsSEventSkill(skill, Event.GetEventUser()!.GetCityid()));
        else if (Event.GetMoveTime() > 0)
            Tell("UI_SUMMER_REST");
        else
            Aim(_skill == skill ? None : skill);
    }

    void Aim(int skill)
    {
        foreach (var isle in _isles)
            isle.SetSkillEffect(skill == None ? _skill : skill, skill != None);
        _skill = skill;
        _lbHint.Object.Parent!.SetActive(skill != None);
        if (skill != None)
            _lbHint.Text = L10N.GetLang($"UI_SUMMER_SKILL{skill + 1}_TEXT");
    }

    public void Refresh()
    {
        foreach (var city in Event.GetEventCity())
            (_isles.Find(isle => isle.GetData == city.ECity) ?? Add(city.ECity)).SetData(city, city.ECity);
        _isles.ForEach(isle => isle.SetScan(Event.GetScanTime() > 0));
        if (_skill != None)
            Aim(_skill);
        var worth = GetWorth();
        for (var i = 0; i < _nations.Length; i++)
            _nations[i].Text = $"{worth[i]}";
        _card.Refresh();
        EventBattleEventDispatcher.GetInstance().OnRefreshEventBattleUIAction();
        Tick();
    }

    /// <summary>What the isles that each nation holds count together. Capitals count nothing: nobody can lose them.</summary>
    static int[] GetWorth() => [.. Enumerable.Range(1, 3).Select(nation => Event.GetEventCity().Where(city => city.ECountryTypeID == nation && city.ECity.CityTypeID != 1).Sum(city => city.ECity.Level))];

    VBtnEventBattleObject Add(VoGdSummerEventCity city)
    {
        var isle = Prefabs.Create<VBtnEventBattleObject>(PlacePath, _places);
        isle.Object.Name = $"Isle_{city.idx}";
        ListenTo(isle.Object);
        _isles.Add(isle);
        return isle;
    }

    void Tick()
    {
        var left = Left;
        _lbLeft.Text = GameTime.ConvertSecToMin(left);
        if (left is > 0 and <= LastDances && AudioManager.GetCurrentBGM() == AudioManager.BGM_SOUND.SUMMER)
            AudioManager.PlayBGMSound(AudioManager.BGM_SOUND.SUMMER_LATE);
        var night = Math.Clamp(1 - left / DuskSeconds, 0, 1);
        _dusk.Color = _dusk.Color with { A = night };
        foreach (var isle in _isles)
            isle.SetLight(night);
        _card.Refresh();
    }

    void OnAttack(int skill, bool isWon, string name)
    {
        Refresh();
        Tell(isWon ? "UI_SUMMER_WON" : "UI_SUMMER_LOST", name);
    }

    void OnAttacked(string name, bool isHeld)
    {
        Refresh();
        Tell(isHeld ? "UI_SUMMER_HELD" : "UI_SUMMER_BEATEN", name);
    }

    void OnPlunder(int coin, int food, int exploit)
    {
        Refresh();
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction([new(coin, AllResourceType.Coin), new(food, AllResourceType.Food), new(exploit, AllResourceType.Exploit)], "");
    }

    static void Tell(string key, params object[] values) => VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang(key), values));
}
