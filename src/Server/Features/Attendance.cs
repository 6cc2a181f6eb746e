namespace Tamberlow.Server;

/// <summary>A gift for every morning on which the player comes. Who misses one goes on where he stopped, as long as the calendar hangs.</summary>
public sealed class Attendance : Feature
{
    const int DaysOfCalendar = 14;

    public override Commands Commands => new() { { "Player.CHECK_ATTENDANCE", "PLAYER_CHECK_ATTENDANCE", Come } };

    public override void Begin(World world, Player player) => player.Notices |= Notices.Attendance;

    public override void NewDay(World world, Player player) => player.Notify(world, Notices.Attendance);

    static NetObject Come(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var isNew = !player.Today.HasAttended;
        player.CalendarEnds = Math.Min(player.CalendarEnds, world.Day + DaysOfCalendar); // the clock may have been set back
        if (isNew && (world.Day >= player.CalendarEnds || Tables.RewardAttendance.GetRewardData(player.Mornings + 1).Count == 0))
        {
            player.Mornings = 0;
            player.CalendarEnds = world.Day + DaysOfCalendar;
        }
        if (isNew)
            player.Mornings++;
        player.Today.HasAttended = true;
        player.Notices &= ~Notices.Attendance;
        turn.Tell("PLAYER_NOTI_INFO", new() { { "NOTI", (int)player.Notices } });

        var isOver = Tables.RewardAttendance.GetRewardData(player.Mornings + 1).Count == 0;
        return new MorningCounted
        {
            Mornings = player.Mornings, Ends = world.MorningOf(isOver ? world.Day + 1 : player.CalendarEnds),
            Rewards = isNew ? [.. Tables.RewardAttendance.GetRewardData(player.Mornings)
                .Select(gift => player.Give((AllResourceType)gift.RewardType, gift.RewardID, gift.RewardNum))] : null,
        };
    }
}

public sealed partial class Player
{
    /// <summary>The mornings of this calendar on which the player came, and the day on which a new one is put up.</summary>
    public int Mornings { get; set; }
    public int CalendarEnds { get; set; }
}

public sealed partial class Today
{
    public bool HasAttended { get; set; }
}
