namespace Tamberlow.UI;

/// <summary>The beast that a party hunts: what it looks like, who may come along, and what can be won.</summary>
public sealed class VPartyInfoTab : Component
{
    const int SameNation = 2, SameGuild = 3;

    public UILabelButton _btnJoinParty = null!;

    /// <summary>What is shown of a beast, and what where none is chosen.</summary>
    public SceneObject _goPartySelected = null!, _goPartyNotSelected = null!;

    public BattleZoneBackground _land = null!;
    public Figure _beast = null!;
    public Figure[] _pack = [];

    public Label _lbRaidTarget = null!, _lbRaidUnits = null!, _lbMaxWin = null!, _lbBattleCount = null!, _lbRestriction = null!, _lbMembers = null!;

    /// <summary>What scouts think of it.</summary>
    public Label _lbOdds = null!;
    public Label _lbRewardExploit = null!, _lbRewardAwakenA = null!, _lbRewardAwakenB = null!, _lbRewardAwakenC = null!;
    public DragItemButton _boxReward1 = null!, _boxReward2 = null!;
    public Label _lbChance1 = null!, _lbChance2 = null!;

    /// <summary>The player is too strong to learn much here; and he has hunted this beast today already.</summary>
    public SceneObject _exploitWarning = null!, addtionalCountWarning = null!;

    /// <summary>After the first raid a pass keeps the spoils whole.</summary>
    public SwitchToggleGroupSimple _toggleRewardsHalved = new();

    VoGdBattleBoss? _shown;

    public void Initialize(VoUdBattleRoom? room)
    {
        _goPartySelected.SetActive(room is not null);
        _goPartyNotSelected.SetActive(room is null);
        _btnJoinParty.Object.SetActive(room is not null);
    }

    /// <param name="showJoinBtn">the player could join this party</param>
    public void UpdateUI(VoUdBattleRoom? roomData, bool showJoinBtn)
    {
        if (roomData is not null && Tables.GetBattleBoss(roomData.eobj?.idx ?? 0) is { } boss)
            UpdateBoss(Tables.GetBattleCity(boss.EBattleCityID), boss);
        ShowRestriction(roomData is null ? "" : GetRestriction(roomData));
        _btnJoinParty.Object.SetActive(showJoinBtn);
    }

    public void UpdateBoss(VoGdBattleCity? eCity, VoGdBattleBoss eBoss)
    {
        _goPartySelected.SetActive(true);
        _goPartyNotSelected.SetActive(false);
        _btnJoinParty.Object.SetActive(false);
        ShowBeast(eCity, eBoss);
        _lbRestriction.Text = "";
        _lbRaidTarget.Text = L10N.GetLang(eBoss.title);
        _lbRaidUnits.Text = $"{eBoss.NPCArmyCount} × Lv.{eBoss.NPCLevel}";
        _lbMaxWin.Text = $"{eBoss.MaxVictoryCount}";
        _lbMembers.Text = $"{eBoss.MinPlayerCount} ~ {eBoss.MaxPlayerCount}";
        _shown = eBoss;
        ShowSpoils();
    }

    /// <summary>What the next raid on the beast brings: less after the first of a day, unless there is a pass.</summary>
    public void ShowSpoils()
    {
        if (_shown is not { } boss)
            return;
        var raids = User.BattleInfo.GetArmyAttackCount(boss.GetCombatCountKey());
        var hasPass = User.Player.TimeRaidPackExpire > Clock.UtcNow;
        _lbBattleCount.Text = $"{boss.ConutryAttackCount - Math.Max(raids, 0)}/{boss.ConutryAttackCount}";
        addtionalCountWarning.SetActive(raids > 0);
        _toggleRewardsHalved.Toggle(raids > 0 && hasPass);
        ShowRewards(boss, BringsAll(boss));
        var (scouted, odds, players) = User.BattleInfo.RaidOdds;
        // The scouts may not be back yet.
        VBattlePopup.ShowOdds(_lbOdds, Check.HasGaps(odds) ? "UI_AREA_WINS_GAPS" : "UI_RAID_WINS", scouted == boss.idx ? odds : null, players);
    }

    /// <summary>Scouts think again of an army that has new soldiers.</summary>
    public void AskScouts()
    {
        if (_shown is { } boss && _goPartySelected.ActiveInHierarchy)
            Server.SendCBattle.CsScout(boss.idx);
    }

