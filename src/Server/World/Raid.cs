using System.Text.Json.Serialization;

namespace Tamberlow.Server;

/// <summary>A raid as it was fought: decided once, and told to everybody with what it brought him.</summary>
public sealed class Raid
{
    const int ExploitResearch = 9, ExploitFeature = 7, Chances = 10_000, ThingToUse = 5;

    readonly World _world;
    readonly VoGdBattleBoss _beast;
    readonly double _room;
    readonly int _rings, _seed;
    readonly BattleUserData[] _troops;
    readonly MultiBattle _battle;
    readonly List<string> _log = [];

    public Raid(World world, RaidRoom room, Player[] party)
    {
        (_world, _beast, _room) = (world, room.Beast, room.Id);
        (_rings, _seed, _troops) = (MultiBattle.RingsFor(party.Length), world.Dice.Next(Chances), Array.ConvertAll(party, member => member.GetArmy(world)));
        Arm([.. party.Zip(_troops).Where(member => member.First.IsComputer).Select(member => member.Second)], [.. party.Zip(_troops).Where(member => !member.First.IsComputer).SelectMany(member => member.Second.HeroDataList)]);
        _battle = new(Tables, [.. _troops.Select(troop => BoardTroop.Of(Tables, troop, isEnemy: false))],
            [.. new BattleNpcData(-1, _beast)._BossNpcList.Select((army, i) => BoardTroop.Of(Tables, army, i))], _rings, _beast.MaxVictoryCount, _seed);
        _battle.PairingEnded += group => _log.Add(VoBattLog.Write(group));
        _battle.Play();
    }

    static GameDataManager Tables => GameDataManager.GetInstance();

    public bool IsWon => _battle.Score.Verdict == MultiBattleResult.AttackersWon;

    /// <summary>Comrades whom the computer plays get weapons, armour and men as good as those of the players who take them along.</summary>
    public static void Arm(List<BattleUserData> comrades, List<BattleHeroData> players)
    {
        if (players.Count == 0)
            return;
        foreach (var comrade in comrades)
        {
            foreach (var (i, hero) in comrade.HeroDataList.Index())
            {
                var model = players[i % players.Count];
                (hero.SumNormalAttack, hero.SumSkillAttack, hero.SumMagicAttack) = (Math.Max(hero.SumNormalAttack, model.SumNormalAttack), Math.Max(hero.SumSkillAttack, model.SumSkillAttack), Math.Max(hero.SumMagicAttack, model.SumMagicAttack));
                (hero.SumNormalDefence, hero.SumSkillDefence, hero.SumMagicDefence) = (Math.Max(hero.SumNormalDefence, model.SumNormalDefence), Math.Max(hero.SumSkillDefence, model.SumSkillDefence), Math.Max(hero.SumMagicDefence, model.SumMagicDefence));
                hero.SoldierTitleID = Math.Max(hero.SoldierTitleID, model.SoldierTitleID);
                hero.SolderCount = hero.MaxSolderCount = Math.Max(hero.MaxSolderCount, model.MaxSolderCount);
            }
            comrade.Init();
        }
    }

    /// <summary>The raid costs the member an order and soldiers, and brings him his share.</summary>
    public NetObject Reward(Player member)
    {
        var raids = member.Today.Raids.GetValueOrDefault(_beast.idx);
        member.Today.Raids[_beast.idx] = raids + 1;
        member[MilitaryCommand] = Math.Max(0, member[MilitaryCommand] - 1);
        member.TakeLosses(_world, _battle.Troops[BoardGroup.Attacking].Find(troop => troop.Id == member.Id)!.Player!);
        Endings.Keep(_world, member, _beast.title, IsWon);
        NetObject reply = new()
        {
            { "C0", _rings }, { "C1", _troops.Select(ArmyState.Of).ToArray() }, { "C3", _room }, { "C4", _beast.idx }, { "C5", _seed }, { "C6", _battle.Score.Verdict },
        };
        if (IsWon)
            reply.Add("C2", GiveSpoils(member, isFull: raids == 0 || !member.RaidPack.IsOver(_world)));
        reply.Add("C8", member.Soldiers(_world));
        reply.Add("C10", member[MilitaryCommand]);
        reply.Add("C11", member.FreeOrders(_world));
        reply.Add("C99", _log.ToArray());
        return reply;
    }

    /// <summary>After the first raid of a day there are no things, and half of everything else.</summary>
    NetObject GiveSpoils(Player member, bool isFull)
    {
        member.Did(Deed.RaidsWon);
        if (member.Beaten.Add(_beast.GetCombatCountKey()) && _beast.EBattleCityID == StageBattles.EndOfTheRoad)
            Letters.Write(_world, member, LetterKind.LampBurns, []);
        NetObject spoils = [];
        if (isFull)
            GiveThings(member, spoils);
        var exploit = BattlePay.GetBattleExp(member.Level, _beast.NPCLevel, _beast.RequitalExploit, member.Research[ExploitResearch] + Hero.CityFeature(_world, member, ExploitFeature), member.GetGuildHelp(_world, GuildTech.Exploits));
        member.Earn(Exploit, isFull ? exploit : exploit / 2);
        spoils.Add("CE", member[Exploit]);
        foreach (var (kind, key, least, most) in new[]
        {
            (AwakenA, "A", _beast.AAwakeningCount, _beast.AMaxAwakeningCount), (AwakenB, "B", _beast.BAwakeningCount, _beast.BMaxAwakeningCount), (AwakenC, "C", _beast.CAwakeningCount, _beast.CMaxAwakeningCount),
        })
        {
            var count = isFull ? Draw(least, most) : Draw(Math.Max(1, least / 2), Math.Max(1, most / 2));
            member.Earn(kind, count);
            spoils.Add($"C{key}", member[kind]);
            spoils.Add($"CR{key}", count);
        }
        return spoils;
    }

    int Draw(int least, int most) => _world.Dice.Next(least, Math.Max(least, most) + 1);

    /// <summary>One of the beast's two chests, and now and then what else it has carried off.</summary>
    void GiveThings(Player member, NetObject spoils)
    {
        List<(int Place, int Count)> found = [];
        if (_world.Dice.NextDouble() < BattlePay.GetDropRate(member.Level, _beast.NPCLevel, _beast.DropItemRate))
            found.Add((_world.Dice.NextDouble() < _beast.ItemRate1 ? 0 : 1, 1));
        if (_world.Dice.NextDouble() < _beast.DropItemRate3)
            found.Add((2, _beast.ItemCount3));
        if (_world.Dice.NextDouble() < _beast.DropItemRate4)
            found.Add((3, _beast.ItemCount4));
        if (found.Count == 0)
            return;
        var things = found.ConvertAll(thing => new Spoil((AllResourceType)_beast.EItemType[thing.Place], _beast.EItemID[thing.Place], thing.Count));
        spoils.Add("CIA", new NetArray(things.Select(thing => member.GiveItem(thing.Kind, thing.Id, thing.Count))));
        spoils.Add("CITA", things.Select(thing => thing.Kind == NormalItem ? ThingToUse : (int)thing.Kind).ToArray());
        spoils.Add("CIIA", things.Select(thing => thing.Id).ToArray());
        spoils.Add("CICA", things.Select(thing => thing.Count).ToArray());
        spoils.Add("DA", Array.Empty<double>());
    }
}

public sealed partial class Player
{
    /// <summary>Until when every raid brings the full share.</summary>
    [JsonPropertyName("RaidPackEnd")]
    public Term RaidPack { get; set; }
}
