namespace Tamberlow.UI;

/// <summary>The summer isles on an evening of battles: the map, what is pressed on it, and what its display is asked for.</summary>
public sealed class VMSummerEvent : PlaceMap, IScreen
{
    const string PlacePath = "Prefabs/Battle/SummerEvent/Place.prefab", ClashPath = "Prefabs/Battle/SummerEvent/Clash.prefab";

    /// <summary>No skill is being aimed.</summary>
    const int None = -1;

    const int Reserves = 0, ForGold = 1, ForExploit = 2;

    /// <summary>How long before the end the sun begins to go down.</summary>
    const float DuskSeconds = 2400;

    /// <summary>Seconds before the end in which the music hurries.</summary>
    const int LastDances = 1800;

    /// <summary>How long news can be read, ships sail to the next isle, and a battle can be seen.</summary>
    const float NewsSeconds = 8, SailSeconds = 1.1f, ClashSeconds = 1.2f;

    /// <summary>Ships and battles are before the towns.</summary>
    const float Before = -12;

    public SceneObject _places = null!;
    public SummerPlaceCard _card = null!;

    /// <summary>What the isles of each nation are worth, and the time until the end.</summary>
    public Label[] _nations = [];
    public Label _lbLeft = null!;

    /// <summary>The same map at nightfall, which appears little by little.</summary>
    public WorldSprite _dusk = null!;

    /// <summary>Says what the skill that is being aimed waits for.</summary>
    public Label _lbHint = null!;

    /// <summary>What has happened to the player a moment ago.</summary>
    public Label _lbNews = null!;

    /// <summary>The player's ships, while they sail. The others follow the first.</summary>
    public WorldSprite[] _ships = [];

    readonly List<VBtnEventBattleObject> _isles = [];
    Routine? _news;
    bool _isOver;

    /// <summary>The skill that is being aimed, where the army stood when it was drawn last, and what it has sailed against.</summary>
    int _skill = None, _place, _target;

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

