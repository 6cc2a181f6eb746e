/*
 * Keeps the camps of the players in the colonies and derives from their walls which nation holds
 * what. Nothing stores the holder: GetHolders adds up the walls anew at every call, so whoever
 * moves or damages a camp takes the holders first, makes the change, and passes the old ones to
 * TellAll. Enter has to come first for a player, since it gives him the camp that the other
 * commands demand through CampOf. The first visitor also brings the computer's settlers into the
 * land.
 */
namespace Tamberlow.Server;

/// <summary>
/// The colonies, over which the three nations fight. Each nation has a landing of its own; every other colony belongs to those
/// whose camps there have the strongest walls.
/// </summary>
public sealed class Colonies : Feature
{
    /// <summary>
    /// Colonies 1 to 3 are the landings, each with the number of its nation; 4 to 13 are fought
    /// over.
    /// </summary>
    public const int Count = 13, FirstContested = 4;

    /// <summary>
    /// Plunder is open in colonies 4 to 7, from the first contested one to this.
    /// </summary>
    const int OnPage = 10, LastPlundered = 7;

    /// <summary>How many of each nation the computer plays, and how far from home the greatest of them live.</summary>
    const int Settlers = 40, Reach = 3;

    /// <summary>How strong they build their walls again, as a multiple of new ones.</summary>
    const int Diligence = 3;

    public static VoGdColonyConfig Config => Tables.GetColonyConfig();

    public override Commands Commands => new()
    {
        { "ColonyCity.INFO", "COLONY_INFO", Enter },
        { "ColonyCity.LIST", "COLONY_LIST", List },
        { "Colony.MOVE", "COLONY_MOVE", Move },
        { "Colony.INITMOVETIME", "COLONY_INITMOVETIME", Hurry },
        { "Colony.SCAN", "COLONY_SCAN", Scout },
        { "Colony.PLUNDER", "COLONY_PLUNDER", Plunder },
        { "Colony.EXIT", "COLONY_EXIT", _ => [] },
    };

    public static Camp CampOf(Player player) => player.Camp ?? throw new Refusal();

    public static VoGdColonyCity FindColony(int colony) => Tables.GetColonyCity(colony) ?? throw new Refusal();

    /// <summary>The nation that holds each colony, by its number; 0 for none.</summary>
    public static int[] GetHolders(World world)
    {
        // Colonies and nations both count from 1, so row and column 0 stay unused and the numbers
        // serve as indexes without a shift.
        var walls = new int[Count + 1, Nations.Count + 1];
        foreach (var player in world.Players)
            if (player.Camp is { } camp)
                walls[camp.Colony, player.Country] += camp.Defence;
        // Below the first contested colony the number is the answer itself: landing 2 belongs to
        // nation 2, and entry 0 means nobody.
        return [.. Enumerable.Range(0, Count + 1).Select(colony => colony < FirstContested ? colony : Strongest(colony))];

        // With equal walls the lower nation number wins, because MaxBy keeps the first of the
        // greatest: 500, 500 and 200 give nation 1. Where nobody has walls the greatest sum is 0,
        // and so is the answer.
        int Strongest(int colony) =>
            Enumerable.Range(1, Nations.Count).MaxBy(nation => walls[colony, nation]) is var nation && walls[colony, nation] > 0 ? nation : 0;
    }

    /// <summary>Takes a part of a camp's walls, and tells whether it is lost. Whoever has none left sails home, if he was abroad, and builds anew.</summary>
    public static bool Damage(Player player, int damage)
    {
        // Walls of exactly 0 are lost too, and what a blow has beyond them is dropped: 300 less
        // 500 leaves the default walls at home, not 200 fewer. The player must have a camp.
        var camp = player.Camp!;
        camp.Defence -= damage;
        if (camp.Defence > 0)
            return false;
        camp.Colony = player.Country;
        camp.Defence = Config.DefaultDefence;
        return true;
    }

    /// <summary>All who play hear when a colony has changed hands, and how the nations stand.</summary>
    public static void TellAll(World world, int[] before)
    {
        // The caller must have taken the old holders before its change, or the comparison finds
        // nothing new. The points go out even when no colony has changed hands.
        var holders = GetHolders(world);
        var colonists = world.Playing.Where(player => player.Camp is not null).ToList();
        // Landings cannot change hands, so the list starts at colony 4 and has ten entries.
        if (!holders.SequenceEqual(before))
            colonists.ForEach(player => world.Tell(player, "COLONY_UPDATE", new() { { "C1", holders[FirstContested..] } }));
        if (colonists.Count > 0)
        {
            var points = ColonyRankings.GetPoints(world);
            colonists.ForEach(player => world.Tell(player, "COLONY_POINT", new() { { "C1", points } }));
        }
    }

