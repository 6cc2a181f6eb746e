/*
 * Fights a raid once, when the object is built, and then settles it for one member at a time. The
 * constructor gathers the party's armies, draws a seed and plays the battle to its end, so
 * verdict, losses and log are fixed before anything else is asked. Reward then changes the member
 * it is given: it counts the raid, takes the costs and, after a victory, hands out spoils from
 * further throws of the world's dice. After a defeat it adds a lesson, found by trying other
 * battles through the static Wins, which works on clones of the armies.
 */
using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>A raid as it was fought: decided once, and told to everybody with what it brought him.</summary>
public sealed class Raid
{
    const int ExploitResearch = 9, ExploitFeature = 7, ThingToUse = 5;

    readonly World _world;
    readonly VoGdBattleBoss _beast;
    readonly double _room;
    readonly int _seed;
    readonly Player[] _party;
    readonly BattleUserData[] _troops;
    readonly MultiBattle _battle;
    readonly List<string> _log = [];

    public Raid(World world, RaidRoom room, Player[] party)
    {
        _world = world;
        _beast = room.Beast;
        _room = room.Id;
        _party = party;
        // Keeps the order of the party: the same index means the same member in both arrays, and
        // March and Learn rely on it.
        _troops = Array.ConvertAll(party, member => member.GetArmy(world));
        // Kept because the reply carries it along with the armies.
        _seed = world.Dice.Next(Fight.Chances);
        _battle = March(_beast, party, _troops, _seed);
        // Must come before Play, which raises the event as it runs; added later, it would leave
        // the log empty.
        _battle.PairingEnded += group => _log.Add(VoBattLog.Write(group));
        _battle.Play();
    }

    public bool IsWon => _battle.Score.Verdict == MultiBattleResult.AttackersWon;

    /// <summary>
    /// Sets the battle up without playing it, so the real raid and the imagined ones share the same
    /// rules. Equip gets the computer players' armies together with all heroes of the human
    /// members; a lookup yields an empty sequence for a missing key, so a party of only one sort
    /// needs no special case.
    /// </summary>
    static MultiBattle March(VoGdBattleBoss beast, Player[] party, BattleUserData[] troops, int seed)
    {
        var byComputer = party.Zip(troops).ToLookup(member => member.First.IsComputer, member => member.Second);
        Outfitter.Equip(byComputer[true], [.. byComputer[false].SelectMany(troop => troop.HeroDataList)]);
        return new(Tables, [.. troops.Select(troop => BoardTroop.Of(Tables, troop, isEnemy: false))],
            [.. new BattleNpcData(-1, beast)._BossNpcList.Select((army, i) => BoardTroop.Of(Tables, army, i))],
            MultiBattle.RingsFor(party.Length), beast.MaxVictoryCount, seed);
    }

    /// <summary>Whether such a party would win a raid in which chance begins there. Nobody is harmed by that.</summary>
    public static bool Wins(VoGdBattleBoss beast, Player[] party, BattleUserData[] troops, int seed) =>
        March(beast, party, Array.ConvertAll(troops, troop => troop.Clon()), seed).Play() == MultiBattleResult.AttackersWon;

    /// <summary>The raid costs the member an order and soldiers, and brings him his share.</summary>
    public NetObject Reward(Player member)
    {
        // Read before it is raised, so that 0 means the first raid on this beast today. Each beast
        // has its own count, and a lost raid counts too.
        var raids = member.Today.Raids.GetValueOrDefault(_beast.idx);
        member.Today.Raids[_beast.idx] = raids + 1;
        member[MilitaryCommand] = Math.Max(0, member[MilitaryCommand] - 1);
        // The member must belong to the party, for his troop is looked up by his id.
        member.TakeLosses(_world, _battle.Troops[BoardGroup.Attacking].Find(troop => troop.Id == member.Id)!.Player!);
        Endings.Keep(_world, member, _beast.title, IsWon);
        var spoils = IsWon ? GiveSpoils(member, isFull: raids == 0 || !member.RaidPack.IsOver(_world)) : null;
        // Built last, so that soldiers, orders and free orders are those left after the costs.
        return new RaidFought
        {
            Rings = _battle.Groups.Length, Troops = Array.ConvertAll(_troops, ArmyState.Of), Party = _room, Beast = _beast.idx, Seed = _seed,
            Result = _battle.Score.Verdict, Spoils = spoils, Soldiers = member.Soldiers(_world), Orders = member[MilitaryCommand],
            FreeOrders = member.FreeOrders(_world), Log = [.. _log], Lesson = IsWon ? null : Hindsight.Later(Learn(member)),
        };
    }

