/*
 * Shows one camp in a colony and lets the player attack it or weaken its walls with charges. A
 * click on a camp reaches OnShow through ColonyEventDispatcher, and _data then holds the camp that
 * the buttons act on. Attack and Bomb check the reach first; a charge is then chosen in a second
 * popup and sent by LayCharge. Each new colony list runs Refresh, which fills the card again or
 * closes it when the camp is gone. AddEvent has to run before any of this, as it connects the
 * buttons and events.
 */
namespace Tamberlow.UI;

/// <summary>The card of a camp in a colony, and the two ways to bring its walls down: trumpets and charges.</summary>
public sealed class VColonyListPopup : BasePopup, IScouted
{
    /// <summary>The first three colonies are landings, which nobody can attack.</summary>
    public const int LastLanding = 3;
    const int Supplies = 44;

    public Label _txtName = null!, _txtLevel = null!, _txtDef = null!, _txtTrumpets = null!, _txtCharges = null!;
    public UILabelButton _btnAttack = null!, _btnBomb = null!;
    public SceneObject _btnExit = null!;

    /// <summary>What an attack needs, and what one reads of a camp that nobody here would attack.</summary>
    public SceneObject _arms = null!, _ours = null!;
    public Sprite _sprBg = null!, _tablet = null!, _banner = null!;
    public Slider _walls = null!;
    public DefendersRow _defenders = null!;
    public StandardSelectPopup _chargePopup = null!;

    VoUdPlayerColony? _data;

    public string EnemyName => _txtName.Text;

    /// <summary>
    /// Null before a camp was shown and as long as its odds are unknown.
    /// </summary>
    public int? Odds => _data?.Odds;

    /// <summary>
    /// The dispatcher counts pages from 1, the server requests here from 0.
    /// </summary>
    static int Page => UIEventDispatcher.GetInstance().colonyPage - 1;

