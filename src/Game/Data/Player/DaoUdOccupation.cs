/*
 * Keeps the player's own ties in _plaeryOccupation and, apart from them, a list of other
 * occupations keyed by OwnerPlayerID. Changes to the player's ties go through the null check, so
 * they do nothing while there is no record.
 */
namespace Tamberlow.Data;

/// <summary>The player's lord and lieges, and those of the cities on the loaded area pages.</summary>
public sealed class DaoUdOccupation : DaoUdBase
{
    public VoUdOccupation? _plaeryOccupation = new();
    public List<VoUdOccupation> _listOccupation = [];
    public int LastPage = 1;

    /// <summary>
    /// Puts a new object in place, whereas SetPlayerOccupation updates the existing one and the
    /// list too.
    /// </summary>
    public void AddPlayerOccupation(VoUdOccupation occupation) => _plaeryOccupation = occupation;
    public VoUdOccupation? GetPlayerOccupation() => _plaeryOccupation;

    /// <summary>Whether the player pays tribute to somebody.</summary>
    public bool IsLord(double playerId) => _plaeryOccupation?._lordPlayer?.OwnerPlayerID == playerId;

    public void SetPlayerOccupation(VoUdOccupation occupation)
    {
        if (_plaeryOccupation is null)
            _plaeryOccupation = occupation;
        else
            _plaeryOccupation.SetOccupation(occupation);
        // The list has objects of its own, so they are told separately; no id is compared before
        // the call.
        foreach (var listed in _listOccupation)
            listed.SetOccupation(occupation);
    }

    public void AddOccupation(VoUdOccupation? occupation)
    {
        if (occupation is not null)
            _listOccupation.Merge(occupation, o => o.OwnerPlayerID == occupation.OwnerPlayerID, o => o.SetOccupation(occupation));
    }

    public VoUdOccupation? GetUserOccupation(double playerId) => _listOccupation.Find(o => o.OwnerPlayerID == playerId);
    public List<VoUdOccupation> GetOccupationList() => _listOccupation;
    /// <summary>
    /// LastPage is not set back here; SetLastPage does that.
    /// </summary>
    public void ClearOccupationList() => _listOccupation.Clear();

    public void SetLastPage(int page) => LastPage = page;
    public int GetLastPage() => LastPage;

    public void DeleteLiegePlayer(double playerId) => _plaeryOccupation?.DeleteLiege(playerId);
    public void DeleteLordPlayer(double playerId) => _plaeryOccupation?.DeleteLord(playerId);

    /// <summary>
    /// Cuts the ties but keeps the record itself, so GetPlayerOccupation still returns it.
    /// </summary>
    public void ClearPlayerOccupation()
    {
        _plaeryOccupation?.DeleteLord();
        _plaeryOccupation?.DeleteLiege();
    }
}
