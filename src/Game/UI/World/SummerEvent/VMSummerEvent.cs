namespace Tamberlow.UI;

/// <summary>The summer isles on an evening of battles: the map, and what is pressed on it.</summary>
public sealed partial class VMSummerEvent : PlaceMap, IScreen
{
    const string PlacePath = "Prefabs/Battle/SummerEvent/Place.prefab";

    /// <summary>How long before the end the sun begins to go down.</summary>
    const float DuskSeconds = 2400;

    /// <summary>Seconds before the end in which the music hurries.</summary>
    const int LastDances = 1800;

    /// <summary>How long news can be read.</summary>
    const float NewsSeconds = 8;

    public SceneObject _places = null!;
    public SummerPlaceCard _card = null!;

    /// <summary>What the isles of each nation are worth, and the time until the end.</summary>
    public Label[] _nations = [];
    public Label _lbLeft = null!;

    /// <summary>The same map at nightfall, which appears little by little.</summary>
    public WorldSprite _dusk = null!;

    /// <summary>What has happened to the player a moment ago.</summary>
    public Label _lbNews = null!;

    readonly List<VBtnEventBattleObject> _isles = [];
    Routine? _news;
    bool _isOver;

    static DaoUdSummerEvent Event => User.SummerEvent;

    /// <summary>Seconds until the end; 0 when it is over. At eight, the game's clock may be a little behind the server's.</summary>
    static int Left
    {
        get
        {
            var rules = Tables.GetSummerEventConfig();
            var now = GameTime.GetInstance().GetServerTime();
            return (int)Math.Clamp((now.Date.AddHours(rules.EndTime) - now).TotalSeconds, 0, (rules.EndTime - rules.StartTime) * 3600);
        }
    }

    public void Open(ScType screen)
    {
        VMController.GetInstance()?.EndTopMessage(); // whoever comes knows that the isles are open
        Refresh();
    }

    /// <summary>An aimed skill and an open card go first. Whoever leaves brings the army to the capital, where nobody can harm it.</summary>
    public override bool OnBack()
    {
        if (_skill != None)
            Aim(None);
        else if (_card.Place is not null)
            _card.Close();
        else
            AskToLeave();
        return true;
    }

    /// <summary>One Escape too many would cost the isle.</summary>
    void AskToLeave()
    {
        if (_isOver || Event.GetEventUser()?.city is not { IsCapital: false })
            Leave();
        else
            Notice.Ask("UI_SUMMER_LEAVE", "FEATURE_SUMMEREVENT_NAME", onOk: Leave);
    }

