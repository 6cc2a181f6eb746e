namespace Tamberlow.UI;

/// <summary>The heroes of another player, side by side to be compared.</summary>
public sealed class SquadPopup : BasePopup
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
        _heroSelectPanel.CreateTab(info.heroList, "RankHero", "hero", null);
        L10N.SetLang(_heroSelectPanel.Object, keepTextIfNotFound: true);
        _userInfo.UpdateUserInfo(player, info);
    }

    protected override void OnCreated() => _btnX.OnClick(_ => ClosePopup(false));
}

/// <summary>A hero of another player, with what he leads and knows.</summary>
public sealed class RankRewardButton : ListButton<VoUdMainRankingHeroInfo>
{
    public Label _lbHeroName = null!, _lbHeroLevel = null!, _lbHeroArmyType = null!;
    public Label _leadership = null!, _courage = null!, _wisdom = null!, _soldiers = null!;
    public Sprite _spriteFrame = null!, _spriteFrameBG = null!;

    protected override void Show(VoUdMainRankingHeroInfo info)
    {
        var (hero, row) = (info.GetHeroInfo(), info.EHero);
        SetIcon($"{row?.GetImageName()}_full", null);
        (_spriteFrame.SpriteName, _spriteFrameBG.SpriteName) = (CommonUtil.GetStageFrame(row?.Grade ?? 1), CommonUtil.GetStageFrameBackground(row?.Grade ?? 1));
        (_lbHeroName.Text, _lbHeroLevel.Text) = (L10N.GetLang(hero.GetHeroName(), true), $"{info.level}");
        _lbHeroArmyType.Text = L10N.GetLang(GameDataManager.GetInstance().GetSolderData(info.ESoldierID)?.Name, true);
        _leadership.Text = CommonUtil.ConvNumToStr(hero.GetTotalLeadership(false));
        _courage.Text = CommonUtil.ConvNumToStr(hero.GetTotalBrave(false));
        _wisdom.Text = CommonUtil.ConvNumToStr(hero.GetTotalIntellect(false));
        _soldiers.Text = CommonUtil.ConvNumToStr(Math.Min(info.SoldierCount, info.MaxSoldierCount));
    }
}
