using Tamberlow.Net;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

/// <summary>
/// A sensible player without a game: he looks at what a game would show him, and sends the commands that it would send. Each
/// method below the first few is one thing that he may do with a click, and tells whether there was a reason to.
/// </summary>
public sealed partial class Steward : IGame
{
    /// <summary>How long a click takes, and a battle with its march and its spoils, in seconds.</summary>
    const int Click = 5, Battle = 60;

    readonly World _world;
    readonly Habit _habit;
    readonly double _id;
    readonly Func<bool>[] _gifts, _purchases;
    readonly (int Taste, Func<bool>[] Acts)[] _likings;
    readonly Dictionary<Deed, Func<bool>> _ways;

    /// <summary>How long the last act has taken.</summary>
    int _seconds;

    /// <param name="pass">lets so many seconds go by</param>
    public Steward(World world, Habit habit, string name, Action<int> pass)
    {
        _world = world;
        _habit = habit;
        Pass = pass;
        var id = 0.0;
        world.Change(() => id = Rules.Begin(world, account: 1, name, heroType: 1 + world.Dice.Next(4)).Id);
        _id = id;
        _gifts = Kept([
            Attend, TurnWheel, TakePay, ClaimQuest, TakeLetters, ClaimPass, OpenChest, PutTogether, RunErrand,
            AnswerAtDoor, HearHerald, SellThings, Shop, SellHarvest, FightOnIsles, Forage,
        ]);
        _purchases = Kept([Build, EndWaits, BuyPlaces, Enhance, Teach, Invest, GiveToGuild, SendMerchant]);
        _ways = new()
        {
            [Deed.FarmsAndMinesTaken] = TakeSite, [Deed.RaidsWon] = Raid, [Deed.BattlesAgainstPlayers] = Attack,
            [Deed.ArenaFights] = FightInArena, [Deed.BanquetsGiven] = HoldBanquet,
            [Deed.MerchantsSent] = SendMerchant, [Deed.CaravansSent] = SendCaravan, [Deed.GemsSet] = SetGem,
            [Deed.HeroesAwakened] = Awaken, [Deed.FoodTraded] = TryMarket,
            [Deed.EquipmentEnhanced] = Enhance, [Deed.ErrandsRun] = RunErrand, [Deed.ColoniesPlundered] = FightInColonies,
            [Deed.VassalsSworn] = Conquer, [Deed.ResearchLevels] = Study,
            [Deed.HeroLevel] = Teach, [Deed.HeroesRecruited] = Hire, [Deed.GiftsToTheCity] = GiveToCity, [Deed.PlayerTitle] = GiveToCity,
        };
        _likings =
        [
            (habit.City, Kept([Settle, CollectTaxes, Build, EndWaits, BuyPlaces, Study, GiveToCity, HoldBanquet, Invest, JoinGuild, GiveToGuild, MakePeace])),
            (habit.Heroes, Kept([Hire, LineUp, Dress, Teach, Learn, Awaken, Enhance, SetGem, Practise, CallForOthers, BeginAgain])),
            (habit.War,
                Kept([
                    Draft, Recruit, BuyOrders, TakeSite, FightHarbourWar, FightStage, FightInArena,
                    TryTalents, Raid, VisitColonies, FightInColonies, Conquer, Attack,
                ])),
            (habit.Trade, Kept([LetIn, SendCaravan, SendMerchant, Bargain, TakeHarbourShare])),
        ];
    }

    /// <summary>Nobody has to like everything.</summary>
    Func<bool>[] Kept(Func<bool>[] acts) => Array.FindAll(acts, act => !_habit.Shuns.Contains(act.Method.Name));

    Action<int> Pass { get; }

    public Player Player => _world.Players.Find(_id)!;

    /// <summary>What the story asks for now.</summary>
    public VoGdQuest? Mission =>
        Tables.GetAllEQuest().Where(quest => quest.connectedMainQuest is not null && !Player.Quests.Contains(quest.idx))
            .MinBy(quest => quest.connectedMainQuest!.idx);

    /// <summary>And all that it asks for beside that.</summary>
    IEnumerable<VoGdQuest> Missions =>
        Tables.GetAllEQuest().Where(quest => quest.connectedMainQuest is not null && !Player.Quests.Contains(quest.idx) && Quests.IsShown(Player, quest));

    public Ledger Ledger { get; private set; } = new();

    /// <summary>What the server has refused, and why: a sensible player asks for nothing that he cannot have.</summary>
    public Dictionary<string, int> Refusals { get; } = [];

    /// <summary>How often each command was sent.</summary>
    public Dictionary<string, int> Asked { get; } = [];

    string _refusal = "";

    /// <summary>Hears all that the server tells.</summary>
    public Action<double, NetMessage>? Heard { get; set; }

    void IGame.Send(NetMessage message)
    {
        Heard?.Invoke(_id, message);
        if (message.Name == "ERROR")
            _refusal = message.Body.GetText("Message");
        else
            Note(message);
    }

    void IGame.Close(NetMessage last) { }

    public void Enter()
    {
        _world.Online[_id] = this;
        _world.Change(() => Login.Snapshot(_world, _world.Touch(Player)));
        Ask("Player.HOME");
        _tried.Clear();
        _stubborn = [.. _tooStrong.Keys];
        _attacks = 0;
    }

