using Tamberlow.Net;
using Tamberlow.Server;
using Tamberlow.Sheets;

namespace Tamberlow.Simulation;

// Heroes: who serves, what they wear, what they learn.
public sealed partial class Steward
{
    const int Book = 1006, Hammer = 1013, Plan = 1001, BySword = 1, MostBlows = 10, Good = 3;

    static readonly AllResourceType[] Awakeners = [AwakenA, AwakenB, AwakenC];

    static VoGdHero RowOf(Hero hero) => Tables.GetHeroData(hero.Kind)!;

    static VoGdSoldier TroopOf(Hero hero) => Tables.GetSolderData(hero.SoldierKind)!;

    List<Hero> Fighters => Player.Heroes.FindAll(hero => Player.LineUp.Heroes.Contains(hero.Id));

    int Places => Tables.GetBattlePresetData(Player.LineUp.Number)!.GetSlots(Player.LevelOf(BuildingIdx.Lab));

    /// <summary>
    /// Anybody while the line-up has gaps or the story asks for it, then only those who will be better than its weakest; whoever
    /// will be much better is worth half of the coin.
    /// </summary>
    bool Hire()
    {
        if (Player.OffersUntil <= _world.Milliseconds)
            return Player.LevelOf(BuildingIdx.TrainingSchool1) > 0 && Ask("Hero.SCOUTLIST", new() { { "H1", false } });
        var weakest = Player.Heroes.Count < Places || Mission?.EQuestGroupID == (int)Deed.HeroesRecruited ? 0 : Fighters.Min(Promise);
        var found = Player.Offers.Where(offer => Promises(offer) > weakest
            && Price(offer) <= (weakest == 0 ? Player[Coin] : Promises(offer) > Better * weakest ? Math.Max(Spare, Player[Coin] / 2) : Spare)).MaxBy(Promises);
        if (found is null)
            return false;
        if (Player.Heroes.Count < Player.HeroPlaces)
            return Ask("Hero.RECRUIT", new() { { "H1", found.Id } });
        var parting = Player.Heroes.Except(Fighters).MinBy(Promise);
        return parting is not null && Promise(parting) < Promises(found) && Ask("Hero.FIRE", new() { { "H1", parting.Id } });

        double Promises(Offer offer)
        {
            var row = Tables.GetHeroData(offer.Kind)!;
            return Strength(Awakened(row), Tables.GetSolderData(row.ESoldierID)!, Player.Level, learned: 0);
        }

        int Price(Offer offer) => Tables.GetHeroData(offer.Kind)!.GetRecruitPrice(Player.Level, Player.Heroes.Count);
    }

    /// <summary>What a hero's soldiers are worth, whatever he wears.</summary>
    static double StrengthOf(Hero hero) => Strength(RowOf(hero), TroopOf(hero), hero.Level, Learned(hero)) * hero.GetRank();

    /// <summary>And what they will be worth when he has awakened and is as old as the city.</summary>
    double Promise(Hero hero) => Strength(Awakened(RowOf(hero)), TroopOf(hero), Player.Level, Learned(hero));

    static VoGdHero Awakened(VoGdHero row) => Tables.GetHeroData(row.AwakeningEHeroID) is { } next ? Awakened(next) : row;

    static int Learned(Hero hero) => hero.Leadership + hero.Courage + hero.Intelligence;

    /// <summary>Each point of a talent deals a little more, and suffers a little less.</summary>
    const double OfAPoint = 0.01;

    static double Strength(VoGdHero row, VoGdSoldier troop, int level, int learned) =>
        Math.Pow(1 + OfAPoint, (row.LeaderShip + row.Brave + row.Intellect + learned) / 3.0)
        * row.GetMaxSoldiers(level) * (troop.NormalAttack + troop.SkillAttack + troop.MagicAttack);

    /// <summary>The best of each kind of soldiers first.</summary>
    List<Hero> Choose(Func<Hero, double> worth) => [.. Player.Heroes.DistinctBy(RowOf).GroupBy(hero => TroopOf(hero).ESoldierTypeID)
        .SelectMany(kind => kind.OrderByDescending(worth).Select((hero, place) => (hero, place)))
        .OrderBy(choice => choice.place).ThenByDescending(choice => worth(choice.hero)).Take(Places).Select(choice => choice.hero)];

    /// <summary>Whom the player cares for: those who fight, and those at home who will do so better.</summary>
    List<Hero> Pupils => [.. Choose(Promise).Union(Fighters)];

