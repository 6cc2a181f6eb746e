/*
 * Holds the player's line-ups, nine heroes and a formation to a preset, and which one is selected.
 * Full records come in through AddBattlePreset; ScUnlockPreset builds a new preset from the
 * reply's id and what is already stored. A preset has two numbers: selection goes by
 * OwnerBattlePresetID, while presetID is its place in the row.
 */
namespace Tamberlow.Net;

public sealed class NetReciveBattlePreset : NetReciveBase
{
    const int FirstFormation = 1;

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
        var lineUp = data.Read<LineUpState>();
        var preset = new VoUdBattlePreset
        {
            OwnerBattlePresetID = lineUp.Id, presetID = lineUp.Number, IsSelected = lineUp.IsSelected,
            ListHero = [lineUp.Hero1, lineUp.Hero2, lineUp.Hero3, lineUp.Hero4, lineUp.Hero5, lineUp.Hero6, lineUp.Hero7, lineUp.Hero8, lineUp.Hero9],
        };
        preset.SetFormationId(lineUp.Formation);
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
        var added = data.Read<LineUpAdded>();
        // Counted before the new preset is added: with 2 presets stored the new one gets presetID
        // 3, and the event below receives 2.
        var before = User.BattleFormation.GetBattlePresetList().Count;
        var preset = new VoUdBattlePreset { OwnerBattlePresetID = added.Id, presetID = before + 1 };
        preset.SetFormationId(FirstFormation);
        User.BattleFormation.AddBattlePreset(preset);
        Player.UpdateCoin(added.Coin);
        Player.UpdatePoint(added.Gold);
        Events.ScPresetUnlockAction(before);
    }

    public void ScChangeFormationPerPreset(NetObject data)
    {
        // Only false leads to anything: the event names the first formation, and no preset is
        // changed here.
        if (!data.GetBool("B1"))
            Events.ScFormationSelectAction(FirstFormation);
    }

    public void ScSelectPreset(NetObject data)
    {
        var selected = data.GetDouble("B1");
        // An unknown id must stop here, for the loop below would deselect every preset.
        if (User.BattleFormation.GetBattlePreset(selected) is null)
            return;
        foreach (var preset in User.BattleFormation.GetBattlePresetList())
            preset.IsSelected = preset.OwnerBattlePresetID == selected ? 1 : 0;
        Events.ScPresetSelectAction(selected);
    }
}
