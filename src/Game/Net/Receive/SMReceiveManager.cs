namespace Tamberlow.Net;

public delegate void SCEventDelegate(NetObject data);
public delegate void SCErrorEventDelegate();

/// <summary>Where every reply and push of the game server arrives: finds the handler, then closes the loading overlay.</summary>
public sealed partial class SMReceiveManager : Singleton<SMReceiveManager>
{
    public readonly NetReciveArea netReciveArea = new();
    public readonly NetReciveBar netReciveBar = new();
    public readonly NetReciveBattleReplay netReciveBattleReplay = new();
    public readonly NetReciveBattleFormation netReciveBattleFormation = new();
    public readonly NetReciveBattlePreset netReciveBattlePreset = new();
    public readonly NetReciveBuilding netReciveBuilding = new();
    public readonly NetReciveConfederaionBattle netReciveCBattle = new();
    public readonly NetReciveConscription netReciveConsription = new();
    public readonly NetReciveColony netReciveColony = new();
    public readonly NetReciveColosseum netReciveColosseum = new();
    public readonly NetReciveCity netReciveCity = new();
    public readonly NetReciveDispatch netReciveDispatch = new();
    public readonly NetReciveEvent netReciveEvent = new();
    public readonly NetReciveFaceBook netReciveFaceBook = new();
    public readonly NetReciveGuild netReciveGuild = new();
    public readonly NetReciveHarbor netReciveHarbor = new();
    public readonly NetReciveHero netReciveHero = new();
    public readonly NetReciveItem netReciveItem = new();
    public readonly NetReciveJewelry netReciveJewelry = new();
    public readonly NetReciveMail netReciveMail = new();
    public readonly NetReciveMarket netReciveMarket = new();
    public readonly NetReciveOccupation netReciveOccupation = new();
    public readonly NetRecivePlayer netRecivePlayer = new();
    public readonly NetReciveShop netReciveShop = new();
    public readonly NetRecivePromotion netRecivePromotion = new();
    public readonly NetReciveQuest netReciveQuest = new();
    public readonly NetReciveResearch netReciveResearch = new();
    public readonly NetReciveResourceProduct netReciveResourceProduct = new();
    public readonly NetReciveSingleBattle netReciveSingleBattle = new();
    public readonly NetReciveSummerEvent netReciveSummerEvent = new();
    public readonly NetReciveTax netReciveTax = new();
    public readonly NetReciveTrade netReciveTrade = new();
    public readonly NetReciveBank netReciveBank = new();
    public readonly NewReceiveWaittingTime netReciveWaittingTime = new();
    public readonly NetReciveChatting netReciveChatting = new();

    const string LoginSnapshot = "PLAYER_INFO";

    /// <summary>These come unasked, while the overlay waits for something else.</summary>
    static readonly HashSet<string> KeepLoading = ["CHATMSG", "Pt_BillingKey"];

    readonly Dictionary<string, Action<NetObject>> _replies;
    readonly Dictionary<string, SCErrorEventDelegate> SCErrorCallbacks = [];
    readonly Dictionary<string, SCEventDelegate> SCCallbacks = [];
    readonly Queue<(NetMessage Reply, Purse Purse)> DelayedEvent = [];