    /// <summary>The best of each kind of soldiers go to battle, until somebody at home is clearly better than one of them.</summary>
    bool LineUp()
    {
        var best = Choose(StrengthOf);
        if (Fighters.Count == best.Count && best.Except(Fighters).All(hero => StrengthOf(hero) < Better * Fighters.Min(StrengthOf)))
            return false;
        var places = Tables.GetBattleFormationData(Player.LineUp.Formation)!.OpenSlotIndecies;
        return March([.. FairPlayer.FrontFirst(Tables, best, RowOf)], places) && Ask("BFormation.PRESET", new() { { "B1", Player.LineUp.Id } });
    }

    const double Better = 1.2;

    bool March(Hero[] heroes, int[] places) =>
        Ask(new ArrangeLineUp { LineUp = Player.LineUp.Id, Heroes = Array.ConvertAll(heroes, hero => hero.Id), Places = places[..heroes.Length] });

    static double Worth(Item item, Hero hero) => item.ToGame().GetWorth(TroopOf(hero).Blow);

    static VoGdPartsItem? Equipment(Item item) => item.Type == (int)PartsItem && Tables.GetPartItemData(item.Kind) is { IsComposition: not 1 } row ? row : null;

    /// <summary>Those who march wear the best, also what somebody at home has worn.</summary>
    bool Dress()
    {
        var marching = Player.LineUp.Heroes.ToHashSet();
        var spare =
            Player.Items.FindAll(item => (item.Wearer == 0 || !marching.Contains(item.Wearer)) && Equipment(item) is { } row && row.WearLevel <= Player.Level);
        foreach (var hero in spare.Count > 0 ? Fighters : [])
            foreach (var kind in spare.GroupBy(item => Equipment(item)!.EPartsTypeID))
            {
                var worn = Player.Items.Find(item => item.Wearer == hero.Id && Equipment(item)!.EPartsTypeID == kind.Key);
                var best = kind.MaxBy(item => Worth(item, hero))!;
                if (Worth(best, hero) > (worn is null ? 0 : Worth(worn, hero)))
                    return Ask(new PutOnItem { Hero = hero.Id, Item = best.Id });
            }
        return false;
    }

    /// <summary>Heroes train while the player sleeps, for as long as he can pay.</summary>
    bool Teach()
    {
        if (Player.LevelOf(BuildingIdx.TrainingSchool1) < 1
            || Player.Heroes.Count(hero => hero.Training is not null) >= Player.TrainingSlots + Player.Rights.TrainingProgressCount)
            return false;
        var hero = Player.Heroes.Where(hero => hero.Training is null && hero.Level < Player.Level).OrderByDescending(Pupils.Contains).ThenBy(hero => hero.Exp)
            .FirstOrDefault();
        var longest = Enumerable.Range(1, 4).Last(time => Tables.GetTrainingTimeData(time)!.GetPrice(Player.Level) is var price && price.Coin <= Spare / 4
            && price.Exploit <= Player[Exploit] / 4);
        return hero is not null && Ask(new StartTraining { Hero = hero.Id, Length = longest, Intensity = BySword });
    }

    /// <summary>Lessons from books, or for exploit. Who has many books teaches those too who stay at home.</summary>
    bool Learn()
    {
        var books = Player.FindStack(NormalItem, Book)?.Count ?? 0;
        var lesson = Schools.Lesson(Player.LevelOf);
        var pupil = Player.IsTired(WaittingTimeType.Training) ? null : (books > Plenty ? Player.Heroes : Pupils).Find(hero => hero.Training is not null
            && Player.Today.Lessons.GetValueOrDefault(hero.Id) < Tables.GetWorldConfig().MaxHeroExpUpCount
            && Tables.GetCurrentLevel(hero.Exp + lesson) <= Player.Level);
        return pupil is not null && (books > 0 || Player[Exploit] >= 4 * Tables.GetTrainingNeedRes(Player.Level)!.NeedExploit)
            && Ask(new ReadBooks { Hero = pupil.Id, Lessons = 1 });
    }