    /// <summary>Where places were free, nothing else is worth telling, unless the member's soldiers had fallen elsewhere by then.</summary>
    Func<BattleLesson> Learn(Player member)
    {
        var place = Array.IndexOf(_party, member);
        var most = _beast.MaxPlayerCount;
        if (_party.Length < most && _troops[place].TotalHp > 0)
        {
            // Worked out now and not inside the returned function, which then needs only the
            // armies and no look at the world.
            var inFullParty = Raids.InFullParty(_world, member, _beast);
            return () => new(Lesson.Party, Scouts.GetOdds(_troops[place], inFullParty) is var wins and >= Hindsight.Enough ? wins : 0, _party.Length, most);
        }
        return new Hindsight(member, Team.Of(_world, member), _troops[place], Wins, _beast.NPCLevel).Learn;

        // Exchanges only this member's army: at place 1 of 3 it keeps troop 0, puts in the new one
        // and keeps troop 2.
        bool Wins(BattleUserData army, int seed) => Raid.Wins(_beast, _party, [.. _troops[..place], army, .. _troops[(place + 1)..]], seed);
    }

    /// <summary>After the first raid of a day there are no things, and half of everything else.</summary>
    RaidSpoils GiveSpoils(Player member, bool isFull)
    {
        member.Did(Deed.RaidsWon);
        // Add is true only the first time, so the letter is written once, however often the beast
        // falls.
        if (member.Beaten.Add(_beast.GetCombatCountKey()) && _beast.EBattleCityID == StageBattles.EndOfTheRoad)
            Letters.Write(_world, member, LetterKind.LampBurns, []);
        List<Spoil> things = isFull ? Search(member) : [];
        var given = things.ConvertAll(thing => member.GiveItem(thing.Kind, thing.Id, thing.Count));
        var exploit = BattlePay.GetBattleExp(member.Level, _beast.NPCLevel, _beast.RequitalExploit,
            member.Research[ExploitResearch] + Hero.CityFeature(_world, member, ExploitFeature), member.GetGuildHelp(_world, GuildTech.Exploits));
        // Whole-number division drops the rest: 25 becomes 12.
        member.Earn(Exploit, isFull ? exploit : exploit / 2);
        var insignia = Find(AwakenA, _beast.AAwakeningCount, _beast.AMaxAwakeningCount);
        var wine = Find(AwakenB, _beast.BAwakeningCount, _beast.BMaxAwakeningCount);
        var bread = Find(AwakenC, _beast.CAwakeningCount, _beast.CMaxAwakeningCount);
        return new()
        {
            Things = things.Count > 0 ? [.. given] : null, Gone = things.Count > 0 ? [] : null,
            ShownKinds = Show(thing => thing.Kind == NormalItem ? ThingToUse : (int)thing.Kind),
            ShownIds = Show(thing => thing.Id), ShownCounts = Show(thing => thing.Count),
            Exploit = member[Exploit],
            Insignia = member[AwakenA], InsigniaFound = insignia,
            Wine = member[AwakenB], WineFound = wine,
            Bread = member[AwakenC], BreadFound = bread,
        };

        int[]? Show(Func<Spoil, int> what) => things.Count > 0 ? [.. things.Select(what)] : null;

        int Find(AllResourceType kind, int least, int most)
        {
            // A reduced share halves both bounds but never below 1: 4 to 9 becomes 2 to 4, and 1
            // to 3 becomes exactly 1.
            var count = isFull ? Draw(least, most) : Draw(Math.Max(1, least / 2), Math.Max(1, most / 2));
            member.Earn(kind, count);
            return count;
        }
    }

    /// <summary>
    /// Next leaves out its upper bound, hence the 1 added. Should most be below least, least is the
    /// result, where Next would otherwise throw.
    /// </summary>
    int Draw(int least, int most) => _world.Dice.Next(least, Math.Max(least, most) + 1);

    /// <summary>One of the beast's two chests, and now and then what else it has carried off.</summary>
    List<Spoil> Search(Player member)
    {
        // Place is an index into the beast's EItemType and EItemID: 0 or 1 for a chest, 2 and 3
        // for the extras. Each is thrown for separately, so a search finds between none and three
        // things.
        List<(int Place, int Count)> found = [];
        if (_world.Dice.NextDouble() < BattlePay.GetDropRate(member.Level, _beast.NPCLevel, _beast.DropItemRate))
            found.Add((_world.Dice.NextDouble() < _beast.ItemRate1 ? 0 : 1, 1));
        if (_world.Dice.NextDouble() < _beast.DropItemRate3)
            found.Add((2, _beast.ItemCount3));
        if (_world.Dice.NextDouble() < _beast.DropItemRate4)
            found.Add((3, _beast.ItemCount4));
        return found.ConvertAll(thing => new Spoil((AllResourceType)_beast.EItemType[thing.Place], _beast.EItemID[thing.Place], thing.Count));
    }
}

public sealed partial class Player
{
    /// <summary>Until when every raid brings the full share.</summary>
    [JsonPropertyName("RaidPackEnd")]
    public Term RaidPack { get; set; }
}
