namespace Tamberlow.UI;

/// <summary>A formation in small: the nine places of the field with its five of them marked.</summary>
public sealed class VBtnColosseumFormation : Component
{
    /// <summary>Places 1 to 9.</summary>
    public SceneObject[] _slots = [];
    public SceneObject _spSelect = null!;
    public Label _lbName = null!;

    public VoUdColosseumBattleFormation? Formation { get; private set; }

    /// <summary>The places of the field that a formation's five heroes take.</summary>
    public static List<int> PlacesOf(VoUdColosseumBattleFormation formation) =>
        [.. Tables.GetBattleFormationData(formation.EBattleFormationID)?.OpenSlotIndecies ?? []];

    /// <summary>None for one that is still to be learned.</summary>
    public void Show(VoUdColosseumBattleFormation? formation)
    {
        Formation = formation;
        Object.SetActive(formation is not null);
        if (formation is null || Tables.GetBattleFormationData(formation.EBattleFormationID) is not { } row)
            return;
        foreach (var (i, slot) in _slots.Index())
            slot.SetActive(PlacesOf(formation).Contains(i + 1));
        _spSelect.SetActive(formation.IsSelected == 1);
        _lbName.Text = L10N.GetLang(Tables.GetResearchData(row.EResearchID)?.Name);
    }
}