    /// <summary>
    /// Gives what a hero needs to awaken, and changes one kind of gift for another when only one is short. Those at home wait until
    /// all who fight lead good soldiers.
    /// </summary>
    bool Awaken()
    {
        if (!IsOpen(Player, FeatureLevelLimit.ASCENSION))
            return false;
        foreach (var hero in (Fighters.TrueForAll(hero => TroopOf(hero).Tier >= Good) ? Player.Heroes : Pupils)
            .OrderByDescending(Choose(Promise).Contains).ThenByDescending(StrengthOf)
            .Where(hero => RowOf(hero) is { AwakeningLevel: < 2 } row && Tables.GetHeroData(row.AwakeningEHeroID) is not null))
        {
            int[] needed = [RowOf(hero).AAwakeningItem, RowOf(hero).BAwakeningItem, RowOf(hero).CAwakeningItem];
            var missing = needed.Zip(hero.Gifts, Awakeners.Select(kind => Player[kind])).Select(gift => gift.First - gift.Second - gift.Third).ToArray();
            if (missing.Max() <= 0)
                return (hero.Gifts.SequenceEqual(needed)
                    || Ask(new GiveToHero { Hero = hero.Id, Insignia = needed[0], Wine = needed[1], Bread = needed[2] }))
                    && Ask("Hero.AWAKENING", new() { { "H1", hero.Id } });
            if (Player.LevelOf(BuildingIdx.Market) > 0 && Exchange(missing))
                return true;
        }
        return false;
    }

    bool Exchange(int[] missing)
    {
        var get = Array.IndexOf(missing, missing.Max());
        var give = Array.IndexOf(missing, missing.Min());
        var count = (missing[get] + 3) / 4 * 4;
        return get != give && Tables.GetRates((int)Awakeners[get])!.GetPrice(Awakeners[give], count) is { } price && price <= -missing[give]
            && Ask(new ExchangeGoods { Give = (int)Awakeners[give], Get = (int)Awakeners[get], Count = count, Price = price });
    }

    /// <summary>The cheapest blows first; a few at a time. When all that is worn is finished, the smith works on what may take its place.</summary>
    bool Enhance()
    {
        var armoury = SmithLevel;
        if (armoury == 0 || Player.IsTired(WaittingTimeType.Strength))
            return false;
        var piece = Player.Items.Where(item => item.Wearer > 0 && item.Level < armoury && Equipment(item)!.IsReinforcement == 1)
            .MinBy(item => SmithPrices.GetSteps(item.ToGame(), 1)) ?? FindHeir(armoury);
        var steps = piece is null ? 0 : Enumerable.Range(1, Math.Min(Math.Min(MostBlows, Forge.CountBlows(_world, Player)), armoury - piece.Level))
            .TakeWhile(steps => SmithPrices.GetSteps(piece.ToGame(), steps) <= Spare / 3).LastOrDefault();
        return steps > 0 && Ask(new EnhanceItem { Item = piece!.Id, IsSure = 0, Blows = steps });
    }

    int SmithLevel => Math.Min(Player.LevelOf(BuildingIdx.Armory), Tables.GetWorldConfig().MaxReinforcement);

    /// <summary>What lies in the bag and would be better than something that is worn, had the smith done as much for it.</summary>
    Item? FindHeir(int level) =>
        Player.Items.Where(item => item.Wearer == 0 && item.Level < level && Equipment(item)?.IsReinforcement == 1)
            .Select(item => (Item: item, Gain: GainOf(item, level)))
        .Where(heir => heir.Gain > 0).OrderByDescending(heir => heir.Gain).FirstOrDefault().Item;

    /// <summary>By how much a piece would be better than what one of those who march wears, once the smith has brought it to a level.</summary>
    double GainOf(Item item, int level)
    {
        Item finished = new() { Type = item.Type, Kind = item.Kind, Sockets = item.Sockets, Abilities = item.Abilities };
        finished.SetLevel(level);
        var row = Equipment(item)!;
        return row.WearLevel > Player.Level ? 0 : Fighters.Max(hero => Worth(finished, hero)
            - (Player.Items.Find(worn => worn.Wearer == hero.Id && Equipment(worn)!.EPartsTypeID == row.EPartsTypeID) is { } worn ? Worth(worn, hero) : 0));
    }

