namespace Tamberlow.Tables;

// The army: heroes, what they wear, soldiers and battles.
public sealed partial class Simulation
{
    /// <summary>Heroes who look for a lord, and the minutes until there are others.</summary>
    const int Faces = 5, Stay = 6 * 60;

    const int HeroPlaces = 3, CheaperSoldiers = 12, Returning = 10, MoreExploit = 9;

    /// <summary>The share of blows that a player expects to hold.</summary>
    const double UsualRate = 0.8;

    readonly Troops troops;
    readonly List<VoGdHero> faces = [];
    readonly HashSet<int> beaten = [];
    readonly Dictionary<int, int> foughtToday = [], shards = [];

    int soldiers, orders, draftsToday, nextDraft, nextFaces, heat, battles, battlesWon, boughtPlaces, boughtOrders;

    /// <summary>The smith rests until the forge is cold again.</summary>
    bool isHot;

    /// <summary>In minutes until it is cold.</summary>
    int MostHeat => (int)game.GetWorldConfig().ReinforcmentTime / 60;

    int Capacity => troops.Capacity(Level, HeroLevel);
    int Missing => Capacity - soldiers;
    double PriceOfASoldier => game.GetConsumeFood(buildings[Barracks]) / 100 * (1 - game.GetResearchData(CheaperSoldiers)!.DefaultFoodConsume * troops.Research[CheaperSoldiers]);
    double Gear => troops.InBattle(Level).Average(hero => hero.Worn.Skip(1).Average(piece => piece?.Level ?? 0));

    /// <summary>A few heroes train at a time, the others wait for their turn.</summary>
    void Train(int minutes)
    {
        heroExp += Schools.PerMinute(0, LevelOf) * minutes * Math.Min(1, (double)desks / Heroes.InBattle(Level));
        Did(31, minutes);
    }

    void MeetHeroes()
    {
        if (now < nextFaces)
            return;
        nextFaces = now + Stay;
        var offered = game.GetHeroData().FindAll(hero => hero.Weight > 0 && !troops.Known.Exists(known => known.Row == hero));
        faces.Clear();
        while (faces.Count < Faces)
        {
            var draw = chance.Next(offered.Sum(hero => hero.Weight));
            faces.Add(offered.First(hero => (draw -= hero.Weight) < 0));
        }
    }

    /// <summary>Anybody while the line-up has gaps, then only those who are better than its weakest.</summary>
    bool Hire()
    {
        var weakest = troops.Known.Count < Heroes.InBattle(Level) ? 0 : troops.InBattle(Level).Min(hero => hero.Row.Grade);
        var found = faces.Where(face => face.Grade > weakest && Price(face) <= (weakest == 0 ? Spare : Spare / 3)).MaxBy(face => face.Grade);
        if (found == null || troops.Known.Count >= HeroPlaces + Title.HeroCount + boughtPlaces && !BuyPlace())
            return false;
        coin -= Price(found);
        faces.Remove(found);
        troops.Known.Add(new(found));
        Did(6);
        return true;

        int Price(VoGdHero face) => face.GetRecruitPrice(Level, troops.Known.Count);
    }

    bool BuyPlace()
    {
        var price = game.GetSpendData(HeroPlaces + boughtPlaces)!.AddRecruitHeroPriceCoin;
        if (price == 0 || price > Spare / 3)
            return false;
        coin -= price;
        boughtPlaces++;
        return true;
    }

    /// <summary>Buys what the smiths sell for the heroes' level; most of the coin spent on an old piece comes back.</summary>
    bool Equip()
    {
        if (buildings[Armoury] == 0)
            return false;
        foreach (var hero in troops.InBattle(Level))
        {
            foreach (var kind in Troops.Suits(game.GetSolderData(hero.Row.ESoldierID)!))
            {
                var best = game._item.GetShopItemList().Where(offer => offer.EItemID / 10 % 100 == kind && offer.PartsItem!.WearLevel <= HeroLevel && offer.NeedCoin <= Spare / 4)
                    .MaxBy(offer => offer.PartsItem!.MainInitialStat);
                if (best == null || !Wear(hero, best.PartsItem!))
                    continue;
                coin -= best.NeedCoin;
                return true;
            }
        }
        return false;
    }