    /// <summary>A page of the camps in a colony. Walls of strangers are known only to who has sent scouts.</summary>
    public static OtherCamp[] ListCamps(World world, Player player, int colony, int page) =>
        [.. CampsIn(world, colony).Skip(Math.Max(0, page) * OnPage).Take(OnPage).Select(other => ColonyBattles.Scout(world, player, other, new()
        {
            Id = other.Id, Name = other.Name, Level = other.Level, Nation = other.Country, Colony = colony,
            Defence = other.Country == player.Country || player.Camp!.Scouted.GetValueOrDefault(colony) > world.Milliseconds ? other.Camp!.Defence : -1,
        }))];

    /// <summary>
    /// The id breaks ties between equal levels; without it camps could swap places between two
    /// pages. Pages count from 0, so page 2 skips twenty camps. A player without a camp matches no
    /// colony.
    /// </summary>
    static IEnumerable<Player> CampsIn(World world, int colony) =>
        world.Players.Where(player => player.Camp?.Colony == colony).OrderBy(player => player.Level).ThenBy(player => player.Id);

    static NetObject Enter(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        if (player.Level < Config.NeedLevel)
            throw new Refusal("ERR_COLONY_LEVEL");
        if (player.Country == 0)
            throw new Refusal("ERROR_COLONY_NATION");
        // Settlers come before the holders are worked out below, so the first visitor already sees
        // their walls on the map.
        Populate(world);
        if (player.Camp is null)
            Land(world, player);
        return new ColonyMap
        {
            Colonies = [.. GetHolders(world).Index().Skip(1).Select(colony => new ColonyState { Colony = colony.Index, Nation = colony.Item })],
            Camp = ToWire(world, player), Points = ColonyRankings.GetPoints(world),
        };
    }

    /// <summary>The first camp stands on the nation's own landing.</summary>
    static Camp Land(World world, Player player)
    {
        // The score must bear the current year from the start, because the rankings take a
        // differing year for one that has ended and put its score away.
        var camp = new Camp { Colony = player.Country, Defence = Config.DefaultDefence };
        camp.Score.Year = world.Year;
        world.Touch(player).Camp = camp;
        Supply(player);
        return camp;
    }

    /// <summary>Every morning a ship brings what a colonist cannot do without.</summary>
    static void Supply(Player player)
    {
        // This fills up and does not add: if the default were 5, a player with 2 would have 5
        // afterwards, and one with 8 would keep 8.
        player[Trumpet] = Math.Max(player[Trumpet], Config.DefaultBugle);
        player[Cart] = Math.Max(player[Cart], Config.DefaultCart);
        player[ExplosiveA] = Math.Max(player[ExplosiveA], Config.InitExplosiveCount);
    }

    public override void NewDay(World world, Player player)
    {
        if (player.Camp is not { } camp)
            return;
        Supply(player);
        // A computer's camp regains one set of default walls a day up to three sets. With a
        // default of 1000, 2500 becomes 3000, while 3400 would stay, since the outer Max keeps the
        // cap from tearing walls down.
        if (player.IsComputer)
            camp.Defence = Math.Max(camp.Defence, Math.Min(Diligence * Config.DefaultDefence, camp.Defence + Config.DefaultDefence));
    }

    /// <summary>
    /// People of all levels from the first that may come: the small around the landings, the great farther inland.
    /// </summary>
    static void Populate(World world)
    {
        // One settler is proof enough that this has been done. A lost camp is moved home and not
        // removed, so defeats do not bring new settlers.
        if (world.Players.Any(player => player is { IsComputer: true, Camp: not null }))
            return;
        foreach (var nation in Enumerable.Range(1, Nations.Count))
        {
            // The order by level matters below, where a settler's place in the list decides how
            // far inland he goes.
            var fit = world.Players.Where(player => player.IsComputer && player.Country == nation && player.Level >= Config.NeedLevel)
                .OrderBy(player => player.Level).ToList();
            // If nobody is fit the count is 0 and the loop does not run, so nothing is divided by
            // it.
            var count = Math.Min(Settlers, fit.Count);
            for (var i = 0; i < count; i++)
            {
                // Spreads the choice over all levels instead of taking the weakest: of 100 fit
                // players and 40 places, the first three are numbers 0, 2 and 5, and the last is
                // 97.
                var settler = fit[i * fit.Count / count];
                var camp = Land(world, settler);
                // With 40 settlers, numbers 0 to 13 take one step from the landing, 14 to 26 two,
                // and 27 to 39 three. The steps are random, so one may lead back to a colony
                // already passed.
                for (var steps = 1 + i * Reach / count; steps > 0; steps--)
                    camp.Colony = FindRoad(world, camp.Colony);
                // Land has given the default walls; up to twice as much again, less one, makes the
                // camps differ in strength.
                camp.Defence += world.Dice.Next(Config.DefaultDefence * 2);
                // One draw of points counts for today, and there is one more for each unit of the
                // season's number, so the rankings need not start empty.
                ColonyRankings.Strive(world, settler, 1 + world.Season);
            }
        }
    }

