namespace Tamberlow.Data;

/// <summary>The player's formations and line-ups. One line-up is selected: battles are fought with it.</summary>
public sealed class DaoUdBattleFormation : DaoUdBase
{
    const double LeftSlot = -1;

    public List<VoUdBattleFormation> _listbattleformation = [];
    public List<VoUdBattlePreset> _listbattlepreset = [];

    /// <summary>Whether the last line-up that was sent may stand as it was sent.</summary>
    public bool IsArranged = true;

    public List<VoUdBattleFormation> Listbattleformation => _listbattleformation;

    public void AddBattleFormation(VoUdBattleFormation? formation)
    {
        if (formation is not null)
            _listbattleformation.AddOnce(formation, held => held.OwnerBattleFormationID == formation.OwnerBattleFormationID);
    }

    public VoUdBattleFormation? GetBattleFormation(double ownerFormationId) =>
        _listbattleformation.Find(formation => formation.OwnerBattleFormationID == ownerFormationId);

    public VoUdBattleFormation? GetBattleFormationIdx(int formationId) =>
        _listbattleformation.Find(formation => formation.EBattleFormationID == formationId);

    public void AddBattlePreset(VoUdBattlePreset? preset)
    {
        if (preset is not null)
            _listbattlepreset.AddOnce(preset, held => held.OwnerBattlePresetID == preset.OwnerBattlePresetID);
    }

    public VoUdBattlePreset? GetBattlePreset(double ownerPresetId) =>
        _listbattlepreset.Find(preset => preset.OwnerBattlePresetID == ownerPresetId);

    public List<VoUdBattleFormation> GetBattleFormationList() => _listbattleformation;
    public List<VoUdBattlePreset> GetBattlePresetList() => _listbattlepreset;
    public VoUdBattlePreset? GetSelectedBattlePreset() => _listbattlepreset.Find(preset => preset.IsSelected == 1);

    /// <summary>Moves a hero to a place from 1 to 9. Whoever stood there is out; two moves exchange two heroes.</summary>
    public void SetOwnerHeroID(double ownerPresetId, double ownerHeroId, int position)
    {
        if (GetBattlePreset(ownerPresetId) is not { } preset || position is < 1 or > VoUdBattlePreset.Slots)
            return;
        preset.SetOwnerHeroID(preset.GetHeroPosition(ownerHeroId), LeftSlot);
        preset.SetOwnerHeroID(position - 1, ownerHeroId);
    }

    public void ReleaseOwnerHero(double ownerHeroId)
    {
        foreach (var preset in _listbattlepreset)
            preset.RemoveOwnerHero(ownerHeroId);
    }
}
