/*
 * Shows the chosen hero's three talents as they count in the arena, beside what they would become
 * if the last trial were kept. The buttons only send requests; the numbers change when an event
 * brings Refresh, which reads hero, rules and today's trials anew.
 */
namespace Tamberlow.UI;

/// <summary>Other talents for the arena alone: dice decide, and the player may say no.</summary>
public sealed class ArenaTalentTab : BaseTab
{
    /// <summary>Leadership, courage and wisdom.</summary>
    public ValueChange[] _talents = [];
    public UILabelButton _btnTry = null!, _btnTryForGold = null!, _btnKeep = null!;

    static VoGdColosseumConfig Rules => Tables.ArenaConfig();
    static VoUdHero? CurHero => ArenaSetting.CurHero;
    /// <summary>
    /// Can reach 0 or less, so Refresh tests for &gt; 0 and &lt; 1: one of the two trial buttons is
    /// shown, never both.
    /// </summary>
    static int FreeTrials => Rules.DefaultRandomCount - User.Colosseum._playerColosseum.TodayPullCount;

    public override void Initialize(bool changeTab, TabInfo tabInfo, string[]? additionalInfos) => Refresh();

    protected override void OnCreated()
    {
        var events = ArenaEventDispatcher.GetInstance();
        this.Hear(events.OnArenaSettingRandomEvent, _ => Refresh());
        this.Hear(events.OnArenaSettingApplyEvent, _ => Refresh());
        this.Hear(events.OnScColosseumEquipItem, Refresh);
        this.Hear(HeroSelectPanel.UpdateHeroSelectEvent, _ => Refresh());
        this.Hear(NetworkEventDispatcher.GetInstance().DailyResetEvent, Refresh);
        _btnTry.Object.OnClick(_ => Try());
        // Try is handed over as the action that follows payment, so a paid trial sends the same
        // request as a free one.
        _btnTryForGold.Object.OnClick(_ => Check.PayGold(Rules.AddCountNeedPoint, Try));
        _btnKeep.Object.OnClick(_ => Server.SendColosseum.CsColosseumSetRandomStat(CurHero!.OwnerHeroID));
    }

    void Try()
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (CurHero is { } hero)
            Server.SendColosseum.CsColosseumRandom(hero.OwnerHeroID);
    }

    void Refresh()
    {
        if (CurHero is not { } hero)
            return;
        // These arrays share the order of _talents, and so must the tried values, since one index
        // reads them all.
        int[] home = [hero.GetTotalLeadership(false), hero.GetTotalBrave(false), hero.GetTotalIntellect(false)];
        int[] here = [hero.GetOnlyColoLeadership(), hero.GetOnlyColoBrave(), hero.GetOnlyColoIntellect()];
        int[] kept = [hero.ColoLeaderShip, hero.ColoBrave, hero.ColoIntellect];
        // The kept bonus is taken out and the tried one put in: with home 100, here 20, kept 5 and
        // tried 12 it shows 120 against 127. Without a trial the second value is null.
        foreach (var (i, talent) in _talents.Index())
            talent.Show(home[i] + here[i], hero.ColoTried is { } other ? home[i] + here[i] + other[i] - kept[i] : null);
        _btnTry.Object.SetActive(FreeTrials > 0);
        _btnTry.Text = CommonUtil.ConvTagMsg(L10N.GetLang("UI_ARENA_TRY"), FreeTrials);
        _btnTryForGold.Object.SetActive(FreeTrials < 1);
        _btnTryForGold.Text = $"{Rules.AddCountNeedPoint}";
        _btnKeep.isEnabled = hero.ColoTried is not null;
    }
}
