/*
 * Opens a popup on another player's heroes and lets one be looked at closely. Show creates it from
 * the prefab and hands the player and his info to OpenPopup, which writes the headline, has the
 * list built from heroList and fills the user line. RankRewardButton takes the list's entries and
 * writes their values. A click comes back to the popup, which opens HeroInfoPopup with the hero of
 * the clicked button.
 */
namespace Tamberlow.UI;

/// <summary>The heroes of another player, side by side to be compared.</summary>
public sealed class SquadPopup : BasePopup, IOnClickEventHandler
{
    const string Template = "Prefabs/Popup/SquadPopup.prefab";

    public Label _lbUserName = null!;
    public SceneObject _btnX = null!;
    public DragListTab _heroSelectPanel = null!;
    public VRankingTab_UserInfo _userInfo = null!;

    public static void Show(RankedPlayer player, UserInfoStruct info) => ((SquadPopup)CreatePopup(Template)).OpenPopup(player, info);

    public void OpenPopup(RankedPlayer player, UserInfoStruct info)
    {
        OpenPopup();
        _lbUserName.Text = $"{Label.Literal(player.Name)}  ·  {player.Level}";
        _heroSelectPanel.CreateTab(info.heroList, "RankHero", "hero", this);
        L10N.SetLang(_heroSelectPanel.Object, keepTextIfNotFound: true);
        _userInfo.UpdateUserInfo(player, info);
    }

    /// <summary>Tells all about one of them.</summary>
    public void OnClickEvent(SceneObject go)
    {
        // A click on an object without this button, or on a button that holds no hero, does
        // nothing.
        if (go.Get<RankRewardButton>()?.UserHeroData is { } hero)
            HeroInfoPopup.Open(hero);
    }

    public void OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnCreated() => _btnX.OnClick(_ => ClosePopup(false));
}

/// <summary>A hero of another player, with what he leads and knows.</summary>
public sealed class RankRewardButton : BaseHeroButton
{
    public Label _leadership = null!, _courage = null!, _wisdom = null!, _soldiers = null!;

    public override void UpdateGeneralInfo(object info)
    {
        // The cast fails on an entry of another type. The hero made from it goes to the base
        // class, while the soldier name below still needs the entry itself.
        var known = (VoUdMainRankingHeroInfo)info;
        var hero = known.GetHeroInfo();
        base.UpdateGeneralInfo(hero);
        // Without GameHeroData the frame is that of grade 1.
        _spriteFrameBG!.SpriteName = CommonUtil.GetStageFrameBackground(GameHeroData?.Grade ?? 1);
        _lbHeroArmyType!.Text = L10N.GetLang(Tables.GetSolderData(known.ESoldierID)?.Name, true);
        _leadership.Text = CommonUtil.ConvNumToStr(hero.GetTotalLeadership(false));
        _courage.Text = CommonUtil.ConvNumToStr(hero.GetTotalBrave(false));
        _wisdom.Text = CommonUtil.ConvNumToStr(hero.GetTotalIntellect(false));
        _soldiers.Text = CommonUtil.ConvNumToStr(hero.SoldierCount);
    }

    public override void SetHeroLevel(int level) => _lbHeroLevel.Text = CommonUtil.ConvNumToStr(level);
}
