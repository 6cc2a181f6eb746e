namespace Tamberlow.UI;

/// <summary>What is known of a player who was looked at.</summary>
public sealed record UserInfoStruct(double playerId, int titleId, int cityId, int cityIndex, List<VoUdMainRankingHeroInfo> heroList);

/// <summary>What all rankings have: a list, oneself below it, the player who is chosen, and the time until it begins anew.</summary>
public abstract class RankingPage : DragListTab
{
    /// <summary>The row of the list, which is as wide as the page has room.</summary>
    public string RowTemplate = "RankingEntry";
    public RankingEntry _myRanking = null!;
    public Label _timeUntilReset = null!;
    public FirstReply _reply = null!;

    readonly Dictionary<double, UserInfoStruct> _userInfoCache = [];

    protected static DaoUdPlayer Player => User.Player;

    protected RankedPlayer? Chosen => (SelectedButton as RankingEntry)?.Info;

    public override void OnClickEvent(SceneObject go)
    {
        if (go.Get<RankingEntry>() is not { Info: { } player } row)
            return;
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        Select(row);
        var info = _userInfoCache.GetValueOrDefault(player.Id);
        ShowChosen(player, info);
        if (info is null)
            Server.SendPlayer.CsRankingPlayerInfo(player.Id);
    }

    /// <summary>Shows the chosen player; the rest of what there is to know may still be on its way.</summary>
    protected abstract void ShowChosen(RankedPlayer player, UserInfoStruct? info);

    protected void ShowPlayers(IReadOnlyCollection<RankedPlayer> players)
    {
        ShowAll(players, RowTemplate, "RankingEntry", this);
        _reply.Show(players.Count > 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Hear(NetworkEventDispatcher.GetInstance().ScRankingHeroInfoEvent, OnRankingHeroInfo);
        this.Hear(NetworkEventDispatcher.GetInstance().UpdateUserLevelEvent, _ => ShowOneself());
        this.Hear(GuildEventDispatcher.GetInstance().HelpChangedEvent, ShowOneself);
        this.Hear(TimerController.OnUpdate, OnTimerTick);
        OnTimerTick();
    }

    void OnRankingHeroInfo(double playerId, int title, int city, List<VoUdMainRankingHeroInfo> heroes, int cityIndex)
    {
        var info = _userInfoCache[playerId] = new(playerId, title, city, cityIndex, heroes);
        if (Chosen is { } player && player.Id == playerId)
            ShowChosen(player, info);
    }

    void ShowOneself()
    {
        if (_myRanking.Info is { } oneself)
            _myRanking.UpdateGeneralInfo(oneself with { Level = Player.GetLevel(), Guild = Player.GetGuildName() });
    }

    void OnTimerTick()
    {
        var left = SeasonTimer.GetInstance().GetRemainTimeUntilSeason((int)SeasonIdx.Spring, GameDay.Hour, false);
        _timeUntilReset.Text = $"{left.Days}{L10N.GetLang("UI_TIME_Day")} {left:hh\\:mm\\:ss}";
    }
}
