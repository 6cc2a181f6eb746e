/*
 * Drives the two errands in the colony given by User.currentColonyId: scouting and plundering.
 * Refresh decides which buttons show, at creation and after each colony list. Scouting asks for a
 * price first, and its result makes the list load again, which leads back to Refresh. Plundering
 * checks the rules here, offers the ways in a popup and shows the gains when the server answers.
 */
namespace Tamberlow.UI;

/// <summary>What can be done in a colony besides fighting: send scouts to the walls of strangers, and take what its people have.</summary>
public sealed class ColonyErrands : Component
{
    /// <summary>
    /// The colony with this idx has place 0 in the camp's plunder lists; idx 6 has place 2. A
    /// colony that can be plundered must not have a lower idx.
    /// </summary>
    const int FirstPlundered = 4;

    public SceneObject _btnScouts = null!, _btnPlunder = null!;
    public StandardSelectPopup _ways = null!;

    static ColonyEventDispatcher Events => ColonyEventDispatcher.GetInstance();

    static VoGdColonyCity? Colony => Tables.GetColonyCity(User.currentColonyId);

    protected override void OnCreated()
    {
        this.Hear(Events.OnReciveColonyList, Refresh);
        // colonyPage counts from 1, the request from 0.
        this.Hear(Events.OnReciveColonyScan, () => Server.SendColony.CsColonyList(User.currentColonyId, UIEventDispatcher.GetInstance().colonyPage - 1));
        this.Hear(Events.OnReciveColonyPlunder, ShowSpoils);
        _btnScouts.OnClick(_ => SendScouts());
        _btnPlunder.OnClick(_ => Plunder());
        Refresh();
    }

    /// <summary>Scouts wait until there are walls that nobody knows.</summary>
    void Refresh()
    {
        // A negative Defence means that the walls are unknown; a single such camp is enough to
        // show the button.
        _btnScouts.SetActive(User.Colony.GetColonyPlayers().Exists(camp => camp.Defence < 0));
        _btnPlunder.SetActive(Tables.GetColonyCityType(Colony?.EColonyTypeID ?? 0)?.IsPlunder == 1);
    }

    void SendScouts()
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        var price = Tables.GetColonyConfig().NeedScanPoint;
        // The request goes out only from the callback, so declining costs nothing.
        Check.Ask(L10N.GetLang("UI_COLONY_SCOUTS_ASK"), L10N.GetLang("UI_COLONY_SCOUTS"), AllResourceType.Point,
            price, () => Server.SendColony.CsScanColonyCity(User.currentColonyId));
    }

    void Plunder()
    {
        AudioManager.Instance.PlayUISound(this, "Click_General");
        if (Colony is not { } colony || User.Colony.GetPlayerColony() is not { } camp)
            return;
        var place = colony.idx - FirstPlundered;
        var rules = Tables.GetColonyConfig();
        // The order decides the message: first that the camp stands elsewhere, then that the place
        // is used up, and only then how long to wait.
        if (camp.EColonyCityID != colony.idx)
            Notice.Show("ERROR_COLONY_PLUNDER_AWAY");
        else if (camp.PlunderCount[place] >= rules.MaxPlunder)
            Notice.Show("ERROR_COLONY_PLUNDER_EMPTY");
        else if (camp.PlunderTime[place] >= 1)
            Notice.ShowText(CommonUtil.ConvTagMsg(L10N.GetLang("ERROR_COLONY_PLUNDER_SOON"), GameTime.ConvertSecToMin((int)camp.PlunderTime[place])));
        else
            OfferWays(colony);
    }

    void OfferWays(VoGdColonyCity colony)
    {
        // Option i stands for plunder type i + 1. The confirmation below adds the same 1, so both
        // must change together.
        for (var i = 0; i < _ways._selectOptions.Length; i++)
            if (Tables.GetPlunderType(i + 1) is { } way)
                _ways.SetupRadioButton(i, [L10N.GetLang(way.Name), CommonUtil.ConvNumToStr(way.GetCoin(colony)), $"{way.NeedPoint}"], _ => { });
        _ways.PopupConfirmEvent += () => Server.SendColony.CsPlunderColonyCity(colony.idx, 1 + _ways.currentSelected!.Idx);
        _ways.OpenPopup();
        _ways._selectOptions[0].IsChecked = true;
    }

    static void ShowSpoils(int point, int exploit, int coin, int item, int itemcount, int ebook, int pType)
    {
        var way = Tables.GetPlunderType(pType);
        ResourcePair[] spoils =
        [
            new(coin, AllResourceType.Coin), new(exploit, AllResourceType.Exploit),
            new(ebook, AllResourceType.NormalItem, DaoUdPlayer.ExperienceBook), new(itemcount, AllResourceType.NormalItem, item),
        ];
        // Gains of 0 are left out: 500 coins and nothing else show a single entry.
        PopupEventDispatcher.GetInstance().OpenAlarmResourceEventAction(Array.FindAll(spoils, gain => gain.count > 0), L10N.GetLang(way?.Name));
    }
}
