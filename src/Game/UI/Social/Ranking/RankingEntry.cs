namespace Tamberlow.UI;

/// <summary>What a line of a ranking tells.</summary>
/// <param name="Rank">below 0 for a player without a place</param>
/// <param name="Country">the nation's number</param>
/// <param name="Fame">as it is printed</param>
public sealed record RankedPlayer(int Rank, double Id, int Country, string Name, string Guild, int Level, string Fame)
{
    public static RankedPlayer Of(VoUdMainRanking player, int rank) =>
        new(rank, player.OwnerPlayerID, player.ECountryTypeID, player.NickName, player.GuildName,
            player.Level, CommonUtil.ConvNumToStr1(player.Fame, 1000, false));

    public static RankedPlayer Of(VoUdPointRanking player) =>
        new(player.Ranking, player.OwnerPlayerID, player.ECountryId, player.NickName, player.GuildName, player.Level, CommonUtil.ConvNumToStr(player.Point));

    /// <summary>The one who plays here.</summary>
    public static RankedPlayer Oneself(int rank, int fame)
    {
        var player = User.Player;
        return new(rank, player.GetOwnerPlayerID(), player.GetECountryTypeID(), player.GetNickName(),
            player.GetGuildName(), player.GetLevel(), CommonUtil.ConvNumToStr(fame));
    }
}

/// <summary>A line of a ranking; the first three places have a cup in place of their number.</summary>
public sealed class RankingEntry : ListButton<RankedPlayer>
{
    const int Cups = 3;

    public Sprite _spCup = null!;
    public Label _lbRanking = null!, _lbLevel = null!, _lbName = null!, _lbFame = null!;
    public Label? _lbFaction;

    public override object? Key => Info?.Id;

    protected override void Show(RankedPlayer player)
    {
        var hasCup = player.Rank is >= 1 and <= Cups;
        _spCup.Object.SetActive(hasCup);
        _spCup.SpriteName = $"icon_PrestigeRank_{player.Rank:D2}";
        _lbRanking.Text = hasCup ? "" : player.Rank < 0 ? "-" : CommonUtil.ConvNumToStr(player.Rank);
        var level = CommonUtil.ConvTagMsg(L10N.GetLang("UI_MSGBOX_COMMON_LEVEL"), player.Level);
        _lbLevel.Text = player.Guild.Length > 0 ? $"{level}  ·  {Label.Literal(player.Guild)}" : level;
        _lbName.Text = Label.Literal(player.Name);
        _lbFame.Text = player.Fame;
        _lbFaction?.Text = L10N.GetCountryName(player.Country);
        _lbFaction?.colorConfig = ColorTemplateConfig.Instance.Get($"Faction{player.Country}");
    }
}