    void Leave()
    {
        Server.SendSummerEvent.CsSEventExit();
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
        this.Hear(events.OnReceiveEventBattleBuff, _ => OnStronger());
        this.Hear(events.OnReceiveEventBattleSoldierCountSkill, Refresh);
        this.Hear(events.OnReceiveEventBattlePlunderTimeSkill, name => OnStorm("UI_SUMMER_STORM_HIT", name));
        this.Hear(events.OnReceiveEventBattleAttackedSkill, name => OnStorm("UI_SUMMER_STORM_FELT", name));
        this.Hear(events.OnReceiveScEventFailSkillEvent, OnFailedSkill);
        this.Hear(events.OnReceiveEventScan, Refresh);
        this.Hear(events.OnReceiveEventBattleEnd, OnEnd);
        this.Hear(events.OnClickEventBattleUI, OnButton);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateSoldierEvent, _ => events.OnRefreshEventBattleUIAction());
        this.Hear(TimerController.OnUpdate, Tick);
        BoxColliderToCheckSize!.Object.OnClick(_ => _card.Close()); // the open sea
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
            var skill = _skill;
            var isTarget = isle.IsTarget && Event.GetMoveTime() < 1;
            Aim(None);
            if (!isTarget)
                return;
            _target = isle.GetData.idx;
            Server.SendSummerEvent.CsSEventSkill(skill, _target);
        }
        else if (_card.Place == isle && (isle.IsMove || isle.IsAttack))
            Sail(isle);
        else
        {
            _card.Show(isle);
            Haste.Settle(); // a second press sails, and not a double click
        }
    }

    void Sail(VBtnEventBattleObject isle)
    {
        _card.Close();
        if (isle.IsAttack && Event.GetAttackCount() < 1 && Event.GetScanTime() > 0 && isle.GetUserCount > 0) // else there may be nobody to fight
            Tell("UI_SUMMER_SPENT");
        else
        {
            _target = isle.GetData.idx;
            Server.SendSummerEvent.CsSEventMove(_target);
        }
    }

    public void Refresh()
    {
        foreach (var city in Event.GetEventCity())
            (Find(city.ECity.idx) ?? Add(city.ECity)).SetData(city, city.ECity);
        _isles.ForEach(isle => isle.SetScan(Event.GetScanTime() > 0));
        if (_skill != None)
            Aim(_skill);
        var worth = GetWorth();
        for (var i = 0; i < _nations.Length; i++)
            _nations[i].Text = $"{worth[i]}";
        ShowShips();
        _card.Refresh();
        EventBattleEventDispatcher.GetInstance().OnRefreshEventBattleUIAction();
        Tick();
    }

    /// <summary>What the isles that each nation holds count together.</summary>
    static int[] GetWorth() =>
        [.. Enumerable.Range(1, 3).Select(nation => Event.GetEventCity().Where(city => city.ECountryTypeID == nation).Sum(city => city.ECity.Worth))];

    VBtnEventBattleObject? Find(int isle) => _isles.Find(place => place.GetData.idx == isle);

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
        var left = _isOver ? 0 : Left;
        if (left == 0 && Event.GetEventUser() is null)
        {
            Tables.ScreenChange = (int)ScType.City; // the line was lost, and came back too late
            return;
        }
        _lbLeft.Text = GameTime.ConvertSecToMin(left);
        if (left is > 0 and <= LastDances && AudioManager.GetCurrentBGM() == AudioManager.BGM_SOUND.SUMMER)
            AudioManager.PlayBGMSound(AudioManager.BGM_SOUND.SUMMER_LATE);
        var night = Math.Clamp(1 - left / DuskSeconds, 0, 1);
        _dusk.Color = _dusk.Color with { A = night };
        foreach (var isle in _isles)
            isle.SetLight(night);
        _card.Refresh();
    }

    void OnEnd()
    {
        _isOver = true;
        if (VMController.GetInstance()?.GoVmMsgPopup is { Object.ActiveInHierarchy: true } question)
            question.OnCancle(); // nobody can leave or scout any more
        Tick();
        SummerEndPopup.Show(GetWorth());
    }

    void OnPlunder(int coin, int food, int exploit)
    {
        Refresh();
        PopupEventDispatcher.GetInstance()
            .OpenAlarmResourceEventAction([new(coin, AllResourceType.Coin), new(food, AllResourceType.Food), new(exploit, AllResourceType.Exploit)], "");
    }

    void OnStronger()
    {
        AudioManager.Instance.PlayUISound(this, "MultiBattle_BuffATK");
        Refresh();
    }

    void OnStorm(string news, string name)
    {
        AudioManager.Instance.PlayCombatSound(this, "Skill_Storm");
        Refresh();
        Tell(news, name);
    }

    void OnFailedSkill()
    {
        Refresh();
        Tell("UI_SUMMER_NOBODY");
    }

    /// <summary>News stands beside the map for a while, or until there is more.</summary>
    void Tell(string key, string name = "")
    {
        _news?.Stop();
        _lbNews.Text = CommonUtil.ConvTagMsg(L10N.GetLang(key), Label.Literal(name));
        _lbNews.Object.Parent!.SetActive(true);
        _news = StartTask(EndNews());
    }

    IEnumerator<IWait?> EndNews()
    {
        yield return Wait.Seconds(NewsSeconds);
        _lbNews.Object.Parent!.SetActive(false);
    }
}
