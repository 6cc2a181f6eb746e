namespace Tamberlow.UI;

/// <summary>Who defends a place, on its card, and what scouts think of it. Behind it stands what would help the own army.</summary>
public sealed class DefendersRow : Component
{
    const float Edge = 28, BesideArrow = 64;

    public Label _soldiers = null!, _odds = null!;
    public Sprite _ground = null!;
    public SceneObject _arrow = null!;

    /// <summary>Scouts have come back to one of the cards.</summary>
    public static News<Action> Told { get; } = new();

    /// <param name="odds">victories in ten battles; nothing where nobody would fight</param>
    public void Show(int soldiers, int? odds) => Show(CommonUtil.ConvNumToStr(soldiers), odds);

    public void Show(string defenders, int? odds)
    {
        var leadsOn = odds is not null;
        _soldiers.Text = defenders;
        VBattlePopup.ShowOdds(_odds, odds);
        _odds.Object.MoveTo(_ground.Object.Scale.X / 2 - (leadsOn ? BesideArrow : Edge));
        _ground.SpriteName = leadsOn ? "Panel_listRow" : "Panel_textbase02";
        _arrow.SetActive(leadsOn);
        Object.Get<BoxCollider>()!.Enabled = leadsOn;
        Told.Listeners?.Invoke();
    }

    protected override void OnCreated()
    {
        Object.OnClick(_ => Check.HelpArmy());
        Object.OnPress((go, press) => SimpleDescPopup.Press(go, press, L10N.GetLang(Check.ArmyHelp)));
    }
}