    /// <summary>What the smith gives back for the old piece goes into the new one, if that makes it the better of the two.</summary>
    bool Wear(Troops.Hero hero, VoGdPartsItem found)
    {
        var (old, piece) = (hero.Worn[found.EPartsTypeID], new Troops.Piece(found));
        if (found.WearLevel > HeroLevel || old?.Level > 0 && isHot)
            return false;
        var refund = old == null ? 0 : (int)(Enumerable.Range(0, old.Level).Sum(level => PriceOfAStep(old.Row, level)) * game.GetWorldConfig().PartsDownGradeRate);
        var steps = Enumerable.Range(1, old?.Level ?? 0).TakeWhile(level => Enumerable.Range(1, level).Sum(step => PriceOfAStep(found, step)) <= refund).Count();
        piece.Level = (int)(steps * UsualRate);
        if (old != null && piece.Stat(found.MainEItemStatTypeID) <= old.Stat(found.MainEItemStatTypeID))
            return false;
        hero.Worn[found.EPartsTypeID] = piece;
        piece.Level = 0;
        Earn(Enhance(piece, steps, refund));
        return true;
    }

    int PriceOfAStep(VoGdPartsItem piece, int level) => game.GetReinforcementPN(level) * game.GetEPartsTypeReinforcemetPN(piece.EPartsTypeID, piece.EGradeID);

    /// <summary>One order to the smith: each blow is paid for and heats the forge, whether it holds or slips. Returns what is left of the coin.</summary>
    int Enhance(Troops.Piece piece, int steps, int budget)
    {
        var first = piece.Level;
        steps = Math.Min(steps, MostHeat - heat);
        for (var step = 1; step <= steps && PriceOfAStep(piece.Row, first + step) <= budget; step++)
        {
            budget -= PriceOfAStep(piece.Row, first + step);
            heat += (int)game.GetWorldConfig().ReinforcementWaittingTime;
            if (chance.Next(100) >= SmithPrices.GetRate(now / 30))
                continue;
            piece.Level++;
            Did(10);
        }
        isHot |= heat >= MostHeat;
        return budget;
    }

    /// <summary>Enhances equipment as far as the armoury and the smith's rest allow.</summary>
    bool Forge()
    {
        if (isHot)
            return false;
        var piece = troops.InBattle(Level).SelectMany(hero => hero.Worn).Where(piece => piece != null && piece.Level < buildings[Armoury]).MinBy(piece => PriceOfAStep(piece!.Row, piece.Level + 1));
        var budget = Spare / 5;
        if (piece == null || PriceOfAStep(piece.Row, piece.Level + 1) > budget)
            return false;
        coin -= budget - Enhance(piece, buildings[Armoury] - piece.Level, budget);
        return true;
    }

    /// <summary>Free drafts first; then food buys whole troops, not single soldiers.</summary>
    bool Recruit()
    {
        var missing = Missing;
        if (missing < Capacity / 4)
            return false;
        if (draftsToday < game.GetWorldConfig().DailyFreeDraftCount && now >= nextDraft)
        {
            draftsToday++;
            nextDraft = now + (int)game.GetWorldConfig().DraftWaittingTime;
            Enlist(Math.Min(missing, Store(Barracks).FreeSoliderCount));
            return true;
        }
        var count = Math.Min(missing, (int)(food / PriceOfASoldier));
        if (count < Capacity / 10)
            return false;
        food -= (int)Math.Ceiling(count * PriceOfASoldier);
        Enlist(count);
        return true;
    }

    void Enlist(int count)
    {
        soldiers += count;
        Did(5, count);
    }

    /// <summary>A little gold buys marching orders when there are none left.</summary>
    bool BuyOrders()
    {
        var price = game.GetSpendData(boughtOrders)!.MilitaryCommandGold;
        if (orders > 0 || gold < 20 * price || boughtOrders >= game.GetVIPByLevel(1)!.MaxBuyMilitaryCommand)
            return false;
        gold -= price;
        boughtOrders++;
        orders++;
        return true;
    }

    /// <summary>How well armed the player was at the last defeat; 0 after a victory.</summary>
    double beatenWith;

    /// <summary>Somebody could be fought this minute, if there were soldiers.</summary>
    bool isUnarmed;

