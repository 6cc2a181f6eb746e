namespace Tamberlow.Kit;

/// <summary>A campaign that has come some way.</summary>
public sealed class StageSamples : Component
{
    /// <summary>Beats every army up to one.</summary>
    public void Beat(int last)
    {
        var battles = User.BattleInfo;
        foreach (var city in Tables.GetBattleCity())
            battles.AddBattleInfoList(city.idx,
            [
                .. Tables.GetArmyDatas(city.idx).Select(army => new VoUdBattleInfo(army.idx, army.idx <= last)),
                .. Tables.GetBattleBossesToCityID(city.idx).Select(boss => new VoUdBattleInfo(boss.GetCombatCountKey(), isClear: false)),
            ]);
    }

    /// <summary>Goes to a city of the stage map.</summary>
    public void Visit(int city)
    {
        User.Player.UpdateEBattleCityID(city);
        VMMainUI.HandleUIVisibility((int)ScType.Battle);
        Object.GetBelow<VMBattleMap>()!.OnBattleMapOpenEvent();
    }

    /// <summary>Opens the choice of cities.</summary>
    public void Choose(int city) =>
        Object.GetBelow<BattleStageSelectPopup>(includeInactive: true)!.OpenPopup(StageGroupConfig.Instance.GetFromEBattleCityIdx(city, getDefault: true)!);

    /// <summary>Opens the window before a battle against an army, or against a beast by its negative number, after so many battles.</summary>
    public void Meet(int army) => Meet(army, fought: 0);

    public void MeetOften(int army) => Meet(army, fought: 5);

    /// <summary>The lord serves the player already.</summary>
    public void MeetCousin(int army)
    {
        User.Hero.SetHero(new() { OwnerHeroID = 1, EHeroID = Tables.GetBattleArmyData(army)!.EHeroID, IsRecruit = 1 });
        Meet(army, fought: 0);
    }

    /// <summary>No hero follows the player, so that the lord will not either.</summary>
    public void MeetAlone(int army)
    {
        User.Hero._listhero.Clear();
        Meet(army, fought: 0);
    }

    void Meet(int army, int fought)
    {
        var popup = Object.GetBelow<VBattlePopup>(includeInactive: true)!;
        popup.AddEvent();
        User.Player.UpdateMaxRecruitHeroCount(12);
        (User.BattleInfo.Odds, User.BattleInfo.RaidOdds) = (8, (-army, 8, 5));
        popup.OnSelectBattleNode(new(Tables.GetBattleArmyData(army), Tables.GetBattleBoss(-army)));
        popup.OnScBattleCountEvent(army, fought, 0);
    }
}