    public override void AddEvent()
    {
        // Connects everything once; a second pass would send each request twice.
        if (isInitialzed)
            return;
        isInitialzed = true;
        L10N.SetLang(Object, true);
        _btnExit.OnClick(_ => Leave());
        _btnAttack.Object.OnClick(_ => Attack());
        _btnBomb.Object.OnClick(_ => Bomb());
        this.Hear(ColonyEventDispatcher.GetInstance().OnClickColony, OnShow);
        this.Hear(ColonyEventDispatcher.GetInstance().OnClickColonyBomb, (_, _, _) => ChooseCharge());
        this.Hear(ColonyEventDispatcher.GetInstance().OnReciveColonyBombAttack, OnExploded);
        this.Hear(ColonyEventDispatcher.GetInstance().OnReciveColonyList, Refresh);
        this.Hear(ColonyEventDispatcher.GetInstance().OnReciveColonyBattleFailed, Refresh);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateSoldierEvent, _ => AskScouts());
        this.Hear(PopupEventDispatcher.GetInstance().LeftBuildingEvent, AskScouts);
    }

    public void OnShow(VoUdPlayerColony data)
    {
        // Set first, because IsInReach below reads it.
        _data = data;
        _txtName.Text = Label.Literal(data.Name);
        _txtLevel.Text = $"{data.Level}";
        _txtDef.Text = VBtnColony.DefenceOf(data);
        // Unknown walls have a negative Defence and show an empty bar. With a maximum of 200, 50
        // fills a quarter. Math.Max avoids a division by zero.
        _walls.Value = Math.Clamp(data.Defence / (float)Math.Max(1, Tables.GetColonyConfig().MaxDefence), 0, 1);
        _sprBg.SpriteName = $"area_city{data.ECountryTypeID:D2}";
        _tablet.SpriteName = $"Label_popupTitle_{data.ECountryTypeID:D2}";
        _banner.SpriteName = CommonUtil.GetFactionBanner(data.ECountryTypeID);
        _txtTrumpets.Text = $"{User.Colony.GetPlayerBugle()}";
        _txtCharges.Text = $"{User.Colony.GetPlayerColony()?.Explosive.Sum() ?? 0}";
        var isEnemy = data.ECountryTypeID != User.Player.GetECountryTypeID();
        ((Sprite)_walls.Fill!).SpriteName = isEnemy ? "gauge_red" : "gauge_green";
        _arms.SetActive(isEnemy);
        _ours.SetActive(!isEnemy);
        _btnAttack.Object.SetActive(isEnemy);
        _btnBomb.Object.SetActive(isEnemy);
        _btnAttack.Selected = _btnBomb.Selected = IsInReach; // grey; a press tells why
        // Without odds the row of defenders is hidden, whatever number it is given below.
        _defenders.Object.SetActive(data.Odds is not null);
        _defenders.Show(data.Defenders ?? 0, data.Odds);
    }

    /// <summary>Scouts may have come back, or the camp has fallen or moved on.</summary>
    void Refresh()
    {
        // Found by the owner's id, as the list brings new data for the same camp. A hidden card
        // with no match is left alone.
        if (User.Colony.GetColonyPlayers().Find(camp => camp.OwnerPlayerColonyID == _data?.OwnerPlayerColonyID) is { } camp)
            OnShow(camp);
        else if (Object.ActiveInHierarchy)
        {
            // The choice of charges belongs to this camp, so it closes before the card does.
            _chargePopup.ClosePopup(false);
            ClosePopup(false);
        }
    }

    public void AskScouts()
    {
        // Asks only for an open card whose odds are known. The answer is a colony list, from which
        // Refresh takes the new figures.
        if (Object.ActiveInHierarchy && _data is { Odds: not null } data)
            Server.SendColony.CsColonyList(data.EColonyCityID, Page);
    }

    /// <summary>
    /// Comparing with true turns a missing colony into "no neighbour". Needs _data, so callers
    /// check it or set it first.
    /// </summary>
    bool IsNeighbour => Tables.GetColonyCity(User.Colony.GetPlayerColony()?.EColonyCityID ?? 0)?.Neighbours.Contains(_data!.EColonyCityID) == true;

    /// <summary>
    /// Colony 3 is still a landing and out of reach; from 4 on, being a neighbour is enough.
    /// </summary>
    bool IsInReach => IsNeighbour && _data!.EColonyCityID > LastLanding;

    void Leave()
    {
        PlayClick();
        ClosePopup(false);
    }

    void PlayClick() => AudioManager.Instance.PlayUISound(this, "Click_General");

    /// <summary>Whether the camp can be attacked; if not, a message says why.</summary>
    bool checkAttack()
    {
        if (IsInReach)
            return true;
        // A neighbour that fails the check must be a landing, so it gets its own message; the
        // other one is for colonies too far away.
        Notice.Show(IsNeighbour ? "ERROR_461703" : "ERROR_640603");
        return false;
    }

    void Attack()
    {
        if (_data is not { } data || !checkAttack())
            return;
        PlayClick();
        // The camp is held in a local, so the march goes to the one that was clicked even if the
        // card changes while the question is open.
        if (Check.GetInstance().IsCheckCanDoBattle(true))
            Check.AskTheExhausted(data.Odds, () => March(data));
    }

    static void March(VoUdPlayerColony target)
    {
        // Set before the request, so that the target is known when the answer comes.
        ColonyEventDispatcher.GetInstance().Target = target;
        Server.SendColony.CsColonyAttack(target.OwnerPlayerColonyID, target.EColonyCityID, Page);
    }

    /// <summary>Whether a charge can be laid; if not, a message says why, or leads to where there are some.</summary>
    bool checkBomb()
    {
        // Reach comes before stock: whoever is too far away is told so, and is not sent to get
        // charges in vain.
        if (!IsInReach)
        {
            Notice.Show("ERROR_641303");
            return false;
        }
        if (User.Colony.GetPlayerColony()!.Explosive.Any(count => count > 0))
            return true;
        OfferCharges();
        return false;
    }

    static void OfferCharges() => Notice.Ask("ERROR_641305", onOk: () => VMFullsizePopup.Instance?.OpenLargePopup(Supplies));

    void Bomb()
    {
        if (_data is not { } data || !checkBomb())
            return;
        PlayClick();
        // Goes through the dispatcher and comes back to this card as ChooseCharge, which takes the
        // camp from _data and not from the arguments.
        ColonyEventDispatcher.GetInstance().OnClickColonyBombAction(data.EColonyCityID, data.OwnerPlayerColonyID, data.Name);
    }

    void ChooseCharge()
    {
        // Relies on checkBomb having found a camp and at least one charge; without one, FindIndex
        // below would give -1.
        var held = User.Colony.GetPlayerColony()!.Explosive;
        for (var i = 0; i < held.Length; i++)
        {
            // Charge kinds count from 1 and the list of held ones from 0, so held[0] belongs to
            // kind 1.
            var charge = Tables.GetBombData(i + 1)!;
            _chargePopup.SetupRadioButton(i, [L10N.GetLang(charge.Name), $"-{charge.DecreaseDefence}", $"x{held[i]}"], _ => { });
        }
        _chargePopup.PopupConfirmEvent += LayCharge;
        _chargePopup.OpenPopup();
        // Starts on the first kind in stock: with 0, 2 and 5 held, the second option is checked.
        _chargePopup._selectOptions[Array.FindIndex(held, count => count > 0)].IsChecked = true;
    }

    /// <summary>The card stays for the next charge, and tells on itself what this one has done: strangers' walls show no number that could fall.</summary>
    void OnExploded(int kind)
    {
        if (_data is not { } data || Tables.GetBombData(kind) is not { } charge)
            return;
        // May replace _data or close the card, so the lines below keep to the camp as it was
        // before.
        Refresh();
        if (User.Colony.Stands(data))
        {
            SimpleDescPopup.Tell(_walls.Object, CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_CHARGE_HIT"), Label.Literal(data.Name), charge.DecreaseDefence));
            return;
        }
        ClosePopup(false);
        VMController.GetInstance()?.TopMessage(true, CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_CHARGE_FELLED"), Label.Literal(data.Name)));
    }

    void LayCharge()
    {
        if (_chargePopup.currentSelected is not { } chosen || _data is not { } data)
            return;
        // Checked again on confirming, since the player can pick a kind of which none is left. The
        // count goes by the option's index, the request by the kind, one higher.
        if (User.Colony.GetExplosiveCount(chosen.Idx) > 0)
            Server.SendColony.CsColonyExplosiveAttack(data.OwnerPlayerColonyID, chosen.Idx + 1, Page);
        else
            OfferCharges();
    }
}
