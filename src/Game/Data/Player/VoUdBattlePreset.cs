namespace Tamberlow.Data;

/// <summary>A line-up: heroes in nine slots, played with one formation.</summary>
public sealed class VoUdBattlePreset
{
    public const int Slots = 9;

    public double OwnerBattlePresetID;
    public int presetID, IsSelected;

    /// <summary>The hero in each slot; 0 or less for none.</summary>
    public List<double> ListHero = [.. new double[Slots]];
    public int BattleFormationID;
    public double OwnerBattleFormationID;

    public void SetOwnerHeroID(int slot, double ownerHeroId)
    {
        if (slot is >= 0 and < Slots)
            ListHero[slot] = ownerHeroId;
    }

    public double GetOwnerHeroID(int slot) => slot is >= 0 and < Slots ? ListHero[slot] : -1;
    public int GetHeroPosition(double ownerHeroId) => ListHero.IndexOf(ownerHeroId);

    public void RemoveOwnerHero(double ownerHeroId)
    {
        for (var slot = 0; slot < Slots; slot++)
        {
            if (ListHero[slot] == ownerHeroId)
                ListHero[slot] = 0;
        }
    }

    public double[] GetOwnerHeros() => [.. ListHero.Where(hero => hero > 0)];

    /// <summary>The places, from 1, where a hero stands.</summary>
    public int[] GetOwnerPositions() => [.. Enumerable.Range(1, Slots).Where(position => ListHero[position - 1] > 0)];

    /// <summary>Plays the line-up with a formation. One that the player does not own changes nothing.</summary>
    public void SetFormationId(int formationId)
    {
        if (User.BattleFormation.GetBattleFormationIdx(formationId) is not { } formation)
            return;
        BattleFormationID = formationId;
        OwnerBattleFormationID = formation.OwnerBattleFormationID;
    }

    /// <summary>The research that improves the formation.</summary>
    public VoGdResearch? GetResearchData() =>
        Tables.GetBattleFormationData(BattleFormationID) is { } formation ? Tables.GetResearchData(formation.EResearchID) : null;

    public static int GetFormationByResearchIdx(int researchId) =>
        Tables.GetBattleFormationData().Find(formation => formation.EResearchID == researchId)?.idx ?? 0;
}