    /// <summary>Small gems become large ones; the largest go where they help, cut anew if need be, and hammers open other sockets.</summary>
    bool SetGem()
    {
        var gems = Player.Gems.Where(gem => gem.Value > 0).Select(gem => (Row: Tables.GetJewelry(gem.Key)!, Count: gem.Value)).ToList();
        if (gems.Count == 0)
            return false;
        if (gems.Find(gem => gem.Row.Level < 8 && gem.Count >= Needed(gem.Row)) is { Count: > 0 } heap)
            return Ask(new CombineGems { Gem = heap.Row.idx, Count = Needed(heap.Row) });
        var worn = Fighters.SelectMany(hero => Player.Items.FindAll(item => item.Wearer == hero.Id).Select(item => (Item: item, Hero: hero))).ToList();
        if (worn.Find(piece => SocketOf(piece.Item, 0) > 0) is { Item: { } open, Hero: { } wearer })
        {
            var best = gems.OrderByDescending(gem => gem.Row.Level).ThenByDescending(gem => Suits(gem.Row, wearer)).First().Row;
            var prices = Tables._item.GetJewelGrade(best.Level)!;
            if (prices.InsertCoin + prices.ChangePriceCoin > Spare)
                return false;
            return Suits(best, wearer)
                ? Ask(new SetGem { Item = open.Id, Gem = best.idx, Socket = SocketOf(open, 0) })
                : Ask(new CutGems
                {
                    Gem = best.idx, Other = Tables._item.GetJewelryByLevel(best.Level)!.Find(gem => Suits(Tables.GetJewelry(gem)!, wearer)), Count = 1,
                });
        }
        return Player.FindStack(NormalItem, Hammer) is not null && worn.Find(piece => SocketOf(piece.Item, -1) > 0) is { Item: { } locked }
            && Ask(new OpenSocket { Item = locked.Id, Socket = SocketOf(locked, -1) });

        static int Needed(VoGdJewelry gem) => Tables._item.GetJewelGrade(gem.Level + 1)!.NeedCount;
        static int SocketOf(Item item, int state) => Array.IndexOf(item.Sockets, state, 0, Tables._item.GetJewelrySlotCnt(Equipment(item)!.EGradeID)) + 1;
        static bool Suits(VoGdJewelry gem, Hero hero) => gem.EItemStatTypeID == (int)TroopOf(hero).Blow;
    }

    /// <summary>Practice changes talents for exploit; only the better ones are kept.</summary>
    bool Practise()
    {
        if (Fighters.Find(hero => hero.Rolled is { } rolled && rolled.Sum() > hero.Leadership + hero.Courage + hero.Intelligence) is { } lucky)
            return Ask("Hero.CHANGESTAT", new() { { "H1", lucky.Id } });
        if (Fighters.Find(hero => Math.Min(hero.Leadership, Math.Min(hero.Courage, hero.Intelligence)) >= hero.Level + hero.Potential
            && hero.Potential < hero.GetMaxPotential()) is { } finished
            && IsWorth(Tables.GetWorldConfig().ChangeHeroPotenPoint, 4))
            return Ask("Hero.CHANGEPOTEN", new() { { "H1", finished.Id } });
        var hero = Fighters.MinBy(hero => hero.Leadership + hero.Courage + hero.Intelligence)!;
        return Math.Min(hero.Leadership, Math.Min(hero.Courage, hero.Intelligence)) < hero.Level + hero.Potential && Player[Exploit] >= 10 * Player.Level
            && Ask(new PractiseTalents { Hero = hero.Id, Way = 1 });
    }

    /// <summary>
    /// Whoever leads soldiers of a low tier calls for others; those at home do so when nobody is left to awaken. Better ones than
    /// good are too rare to send good ones away.
    /// </summary>
    bool CallForOthers()
    {
        var callers = Player.Heroes.TrueForAll(hero => RowOf(hero).AwakeningLevel == 2)
            ? Player.Heroes.OrderByDescending(Fighters.Contains) : Fighters.AsEnumerable();
        var hero = IsOpen(Player, FeatureLevelLimit.RECLASS)
            ? callers.FirstOrDefault(hero => RowOf(hero).AwakeningLevel == 2 && TroopOf(hero).Tier < Good) : null;
        return hero is not null && Tables.GetAscensionSpendData(RowOf(hero).Grade, RowOf(hero).AwakeningLevel) is { } price && Player[AwakenA] >= price.Insignia
            && Player[AwakenB] >= price.Wine && Player[AwakenC] >= price.Bread && (Player.FindStack(NormalItem, Plan)?.Count ?? 0) >= price.ExpressPlan
            && Ask("Hero.CHANGESOLDIER", new() { { "H1", hero.Id } });
    }

    /// <summary>One hero after the other begins again when he has come as far as he can, for better soldiers later.</summary>
    bool BeginAgain()
    {
        var hero = IsOpen(Player, FeatureLevelLimit.REINCARNATE) && Fighters.TrueForAll(hero => hero.Level > Player.Level - 5)
            ? Fighters.Find(hero => Awakening.CanBeginAgain(hero)) : null;
        return hero is not null && Ask("Hero.REBIRTH", new() { { "H1", hero.Id } });
    }
}
