namespace Tamberlow.Data;

/// <summary>
/// The farms, or the mines, of the loaded map pages, and those that the player holds. A notification tells the player
/// when a holding is ripe; it is called off when the holding ends before.
/// </summary>
sealed class SiteList<T>(NotificationType notification, Action<T, T> copy) where T : ProductionSite, new()
{
    public readonly List<T> Area = [], Own = [];
    public bool OwnChanged;

    static DaoUdPlayer Player => User.Player;

    public T? Find(double ownerId) => Area.Find(site => site.OwnerID == ownerId);
    public bool Owns(double ownerId) => Own.Exists(site => site.OwnerID == ownerId);

    /// <summary>Brings a site up to date. A new holder of a known site takes it from the one before.</summary>
    public void Add(T? site)
    {
        if (site is null)
            return;
        var known = Area.Find(other => other.OwnerID == site.OwnerID || other.IsAt(site));
        if (known is null)
        {
            Area.Add(site);
            return;
        }

        if (known.OwnerID != site.OwnerID)
            DeleteOwn(known.OwnerID);
        copy(known, site);
        if (site.OwnerPlayerID == Player.GetOwnerPlayerID() && !Owns(site.OwnerID))
            AddOwn(site);
    }

    public void AddOwn(T site)
    {
        AddOwn(site.OwnerID, site.EResourceProductID, site.PageIndex, site.RemainTime);
        OwnChanged = true;
    }

    public void DeleteOwn(double ownerId)
    {
        var index = Own.FindLastIndex(site => site.OwnerID == ownerId);
        if (index < 0)
            return;
        CancelNotification(Own[index]);
        Own.RemoveAt(index);
        OwnChanged = true;
    }

    /// <summary>Another player has taken the site, or its time is over.</summary>
    public void Lose(int resourceProductId)
    {
        foreach (var site in Own.FindAll(site => site.EResourceProductID == resourceProductId))
            DeleteOwn(site.OwnerID);
    }

    public void Clear()
    {
        Own.ForEach(CancelNotification);
        Own.Clear();
        Area.Clear();
    }

    /// <summary>What the player holds, as the login tells it.</summary>
    public void SetOwn(IEnumerable<HoldingState>? holdings)
    {
        if (holdings is null)
            return;
        Clear();
        foreach (var holding in holdings)
            if (holding.SecondsLeft < 1)
                Log.Error($"{typeof(T).Name} {holding.Id} has no time left");
            else
                AddOwn(holding.Id, holding.Number, holding.Page, holding.SecondsLeft);
    }

    /// <summary>Drops holdings that a newly loaded page of the player's own city no longer shows.</summary>
    public void Reconcile(int cityId)
    {
        if (cityId != Player.GetECityId())
            return;
        var page = User.CurrResourcePage;
        var shown = Area.FindAll(site => site.OwnerPlayerID == Player.GetOwnerPlayerID());
        var held = Own.FindAll(site => site.PageIndex == page);
        if (shown.Count >= held.Count)
            return;
        if (shown.Count == 0)
        {
            held.ForEach(site => DeleteOwn(site.OwnerID));
            return;
        }
        Own.ForEach(CancelNotification);
        Own.Clear();
        shown.ForEach(AddOwn);
    }

    public void SetGuildMark(double playerId, int guildMarkId, int markLevel)
    {
        foreach (var site in Area.Where(site => site.OwnerPlayerID == playerId))
        {
            site.EGuildMarkID = guildMarkId;
            site.GuildMarkLevel = markLevel;
        }
    }

    void AddOwn(double ownerId, int resourceProductId, int page, int remainTime)
    {
        var site = new T { OwnerID = ownerId, EResourceProductID = resourceProductId, PageIndex = page, RemainTime = remainTime };
        Own.Add(site);
        LocalNotifications.Schedule(notification, site.EResourceProductID, site.RemainTime);
    }

    void CancelNotification(T site) => LocalNotifications.Cancel(notification, site.EResourceProductID);
}
