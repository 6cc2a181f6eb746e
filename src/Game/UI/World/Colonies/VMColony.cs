/*
 * Shows the colonies as buttons on a map, moves the player's camp between them and leads on to the
 * list of camps in one. updateColony creates or refreshes the buttons from the user data, on
 * opening and on colony events. Pressing a reachable colony offers to move or to look, while an
 * unreachable one is looked at directly. Both send a request, and the screen acts when the answer
 * arrives: OnReciveColonyList changes the screen, OnMoveComplete redraws the map and sends carts
 * along the way.
 */
using System.Numerics;

namespace Tamberlow.UI;

/// <summary>The island of the colonies: who holds what, where one's own camp stands, and the ways from there.</summary>
public sealed class VMColony : PlaceMap, IScreen
{
    const string CityPath = "Prefabs/Colony/ColonyObject.prefab";
    const int Carts = 3;

    /// <summary>How long a cart is on its way, and how far the next one is behind it.</summary>
    const float WaySeconds = 2.4f, CartSeconds = 0.4f;

    /// <summary>Carts are before the towns.</summary>
    const float Before = -12, CartSize = 0.55f;

    public MapLocationList _places = null!;

    /// <summary>How long the carts still rest; pressed, fresh ones come.</summary>
    public SceneObject _move = null!;
    public Label _moveLbl = null!;

    /// <summary>What the camp is moved with.</summary>
    public Template _cart = null!;

    /// <summary>
    /// Filled by Add the first time a colony turns up and kept from then on; updateColony finds the
    /// button of a colony here instead of creating a second one.
    /// </summary>
    readonly List<VBtnColonyCity> _colonys = [];

    /// <summary>The colony whose camps were asked for.</summary>
    int _asked;

    public void Open(ScType screen)
    {
        updateColony();
        updateTimer();
    }

    public void updateTimer()
    {
        var left = User.Colony.GetPlayerMoveWaitTime();
        _move.SetActive(left > 0);
        _moveLbl.Text = GameTime.ConvertSecToMin(left);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        L10N.SetLang(Object, keepTextIfNotFound: true);
        var events = ColonyEventDispatcher.GetInstance();
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Server.SendColony.CsColonyInfo);
        this.Hear(events.OnReciveColonyInfor, updateColony);
        this.Hear(events.OnReciveColonyMove, OnMoveComplete);
        this.Hear(events.OnReciveColonyMoveTime, updateTimer);
        this.Hear(events.OnReciveColonyUpdate, updateColony);
        this.Hear(events.OnReciveColonyAttacked, (_, _, _) => updateColony());
        this.Hear(events.OnReciveColonyBombAttacked, (_, _, _) => Open(ScType.Colony));
        this.Hear(events.OnReciveColonyList, OnReciveColonyList);
        this.Hear(TimerController.OnUpdate, updateTimer);
        _move.OnClick(_ => Hurry());
    }

    /// <summary>Where the camp could go the player decides between going and looking.</summary>
    protected override void OnPlacePressed(SceneObject place)
    {
        if (place.Get<VBtnColonyCity>() is not { } city)
            return;
        Choose(place, city._here);
        if (city.CanReach)
            ColonyVisitPopup.Ask(city.Colony, () => Server.SendColony.CsMoveColonyCity(city.Colony.idx), () => Look(city.Colony.idx));
        else
            Look(city.Colony.idx);
    }

    void Look(int colony)
    {
        _asked = colony;
        Server.SendColony.CsColonyList(colony, 0);
    }

    void OnReciveColonyList()
    {
        // No colony has been asked for from this map yet, so the list that came in is not an
        // answer to Look.
        if (_asked == 0)
            return;
        // Colony and page are set before the change of screen, because VMColonyList reads both
        // when it opens.
        User.currentColonyId = _asked;
        UIEventDispatcher.GetInstance().colonyPage = 1;
        Tables.ScreenChange = (int)ScType.ColonyList;
    }

    void OnMoveComplete()
    {
        // Has to be found before Open refreshes the buttons and with them the mark of the own
        // camp; afterwards the start of the way could no longer be told.
        var from = _colonys.Find(city => city._here.ActiveSelf);
        Open(ScType.Colony);
        if (from is not null && _colonys.Find(city => city._here.ActiveSelf) is { } to && to != from)
            March(from.Object.Position, to.Object.Position);
        PopupEventDispatcher.GetInstance().CloseSmallPopEventAction();
    }

    /// <summary>The camp is there at once, and its carts are seen on the way.</summary>
    void March(Vector3 start, Vector3 end)
    {
        for (var i = 0; i < Carts; i++)
        {
            var cart = _cart.Instantiate(_places.Object);
            cart.Position = start with { Z = Before };
            // A negative width mirrors the cart when it travels left.
            cart.Scale = new(end.X < start.X ? -CartSize : CartSize, CartSize, 1);
            cart.FindBelow("Up")!.SetActive(end.Y > start.Y);
            cart.FindBelow("Down")!.SetActive(end.Y <= start.Y);
            var way = TweenPosition.Begin(cart, WaySeconds, end with { Z = Before });
            // The carts start at 0, 0.4 and 0.8 seconds, so the last one arrives after 3.2
            // seconds; each is destroyed on arrival.
            way.Delay = i * CartSeconds;
            way.Curve = Curve.Linear;
            way.Finished = cart.Destroy;
        }
    }

    void updateColony()
    {
        foreach (var record in User.Colony.GetColonyCity())
            if (Tables.GetColonyCity(record.EColonyCityID) is { } colony)
                (_colonys.Find(city => city.Colony == colony) ?? Add(colony)).SetData(colony, record.ECountryTypeID);
    }

    VBtnColonyCity Add(VoGdColonyCity colony)
    {
        var city = Prefabs.Create<VBtnColonyCity>(CityPath, Object);
        city.Object.Name = $"BtnColony_{colony.idx}";
        _places.PlaceActualObject(colony.idx, city.Object);
        ListenTo(city.Object);
        _colonys.Add(city);
        return city;
    }

    static void Hurry()
    {
        var text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_COLONY_HURRY"), Tables.GetColonyConfig().MigrationCart, User.Colony.GetPlayerCart());
        // The wait is read again when the function is called, and the result is null once it has
        // run out; the amounts in the text stay as they were at the press.
        new WaitOffer(() => User.Colony.GetPlayerMoveWaitTime() > 0 ? new(text) : null,
            _ => Server.SendColony.CsInitMoveWaitTime()).Open(L10N.GetLang("UI_LEFTMSG_TIPS_CD"));
    }
}
