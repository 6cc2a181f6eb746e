namespace Tamberlow.Game.Tests;

/// <summary>A game with tables written by hand, a clock that stands, and a fresh player.</summary>
public static class SmallGame
{
    public static readonly DateTimeOffset Today = new(2026, 3, 10, 12, 0, 0, TimeSpan.Zero);

    public static UserDataManager Start(params (string File, string Text)[] tables)
    {
        Clock.Source = new ManualTime(Today);
        GameTime.GetInstance().UpdateServerTime(Today.ToUnixTimeMilliseconds());
        Config.Update_Jewelry = Config.Update_SetItem = Config.Update_Colosseum = Config.Update_Awaken = false;
        Tables.Load(SmallTables.Source(tables));
        User.Reset();
        GameNotificationsManager.Instance.CancelAll(); // they are for all players
        return User;
    }

    /// <inheritdoc cref="SmallTables.Table"/>
    public static (string File, string Text) Table<T>(string file, params T[] rows) where T : class => SmallTables.Table(file, rows);
}