    public void Leave() => _world.Online.Remove(_id);

    /// <summary>Does the next thing that is worth a click. Returns the seconds that it has taken; 0 when there was nothing to do.</summary>
    public int Act()
    {
        _seconds = Click;
        return Array.Exists(_gifts, act => act()) || Order().Any(act => act()) ? _seconds : 0;
    }

    /// <summary>
    /// What the player likes comes first more often, and of that whatever comes to mind. What heroes wear and learn costs next to
    /// nothing, so they need not wait for it. Whose bank is full looks for something to buy first, nobody lets builders wait,
    /// whoever has much exploit thinks of the scholars, and who has many marching orders fights more. Where the road is open, everybody
    /// fills the ranks and goes on, and does what the story asks for: the rest of the evening is for what opens it, beginning with a few
    /// clicks for caravans and colonies.
    /// </summary>
    IEnumerable<Func<bool>> Order()
    {
        var dice = _world.Dice;
        var hasManyOrders = Player[MilitaryCommand] > 3 * Player.MostCommand / 2;
        var liked = _likings.OrderByDescending(liking =>
            Math.Pow(dice.NextDouble(), 1.0 / (hasManyOrders && liking.Acts.Contains(FightStage) ? 2 * liking.Taste : liking.Taste)))
            .SelectMany(liking => liking.Acts.OrderBy(_ => dice.Next()));
        var asked = Missions.Select(mission => _ways.GetValueOrDefault((Deed)mission.EQuestGroupID)).OfType<Func<bool>>();
        Func<bool>[] ranks = IsRoadOpen ? [Draft, Recruit] : [];
        Func<bool>[] pressing =
        [
            .. Kept([Dress, Teach, Practise]),
            .. Player[Coin] >= Player.MaxCoin ? _purchases : [],
            .. Player[Exploit] > 200 * Player.Level ? Kept([Study, GiveToCity]) : [],
            .. Kept([.. asked, .. ranks, Build, Advance, Ponder, LetIn, SendCaravan, VisitColonies]),
        ];
        return pressing.Concat(liked);
    }

    /// <summary>Writes down what happens meanwhile without the player's doing.</summary>
    public void Watch(Action passing)
    {
        var before = Ledger.Count(Player);
        passing();
        Ledger.Note("meanwhile", before, Ledger.Count(Player));
    }

    /// <summary>How far he has come beside his city.</summary>
    public string Describe()
    {
        var worn = Player.Items.FindAll(item => item.Wearer > 0);
        return $"{Player.Heroes.Count} heroes up to level {Player.Heroes.Max(hero => hero.Level)}, {Player.Heroes.Count(hero => RowOf(hero).AwakeningLevel > 0)} awakened; "
            + $"{worn.Count} pieces worn, enhanced {worn.Select(item => item.Level).DefaultIfEmpty().Average():0} times, {worn.Sum(item => item.Sockets.Count(gem => gem > 0))} gems; research {Player.Research.Sum()} of {Tables.GetResearchData().Sum(research => research.MaxLevel)}; "
            + $"{Player.Quests.Count} quests of {Tables.GetAllEQuest().Count(quest => !quest.IsDaily)}; guild of level {_world.Guilds.Find(Player.Guild)?.Level}; {ArenaRanking.PlaceOf(_world, Player, Player.Arena.Season)}. in the arena";
    }

    public void BeginNewPage() => Ledger = new();

    bool Ask(Message message) => Ask(CommandTable.Get(message.GetType()).Name, message);

    bool Ask(string command, NetObject? data = null)
    {
        var before = Ledger.Count(Player);
        Asked[command] = Asked.GetValueOrDefault(command) + 1;
        var isDone = Rules.Answer(_world, Player, NetMessage.Command(command, data));
        Ledger.Note(command, before, Ledger.Count(Player));
        if (!isDone)
            Refusals[$"{command}: {_refusal}"] = Refusals.GetValueOrDefault($"{command}: {_refusal}") + 1;
        return isDone;
    }

    readonly HashSet<string> _tried = [];

    /// <summary>For what is worth a look once in a sitting.</summary>
    bool IsFirstTime(string what) => _tried.Add(what);

    static bool IsOpen(Player player, FeatureLevelLimit feature) => Tables.IsFeatureUnlocked(feature, player.Level);

    /// <summary>Coin for what can wait: soldiers' food and the city hall's next level come first, most of all as long as nobody builds it.</summary>
    int Spare
    {
        get
        {
            var left = Math.Max(0, Player[Coin] - Rations);
            return Math.Max(left / (Player.Countdowns.Exists(IsHall) ? 2 : 5),
                left - Tables.GetBuildingUpgradeCoin((int)BuildingIdx.Cityhall, Player.Level + 1));
        }
    }

    static bool IsHall(Countdown wait) => wait.Type == WaittingTimeType.Build && wait.Subject == (int)BuildingIdx.Cityhall;

    /// <summary>Whether so much gold would be well spent; a little always stays.</summary>
    bool IsWorth(int gold, int share = 2) => gold == 0 || gold <= (Player[Point] - 50) / share && !_habit.Shuns.Contains("Gold");
}
