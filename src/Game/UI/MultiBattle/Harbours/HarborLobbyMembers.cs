namespace Tamberlow.UI;

/// <summary>The members of one guild who have come to the harbour.</summary>
public sealed class HarborLobbyMembers : Component
{
    const string Row = "Prefabs/Battle/HarborLobbyTroopUI";

    /// <summary>The most who fight on a side.</summary>
    const int sizeMaxTroop = 20;

    public Label _name = null!, _attack = null!, _defence = null!, _count = null!;
    public Grid _grid = null!;

    /// <summary>What is told when nobody has come yet.</summary>
    public SceneObject _nobody = null!;

    readonly List<HarborLobbyTroopUI> _rows = [];

    /// <summary>How many have come, and how many can.</summary>
    public static string Count(VoUdHarborBattleTeam team) =>
        team._eNPC is { } guards ? $"{HarborLobbySide.GuardsOf(guards).Count()}" : $"{team.GetBattleUserDataList().Count} / {sizeMaxTroop}";

    public void Show(VoUdHarborBattleTeam team)
    {
        var members = team.GetBattleUserDataList();
        var guards = team._eNPC is { } guard ? HarborLobbySide.GuardsOf(guard).ToList() : [];
        var count = members.Count + guards.Count;
        _name.Text = Label.Literal(team.GetGuildName());
        _attack.Text = $"+{team._attackBuff}%";
        _defence.Text = $"+{team._defenceBuff}%";
        _count.Text = Count(team);
        _nobody.SetActive(count == 0);
        while (_rows.Count < count)
            _rows.Add(Prefabs.Create<HarborLobbyTroopUI>(Row, _grid.Object));
        for (var i = 0; i < _rows.Count; i++)
        {
            _rows[i].Object.SetActive(i < count);
            if (i < members.Count)
                _rows[i].Set(members[i]);
            else if (i < count)
                _rows[i].Set(L10N.GetLang(guards[i].Name), guards[i].NPCLevel, guards[i].ImageName ?? "", 0, 0);
        }
        _grid.Reposition();
    }
}
