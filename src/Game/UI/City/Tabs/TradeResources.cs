/*
 * Lets the player choose a good to get and another to give, and counts how many to exchange. Each
 * choice runs through UpdateInfo, which redraws the tiles and resets the counter by
 * SetExchangeRate; each change of the counter runs through UpdateResourcesPerCount, which works
 * out the price. The two selected goods must never be the same. A rate above 0 is how many are
 * given for one, a rate below 0 how many are got for one.
 */
namespace Tamberlow.UI;

/// <summary>The market's exchange: bread, wine and insignia, one for another.</summary>
public sealed class TradeResources : BaseTab
{
    /// <summary>What is given for a good until the player chooses something else.</summary>
    static readonly Dictionary<AllResourceType, AllResourceType> Usual = new()
    {
        [AllResourceType.AwakenC] = AllResourceType.AwakenB,
        [AllResourceType.AwakenB] = AllResourceType.AwakenC,
        [AllResourceType.AwakenA] = AllResourceType.AwakenB,
    };

    public ExchangeTile[] _use = [], _get = [];
    public GeneralResourceCounter resourceAmount_use = null!;
    public Sprite _iconGet = null!;

    /// <summary>How many the player gets.</summary>
    public UICounterWithButtons counterExchange = null!;
    public UILabelButton _btnExchange = null!;

    AllResourceType selectedResource_get = AllResourceType.AwakenC, selectedResource_use = AllResourceType.AwakenB;
    /// <summary>
    /// Price of the counted amount in the given good. While it is 0, the button is unselected and
    /// Ask does nothing.
    /// </summary>
    int usedAmount;

    static DaoUdPlayer Player => User.Player;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => UpdateInfo();

    public override void OnBuildingLevelUp(int buildingIndex)
    {
        if (buildingIndex == (int)BuildingIdx.Market)
            Server.SendMarket.CsMarketInfo();
    }

    public override SceneObject? PlaceOf(AllResourceType kind) => Array.Find(_use, tile => tile.Kind == kind)?.Object;

    protected override void OnCreated()
    {
        foreach (var tile in _get)
            tile.Object.OnClick(_ => Get(tile.Kind));
        foreach (var tile in _use)
        {
            tile.Object.OnClick(_ => Use(tile.Kind));
            tile.Object.OnPress(OnPressUse);
        }
        counterExchange.OnCountDownAction += _ => UpdateResourcesPerCount();
        counterExchange.OnCountUpAction += _ => UpdateResourcesPerCount();
        counterExchange.OnDirectInputAction += TakeWhole;
        _btnExchange.Object.OnClick(_ => Ask());
        _btnExchange.Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, usedAmount > 0 ? "" : L10N.GetLang("UI_EXCHANGE_LACK")));
        this.Hear(NetworkEventDispatcher.GetInstance().ScMarketExchangeResourceEvent, UpdateInfo);
    }

    void Get(AllResourceType kind)
    {
        selectedResource_get = kind;
        // Keeps the two goods apart. Whoever gives AwakenB and now picks it to get will give
        // AwakenC instead; Usual maps no good to itself.
        if (selectedResource_use == kind)
            selectedResource_use = Usual[kind];
        UpdateInfo();
    }

    void Use(AllResourceType kind)
    {
        // The good to get takes precedence: it cannot be picked as the one to give until another
        // is chosen above.
        if (kind == selectedResource_get)
            return;
        selectedResource_use = kind;
        UpdateInfo();
    }

    /// <summary>What one gets cannot be given.</summary>
    void OnPressUse(SceneObject go, bool press)
    {
        // A press is explained only on the good that cannot be given; each release is passed on.
        if (!press || go.Get<ExchangeTile>()!.Kind == selectedResource_get)
            SimpleDescPopup.Press(go, press, L10N.GetLang("ERROR_140007"));
    }

    void UpdateInfo()
    {
        foreach (var tile in _use)
        {
            tile.ShowHeld(Player.GetAwakeningCount(tile.Kind));
            tile.IsChosen = tile.Kind == selectedResource_use;
            tile.Object.Get<UILabelButton>()!.Selected = tile.Kind != selectedResource_get;
        }
        foreach (var tile in _get)
        {
            // The tile of the good being given shows its price in the usual substitute, which is
            // what Get would switch to.
            var given = tile.Kind == selectedResource_use ? Usual[tile.Kind] : selectedResource_use;
            tile.ShowPrice(given, GetRate(tile.Kind, given));
            tile.IsChosen = tile.Kind == selectedResource_get;
        }
        _iconGet.SpriteName = ResourceTemplateConfig.Instance.Get(selectedResource_get)!.IconSprite_Name;
        SetExchangeRate();
    }

    /// <summary>Begins anew with the smallest bargain. Where one gives several, the counter counts in these.</summary>
    void SetExchangeRate()
    {
        var held = Player.GetAwakeningCount(selectedResource_use);
        var rate = GetRate(selectedResource_get, selectedResource_use);
        // A rate of 3 gives a step of 1, a rate of -5 a step of 5. It is at least 1, so TakeWhole
        // has no zero to divide by.
        var step = Math.Max(-rate, 1);
        counterExchange._defaultStep = step;
        counterExchange.SetInitialValue(step);
        counterExchange.count = 0;
        // With 10 held, a rate of 3 allows 3, a rate of -5 allows 50 and a rate of 0 nothing. For
        // negative rates the held amount is capped before multiplying, so the product cannot
        // overflow.
        counterExchange.SetCountLimit(CountPossible(held, rate), step);
        UpdateResourcesPerCount();
    }

    /// <summary>How many one gets for all that one has, in whole bargains and as far as can be counted.</summary>
    static int CountPossible(int held, int rate) => rate switch
    {
        0 => 0,
        > 0 => held / rate,
        _ => Math.Min(held, int.MaxValue / -rate) * -rate,
    };

    void TakeWhole(int count)
    {
        // A typed number is cut down to whole bargains: 13 at a step of 5 becomes 10.
        counterExchange.SetCount(count - count % counterExchange._defaultStep);
        UpdateResourcesPerCount();
    }

    void UpdateResourcesPerCount()
    {
        // Without a rate table for the good the price is 0, which also blocks the exchange.
        usedAmount = Tables.GetRates((int)selectedResource_get)?.GetPrice(selectedResource_use, counterExchange.count) ?? 0;
        resourceAmount_use.Set((int)selectedResource_use, usedAmount, checkSufficient: true);
        _btnExchange.Selected = usedAmount > 0;
    }

    void Ask()
    {
        if (usedAmount > 0)
            PopupEventDispatcher.GetInstance()
                .OpenMsgPopupAction(1, L10N.GetLang("UI_GEM_COMFIG_MESSAGE_001"), "", Exchange, [((int)selectedResource_use, usedAmount)]);
    }

    void Exchange() =>
        Server.SendMarket.CsMarketExchangeResource((int)selectedResource_use, (int)selectedResource_get, usedAmount, counterExchange.count);

    /// <summary>
    /// A missing table reads as rate 0, for which CountPossible allows nothing.
    /// </summary>
    static int GetRate(AllResourceType got, AllResourceType given) => Tables.GetRates((int)got)?.GetRate(given) ?? 0;
}