    public SMReceiveManager()
    {
        var known = GetType().GetFields().Select(field => field.GetValue(this)).OfType<NetReciveBase>().ToDictionary(handler => handler.GetType());
        var handlers = typeof(NetReciveBase).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(NetReciveBase)) && !type.IsAbstract)
            .Select(type => known.GetValueOrDefault(type) ?? (NetReciveBase)Activator.CreateInstance(type)!);
        _replies = OwnReplies.Concat(handlers.SelectMany(handler => handler.Commands)).ToDictionary();
    }

    /// <summary>The command handled last.</summary>
    public string cmd { get; private set; } = "";

    /// <summary>What happens now follows from what the server has said, not from what the player does.</summary>
    public bool IsReceiving { get; private set; }

    /// <summary>Replies wait that would have started a battle during another one.</summary>
    public bool HasDelayedEvent => DelayedEvent.Count > 0;

    /// <summary>The player does not want to see the battle of the reply that is being handled.</summary>
    public bool SkipsBattles { get; private set; }

    /// <summary>Forgets what belonged to the last connection. Callbacks for errors stay.</summary>
    public void NewSession()
    {
        SCCallbacks.Clear();
        DelayedEvent.Clear();
    }

    public void AddSCEventCallback(string scCmd, SCEventDelegate callback) => Add(SCCallbacks, scCmd, callback);
    public void RemoveSCEventCallback(string scCmd, SCEventDelegate callback) => Remove(SCCallbacks, scCmd, callback);
    public void AddSCErrorEventCallback(string errorMsg, SCErrorEventDelegate callback) => Add(SCErrorCallbacks, errorMsg, callback);
    public void RemoveSCErrorEventCallback(string errorMsg, SCErrorEventDelegate callback) => Remove(SCErrorCallbacks, errorMsg, callback);

    public void OnExtensionResponse(NetMessage evt)
    {
        cmd = evt.Name;
        Log.Debug("Cmd = " + cmd);
        var keepLoading = evt.Kind == MessageKind.News; // what was asked has yet to be answered, and would be pressed again
        IsReceiving = true;
        try
        {
            if (_replies.TryGetValue(cmd, out var handle))
                handle(evt.Body);
            else if (SCCallbacks.TryGetValue(cmd, out var callback))
                callback(evt.Body);
            else
                Log.Warning($"Nothing in the game hears the reply {cmd}.");
            keepLoading |= KeepLoading.Contains(evt.Name);
        }
        catch (DelayNetMessageException)
        {
            DelayedEvent.Enqueue((evt, new()));
        }
        catch (Exception failure)
        {
            ReportFailure(evt, failure);
        }
        IsReceiving = false;
        if (!keepLoading)
            NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
    }

    /// <summary>Runs the oldest postponed replies again.</summary>
    public void ProcessDelayedMessage(int count)
    {
        for (var left = Math.Min(count, DelayedEvent.Count); left > 0; left--)
        {
            var (reply, purse) = DelayedEvent.Dequeue();
            purse.Relive(() => OnExtensionResponse(reply), DelayedEvent.Select(later => later.Purse));
        }
    }

    /// <summary>Takes what the oldest postponed replies brought and cost, without showing their battles.</summary>
    public void PopDelayedMessage(int count)
    {
        SkipsBattles = true;
        ProcessDelayedMessage(count);
        SkipsBattles = false;
    }

    /// <summary>The server says no: the key names the reason. Some reasons can be bought off.</summary>
    void ShowRefusal(string key)
    {
        if (key is "ERROR_240001" or "ERROR_240305" or "ERROR_250206" or "ERROR_250406")
        {
            Check.GetInstance().BuyMC();
            return;
        }
        if (key == "ERROR_250205" && User.WaittingTime.GetWaittingTimeList((int)WaittingTimeType.Battle) is [var pause, ..])
        {
            Check.GetInstance().CheckBattleWattingTime(pause);
            return;
        }
        Log.Info("SystemError = " + key);
        ShowError(key, L10N.GetLang(key, true));
        if (SCErrorCallbacks.TryGetValue(key, out var callback))
            callback();
    }

    /// <summary>
    /// The log learns which keys came, never their values: they may be mails or billing keys. Half of a login snapshot
    /// is no player to go on with.
    /// </summary>
    static void ReportFailure(NetMessage evt, Exception failure)
    {
        FirebaseManager.Instance.SendException($"{evt.Name} : {evt.Body}", failure);
        if (evt.Name == LoginSnapshot)
            SmartFoxConnection.getInstance().BackToLogin(L10N.GetLang("ERROR_MSG_GENERAL"));
        else
            ShowError(failure.GetType().Name, L10N.GetLang("ERROR_MSG_GENERAL"));
    }

    static void ShowError(string key, string text) =>
        PopupEventDispatcher.GetInstance().OpenErrorPopupEventAction(key, 0, text, "", null);

    static void Add<T>(Dictionary<string, T> callbacks, string key, T callback) where T : Delegate =>
        callbacks[key] = (T)Delegate.Combine(callbacks.GetValueOrDefault(key), callback);

    static void Remove<T>(Dictionary<string, T> callbacks, string key, T callback) where T : Delegate
    {
        if (Delegate.Remove(callbacks.GetValueOrDefault(key), callback) is T rest)
            callbacks[key] = rest;
        else
            callbacks.Remove(key);
    }
}
