namespace Tamberlow.Platform;

/// <summary>The cities that the local server keeps, for those who have lost the way home.</summary>
static class LocalCities
{
    const float Patience = 10;

    static string Address => $"{ServerAddresses.Current.AssetServer}/cities";

    /// <summary>Tells of the cities, on the main thread; null when there is no answer. Other servers than the local one tell of none.</summary>
    public static void List(Action<List<LocalCity>?> done)
    {
        if (ServerAddresses.Current.Secret.Length == 0)
            done([]);
        else
            Http.Get(Address, idleTimeout: Patience).Completed += answer => done(answer.Succeeded ? Json.Read<List<LocalCity>>(answer.Text) : null);
    }

    /// <summary>Lets a new key open a city. Tells the name of its account, or null.</summary>
    public static void Open(LocalCity city, string key, Action<string?> done) =>
        Http.Post($"{Address}/{city.Player}", key, "text/plain", idleTimeout: Patience).Completed += answer => done(answer.Succeeded ? answer.Text : null);
}
