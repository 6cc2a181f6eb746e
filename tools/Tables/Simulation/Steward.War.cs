using Tamberlow.Net;
using Tamberlow.Server;
using Stages = Tamberlow.Sheets.Stages;

namespace Tamberlow.Simulation;

// Soldiers, and all that one can fight.
public sealed partial class Steward
{
    /// <summary>Victories of ten that are sure enough, those that leave hope, and how far the levels of enemies may be from the player's.</summary>
    const int Sure = 7, Hopeful = 3, Apart = 8, Plenty = 20;

    /// <summary>Armies that were too strong, with the strength of the player's own at that time.</summary>
    readonly Dictionary<int, double> _tooStrong = [];

    /// <summary>Those of them who were so when the player came back.</summary>
    HashSet<int> _stubborn = [];

    /// <summary>An army waits that can be beaten with full ranks only.</summary>
    bool _isHardAhead;

    int Missing => Fighters.Sum(hero => hero.MaxSoldiers(_world, Player) - hero.Soldiers);

    bool IsReady => Missing < Fighters.Sum(hero => hero.MaxSoldiers(_world, Player)) / 4;

    /// <summary>Somebody could be fought now, if there were food for soldiers.</summary>
    public bool IsUnarmed => Player[MilitaryCommand] > 0 && !IsReady && Player[Food] < Missing * PriceOfASoldier / 4;

    double PriceOfASoldier =>
        Player.LevelOf(BuildingIdx.Barracks) < 1
        ? 1 : 1 / RecruitPrices.GetSoldiersPerFood(Player.LevelOf(BuildingIdx.Barracks), Player.Research[RecruitPrices.FoodResearch]);

    /// <summary>Food for so many battles with full ranks.</summary>
    double Provisions(int battles) => battles * Fighters.Sum(hero => hero.MaxSoldiers(_world, Player)) * PriceOfASoldier;

    /// <summary>So many battles are fed before anything is built.</summary>
    const int Fed = 6;

    /// <summary>And so many before a harvest is sold: whoever plays longer fights more.</summary>
    int Saved => _habit.Sittings.Sum(sitting => sitting.Minutes) / 5;

    /// <summary>Coin for the food of the next battles.</summary>
    int Rations => Player.LevelOf(BuildingIdx.Market) < 1 ? 0
        : Math.Max(0, (int)((Provisions(Math.Min(Player[MilitaryCommand], Fed)) - Player[Food]) * Market.Visit(_world, Player.City).FoodPrice));

    bool Draft() => Missing > 0 && Player.LevelOf(BuildingIdx.Barracks) > 0 && Player.Today.Drafts < Tables.GetWorldConfig().DailyFreeDraftCount
        && Soldiers.SecondsToDraft(_world, Player) == 0 && Ask("Building.FREE");

    /// <summary>Food buys soldiers; when there is too little, coin buys food first.</summary>
    bool Recruit()
    {
        _isHardAhead &= Missing > 0;
        if (IsReady && !_isHardAhead || Player.LevelOf(BuildingIdx.Barracks) < 1)
            return false;
        var count = Math.Min(Missing, (int)(Player[Food] / PriceOfASoldier));
        return count > Missing / 4
            ? Ask("Building.BUY", new() { { "C1", count } }) : Trade((int)(Missing * PriceOfASoldier) - Player[Food] + 1, isCheap: false);
    }

    bool FillRanks() =>
        Missing == 0 || Player.LevelOf(BuildingIdx.Barracks) > 0 && Missing * PriceOfASoldier <= Player[Food]
        && Ask("Building.BUY", new() { { "C1", Missing } });

    bool BuyOrders() => Player[MilitaryCommand] == 0 && IsWorth(Tables.GetSpendData(Player.Today.CommandsBought)!.MilitaryCommandGold, 5)
        && Ask(new BuyOrders { Count = 1, IsAdvertised = false });