    void OnButton(string name)
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        _card.Close();
        if (name.StartsWith("VBtnSkill", StringComparison.Ordinal))
        {
            UseSkill(name[^1] - '1');
            return;
        }
        Aim(None);
        switch (name)
        {
            case "VBtnCity":
                AskToLeave();
                break;
            case "VBtnPlunder" when Event.GetEventUser()?.city is { IsCapital: true }:
                Tell("UI_SUMMER_POOR_HERE");
                break;
            case "VBtnPlunder" when Event.GetPlunderTime() < 1:
                Server.SendSummerEvent.CsSEventPlunder();
                break;
            case "VBtnScan" when Event.GetScanTime() < 1:
                var rules = Tables.GetSummerEventConfig();
                AskForGold(CommonUtil.ConvTagMsg(L10N.GetLang("UI_SUMMER_SCAN_ASK"), rules.ScanTime / 60),
                    "UI_SUMMER_SCAN", rules.ScanPrice, Server.SendSummerEvent.CsSEventScan);
                break;
            case "VBtnGoldBuff" or "VBtnExBuff":
                AskForStrength(name == "VBtnGoldBuff");
                break;
        }
    }

    static void AskForGold(string text, string title, int price, Action agreed) => Check.Ask(text, L10N.GetLang(title), AllResourceType.Point, price, agreed);

    void AskForStrength(bool isFeast)
    {
        if (Event.GetEventUser() is not { } army)
            return;
        if (Math.Min(army.AttackBuff, army.DefenceBuff) >= VoGdSummerEventConfig.MostSteps)
            Tell("UI_SUMMER_STRONGEST");
        else if (isFeast)
            AskForGold(Strength("UI_SUMMER_FEAST_ASK"), "UI_SUMMER_FEAST", VoGdSummerEventConfig.GetFeastPrice(army.AttackBuff, army.DefenceBuff),
                () => Server.SendSummerEvent.CsSEventBuff(ForGold));
        else
            new WaitOffer(
                () => new(Strength(army.AttackBuff <= army.DefenceBuff ? "UI_SUMMER_DRILL_ATTACK" : "UI_SUMMER_DRILL_DEFENCE"),
                    ((int)AllResourceType.Exploit, VoGdSummerEventConfig.GetDrillPrice(User.Player.GetLevel(), army.AttackBuff, army.DefenceBuff))),
                _ => Server.SendSummerEvent.CsSEventBuff(ForExploit)).Open(L10N.GetLang("UI_SUMMER_DRILL"));
    }

    static string Strength(string key) => CommonUtil.ConvTagMsg(L10N.GetLang(key), VoGdSummerEventConfig.Step);

    /// <summary>The first skill needs no target. A skill that is spent can be bought anew.</summary>
    void UseSkill(int skill)
    {
        var text = L10N.GetLang($"UI_SUMMER_SKILL{skill + 1}_TEXT");
        if (!Event.GetEnableSkill(skill))
            AskForGold(text, $"UI_SUMMER_SKILL{skill + 1}", Tables.GetSummerEventConfig().SkillPrices[skill],
                () => Server.SendSummerEvent.CsSEventBuySkill(skill));
        else if (skill == Reserves)
            Notice.AskText(text, () => Server.SendSummerEvent.CsSEventSkill(skill, Event.GetEventUser()!.GetCityid()));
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

    /// <summary>Wherever the army is now, its ships have sailed there from where it was.</summary>
    void ShowShips()
    {
        var from = Find(_place);
        var to = Find(Event.GetEventUser()?.GetCityid() ?? 0);
        _place = to?.GetData.idx ?? 0;
        if (from is not null && to is not null && from != to)
            Send(from, to);
    }

    void Send(VBtnEventBattleObject from, VBtnEventBattleObject to)
    {
        var sail = Assets.Load<Atlas>("atlas/Map")?.Find($"ship_0{User.Player.GetECountryTypeID()}");
        var first = _ships[0].Object;
        foreach (var ship in _ships)
        {
            ship.Picture = sail;
            ship.FlipX = to.Object.Position.X > from.Object.Position.X;
        }
        first.Position = from.Object.Position with { Z = Before };
        first.SetActive(true);
        TweenPosition.Begin(first, SailSeconds, to.Object.Position with { Z = Before }).Finished += () => first.SetActive(false);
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

    void OnAttack(int skill, bool isWon, string name) => StartTask(Fight(_target, isWon, name));

    /// <summary>The ships sail there and fight before the map shows what has become of it. Who was beaten comes back.</summary>
    IEnumerator<IWait?> Fight(int target, bool isWon, string name)
    {
        var from = Find(_place);
        var to = Find(target);
        _place = Event.GetEventUser()?.GetCityid() ?? 0;
        if (from is not null && to is not null && from != to)
        {
            AudioManager.Instance.PlayUISound(this, "MultiBattle_Start");
            Send(from, to);
            yield return Wait.Seconds(SailSeconds);
        }
        ShowClash(target);
        yield return Wait.Seconds(ClashSeconds);
        ShowClash(target, isWon);
        yield return Wait.Seconds(ClashSeconds);
        if (from is not null && to is not null && from != to && _place != target)
            Send(to, from);
        Refresh();
        Tell(!isWon ? "UI_SUMMER_LOST" : _place == target ? "UI_SUMMER_WON" : "UI_SUMMER_WON_ONE", name);
    }

    void OnAttacked(string name, bool isHeld)
    {
        ShowClash(_place, isHeld);
        Refresh();
        Tell(isHeld ? "UI_SUMMER_HELD" : "UI_SUMMER_BEATEN", name);
    }

    /// <summary>Soldiers fight on an isle, and how it ended for the player once it has.</summary>
    void ShowClash(int isle, bool? isWon = null)
    {
        if (isWon is { } known)
            AudioManager.Instance.PlayUISound(this, known ? "Battle_Victory" : "Battle_Defeat");
        if (Find(isle) is not { } place)
            return;
        var clash = Prefabs.Create<IsleClash>(ClashPath, _places);
        clash.Object.Position = place.Object.Position with { Z = Before };
        clash.Fight(isWon);
        StartTask(EndClash(clash.Object));
    }

    static IEnumerator<IWait?> EndClash(SceneObject clash)
    {
        yield return Wait.Seconds(ClashSeconds);
        clash.Destroy();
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
