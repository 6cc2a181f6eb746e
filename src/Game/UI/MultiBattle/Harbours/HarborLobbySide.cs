using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A guild that gathers for a harbour war: how strong it has made itself, and the companies of those who have come.</summary>
public sealed class HarborLobbySide : Component
{
    const float textTime = 0.8f, MarchTime = 1.8f, Edge = 900;

    public Label _name = null!, _attack = null!, _defence = null!, _count = null!;
    public Slider _attackBar = null!, _defenceBar = null!;
    public Sprite _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;
    public SceneObject btnOpenTroop = null!;

    /// <summary>A guild has its emblem, a harbour's own guard the anchor.</summary>
    public SceneObject _emblem = null!, _guards = null!;

    /// <summary>What the player himself has paid for; the other side does not show it.</summary>
    public SceneObject _own = null!;
    public Label _ownAttack = null!, _ownDefence = null!;

    /// <summary>The first to come stand in front.</summary>
    public TroopPlace[] _companies = [];

    /// <summary>What is seen when the side was made stronger, and when it was not.</summary>
    public SceneObject[] buffEffect_Weapon = [], buffEffect_Shield = [];

    /// <summary>The player's own part shines in this ink when it has grown.</summary>
    public Color textColorSuccess = Color.White;

    Vector3[] _places = [];
    int _shown = -1;
    Color textColorDefault;

    public void Show(VoUdHarborBattleTeam team, VoGdHarbor port, bool isOwn)
    {
        _name.Text = Label.Literal(team.GetGuildName());
        _emblem.SetActive(team._eNPC is null);
        _guards.SetActive(team._eNPC is not null);
        GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, team._guildMark, team._guildMarkLevel, team._guildcountrytypeid);
        _attack.Text = $"+{team._attackBuff}%";
        _defence.Text = $"+{team._defenceBuff}%";
        _attackBar.Value = ShareOf(team._attackBuff, port.MaxAttackBuff);
        _defenceBar.Value = ShareOf(team._defenceBuff, port.MaxDefenceBuff);
        _own.SetActive(isOwn);
        var player = User.Player;
        _ownAttack.Text = $"+{(int)player.AttBuff}%";
        _ownDefence.Text = $"+{(int)player.DefBuff}%";
        ShowCompanies(team._eNPC is { } guards ? [.. GuardsOf(guards).Select(army => army.ListBattleNPCInfo.Max(place => place.ESoldierID))]
            : team.GetBattleUserDataList().ConvertAll(member => member.HeroDataList.FirstOrDefault()?.SoldierID ?? 0));
        _count.Text = HarborLobbyMembers.Count(team);
    }

    /// <summary>Those who guard a harbour of no guild: as many as attackers have come.</summary>
    public static IEnumerable<VoGdBattleNPC> GuardsOf(VoGdHarborNPC guards) => guards.StandAgainst(User.Harbor.GetAwayTeamBattleDataList()?.Count ?? 0);

    /// <summary>A mark rises over the army, or breaks.</summary>
    public void PlayBuffResult(bool attack, bool defence, bool success)
    {
        DisableBuffAnimations();
        var isWeapon = success ? attack : Random.Shared.Next(2) == 0;
        (isWeapon ? buffEffect_Weapon : buffEffect_Shield)[success ? 0 : 1].SetActive(true);
        foreach (var label in (Label[])[.. attack ? [_ownAttack] : (Label[])[], .. defence ? [_ownDefence] : (Label[])[]])
        {
            label.Color = textColorSuccess;
            TweenColor.Begin(label.Object, textTime, textColorDefault);
        }
    }

    public void DisableBuffAnimations()
    {
        foreach (var effect in buffEffect_Weapon.Concat(buffEffect_Shield))
            effect.SetActive(false);
    }

    protected override void OnCreated()
    {
        textColorDefault = _ownAttack.Color;
        _places = Array.ConvertAll(_companies, company => company.Object.Position);
    }

    void ShowCompanies(List<int> soldiers)
    {
        for (var i = 0; i < _companies.Length; i++)
        {
            _companies[i].Show(i < soldiers.Count ? Tables.GetSolderData(soldiers[i]) : null);
            if (_shown >= 0 && i >= _shown && i < soldiers.Count)
                StartTask(MarchUp(_companies[i], _places[i]));
        }
        _shown = soldiers.Count;
    }

    static IEnumerator<IWait?> MarchUp(TroopPlace company, Vector3 place)
    {
        company.Object.Position = place with { X = place.X - Edge };
        TweenPosition.Begin(company.Object, MarchTime, place);
        company.SetMood("WALK");
        yield return Wait.Seconds(MarchTime);
        company.SetMood("IDLE");
    }

    static float ShareOf(int buff, int most) => most > 0 ? (float)buff / most : 0;
}