    /// <summary>Whoever runs short of food thinks of a farm before the next battle.</summary>
    bool Forage() => Player[Food] < Provisions(Saved) && TakeSite(SiteKind.Farm);

    bool TakeSite() => TakeSite(SiteKind.Farm, SiteKind.Mine);

    /// <summary>The richest farm or mine whose guards can be beaten.</summary>
    bool TakeSite(params SiteKind[] kinds)
    {
        if (!CanMarch)
            return false;
        foreach (var kind in kinds)
        {
            if (!IsOpen(Player, kind.Opens) || Player.GetHoldings(_world, kind).Count >= kind.MostFor(Tables.GetPlayerTitleData(Player.Title)!))
                continue;
            var city = Tables.GetCity(Player.City)!;
            var best = Enumerable.Range(1, kind.CountAround(city)).Select(number => new Site(kind, city, number))
                .Where(site => site.GetHolder(_world) is null && CanBeat(site.Guard.idx)).MaxBy(site => site.Yield);
            if (best is not null)
                return Fight($"{kind.Name}.OCCUPATION", new() { { kind.Key, (double)best.Id } });
        }
        return false;
    }

    bool CanMarch => IsReady && Player[MilitaryCommand] > 0 && !Player.IsTired(WaittingTimeType.Battle);

    bool Fight(Message message)
    {
        _seconds = Battle;
        return Ask(message);
    }

    bool Fight(string command, NetObject data)
    {
        _seconds = Battle;
        return Ask(command, data);
    }

    /// <summary>What the game tells before a battle: how many of ten one would win. Too strong an army is left alone until one is stronger.</summary>
    bool CanBeat(int army)
    {
        var own = Player.GetArmy(_world);
        if (IsTooStrong(army, own))
            return false;
        if (Server.Scouts.GetOdds(own, army) >= Sure)
            return true;
        if (Missing > 0 && Server.Scouts.GetOdds(InFullRanks(Player), army) >= Sure)
            _isHardAhead = true;
        else
            _tooStrong[army] = StrengthOf(own);
        return false;
    }

    bool IsTooStrong(int army, BattleUserData own) => _tooStrong.GetValueOrDefault(army) * 1.02 > StrengthOf(own);

    static double StrengthOf(BattleUserData army) =>
        army.HeroDataList.Sum(hero => (double)hero.MaxSolderCount * (hero.SumNormalAttack + hero.SumSkillAttack + hero.SumMagicAttack + hero.SoldierTitleID));

    VoGdBattleArmy? NextOnTheRoad => Unbeaten.FirstOrDefault(army => !Stages.IsAside(army.PositionID));

    /// <summary>Or it may open: nobody gives up before he has thought about it, if he ever does.</summary>
    bool IsRoadOpen =>
        NextOnTheRoad is { } next
        && (!IsTooStrong(next.idx, Player.GetArmy(_world)) || IsRiddle(next) && !_tried.Contains(Riddle(next)) && Kept([Ponder]).Length > 0);

    /// <summary>Whoever grows fast waits for that, until he knows some formations or an army has stopped him for an evening.</summary>
    bool IsRiddle(VoGdBattleArmy army) => _tooStrong.ContainsKey(army.idx) && (_stubborn.Contains(army.idx) || Formations.Length > 1);

    static string Riddle(VoGdBattleArmy army) => $"ponder {army.idx}";

    IEnumerable<VoGdBattleArmy> Unbeaten => Tables.GetBattleArmyList().Where(army => !Player.Beaten.Contains(army.idx) && StageBattles.CanReach(Player, army));

    /// <summary>The next army in the way that can be beaten.</summary>
    bool Advance() => CanMarch && Fight(Unbeaten.FirstOrDefault(army => CanBeat(army.idx)));

