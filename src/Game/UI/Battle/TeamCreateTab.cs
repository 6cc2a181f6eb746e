/*
 * Fills a raid page from a boss record and turns the player's choices into a request for a room.
 * OnCreated gathers the controls, then FindBoss decides between Show, which writes the figures,
 * and Close, which disables the button. A click on that button leads to CreateBattleRoom, which
 * reads the form only after its checks have passed. Labels and boxes are found by object name and
 * skipped when absent, so names here and in the prefab must change together.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>A page that opens a party for a raid: the beast, who may come, and whether it starts by itself.</summary>
public sealed class TeamCreateTab : Component
{
    const int PartsReward = 2, NobodyInParticular = -1;

    /// <summary>
    /// Index 0 holds Checkbox1, and so on; ReadCompany adds the 1 again.
    /// </summary>
    readonly CheckBox?[] _options = new CheckBox?[3];

    VoGdBattleBoss? eboss;
    List<Label> _lbs = [];
    InputField? _inputlevel;
    CheckBox? _autoStart;

    protected override void OnCreated()
    {
        _lbs = Object.GetAllBelow<Label>(includeInactive: true);
        _inputlevel = Object.GetBelow<InputField>(includeInactive: true);
        for (var i = 0; i < _options.Length; i++)
            _options[i] = Object.Find($"Tap2/CheckBox/Checkbox{i + 1}")?.Get<CheckBox>();
        _autoStart = Object.Find("Tap2/CheckBox/Checkbox4")?.Get<CheckBox>();
        // Comes before Show, so that the boss's texts are written last.
        L10N.SetLang(Object, keepTextIfNotFound: false);
        Object.OnAnyClick(OnClickEvent);

        eboss = FindBoss();
        if (eboss is not null)
            Show(eboss);
        else
            Close();
    }

    /// <summary>The beast that was chosen on the map, or else that of the city where the last raid was.</summary>
    static VoGdBattleBoss? FindBoss()
    {
        if (User.Player._BattleArmy?._mapBossData is not { } chosen)
            return Tables.GetBattleBossToCityID(User.Player.GetLastCBattleID());
        // Remembers the city, so that the page finds its beast later when none is chosen on the
        // map.
        User.Player.UpdateLastCBattleID(chosen.EBattleCityID);
        return chosen;
    }

    void Close()
    {
        Object.FindBelow("GetItemImage")?.SetActive(false);
        if (Object.FindBelow("TEAM_CreateBtn")?.Get<UIButtonBase>() is { } button)
            button.isEnabled = false;
    }

    void Show(VoGdBattleBoss boss)
    {
        Write("lb_MAP_0001_NAME", L10N.GetLang(Tables.GetBattleCity(boss.EBattleCityID)?.Name));
        Write("lb_GROUPBOSS_1_NAME", L10N.GetLang(boss.title));
        Write("UI_TEAM_NUMBER", $"{boss.NPCArmyCount}");
        Write("UI_TEAM_AWARDGONGGE", $"{boss.RequitalExploit}");
        Write("UI_TEAM_LEVEL", $"{boss.NPCLevel}");
        Write("UI_TEAM_SETNUMBER", $"{boss.MinPlayerCount} - {boss.MaxPlayerCount}");
        Write("UI_TEAM_MAXWINNING", $"{boss.MaxVictoryCount}");
        Write("lb_UI_TEAM_LIMIT_0", L10N.GetLang("UI_TEAM_LIMIT_0"));
        // Looks at the first reward slot alone; another type, or an unknown item, leaves the text
        // empty.
        var rewards = boss.EItemType[0] == PartsReward && Tables.GetPartItemData(boss.EItemID[0]) is { } item
            ? $"{CommonUtil.GetItemGradeColer(item.EGradeID)}{L10N.GetLang(item.Name)}[-]\n\n" : "";
        if (boss.AAwakeningCount + boss.BAwakeningCount + boss.CAwakeningCount > 0)
            rewards += L10N.GetLang("POPOP_MSG_AWAKEITEM");
        // With nothing to name, the label keeps the text it had.
        if (rewards.Length > 0)
            Write("UI_TRAM_DROPITEMNAME", rewards);
    }

    void OnClickEvent(SceneObject go)
    {
        AudioManager.Instance.PlayUISound(Object, "Click_General");
        if (go.Name == "TEAM_CreateBtn" && eboss is not null)
            CreateBattleRoom(eboss);
    }

    void CreateBattleRoom(VoGdBattleBoss boss)
    {
        // Ends without a notice of its own when the check fails.
        if (!Check.GetInstance().HasArmyRested())
            return;
        if (User.ConfederationBattle.GetCurrentJoinRoom() is not null)
            Notice.Show("ERROR_CON_JOINROMM_2");
        else if (User.Harbor.IsEnterHarborBattle(User.Player.GetOwnerPlayerID()))
            Notice.Show("ERROR_350210");
        else
            Server.SendCBattle.CsMakeGameRoom(boss.idx, ReadLevel(), ReadCompany(), _autoStart?.IsChecked == true);
    }

    int ReadCompany()
    {
        // The last ticked box wins: with 1 and 3 ticked the result is 3, with none it is -1.
        var option = Array.FindLastIndex(_options, box => box?.IsChecked == true);
        return option < 0 ? NobodyInParticular : option + 1;
    }

    /// <summary>What is no number, or beyond the player's own level, is put right where the player sees it.</summary>
    int ReadLevel()
    {
        var text = _inputlevel?.Text.Trim() ?? "";
        // Takes plain digits only. For a player of level 30, "12" gives 12 and "45" gives 30,
        // while "-5", an empty field or a number too big for an int gives 0.
        var level = int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var typed) ? Math.Min(typed, User.Player.GetLevel()) : 0;
        _inputlevel?.Text = $"{level}";
        return level;
    }

    /// <summary>
    /// Writes to the first label of that name, and does nothing if there is none.
    /// </summary>
    void Write(string label, string text) => _lbs.Find(candidate => candidate.Object.Name == label)?.Text = text;
}
