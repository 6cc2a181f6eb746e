namespace Tamberlow.UI;

/// <summary>A guild that gathers for a harbour war: how strong it has made itself, and who has come.</summary>
public sealed class HarborLobbySide : Component
{
    const string Row = "Prefabs/Battle/HarborLobbyTroopUI";
    const float FlashSeconds = 0.8f;

    public Label _name = null!, _attack = null!, _defence = null!, _count = null!;
    public Slider _attackBar = null!, _defenceBar = null!;
    public Sprite _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public Grid _grid = null!;

    /// <summary>What has just grown shines in this ink for a moment.</summary>
    public Color _grown = Color.White;

    readonly List<HarborLobbyTroopUI> _rows = [];
    Color _ink;

    public void Show(VoUdHarborBattleTeam team, VoGdHarbor port)
    {
        _name.Text = Label.Literal(team.GetGuildName());
        GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, team._guildMark, team._guildMarkLevel, team._guildcountrytypeid);
        (_attack.Text, _defence.Text) = ($"+{team._attackBuff}%", $"+{team._defenceBuff}%");
        (_attackBar.Value, _defenceBar.Value) = (ShareOf(team._attackBuff, port.MaxAttackBuff), ShareOf(team._defenceBuff, port.MaxDefenceBuff));
        var members = team.GetBattleUserDataList();
        var attackers = UserDataManager.GetInstance().Harbor.GetAwayTeamBattleDataList()?.Count ?? 0;
        _count.Text = $"{(team._eNPC is { } guards ? guards.CountAgainst(attackers) : members.Count)}";
        while (_rows.Count < members.Count)
            _rows.Add(Prefabs.Create<HarborLobbyTroopUI>(Row, _grid.Object));
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Object.SetActive(i < members.Count);
            if (i < members.Count)
                _rows[i].Set(members[i]);
        }
        _grid.Reposition();
    }

    public void Flash(bool attack, bool defence)
    {
        foreach (var label in (Label[])[.. attack ? [_attack] : (Label[])[], .. defence ? [_defence] : (Label[])[]])
        {
            label.Color = _grown;
            TweenColor.Begin(label.Object, FlashSeconds, _ink);
        }
    }

    protected override void OnCreated() => _ink = _attack.Color;

    static float ShareOf(int buff, int most) => most > 0 ? (float)buff / most : 0;
}
