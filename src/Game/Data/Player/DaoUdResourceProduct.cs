/*
 * Gives farms and mines the same treatment through two SiteList objects, one for each kind, to
 * which the methods here pass their calls. Each list is given its notification type and the
 * function that copies new data into a site it holds. Reports of held mines are first brought to
 * the farm's keys, so both kinds are read as HoldingState. Changes to the player's holdings are
 * noted in OwnChanged, and screens hear of them only when CheckAndTriggerOwnChangedEvent is
 * called.
 */
namespace Tamberlow.Data;

/// <summary>Farms and mines: those on the loaded map pages, and those that the player holds.</summary>
public sealed class DaoUdResourceProduct : DaoUdBase
{
    readonly SiteList<VoUdFarm> _farms = new(NotificationType.Local_Farm, (farm, from) => farm.SetFarm(from));
    readonly SiteList<VoUdMine> _mines = new(NotificationType.Local_Mine, (mine, from) => mine.SetMine(from));

    public List<VoUdFarm> GetFarmList() => _farms.Area;
    /// <summary>
    /// Builds a new list on each call, so adding to the result does not add a farm to the area.
    /// </summary>
    public List<VoUdFarm> GetFarmList(int page) => _farms.Area.FindAll(farm => farm.PageIndex == page);
    public VoUdFarm? GetFarm(double ownerFarmId) => _farms.Find(ownerFarmId);
    public void AddFarm(VoUdFarm? farm) => _farms.Add(farm);
    public bool CheckIsExistFarmResProductID(double ownerFarmId) => _farms.Owns(ownerFarmId);
    public void AddOwnFarmList(VoUdFarm farm) => _farms.AddOwn(farm);
    public void DeleteOwnFarmList(double ownerFarmId) => _farms.DeleteOwn(ownerFarmId);
    public void RobbedFarm(int resourceProductId) => _farms.Lose(resourceProductId);
    public List<VoUdFarm> GetOwnFarmList() => _farms.Own;
    /// <summary>
    /// A missing array is passed on as null and not as an empty list.
    /// </summary>
    public void SetOwnFarmList(NetArray? array) => _farms.SetOwn(array?.Read<HoldingState>());
    public void InitOwnFarmList() => _farms.Clear();
    public void UpdateFarmStatus(int cityId) => _farms.Reconcile(cityId);

    public List<VoUdMine> GetMineList() => _mines.Area;
    public List<VoUdMine> GetMineList(int page) => _mines.Area.FindAll(mine => mine.PageIndex == page);
    public VoUdMine? GetMine(double ownerMineId) => _mines.Find(ownerMineId);
    public void AddMine(VoUdMine? mine) => _mines.Add(mine);
    public bool CheckIsExistMineResProductID(double ownerMineId) => _mines.Owns(ownerMineId);
    public void AddOwnMineList(VoUdMine mine) => _mines.AddOwn(mine);
    public void DeleteOwnMineList(double ownerMineId) => _mines.DeleteOwn(ownerMineId);
    public void RobbedMine(int resourceProductId) => _mines.Lose(resourceProductId);
    public List<VoUdMine> GetOwnMineList() => _mines.Own;
    /// <summary>
    /// Select works only as the result is walked through, so the keys are converted while SetOwn
    /// reads the mines. The farm line needs no such step.
    /// </summary>
    public void SetOwnMineList(NetArray? array) => _mines.SetOwn(array?.Objects.Select(mine => MineKeys.ToFarm(mine).Read<HoldingState>()));
    public void InitOwnMineList() => _mines.Clear();
    public void UpdateMineStatus(int cityId) => _mines.Reconcile(cityId);

    /// <summary>
    /// The mark belongs to the owner and not to a site, so both lists have to be updated together.
    /// </summary>
    public void UpdateEGuildMarkID(double ownerPlayerId, int guildMarkId, int markLevel)
    {
        _mines.SetGuildMark(ownerPlayerId, guildMarkId, markLevel);
        _farms.SetGuildMark(ownerPlayerId, guildMarkId, markLevel);
    }

    /// <summary>Tells the screens once of all that has changed since the last call.</summary>
    public void CheckAndTriggerOwnChangedEvent()
    {
        // Farms and mines have a flag each, so a change of farms alone does not raise the mine
        // event. Several changes between two calls give one event, and lowering the flag keeps the
        // next call quiet until something changes again.
        if (_farms.OwnChanged)
            NetworkEventDispatcher.GetInstance().ScFarmOccupationChangedAction(0);
        _farms.OwnChanged = false;
        if (_mines.OwnChanged)
            NetworkEventDispatcher.GetInstance().ScMineOccupationChangedAction(0);
        _mines.OwnChanged = false;
    }
}
