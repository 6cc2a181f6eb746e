namespace Tamberlow.UI;

/// <summary>Somebody who waits on the sand; a press challenges him, or offers for gold what is in the way.</summary>
public sealed class VBtnChallenger : Component
{
    public SceneObject _btn = null!, _lb_UI_NOTCHALLENGER = null!;
    public Sprite _chaSprite = null!, _swords = null!;
    public Label _lbName = null!, _lbLevel = null!;

    /// <summary>Nobody challenges a stranger without knowing how strong he is.</summary>
    public SceneObject _level = null!;

    /// <summary>What scouts think of him, and the points that he is worth for it.</summary>
    public SceneObject _odds = null!;
    public Label _lbOdds = null!, _lbPoints = null!;

    VoUdColosseumPlayer? _challenger;

    static VoUdColosseumPlayer Own => User.Colosseum._playerColosseum;

    /// <summary>None for an empty place.</summary>
    public void SetChallengerData(VoUdColosseumPlayer? challenger)
    {
        _challenger = challenger;
        _btn.SetActive(challenger is not null);
        _lb_UI_NOTCHALLENGER.SetActive(challenger is null);
        if (challenger is null)
            return;
        _chaSprite.SpriteName = Tables.GetHeroData(challenger.EHeroID)?.GetImageName() ?? "";
        _lbName.Text = Label.Literal(challenger.NickName);
        _lbLevel.Text = CommonUtil.ConvNumToStr(challenger.HeroLevel);
        _level.SetActive(challenger.HeroLevel > 0);
        _odds.SetActive(challenger.Odds is not null);
        VBattlePopup.ShowOdds(_lbOdds, "UI_ARENA_WINS", challenger.Odds);
        _lbPoints.Text = $"+{Tables.ArenaConfig().GetPointsOfVictory(challenger.Odds ?? 0)}";
    }

    /// <summary>The swords are grey while the heroes rest or have fought enough.</summary>
    public void ShowReadiness() =>
        _swords.colorConfig = Own.RemainBattleTime < 1 && Own.BattleCountOfDay < Own.MaxBattleCount
        ? ColorTemplateConfig.None : ColorTemplateConfig.Instance.Get("Lock");

    protected override void OnCreated() => _btn.OnClick(_ => Challenge());

    void Challenge()
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (Own.BattleCountOfDay >= Own.MaxBattleCount)
            Ask("UI_TIGER_ARENA_ADD_CHALLENGE_USE", () => Own.BattleCountOfDay >= Own.MaxBattleCount ? Tables.ArenaConfig().AddCountNeedPoint : null,
                Server.SendColosseum.CsColosseumBuyCount);
        else if (Own.RemainBattleTime > 0)
            Ask("UI_TIGER_ARENA_CLEAN_CHALLENGE_TIME_USE", () => Own.RemainBattleTime > 0 ? Tables.ArenaConfig().GetPriceOfRest(Own.RemainBattleTime) : null,
                Server.SendColosseum.CsColosseumInitTime);
        else if (_challenger is not null)
            Server.SendColosseum.CsColosseumBattle(_challenger.OwnerPlayerID);
    }

    static void Ask(string key, Func<int?> price, Action request) => new WaitOffer(
        () => price() is { } gold
        ? new(CommonUtil.ConvTagMsg(L10N.GetLang(key), gold, CommonUtil.ConvNumToStr(User.Player.GetPoint())), ((int)AllResourceType.Point, gold)) : null,
        gold => Check.PayGold(gold, request)).Open("");
}