    /// <summary>A neighbouring colony that anybody may go to.</summary>
    public static int FindRoad(World world, int colony)
    {
        // Leaves out the landings, which would otherwise let a settler end up on another nation's
        // shore. The colony needs at least one contested neighbour, for there must be something to
        // pick from.
        var roads = FindColony(colony).Neighbours.Where(other => other >= FirstContested).ToArray();
        return roads[world.Dice.Next(roads.Length)];
    }

    static CampState ToWire(World world, Player player)
    {
        // The counts of plunders and purchases are today's, but the rests belong to the camp and
        // can outlast the day. Moments are sent as seconds left.
        var camp = player.Camp!;
        var plundered = player.Today.Plundered;
        var bought = player.Today.ColonyGoods;
        return new()
        {
            Id = player.Id,
            Numbers = new()
            {
                Points = camp.PointsIn(world.Year), Medals = player[Medal], Trumpets = player[Trumpet], Carts = player[Cart], Defence = camp.Defence,
                Charges1 = player[ExplosiveA], Charges2 = player[ExplosiveB], Charges3 = player[ExplosiveC],
                Plundered4 = plundered.GetValueOrDefault(4), PlunderRest4 = SecondsUntil(camp.PlunderedUntil, 4),
                Plundered5 = plundered.GetValueOrDefault(5), PlunderRest5 = SecondsUntil(camp.PlunderedUntil, 5),
                Plundered6 = plundered.GetValueOrDefault(6), PlunderRest6 = SecondsUntil(camp.PlunderedUntil, 6),
                Plundered7 = plundered.GetValueOrDefault(7), PlunderRest7 = SecondsUntil(camp.PlunderedUntil, 7),
                Colony = camp.Colony, Rest = world.SecondsUntil(camp.MovesAt),
                TrumpetsBought = bought.GetValueOrDefault(ColonyStores.Trumpets), DefenceBought = bought.GetValueOrDefault(ColonyStores.Walls),
                CartsBought = bought.GetValueOrDefault(ColonyStores.Carts), ChargesBought = bought.GetValueOrDefault(ColonyStores.Charges),
            },
            Scouted = [.. Enumerable.Range(1, Count).Select(colony => SecondsUntil(camp.Scouted, colony))],
        };

        int SecondsUntil(Dictionary<int, long> times, int colony) => world.SecondsUntil(times.GetValueOrDefault(colony));
    }

    static NetObject List(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        // Refuses whoever has no camp, because ListCamps reads the player's own camp to see where
        // his scouts are.
        var camp = CampOf(turn.Player);
        var wish = turn.Read<ListCamps>();
        var colony = FindColony(wish.Colony).idx;
        return new CampPage
        {
            Camps = ListCamps(world, player, colony, wish.Page), Colony = colony, Count = CampsIn(world, colony).Count(),
            Scouted = world.SecondsUntil(camp.Scouted.GetValueOrDefault(colony)),
        };
    }

    /// <summary>A march to a neighbouring colony; then the carts need a rest.</summary>
    static NetObject Move(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var camp = CampOf(turn.Player);
        var to = FindColony(turn.Int("C1"));
        // The march goes one road at a time, and the next check closes foreign landings while
        // leaving the way back to the own one open.
        if (!FindColony(camp.Colony).Neighbours.Contains(to.idx))
            throw new Refusal("ERROR_640603");
        if (to.idx < FirstContested && to.idx != player.Country)
            throw new Refusal("ERROR_COLONY_LANDING");
        if (!world.IsOver(camp.MovesAt))
            throw new Refusal("ERROR_COLONY_TIRED");
        var from = camp.Colony;
        // A move takes walls from one colony and adds them to another, so both may change hands.
        // The holders are therefore worked out before and after, and the answer names the new ones
        // for both places.
        var before = GetHolders(world);
        camp.Colony = to.idx;
        camp.MovesAt = world.Milliseconds + Config.MigrationTime * 1000L;
        var holders = GetHolders(world);
        TellAll(world, before);
        return new CampMoved { Colony = to.idx, Nation = holders[to.idx], Rest = Config.MigrationTime, From = from, FromNation = holders[from] };
    }

