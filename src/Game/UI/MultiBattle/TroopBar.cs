/*
 * Keeps a troop's health bar, win counter and side colours up to date. Show sets the bar at once
 * for a new troop, while SetHP only gives a new goal that OnFrame then approaches through _share.
 * A bar that slides down to zero hides its whole object, until Show is called with a troop again.
 */
namespace Tamberlow.UI;

/// <summary>What is left of a troop in its ring, and how often it has won.</summary>
public sealed class TroopBar : Component
{
    public Slider _hpSlider = null!;
    public Label _winCounter = null!;
    public SceneObject _wins = null!;

    /// <summary>Below the troop, in the colour of its side.</summary>
    public WorldSprite _ground = null!;

    /// <summary>Behind the troop, as long as it stands alone.</summary>
    public SpriteAnimation _standard = null!;

    static readonly Color Own = new(0.06f, 0.6f, 0.62f, 0.8f), Other = new(0.82f, 0.2f, 0.18f, 0.8f);

    SlidingShare _share;

    public void SetOwn(bool isOwn)
    {
        SetMeter(_hpSlider, isOwn);
        _ground.Color = isOwn ? Own : Other;
        _standard.Frames = isOwn ? "standard_own" : "standard_foe";
    }

    public static void SetMeter(Slider bar, bool isOwn) => ((Sprite)bar.Fill!).SpriteName = isOwn ? "gauge_korvantHP_meter_01" : "gauge_korvantHP_meter_02";

    public void Raise(bool hasStandard) => _standard.Object.SetActive(hasStandard);

    public void Show(BoardTroop? troop)
    {
        Object.SetActive(troop is not null);
        if (troop is null)
            return;
        // A fresh share that is settled at once keeps the bar from sliding over from the previous
        // troop's value.
        _share = new(ShareOf(troop));
        _hpSlider.Value = _share.Settle();
        UpdateWinCount(troop);
    }

    public void UpdateWinCount(BoardTroop troop)
    {
        _wins.SetActive(troop.Wins > 0);
        _winCounter.Text = $"{troop.Wins}";
    }

    public void SetHP(BoardTroop troop) => _share.GoTo(ShareOf(troop));

    /// <summary>
    /// 30 soldiers of a strength of 120 give 0.25. A side without strength gives 0 rather than a
    /// division by zero.
    /// </summary>
    public static float ShareOf(BoardTroop troop) => troop.Side.Strength > 0 ? (float)troop.Soldiers / troop.Side.Strength : 0;

    protected override void OnFrame()
    {
        // A bar at rest is left alone, so only a slide that arrives at zero hides the object.
        if (!_share.IsMoving)
            return;
        _hpSlider.Value = _share.Advance(Clock.Delta);
        if (_hpSlider.Value <= 0)
            Object.SetActive(false);
    }
}
