namespace Tamberlow.Data;

/// <summary>A troop in a battle of many: a player with his heroes, or one of the armies that stand by a beast.</summary>
/// <param name="id">the player's id; 0, -1, -2 … for a computer's armies</param>
public sealed class BoardTroop(double id, BattleSide side, BattleUserData? player = null, VoGdBattleNPC? army = null)
{
    /// <summary>States; whoever fights has the number of its ring, counted from 1.</summary>
    public const int Out = -1, Waiting = 0;

    public double Id => id;
    public BattleSide Side => side;

    /// <summary>Who fights, as the battle leaves it.</summary>
    public BattleUserData? Player => player;
    public VoGdBattleNPC? Army => army;

    public int State { get; internal set; }

    /// <summary>Victories in this battle.</summary>
    public int Wins { get; internal set; }

    /// <summary>The last turn was over and the other side had more soldiers.</summary>
    internal bool IsOutlasted { get; set; }

    public bool IsStanding => !IsOutlasted && side.Units.Count > 0;

    /// <summary>Soldiers now, but no more than at the start: healed wounds decide nothing.</summary>
    public int Soldiers => Math.Min(side.Soldiers, side.Strength);

    /// <summary>Fights with a copy of the record, and with the buffs of its side.</summary>
    public static BoardTroop Of(GameDataManager tables, BattleUserData player, bool isEnemy)
    {
        var copy = player.Clon();
        copy.OwnerPlayerID = player.OwnerPlayerID;
        copy.AtkBuff = player.AtkBuff;
        copy.DefBuff = player.DefBuff;
        return new(player.OwnerPlayerID, BattleSide.Of(tables, copy, isEnemy), player: copy);
    }

    /// <param name="number">its place among the armies, from 0</param>
    public static BoardTroop Of(GameDataManager tables, VoGdBattleNPC army, int number)
    {
        var copy = army.Clon();
        copy.idx = number;
        return new(-number, BattleSide.Of(tables, copy), army: copy);
    }

    /// <summary>Those who guard a harbour that no guild holds.</summary>
    public static List<BoardTroop> Garrison(GameDataManager tables, int harbour, int attackers) =>
        [.. tables.GetHarborNPC(harbour)!.StandAgainst(attackers).Select((army, i) => Of(tables, army, i))];
}
