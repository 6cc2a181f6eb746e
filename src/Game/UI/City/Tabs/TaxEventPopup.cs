/*
 * Shows a visitor with two choices, what each would bring or cost, and sends the chosen one to the
 * server. SetTaxEventInfo fills the texts from the table and keeps the row in _visit, which the
 * price check, the clicks and the fame hint read later, so it has to run before the player can
 * choose. GetEventRewardType turns a type and a value into icon and text and needs no open popup.
 * While the alarm popup is active, OnFrame keeps the panel transparent.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>Answers to those who come to the door with the taxes: one of two choices.</summary>
public sealed class TaxEventPopup : BasePopup
{
    const string FirstOption = "TaxEventRadioBtn1", SecondOption = "TaxEventRadioBtn2", Fame = "icon_fame";

    /// <summary>How each kind of outcome is shown. Some grow with the city hall.</summary>
    static readonly Dictionary<int, (string Icon, string Sign, bool GrowsWithCity)> Outcomes = new()
    {
        [2] = ("icon_resouceCoin_small", "+", true),
        [3] = ("icon_resouceCoin_small", "-", true),
        [4] = ("icon_resouceCoin_small", "+", false),
        [5] = ("icon_resouceCoin_small", "-", false),
        [6] = ("icon_resouceGold_small", "+", false),
        [9] = (Fame, "+", true),
        [10] = (Fame, "+", false),
    };

    public Label _lbTaxEventTitle = null!, _lbTaxEventDesc = null!, _lbTaxSelection1st = null!, _lbTaxSelection2nd = null!;
    public Sprite _visitor = null!;
    public HelperLabelWithIcon[] _lbTaxReward1st = [], _lbTaxReward2nd = [];

    /// <summary>
    /// Starts as an empty visit instead of null, so the frame and input handlers have no null to
    /// check before an event is set.
    /// </summary>
    VoGdTaxEvent _visit = new();

    public void SetTaxEventInfo(int id)
    {
        // An id below 1 or without a row leaves the popup and _visit as they were.
        if (id < 1 || Tables.GetTaxEventData(id) is not { } visit)
            return;
        _visitor.SpriteName = $"{visit.Visitor}_full";
        _lbTaxEventTitle.Text = L10N.GetLang(visit.Tax_Name);
        _lbTaxEventDesc.Text = L10N.GetLang(visit.Tax_Desc);
        _lbTaxSelection1st.Text = L10N.GetLang(visit.Tax_Title1);
        _lbTaxSelection2nd.Text = L10N.GetLang(visit.Tax_Title2);
        Show(_lbTaxReward1st, visit.GetOutcomes(0));
        Show(_lbTaxReward2nd, visit.GetOutcomes(1));
        // Has to come before the loop, because CanPay takes the price from _visit.
        _visit = visit;
        // Index gives the first label 0 and the second 1, the same numbers that are sent to the
        // server. The colour goes to all widgets under the label's parent, hidden ones too.
        foreach (var (choice, label) in new[] { _lbTaxSelection1st, _lbTaxSelection2nd }.Index())
            foreach (var widget in label.Object.Parent!.GetAllBelow<Widget>(includeInactive: true))
                widget.colorConfig = ColorTemplateConfig.Instance.Get(CanPay(choice) ? "None" : "Lock");
    }

    /// <summary>
    /// Types 1 and 7 carry a word of their own, the others come from Outcomes. A type known to
    /// neither gives two empty texts.
    /// </summary>
    public static void GetEventRewardType(int type, int value, out string SpriteName, out string amount)
    {
        SpriteName = "";
        amount = "";
        if (type == 1)
        {
            SpriteName = "icon_publicOpinion_small";
            amount = Format($"{L10N.GetLang("lb_loyaltyLabel")} +{value:N0}");
        }
        else if (type == 7)
            amount = Format($"{L10N.GetLang("lb_TaxCount")} +{value:N0}");
        else if (Outcomes.TryGetValue(type, out var outcome))
        {
            // With a value of 500 and city hall 4, type 2 gives "+2,000", while type 4 stays at
            // "+500".
            var total = outcome.GrowsWithCity ? value * CityHall : value;
            SpriteName = outcome.Icon;
            amount = Format($"{outcome.Sign}{total:N0}");
        }
    }

    static int CityHall => User.Building.GetBuildingLevel(BuildingIdx.Cityhall);

    public override bool KeepsNewsWaiting => true;

    protected override void OnCreated()
    {
        Object.OnAnyClick(OnClickEvent);
        Object.OnAnyPress(ExplainFame);
    }

    /// <summary>The taxes are counted first: until then nobody sees him at the door.</summary>
    protected override void OnFrame()
    {
        var panel = Object.Get<Panel>()!;
        var alpha = VMController.GetInstance()?.GoAlarmPopup?.Object.ActiveInHierarchy == true ? 0 : 1;
        // Without this return the visitor's tween would restart on every frame and not only when
        // the panel appears or vanishes.
        if (panel.Alpha == alpha)
            return;
        panel.Alpha = alpha;
        _visitor.Object.Get<TweenPosition>()!.Restart();
    }

    void OnClickEvent(SceneObject go)
    {
        if (go.Name is not (FirstOption or SecondOption))
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        var choice = go.Name == FirstOption ? 0 : 1;
        if (!CanPay(choice))
        {
            Check.ShowNeedCoinPopup("");
            return;
        }
        Server.SendTax.CsChoiceEvent(choice);
        ClosePopup(false);
    }

    /// <summary>No display counts fame, so its sign is new to whoever has just taken over the city.</summary>
    void ExplainFame(SceneObject go, bool pressed)
    {
        // A type that is not in Outcomes yields a null icon, which never equals Fame, so it needs
        // no check of its own.
        if (go.Name is FirstOption or SecondOption
            && _visit.GetOutcomes(go.Name == FirstOption ? 0 : 1).Any(outcome => outcome.Value != 0 && Outcomes.GetValueOrDefault(outcome.Type).Icon == Fame))
            SimpleDescPopup.Press(go, pressed, CommonUtil.GetResourceDesc((int)AllResourceType.Fame, -1));
    }

    /// <summary>
    /// The price can depend on the city hall's level; having exactly the price is enough.
    /// </summary>
    bool CanPay(int choice) => User.Player.GetCoin() >= _visit.GetPrice(choice, CityHall);

    static void Show(HelperLabelWithIcon[] labels, (int Type, int Value)[] outcomes)
    {
        foreach (var (label, (type, value)) in labels.Zip(outcomes))
        {
            // A value of 0 means that there is no such outcome, so its label is hidden.
            label.Object.SetActive(value != 0);
            GetEventRewardType(type, value, out var icon, out var amount);
            label.Setup(amount, icon);
        }
    }

    /// <summary>
    /// Takes a FormattableString because a plain string would already be formatted in the device's
    /// culture; this way thousands are parted by commas everywhere.
    /// </summary>
    static string Format(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