    /// <summary>Or else the best of those that were, for exploit.</summary>
    bool FightStage()
    {
        if (!CanMarch)
            return false;
        if (Advance())
            return true;
        var beaten = Tables.GetBattleArmyList().Where(army => Player.Beaten.Contains(army.idx)
            && Player.Today.Attacks.GetValueOrDefault(army.idx) < army.MaxBattleCount && StageBattles.CanReach(Player, army));
        return Fight(beaten.OrderByDescending(army => army.DefaultExploit).FirstOrDefault(army => CanBeat(army.idx)));
    }

    bool Fight(VoGdBattleArmy? army)
    {
        var heroes = Player.Heroes.Count;
        if (army is null || !Fight(new AttackArmy { Army = army.idx, IsPaid = false, IsAdvertised = false }))
            return false;
        Lords += Player.Heroes.Count - heroes;
        return Rejoice();
    }

    /// <summary>How many beaten lords have joined.</summary>
    public int Lords { get; private set; }

    /// <summary>What the scouts tell of the next army on the road, be it for the best line-up that he can think of.</summary>
    public int LookAhead()
    {
        return NextOnTheRoad is null ? 10 : Odds(Think(Formations.MaxBy(Odds)!, Odds));

        int Odds(Idea idea) => Imagine(idea, NextOnTheRoad.idx);
    }

    /// <summary>How many armies of a level the scouts look at.</summary>
    const int Scouted = 4;

