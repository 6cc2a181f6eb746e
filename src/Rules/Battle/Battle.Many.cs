namespace Tamberlow.Data;

// Where many battles are fought side by side, a whole turn is decided before anything of it is shown.
public sealed partial class Battle
{
    /// <summary>
    /// Takes the turn of a side's next unit with all that follows from it. Whoever falls leaves when the turn is over, but is out
    /// of reach at once.
    /// </summary>
    public int PlayTurn(BattleSide side)
    {
        attackers.Gather();
        defenders.Gather();
        StartTurn(side.NextUnit()!);
        do
        {
            Act();
            attackers.LeaveOutFallen();
            defenders.LeaveOutFallen();
        }
        while (attackers.Present.Count > 0 && defenders.Present.Count > 0 && TurnCount < LastTurn && StartExtraAction());
        attackers.Bury();
        defenders.Bury();
        return CheckResult();
    }
}
