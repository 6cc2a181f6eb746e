namespace Tamberlow.Net;

public sealed class NetReciveBattlePreset : NetReciveBase
{
    const int FirstHeroKey = 4, FirstFormation = 1;

    protected internal override Replies Commands => new()
    {
        ["FORMATION_UNLOCK"] = ScUnlockPreset,
        ["FORMATION_ARRANGE"] = ScArrangePreset,
        ["FORMATION_INFO"] = _ => Events.ScFormationInfoAction(),
        ["FORMATION_SELECT"] = ScChangeFormationPerPreset,
        ["FORMATION_PRESET"] = ScSelectPreset,
    };

    public static void AddBattlePreset(NetObject data)
    {
        var preset = new VoUdBattlePreset
        {
            OwnerBattlePresetID = data.GetDouble("B1"),
            presetID = data.GetInt("B2"),
            IsSelected = data.GetInt("B3"),
            ListHero = [.. Enumerable.Range(FirstHeroKey, VoUdBattlePreset.Slots).Select(key => data.GetDouble($"B{key}"))],
        };
        preset.SetFormationId(data.GetInt("B13"));
        User.BattleFormation.AddBattlePreset(preset);
    }

    public static void ScBattlePresetInfo(NetArray presets)
    {
        foreach (var preset in presets.Objects)
            AddBattlePreset(preset);
    }

    public void ScArrangePreset(NetObject data)
    {
        User.BattleFormation.IsArranged = data.GetBool("B1");
        Events.ScFormationArrangeAction();
    }

    public void ScUnlockPreset(NetObject data)
    {
        var before = User.BattleFormation.GetBattlePresetList().Count;
        var preset = new VoUdBattlePreset { OwnerBattlePresetID = data.GetDouble("B1"), presetID = before + 1 };
        preset.SetFormationId(FirstFormation);
        User.BattleFormation.AddBattlePreset(preset);
        Player.UpdateCoin(data.GetInt("B2"));
        Player.UpdatePoint(data.GetInt("B3"));
        Events.ScPresetUnlockAction(before);
    }

    public void ScChangeFormationPerPreset(NetObject data)
    {
        if (!data.GetBool("B1"))
            Events.ScFormationSelectAction(FirstFormation);
    }

    public void ScSelectPreset(NetObject data)
    {
        var selected = data.GetDouble("B1");
        if (User.BattleFormation.GetBattlePreset(selected) is null)
            return;
        foreach (var preset in User.BattleFormation.GetBattlePresetList())
            preset.IsSelected = preset.OwnerBattlePresetID == selected ? 1 : 0;
        Events.ScPresetSelectAction(selected);
    }
}