    /// <summary>Fresh carts end the rest.</summary>
    static NetObject Hurry(Turn turn)
    {
        var player = turn.Player;
        var camp = CampOf(turn.Player);
        // Without a rest to end there is nothing to buy, so this refuses before any carts are
        // taken.
        if (camp.MovesAt <= turn.World.Milliseconds)
            throw new Refusal();
        player.Pay(Cart, Config.MigrationCart);
        camp.MovesAt = 0;
        return new() { { "C1", player[Cart] } };
    }

    static NetObject Scout(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var camp = CampOf(turn.Player);
        var colony = FindColony(turn.Int("C1"));
        // Scouts go to colonies whose type allows it, and not again while earlier ones still
        // report, so nobody pays twice for the same time.
        if (Tables.GetColonyCityType(colony.EColonyTypeID)?.IsScan != 1 || !world.IsOver(camp.Scouted.GetValueOrDefault(colony.idx)))
            throw new Refusal();
        player.Pay(Point, Config.NeedScanPoint);
        // Until this moment ListCamps shows the player the walls of strangers in this colony.
        camp.Scouted[colony.idx] = world.Milliseconds + Config.ScanTime * 1000L;
        return new ColonyScouted { Gold = player[Point], Seconds = Config.ScanTime, Colony = colony.idx };
    }

    /// <summary>What the people of a fort or of the heartland have to give. Whoever pays guides finds more.</summary>
    static NetObject Plunder(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var camp = CampOf(turn.Player);
        var wish = turn.Read<PlunderColony>();
        var colony = FindColony(wish.Colony);
        var way = Tables.GetPlunderType(wish.Way) ?? throw new Refusal();
        var count = player.Today.Plundered.GetValueOrDefault(colony.idx);
        // The camp must stand in the colony, which must be one of 4 to 7, with plunders left today
        // and its own rest over. All this is checked before the price is taken.
        if (colony.idx is < FirstContested or > LastPlundered || colony.idx != camp.Colony || count >= Config.MaxPlunder
            || !world.IsOver(camp.PlunderedUntil.GetValueOrDefault(colony.idx)))
            throw new Refusal();
        player.Pay(Point, way.NeedPoint);
        player.Today.Plundered[colony.idx] = count + 1;
        player.Did(Deed.ColoniesPlundered);
        camp.PlunderedUntil[colony.idx] = world.Milliseconds + Config.PlunderTime * 1000L;
        player.Earn(Coin, way.GetCoin(colony));
        player.Earn(Exploit, colony.DefaultPlunderExploit * way.ResourcPN);
        var found = new List<ItemState>();
        // Books are found every time, the second find depends on luck, and the third comes with a
        // way that names an item.
        Find((int)NormalItem, Schooling.ExperienceBook, colony.RequitalExBookCount);
        // The die gives 0 to 99, so a rate of 30 hits with 0 to 29, a rate of 0 not at all, and a
        // rate of 100 every time.
        if (world.Dice.Next(100) < colony.PlunderDropRate)
            Find(colony.PlunderEItemTypeID, colony.PlunderEItemID, colony.PlunderItemCount);
        if (way.EItemID > 0)
            Find(way.EItemTypeID, way.EItemID, way.ItemCount);
        return new ColonyPlundered
        {
            Colony = colony.idx, Count = count + 1, Rest = Config.PlunderTime, Gold = player[Point], Coin = player[Coin], Exploit = player[Exploit],
            Books = player.FindStack(NormalItem, Schooling.ExperienceBook)!.Count, Things = [.. found], Way = way.idx,
        };

        void Find(int kind, int item, int amount)
        {
            // The gift comes first because the stack is looked up afterwards: the answer shows the
            // whole stack as it then stands, not the amount found.
            player.Give((AllResourceType)kind, item, amount);
            found.Add(player.FindStack((AllResourceType)kind, item)!.ToWire());
        }
    }
}
