using Tamberlow.Net;
using Tamberlow.Server;
using Door = Tamberlow.Sheets.Door;

namespace Tamberlow.Simulation;

// What waits to be taken.
public sealed partial class Steward
{
    static readonly byte[] Passes = [1, 2, 3];

    bool Attend() => !Player.Today.HasAttended && Ask("Player.CHECK_ATTENDANCE");

    bool TurnWheel() => Player[Offering] > 0 && Ask("Player.ROULETTE", new() { { "1", (byte)1 } });

    bool TakePay() => !Player.Today.IsPaid && IsOpen(Player, FeatureLevelLimit.PROMOTION) && Ask("Promotion.PAY");

    bool ClaimQuest() => Tables.GetAllEQuest().Find(quest => Quests.IsDone(Player, quest)) is { } quest && Ask("Quest.REQUITAL", new() { { "Q1", quest.idx } });

    /// <summary>Food keeps in letters until the storehouse has room for it.</summary>
    bool TakeLetters() => _world.Letters.Where(letter => letter.Owner == _id && letter.HasOpenGift && Player.HasRoomFor(letter.Gifts)
            && (Player[Food] < Player.MaxFood / 2 || !letter.Gifts.Exists(gift => gift.Kind == Food)))
                .Select(letter => letter.Id).ToArray() is { Length: > 0 } letters
        && Ask(new TakeGifts { Letters = letters, All = false });

    bool ClaimPass() => Passes.Any(pass => SeasonPass.Waiting(Player, pass).FirstOrDefault() is { } step
        && Ask(step.IsBonus ? "SPass.BONUS" : "SPass.REWARD", new() { { "1", pass } }));

    bool OpenChest()
    {
        var chest = Player.Items.Find(item => item.Type == (int)BoxItem && Tables.GetTreasureBoxItemIData(item.Kind) is { OpenItemCount: 0 } row
            && row.PlayerLevel <= Player.Level);
        return chest is not null && Player.BagCount < Player.InventorySize - 4 && Ask(new OpenBoxes { Boxes = chest.Id, Count = Math.Min(chest.Count, 10) });
    }

    bool PutTogether() => Player.Items.Find(item => Tables.GetItemData(item.Type, item.Kind) is VoGdNormalItem { IsComposition: 1 } row
        && item.Count >= row.CompositionCount) is { } pieces
        && Player.BagCount < Player.InventorySize
        && Ask(new PutTogether { Pieces = pieces.Id, Count = ((VoGdNormalItem)Tables.GetItemData(pieces.Type, pieces.Kind)!).CompositionCount });

    /// <summary>The senate's errands are done beside the battles that one fights anyway.</summary>
    bool RunErrand()
    {
        if (!Senate.IsOpen(Player))
            return false;
        if (Player.Errands.Count == 0)
            return Ask("Quest.INFO");
        if (Player.AcceptedErrand < 1)
            return Player.Today.Errands < VoGdSenateQuest.ADay && Ask("Quest.ACCEPT", new() { { "Q1", 1 } });
        var errand = Player.Errands[Player.AcceptedErrand - 1];
        return Player.Deeds.GetValueOrDefault(Deed.StageBattlesWon) - errand.VictoriesBefore >= VoGdSenateQuest.VictoriesFor(errand.Level)
            && Ask("Quest.SREQUITAL");
    }

    /// <summary>The herald in the forum talks for a few seconds, and gives something for each of his news.</summary>
    bool HearHerald()
    {
        var isHeard = IsOffered(AD_REWARD_ID.MAIL_REWARD) && Ask("Player.REWARD_AD", new() { { "1", (int)AD_REWARD_ID.MAIL_REWARD } })
            || IsOffered(AD_REWARD_ID.ROULETTE_FREESPIN) && Ask("Player.ROULETTE", new() { { "1", (byte)2 } })
            || IsOffered(AD_REWARD_ID.BATTLECOMMAND) && Player[MilitaryCommand] == 0 && Ask(new BuyOrders { Count = 1, IsAdvertised = true })
            || IsOffered(AD_REWARD_ID.TAX_RECEIVE) && Player[Coin] < Player.MaxCoin - Taxes.Yield(_world, Player)
            && Ask("Player.TAXRECEIVE", new() { { "AD", true } })
            || IsOffered(AD_REWARD_ID.FORCE_TRADE) && Player.Caravan is not null && Ask("Trade.FORCETRADE", new() { { "AD", true } });
        _seconds += isHeard ? Speech : 0;
        return isHeard;
    }

    /// <summary>He praises the best victories, and their spoils are worth twice as much.</summary>
    bool Rejoice()
    {
        if (Player.LastSpoils.Count > 0 && IsOffered(AD_REWARD_ID.BATTLE_REWARD) && Ask("SBattle.REWARD_AD", new() { { "AD", true } }))
            _seconds += Click + Speech;
        return true;
    }

    /// <summary>How long the herald talks, in seconds.</summary>
    const int Speech = 5;

    bool IsOffered(AD_REWARD_ID news) => Player.Today.Watched.GetValueOrDefault(news) < Tables.RewardAd.GetRewardData((int)news)!.DailyMax;

    /// <summary>
    /// Whoever will attack nobody any more asks for peace. A few hours cost nothing; more have to be worth what neighbours take from
    /// somebody who is there.
    /// </summary>
    bool MakePeace()
    {
        if (!IsOpen(Player, FeatureLevelLimit.ARMISTICE) || _attacks < MostAttacks || Player.ProtectedFor(_world) > 0 || Player.Today.HadArmistice)
            return false;
        var loss = Player[Coin] * Tables.GetCity(Player.City)!.BattleLossRate * _habit.Sittings.Sum(sitting => sitting.Minutes) / 60 / 24;
        var longer = Tables.GetSuspensionList()
            .FindAll(offer => offer.idx > 0 && IsWorth(offer.NeedPoint, 4) && offer.NeedPoint * CoinForGold < offer.Hour * loss).MaxBy(offer => offer.Hour);
        return (longer is not null || IsOffered(AD_REWARD_ID.SUSPENSION)) && Ask("Player.SUSPENSION", new() { { "P1", longer?.idx ?? 0 } });
    }

    /// <summary>What gold is worth when it pays for taxes.</summary>
    double CoinForGold => Taxes.Yield(_world, Player) / (double)Tables.GetSpendData(Player.Today.ForcedTaxes)!.ForcedTaxGold;

    bool AnswerAtDoor() => Tables.GetTaxEventData(Player.TaxEvent) is { } visit
        && Ask("Player.CHOICETAXEVENT",
            new() { { "T1", Door.Worth(visit.GetOutcomes(0), Player.Level) >= Door.Worth(visit.GetOutcomes(1), Player.Level) ? 0 : 1 } });
}