    /// <summary>Only a day's first raid on a beast brings all that it can, unless a pass keeps the others whole.</summary>
    public static bool BringsAll(VoGdBattleBoss beast) =>
        User.BattleInfo.GetArmyAttackCount(beast.GetCombatCountKey()) < 1 || User.Player.TimeRaidPackExpire > Clock.UtcNow;

    /// <summary>How many of something come: later half as many, but one at least.</summary>
    public static string RangeOf(int least, int most, bool isFull)
    {
        var (low, high) = isFull ? (least, most) : (Math.Max(1, least / 2), Math.Max(1, most / 2));
        return low == high ? $"{low}" : $"{low} ~ {high}";
    }

    /// <summary>The terms of a party that the player is about to found.</summary>
    public void UpdateRestrictionText(int roomOption, int countryTypeID, int limitLevel) =>
        ShowRestriction(GetRestriction(roomOption, countryTypeID, limitLevel, User.Player.GetOwnerGuildID()));

    /// <summary>Who may join a party.</summary>
    public static string GetRestriction(VoUdBattleRoom room) => GetRestriction(room.RoomOption, room.EConutryTypeID, room.LimitLevel, room.OwnerGuildID);

    static string GetRestriction(int roomOption, int countryTypeID, int limitLevel, double guild) => string.Join(", ", new[]
    {
        roomOption switch { SameNation => L10N.GetCountryName(countryTypeID), SameGuild => GetGuild(guild), _ => "" },
        limitLevel > 1 ? $"Lv.{limitLevel}+" : "",
    }.Where(term => term.Length > 0));

    /// <summary>A party does not tell what its guild is called.</summary>
    static string GetGuild(double guild) =>
        guild == User.Player.GetOwnerGuildID() ? Label.Literal(User.Player.GetGuildName()) : L10N.GetLang("UI_RAID_OTHER_GUILD");

    void ShowRestriction(string terms) => _lbRestriction.Text = terms.Length > 0 ? terms : L10N.GetLang("UI_TEAM_LIMIT_0");

    void ShowBeast(VoGdBattleCity? city, VoGdBattleBoss boss)
    {
        _land.SetBackground((city?.BattleCityBackSubGroundID ?? 1) - 1);
        _beast.Unit = boss.imageName;
        var soldiers = new BattleNpcData(-1, boss)._BossNpcList.FirstOrDefault()?.GetSoldierUnits() ?? [];
        foreach (var (i, figure) in _pack.Index())
            figure.Unit = soldiers.Count == 0 ? "" : soldiers[i % soldiers.Count];
    }

    void ShowRewards(VoGdBattleBoss boss, bool isFull)
    {
        var (first, second) = BattlePay.GetChestChances(User.Player.GetLevel(), boss);
        ShowChest(_boxReward1, _lbChance1, boss, 0, isFull ? first : 0);
        ShowChest(_boxReward2, _lbChance2, boss, 1, isFull ? second : 0);
        var worst = ColorTemplateConfig.Instance.Get("WorstEfficiency");
        foreach (var (label, least, most) in new[]
        {
            (_lbRewardAwakenA, boss.AAwakeningCount, boss.AMaxAwakeningCount), (_lbRewardAwakenB, boss.BAwakeningCount, boss.BMaxAwakeningCount),
            (_lbRewardAwakenC, boss.CAwakeningCount, boss.CMaxAwakeningCount),
        })
        {
            label.Text = RangeOf(least, most, isFull);
            label.colorConfig = isFull ? ColorTemplateConfig.None : worst;
        }
        var exploit = new ExpectedExploit(boss.NPCLevel, boss.RequitalExploit);
        _lbRewardExploit.Text = CommonUtil.ConvNumToStr(isFull ? exploit.Amount : exploit.Amount / 2);
        _lbRewardExploit.colorConfig = isFull ? exploit.Look : worst;
        _exploitWarning.SetActive(exploit.Ratio < 1);
        exploit.Explain(_lbRewardExploit.Object.Parent!);
    }

    static void ShowChest(DragItemButton box, Label chance, VoGdBattleBoss boss, int place, int percent)
    {
        box.Object.Parent!.SetActive(percent > 0);
        chance.Text = $"{percent}%";
        if (percent > 0 && Tables.GetItemData(boss.EItemType[place], boss.EItemID[place]) is { } item)
            box.UpdateInfo(item, 0);
    }
}