    double Arms => Gear + HeroLevel + troops.Research.Sum() / 10.0;

    /// <summary>The next army that stands in the way, unless it has just won or is too strong; otherwise the strongest that was beaten before.</summary>
    bool Fight()
    {
        if (orders == 0)
            return false;
        var armies = game.GetBattleArmyList().Where(a => !beaten.Contains(a.idx) || foughtToday.GetValueOrDefault(a.idx) < a.MaxBattleCount);
        var next = armies.FirstOrDefault(a => !beaten.Contains(a.idx) && (a.FrontEBattleArmyID == 0 || beaten.Contains(a.FrontEBattleArmyIDUpto)));
        var isReady = next != null && game.GetBattleNpcReadonly(next.idx)!.NPCLevel <= Math.Min(Level, HeroLevel) + 1 && Arms >= beatenWith + 0.5;
        var army = isReady ? next : armies.LastOrDefault(a => beaten.Contains(a.idx));
        if (army == null)
            return false;
        if (soldiers < Capacity / 2)
        {
            isUnarmed = true;
            return false;
        }
        isUnarmed = false;
        orders--;
        foughtToday[army.idx] = foughtToday.GetValueOrDefault(army.idx) + 1;
        if (Wins(army))
            Loot(army);
        if (isReady)
            beatenWith = beaten.Contains(army.idx) ? 0 : Arms;
        return true;
    }

    void Loot(VoGdBattleArmy army)
    {
        battlesWon++;
        Did(3);
        exploit += BattlePay.GetBattleExp(Level, game.GetBattleNpcReadonly(army.idx)!.NPCLevel, army.DefaultExploit, troops.Research[MoreExploit]);
        if (chance.NextDouble() < army.DropItemRate)
            Open(army.EItemID - Boxes.Region(0), 1);
        if (beaten.Add(army.idx))
            Receive(army.RewardType, army.RewardID, army.RewardNum);
    }

    /// <summary>A chest holds coin, and perhaps a piece that suits somebody.</summary>
    void Open(int region, int count)
    {
        for (Did(25, count); count > 0; count--)
        {
            var chest = game.GetTreasureBoxItemIData(Boxes.Region(region))!;
            foreach (var (group, rate) in chest.GroupId.Zip(chest.GroupRate))
            {
                if (chance.NextDouble() >= rate || game._item.GetItemGroupByIndex(group) is not { } things)
                    continue;
                var thing = things[chance.Next(things.Count)];
                if (thing.RewardType == (int)AllResourceType.PartsItem)
                    Find(game.GetPartItemData(thing.RewardID)!, chance.Next(thing.MinCount, thing.MaxCount + 1));
                else
                    Receive(thing.RewardType, thing.RewardID, chance.Next(thing.MinCount, thing.MaxCount + 1));
            }
        }
    }

    /// <summary>Shards are kept until they make a whole piece, and a piece is put on by whom it suits.</summary>
    void Find(VoGdPartsItem piece, int count)
    {
        if (piece.IsComposition == 1)
        {
            shards[piece.idx] = shards.GetValueOrDefault(piece.idx) + count;
            if (shards[piece.idx] < piece.CompositionCount)
                return;
            shards[piece.idx] -= piece.CompositionCount;
            piece = game.GetPartItemData(piece.CompositionEItemID)!;
        }
        _ = troops.InBattle(Level).Any(hero => Troops.Suits(game.GetSolderData(hero.Row.ESoldierID)!).Contains(piece.idx / 10 % 100) && Wear(hero, piece));
    }

    /// <summary>A real battle with the soldiers that there are; some of the fallen come back.</summary>
    bool Wins(VoGdBattleArmy army)
    {
        var player = troops.LineUp(Level, HeroLevel, Title.idx, Math.Min((double)soldiers / Capacity, 1));
        var battle = new Battle(game, BattleSide.Of(game, player, false), BattleSide.Of(game, new BattleNpcData(army.idx, null).GetArmyData()!), chance.Next(10_000));
        battle.Play();
        soldiers -= (int)((battle.Attackers.Strength - battle.Attackers.Soldiers) * (1 - game.GetResearchData(Returning)!.RecoveryRate * troops.Research[Returning]));
        battles++;
        return battle.IsVictory;
    }
}
