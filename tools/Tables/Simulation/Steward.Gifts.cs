using Tamberlow.Net;
using Tamberlow.Server;

namespace Tamberlow.Simulation;

// What waits to be taken.
public sealed partial class Steward
{
    static readonly byte[] Passes = [1, 2, 3];

    bool Attend() => !Player.Today.HasAttended && Ask("Player.CHECK_ATTENDANCE");

    bool TurnWheel() => Player[Offering] > 0 && Ask("Player.ROULETTE", new() { { "1", (byte)1 } });

    bool TakePay() => !Player.Today.IsPaid && IsOpen(Player, FeatureLevelLimit.PROMOTION) && Ask("Promotion.PAY");

    bool ClaimQuest() => Tables.GetAllEQuest().Find(quest => Quests.IsDone(Player, quest)) is { } quest && Ask("Quest.REQUITAL", new() { { "Q1", quest.idx } });

    bool TakeLetters() => _world.Letters.Any(letter => letter.Owner == _id && letter.HasOpenGift && Player.HasRoomFor(letter.Gifts))
        && Ask("Mail.REWARD", new() { { "M2", true } });

    bool ClaimPass() => Passes.Any(pass => SeasonPass.Waiting(Player, pass).FirstOrDefault() is { } step
        && Ask(step.IsBonus ? "SPass.BONUS" : "SPass.REWARD", new() { { "1", pass } }));

    bool OpenChest()
    {
        var chest = Player.Items.Find(item => item.Type == (int)BoxItem && Tables.GetTreasureBoxItemIData(item.Kind) is { OpenItemCount: 0 } row
            && row.PlayerLevel <= Player.Level);
        return chest is not null && Player.BagCount < Player.InventorySize - 4 && Ask("Item.OPEN", new() { { "It11_a", chest.Id }, { "I1", Math.Min(chest.Count, 10) } });
    }

    bool PutTogether() => Player.Items.Find(item => Tables.GetItemData(item.Type, item.Kind) is VoGdNormalItem { IsComposition: 1 } row
        && item.Count >= row.CompositionCount) is { } pieces
        && Player.BagCount < Player.InventorySize
        && Ask("Item.COMPOSITION", new() { { "I1", pieces.Id }, { "I2", ((VoGdNormalItem)Tables.GetItemData(pieces.Type, pieces.Kind)!).CompositionCount } });

    /// <summary>The senate's errands are done beside the battles that one fights anyway.</summary>
    bool RunErrand()
    {
        if (!Senate.IsOpen(Player))
            return false;
        if (Player.Errands.Count == 0)
            return Ask("Quest.INFO");
        if (Player.AcceptedErrand < 1)
            return Player.Today.Errands < VoUdSenateQuest.ADay && Ask("Quest.ACCEPT", new() { { "Q1", 1 } });
        var errand = Player.Errands[Player.AcceptedErrand - 1];
        return Player.Deeds.GetValueOrDefault(Deed.StageBattlesWon) - errand.VictoriesBefore >= VoUdSenateQuest.VictoriesFor(errand.Level) && Ask("Quest.SREQUITAL");
    }

    bool AnswerAtDoor() => Player.TaxEvent > 0 && Ask("Player.CHOICETAXEVENT", new() { { "T1", _world.Dice.Next(2) } });
}
