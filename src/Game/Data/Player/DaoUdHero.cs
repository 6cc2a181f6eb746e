/*
 * Keeps three lists: the heroes held, the awakened ones and the offers. The first two go by
 * OwnerHeroID, and storing an id that is already there updates the stored object, so references to
 * it stay current. Offers are added without a check and removed by EHeroID. Active, waiting and
 * training heroes are not listed apart but filtered from _listhero on request.
 */
namespace Tamberlow.Data;

/// <summary>The player's heroes, their awakened forms, and the heroes on offer.</summary>
public sealed class DaoUdHero : DaoUdBase
{
    public int WaittingHeroCnt;
    public List<VoUdHero> _listhero = [], _awakeHeroList = [], _listScout = [];

    public List<VoUdHero> GetAllHero() => _listhero;
    /// <summary>
    /// The live list, until SortScoutedHero puts a new one in its place; fetch it again after
    /// sorting.
    /// </summary>
    public List<VoUdHero> GetScoutedHero() => _listScout;
    public List<VoUdHero> GetAwakeHeroList() => _awakeHeroList;

    public VoUdHero? GetHero(double ownerHeroId) => Find(_listhero, ownerHeroId);
    public VoUdHero? GetAwakeHero(double ownerHeroId) => Find(_awakeHeroList, ownerHeroId);
    public VoUdHero? GetHeroAwakeOrNot(double ownerHeroId) => GetHero(ownerHeroId) ?? GetAwakeHero(ownerHeroId);

    /// <summary>
    /// IsAddFirst matters for a new hero alone; a known one is updated where it stands.
    /// </summary>
    public void SetHero(VoUdHero? hero, bool IsAddFirst = false)
    {
        if (hero is null)
            return;
        if (GetHero(hero.OwnerHeroID) is { } stored)
            stored.SetHero(hero);
        else
            _listhero.Insert(IsAddFirst ? 0 : _listhero.Count, hero);
    }

    public void SetAwakeHero(VoUdHero? hero)
    {
        if (hero is not null)
            _awakeHeroList.Merge(hero, held => held.OwnerHeroID == hero.OwnerHeroID, held => held.SetHero(hero));
    }

    public void DeleteAwakeHero(double ownerHeroId)
    {
        if (GetAwakeHero(ownerHeroId) is { } hero)
            _awakeHeroList.Remove(hero);
    }

    public void ClearAwakeHeroList() => _awakeHeroList.Clear();

    public void AddScoutedHero(VoUdHero hero, bool isFixed = false) => _listScout.Add(hero);
    public void ResetScoutedHero() => _listScout.Clear();

    public void RemoveHeroFromScoutList(int heroId)
    {
        // Takes out the first match, so a second offer of the same hero stays.
        var offer = _listScout.FindIndex(hero => hero.EHeroID == heroId);
        if (offer >= 0)
            _listScout.RemoveAt(offer);
        else
            Log.Error("Cannot find correpsonding hero from scout list");
    }

    /// <summary>New units come first.</summary>
    public void SortScoutedHero() => _listScout = [.. _listScout.OrderByDescending(hero => hero.IsNewUnit)];

    public int GetAllActiveHeroCount() => _listhero.Count(hero => hero.IsRecruit > 0);
    public List<VoUdHero> GetAllActiveHeros() => _listhero.FindAll(hero => hero.IsRecruit > 0);
    /// <summary>
    /// Waiting means exactly 0 and active means above 0, so a negative IsRecruit would be in
    /// neither list.
    /// </summary>
    public List<VoUdHero> GetAllWaittingHeros() => _listhero.FindAll(hero => hero.IsRecruit == 0);
    public List<VoUdHero> GetTrainHero() => _listhero.FindAll(hero => hero.ETrainingTypeID > 0);
    public int GetCountTrainHero() => _listhero.Count(hero => hero.ETrainingTypeID > 0);
    /// <summary>
    /// Looks in _listhero, not among the awakened heroes; an unknown id changes nothing.
    /// </summary>
    public void UpdateSoldierCount(double ownerHeroId, int count) => GetHero(ownerHeroId)?.SoldierCount = count;

    static VoUdHero? Find(List<VoUdHero> heroes, double ownerHeroId) => heroes.Find(hero => hero.OwnerHeroID == ownerHeroId);
}
