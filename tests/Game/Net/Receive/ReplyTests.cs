/*
 * Starts a small game for a test and records the popups that replies open, so that derived classes
 * can compare them. The constructor starts the game and registers its listeners; Receive then
 * sends a command through the shared SMReceiveManager, and the static builders make the wire
 * objects for it. The dispatchers, the manager and the mailbox list outlive a test, so Dispose has
 * to undo what was registered and collected.
 */
namespace Tamberlow.Game.Tests.Net;

/// <summary>A player whose game hears replies of the server, and what the screen is asked to show then.</summary>
[Collection(RunningGame.Name)]
public abstract class ReplyTests : IDisposable
{
    protected ReplyTests(params (string, string)[] tables)
    {
        User = SmallGame.Start(tables);
        Tables.ScreenChange = (int)ScType.City;
        Popups.OpenAlarmResourceEvent.Add(ShowGains);
        Popups.OpenMsgPopupEvent.Add(ShowMessage);
        Popups.OpenErrorPopupEvent.Add(Fail);
    }

    protected UserDataManager User { get; }
    protected DaoUdPlayer Player => User.Player;
    protected static NetworkEventDispatcher Events => NetworkEventDispatcher.GetInstance();
    static PopupEventDispatcher Popups => PopupEventDispatcher.GetInstance();

    /// <summary>Every popup about gains, such as "30 Coin, 1 PartsItem 7".</summary>
    protected List<string> Gains { get; } = [];

    /// <summary>
    /// Counts the message popups only; gains and errors have their own events.
    /// </summary>
    protected int Messages { get; private set; }

    void ShowGains(ResourcePair[] pairs, string text) => Gains.Add(Describe(pairs));
    void ShowMessage(int type, string msg, string title, OnClickOK? ok, OnClickCancel? cancel, (int, int)[] resources) => Messages++;
    /// <summary>
    /// An error popup fails the test with its key, so a test derived from this class cannot expect
    /// one.
    /// </summary>
    void Fail(string error, int type, string msg, string title, OnClickOK? ok) => Assert.Fail(error);

    /// <summary>
    /// An additionalInfo of 0 or -1 is left out, which gives "30 Coin" but "1 PartsItem 7".
    /// </summary>
    protected static string Describe(IEnumerable<ResourcePair> pairs) =>
        string.Join(", ", pairs.Select(pair => $"{pair.count} {pair.resourceType}" + (pair.additionalInfo is 0 or -1 ? "" : $" {pair.additionalInfo}")));

    /// <summary>
    /// The listeners are removed as the same methods that were added. An override has to call this
    /// one, or they stay registered in the shared dispatcher.
    /// </summary>
    public virtual void Dispose()
    {
        Popups.OpenAlarmResourceEvent.Remove(ShowGains);
        Popups.OpenMsgPopupEvent.Remove(ShowMessage);
        Popups.OpenErrorPopupEvent.Remove(Fail);
        SMReceiveManager.GetInstance().NewSession();
        NetReciveItem.ItemsInMailbox.Clear();
        GC.SuppressFinalize(this);
    }

    protected static void Receive(string command, NetObject data) =>
        SMReceiveManager.GetInstance().OnExtensionResponse(NetMessage.Command(command, data));

    /// <summary>
    /// F is false, so the item has found room; tests send an object with F true for one that has
    /// not. A hero of 0 means that nobody wears it.
    /// </summary>
    protected static NetObject Item(double ownerItemId, int itemId, ItemType type = ItemType.PartsItem, int count = 1, double hero = 0) => new()
    {
        { "F", false }, { "I1", ownerItemId }, { "I2", hero }, { "I3", itemId }, { "I4", (int)type },
        { "I5", 0 }, { "I6", 0 }, { "I7", 0 }, { "I8", count }, { "I9", 0 }, { "I10", 0 },
    };

    /// <summary>
    /// The handler reads numbers by position, so the array is long enough for the later ones and
    /// only the places 0, 5 and 14 are filled.
    /// </summary>
    protected static NetObject Hero(double ownerHeroId, int heroId, int level = 1, int recruited = 1)
    {
        var numbers = new int[40];
        numbers[0] = heroId;
        numbers[5] = recruited;
        numbers[14] = level;
        return new() { { "H1", numbers }, { "H2", new[] { ownerHeroId } } };
    }

    /// <summary>
    /// The kind travels as a byte. Key 5 is left out unless a value is given, and its content
    /// depends on the kind: an item for gear, today's points for NFTPoint.
    /// </summary>
    protected static NetObject Reward(AllResourceType kind, int id, int amount, int total, NetValue? more = null)
    {
        NetObject reward = new() { { "1", (byte)kind }, { "2", id }, { "3", amount }, { "4", total } };
        if (more is { } value)
            reward.Add("5", value);
        return reward;
    }

    protected static NetObject Wait(double id, WaittingTimeType type, int seconds, int about, int level = 0) => new()
    {
        { "W1", id }, { "W2", (int)type }, { "W3", seconds }, { "W4", 1 }, { "W5", about }, { "W6", level }, { "W7", 0L },
    };
}