    /// <summary>The level of the armies against which he would win every other battle, on the road or not.</summary>
    public int FindMatch()
    {
        var own = InFullRanks(Player);
        var levels = Tables.GetBattleArmyList().GroupBy(army => Tables.GetBattleNpcReadonly(army.idx)!.NPCLevel).OrderBy(level => level.Key).ToArray();
        var low = 0;
        var high = levels.Length - 1;
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            var isMatch = levels[middle].Take(Scouted).Average(army => Server.Scouts.GetOdds(own, army.idx)) >= 5;
            (low, high) = isMatch ? (middle, high) : (low, middle - 1);
        }
        return levels[low].Key;
    }

    const int Visits = 12;

    /// <summary>The same of people whose cities have this level, on average.</summary>
    public int LookAround(int level)
    {
        var own = InFullRanks(Player);
        return (int)Math.Round(_world.Players.Where(other => other.IsComputer).OrderBy(other => Math.Abs(other.Level - level))
            .Take(Visits).Average(other => Server.Scouts.GetOdds(own, InFullRanks(other))));
    }

    BattleUserData InFullRanks(Player player) => player.GetArmy(_world, player.LineUp.Heroes, (_, most) => most);

    /// <summary>Line-ups that somebody tries before he gives up.</summary>
    const int Ideas = 12;

    /// <summary>
    /// Before an army that is too strong, another formation may help; scouts tell. Where none does and there is hope, the player thinks of
    /// other places and other heroes too, once in a sitting, if the army has stopped him before. After the battle these are as usual, but
    /// whoever has found a good formation stays with it.
    /// </summary>
    bool Ponder()
    {
        if (!CanMarch || NextOnTheRoad is not { } army || !IsRiddle(army) || !IsFirstTime(Riddle(army)))
            return false;
        var usual = Usual;
        var tried = 0;
        var best = Formations.MaxBy(Try)!;
        if (Imagine(best, army.idx) is >= Hopeful and < Sure && _stubborn.Contains(army.idx) && IsFirstTime("thinking"))
            best = Think(best, Try);
        var thinking = tried * Click;
        if (Imagine(best, army.idx) >= Sure)
        {
            Take(best);
            if (FillRanks())
                Fight(army);
            Take(usual with { Formation = best.Formation });
        }
        _seconds += thinking;
        return true;

        int Try(Idea idea)
        {
            tried++;
            return Imagine(idea, army.idx);
        }
    }

    /// <summary>A formation, and the hero on each place; 0 for none.</summary>
    sealed record Idea(int Formation, double[] Heroes)
    {
        /// <summary>Newcomers, and those whose equipment they wear.</summary>
        public (double Newcomer, double Leaver)[] ChangesFrom(Idea usual) => [.. Heroes.Except(usual.Heroes).Zip(usual.Heroes.Except(Heroes))];

        /// <summary>Two heroes change places, or one goes to an empty place.</summary>
        public Idea Exchange(int place, int other) =>
            this with { Heroes = [.. Heroes.Select((hero, i) => i == place ? Heroes[other] : i == other ? Heroes[place] : hero)] };

        public Idea Replace(double hero, double other) => this with { Heroes = Array.ConvertAll(Heroes, id => id == hero ? other : id) };
    }

    Idea Usual => new(Player.LineUp.Formation, Player.LineUp.Heroes);

    Idea[] Formations =>
        [.. Tables.GetBattleFormationData().Where(formation => Server.LineUps.Knows(Player, formation))
            .Select(formation => Usual with { Formation = formation.idx })];

    void Take(Idea idea)
    {
        foreach (var (newcomer, leaver) in idea.ChangesFrom(Usual))
            Ask(new ExchangeEquipment { Hero = newcomer, Other = leaver });
        Ask(new ChooseFormation { Formation = idea.Formation, LineUp = Player.LineUp.Id });
        var places = Enumerable.Range(1, Server.LineUp.Places).Where(place => idea.Heroes[place - 1] > 0).ToArray();
        March(Array.ConvertAll(places, place => Player.GetHero(idea.Heroes[place - 1])), places);
    }

    /// <summary>Changes one thing after the other, and keeps what is no worse, until that is enough.</summary>
    Idea Think(Idea idea, Func<Idea, int> odds)
    {
        var best = odds(idea);
        for (var i = 0; i < Ideas && best < Sure; i++)
            if (Vary(idea) is var other && odds(other) is var better && better >= best)
            {
                idea = other;
                best = better;
            }
        return idea;
    }

    /// <summary>So much weaker may be whoever is the right answer to an army.</summary>
    const double Fitter = 1.5;

    /// <summary>Another formation, another place for a hero, or somebody from home in his.</summary>
    Idea Vary(Idea idea)
    {
        var dice = _world.Dice;
        var hero = dice.Pick(Player.Heroes.FindAll(hero => idea.Heroes.Contains(hero.Id)), _ => 1);
        var others = Player.Heroes.FindAll(other => StrengthOf(other) * Fitter > StrengthOf(hero)
            && !Player.Heroes.Exists(one => idea.Heroes.Contains(one.Id) && RowOf(one) == RowOf(other)));
        return dice.Next(4) switch
        {
            0 => idea with { Formation = dice.Pick(Formations, _ => 1).Formation },
            1 when others.Count > 0 => idea.Replace(hero.Id, dice.Pick(others, _ => 1).Id),
            _ => idea.Exchange(Array.IndexOf(idea.Heroes, hero.Id), dice.Next(Server.LineUp.Places)),
        };
    }

    /// <summary>What scouts would tell, if newcomers wore what those have worn whose places they take.</summary>
    int Imagine(Idea idea, int army)
    {
        var changes = idea.ChangesFrom(Usual);
        Exchange();
        var own = Player.GetArmy(_world, idea.Heroes, (_, most) => most);
        Exchange();
        own.FormationId = idea.Formation;
        return Server.Scouts.GetOdds(own, army);

        void Exchange()
        {
            foreach (var item in Player.Items)
                if (Array.Find(changes, change => item.Wearer == change.Newcomer || item.Wearer == change.Leaver) is var (newcomer, leaver) && newcomer > 0)
                    item.Wearer = item.Wearer == newcomer ? leaver : newcomer;
        }
    }

    /// <summary>Ten fights a day, the prize, and gear for it.</summary>
    bool FightInArena()
    {
        var rules = Tables.ArenaConfig();
        var arena = Player.Arena;
        if (Player.Level < rules.JoinLevel)
            return false;
        if (arena.Season != ArenaRanking.SeasonOf(_world) || arena.Rivals.Length == 0)
            return IsFirstTime("arena") && Ask("Colosseum.INFO");
        if (Player.Today.ArenaFights < rules.BattleCount && arena.RestEnds <= _world.Milliseconds)
            return Fight("Colosseum.BATTLE", new() { { "C1", arena.Rivals[_world.Dice.Next(arena.Rivals.Length)] } });
        return !arena.IsPaid && arena.Points >= rules.MinRequitalPoint && Ask("Colosseum.REQUITAL", new() { { "C1", 0 } }) || ArmForArena();
    }

    /// <summary>Opens places, and buys the best that the points are enough for and that is better than what is worn.</summary>
    bool ArmForArena()
    {
        var rules = Tables.ArenaConfig();
        var points = Player[ColPoint];
        int[] places = [0, rules.NeedPointOpenSlot2, rules.NeedPointOpenSlot3, rules.NeedPointOpenSlot4, rules.NeedPointOpenSlot5];
        if (Player.ArenaGear.FirstOrDefault(gear => gear.Value > 0
            && Fighters.Exists(hero => Weakest(hero).Price < PriceOf(gear.Key))) is { Value: > 0 } stored)
        {
            var wearer = Fighters.MinBy(hero => Weakest(hero).Price)!;
            return Ask(new PutOnArenaGear { Hero = wearer.Id, Gear = stored.Key, Place = Weakest(wearer).Place });
        }
        if (Fighters.Find(hero => Array.IndexOf(hero.ArenaGear, -1) is > 0 and var place && places[place] <= points) is { } confined)
            return Ask(new OpenArenaPlace { Hero = confined.Id, Place = Array.IndexOf(confined.ArenaGear, -1) + 1 });
        var offer = Tables.ArenaShop().Where(offer => offer.ColoPoint <= points && Fighters.Exists(hero => Weakest(hero).Price < offer.ColoPoint))
            .MaxBy(offer => offer.ColoPoint);
        return offer is not null && Ask("Colosseum.BUYITEM", new() { { "C1", offer.idx } });

        static int PriceOf(int gear) => gear == 0 ? 0 : Tables.ArenaShop().Find(offer => offer.SellItemID == gear)!.ColoPoint;
        static (int Price, int Place) Weakest(Hero hero) =>
            hero.ArenaGear.Index().Where(place => place.Item >= 0).Select(place => (PriceOf(place.Item), place.Index + 1)).Min();
    }

    /// <summary>Dice offer other talents for the arena, as often as that is free; the better ones are kept.</summary>
    bool TryTalents()
    {
        if (Player.Level < Tables.ArenaConfig().JoinLevel)
            return false;
        if (Fighters.Find(hero => hero.ArenaTried?.Sum() > hero.ArenaTalents.Sum()) is { } lucky)
            return Ask("Colosseum.SETRANDOMSTAT", new() { { "C1", lucky.Id } });
        return Player.Today.ArenaTrials < Tables.ArenaConfig().DefaultRandomCount
            && Ask("Colosseum.RANDOM", new() { { "C1", Fighters.MinBy(hero => hero.ArenaTalents.Sum())!.Id } });
    }

    /// <summary>Gathers a party against the greatest beast that has been seen, and waits a minute or two for it to fill.</summary>
    bool Raid()
    {
        if (!CanMarch || HarbourWars.Of(_world, Player)?.Has(Player) == true)
            return false;
        var beast = Tables.GetBattleBosses()
            .FindAll(beast => Player.Beaten.Contains(beast.FrontEBattleArmyID)
                && Player.Today.Raids.GetValueOrDefault(beast.idx) < 1 && beast.NPCLevel <= Player.Level + 1)
            .MaxBy(beast => beast.NPCLevel);
        if (beast is null || !IsFirstTime($"raid {beast.idx}") || !Ask(new FoundParty { Beast = beast.idx, Level = 0, Option = 1, StartsWhenFull = true }))
            return false;
        var before = Ledger.Count(Player);
        for (_seconds = Battle; Raids.RoomOf(_world, Player) is not null && _seconds < 4 * Battle; _seconds++)
            Pass(1);
        Ledger.Note("raid", before, Ledger.Count(Player));
        return Raids.RoomOf(_world, Player) is not { IsReady: true } || Ask("CBattle.START");
    }

    /// <summary>A few clicks a day: crosses to the contested colonies, and takes what they have to give.</summary>
    bool VisitColonies()
    {
        if (Player.Level < Colonies.Config.NeedLevel || Player.Country == 0)
            return false;
        if (Player.Camp is not { } camp)
            return Ask("ColonyCity.INFO");
        return SpendMedals() || PlunderColony(camp) || camp.Colony < Colonies.FirstContested && March(camp, Colonies.FindRoad(_world, camp.Colony));
    }

    /// <summary>Attacks whoever is smaller and near, as long as there are trumpets: every morning brings others.</summary>
    bool FightInColonies()
    {
        if (Player.Camp is not { } camp || camp.Colony < Colonies.FirstContested)
            return false;
        var near = Colonies.FindColony(camp.Colony).Neighbours.Where(colony => colony >= Colonies.FirstContested).ToHashSet();
        var enemy = _world.Players.Where(other => other.Camp is { } theirs && near.Contains(theirs.Colony)
            && other.Country != Player.Country && other.Level < Player.Level)
            .MinBy(other => other.Level);
        if (enemy is null)
            return March(camp, Colonies.FindRoad(_world, camp.Colony));
        if (Enumerable.Range(1, 3).Where(kind => Player[ColonyRankings.ChargeOf(kind)] > 0).FirstOrDefault() is > 0 and var charge)
            return Ask(new BlastCamp { Camp = enemy.Id, Charge = charge, Page = 0 });
        return IsReady && Player[Trumpet] > 0 && Fight(new AttackCamp { Camp = enemy.Id, Colony = enemy.Camp!.Colony, Page = 0 });
    }

    /// <summary>Saves for the piece of equipment that would help most; who has them all buys the dearest chest.</summary>
    bool SpendMedals()
    {
        var offers = Tables.GetMedalShopItem().FindAll(offer => ColonyStores.LeftOf(_world, Player, offer) > 0);
        var wish = offers.Where(offer => offer.EItemTypeID == (int)PartsItem)
            .Select(offer => (Offer: offer, Gain: GainOf(new() { Type = offer.EItemTypeID, Kind = offer.EItemID }, SmithLevel)))
            .Where(choice => choice.Gain > 0).OrderByDescending(choice => choice.Gain).FirstOrDefault().Offer
            ?? offers.FindAll(offer => offer.EItemTypeID == (int)BoxItem).MaxBy(offer => offer.NeedMedal);
        return wish is not null && wish.NeedMedal <= Player[Medal] && Ask("ColonyShop.BUY", new() { { "C1", wish.idx } });
    }

    /// <summary>Fresh carts take the place of tired ones as long as there are some.</summary>
    bool March(Camp camp, int colony) => camp.MovesAt <= _world.Milliseconds ? Ask("Colony.MOVE", new() { { "C1", colony } })
        : Player[Cart] >= Colonies.Config.MigrationCart && Ask("Colony.INITMOVETIME");

    /// <summary>Forts and the heartland give something some times a day, and the carts carry the camp from one to the next.</summary>
    bool PlunderColony(Camp camp)
    {
        if (HasSpoils(camp.Colony))
        {
            var coin = Colonies.FindColony(camp.Colony).DefaultPlunderCoin;
            var way = Enumerable.Range(1, 3).Select(way => Tables.GetPlunderType(way)!)
                .Last(way => IsWorth(way.NeedPoint, 10) && way.NeedPoint * CoinForGold <= (way.ResourcPN - 1) * coin + way.AddResource);
            return Ask(new PlunderColony { Colony = camp.Colony, Way = way.idx });
        }
        var next = Colonies.FindColony(camp.Colony).Neighbours.FirstOrDefault(HasSpoils);
        return next > 0 && March(camp, next);

        bool HasSpoils(int colony) =>
            Colonies.FindColony(colony).DefaultPlunderCoin > 0 && Player.Today.Plundered.GetValueOrDefault(colony) < Colonies.Config.MaxPlunder
            && camp.PlunderedUntil.GetValueOrDefault(colony) <= _world.Milliseconds;
    }

    /// <summary>Comes to the harbour, and strengthens his side with what exploit he can spare.</summary>
    bool FightHarbourWar()
    {
        if (Player.Level < Tables.GetFeatureUnlockLevel("HARBOURWAR") || HarbourWars.Of(_world, Player) is not { } war)
            return false;
        if (!war.Has(Player))
            return IsReady && IsFirstTime("harbour war") && Ask("Harbor.JOIN");
        var harbour = _world.Harbours.Find(_world.HarbourWars.First(one => one.Value == war).Key)!.Data;
        return war.Start - _world.Milliseconds > 60_000 && war.SideOf(Player) is { } side
            && side.Attack + side.Defence + Percents <= harbour.MaxAttackBuff + harbour.MaxDefenceBuff
            && Player[Exploit] > 3 * Percents * harbour.GetPriceOfStrength(Player.Level) && Ask(new StrengthenSide { Payment = 1, Kind = 0, Count = Percents });
    }

    /// <summary>So many are bought at once for the fight at the harbour.</summary>
    const int Percents = 5;

    bool Conquer()
    {
        if (!CanAttack || !IsOpen(Player, FeatureLevelLimit.CONQUER) || Player.Today.Conquests >= Tables.GetWorldConfig().DayConquestCount
            || Player.GetVassals(_world).Count >= Tables.GetPlayerTitleData(Player.Title)!.PartsCityCount)
            return false;
        var other = FindPrey(other => other.City == Player.City && other.Lord == 0 && IsOpen(other, FeatureLevelLimit.CONQUER), below: Player.Level);
        return other is not null && Fight("Area.OCCUPATION", new() { { "A1", other.Id } });
    }

    /// <summary>In this sitting.</summary>
    int _attacks;

    /// <summary>Who does not love war leaves it at two.</summary>
    int MostAttacks => _habit.War > _habit.City ? 8 : 2;

    /// <summary>Attacks on foreigners everywhere, for their stores and for fame.</summary>
    bool Attack()
    {
        if (!CanAttack || !IsOpen(Player, FeatureLevelLimit.ATTACK) || _attacks >= MostAttacks)
            return false;
        var other = FindPrey(other => other.Country != Player.Country && IsOpen(other, FeatureLevelLimit.ATTACK)
            && Player.FameRests.GetValueOrDefault(other.Id) <= _world.Milliseconds);
        _attacks++;
        return other is not null && Fight("Area.ATTACK", new() { { "A1", other.Id } });
    }

    bool CanAttack => CanMarch && _world.Season != (int)SeasonIdx.Winter;

    /// <summary>Of a few people of about his size, the greatest whom the player can beat.</summary>
    /// <param name="below">by how many levels somebody may be smaller</param>
    Player? FindPrey(Func<Player, bool> isFit, int below = Apart)
    {
        var own = Player.GetArmy(_world);
        return _world.Players.Where(other => other.IsComputer && other.Level >= Player.Level - below
            && other.Level <= Player.Level + Apart && other.ProtectedFor(_world) == 0 && isFit(other))
            .OrderBy(_ => _world.Dice.Next()).Take(Looks)
            .OrderByDescending(other => other.Level).FirstOrDefault(other => Duel.Play(own, other.GetDefence(_world), other.Level).IsVictory);
    }
}
