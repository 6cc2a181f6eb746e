namespace Tamberlow.Net;

/// <summary>Reads one feature's replies into the player's state and raises the events that redraw the screens.</summary>
/// <remarks>
/// A handler class lists its commands:
/// <code>protected override Replies Commands => new() { ["MARKET_INFO"] = ScMarketInfo, … };</code>
/// The router calls the handler with the reply's parameters. A typed read that finds no value or another type
/// throws, and the router tells the player.
/// </remarks>
public abstract class NetReciveBase
{
    protected internal virtual Replies Commands => [];

    /// <summary>A raid is not interrupted: called first, before anything is read, by replies that show a battle.</summary>
    protected static void PutOffDuringRaid()
    {
        if (GameDataManager.GetInstance().CurrentScreen == (int)ScType.NPCMultyBattlePlay && !SMReceiveManager.GetInstance().SkipsBattles)
            throw new DelayNetMessageException();
    }

    /// <summary>Shows a decided battle, unless the player has declined to see it.</summary>
    protected static void ShowBattle(ScType screen)
    {
        if (!SMReceiveManager.GetInstance().SkipsBattles)
            GameDataManager.GetInstance().ScreenChange = (int)screen;
    }
}

/// <summary>The commands of a feature, each with its handler.</summary>
public sealed class Replies : Dictionary<string, Action<NetObject>>;
