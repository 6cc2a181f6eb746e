namespace Tamberlow.Server;

/// <summary>
/// Friends who bring friends. Whoever is new names the friend who told the way; both are thanked by letter, the friend as soon
/// as the new one has won the battle that proves it.
/// </summary>
public sealed class Invitations : Feature
{
    const int CodeLength = 8, Days = 28, Unseen = -1, Welcome = 50, Thanks = 100;

    /// <summary>Stands for a friend who has left the world: nobody is welcomed a second time.</summary>
    const int Gone = -1;

    public override Commands Commands => new()
    {
        { "Event.FRIEND_INFO", "EVENT_FRIEND_INFO", turn => Describe(turn.World, turn.Player) },
        { "Event.FRIEND_ADD", "EVENT_FRIEND_ADD", Thank },
    };

    /// <summary>The event that opens the page of the invitations, without a banner or an icon. Whoever plays here alone has nobody to invite.</summary>
    public static IEnumerable<EventNotice> Announce(World world)
    {
        if (world.Players.Count(player => !player.IsComputer) > 1)
            yield return new()
            {
                Id = Unseen, Type = Unseen, Order = 0, Template = "", Event = Invitation.Event, Begins = 0, Ends = EndOf(world),
                FromLevel = 0, ToLevel = 0, Announced = 0, AnnouncedFromLevel = 0, AnnouncedToLevel = 0,
            };
    }

    static NetObject Describe(World world, Player player)
    {
        var friend = world.Players.Find(player.InvitedBy);
        var invited = world.Players.Where(other => other.InvitedBy == player.Id).ToList();
        return new InvitationState
        {
            Code = CodeOf(player), FriendsCode = friend is null ? "" : CodeOf(friend), Friend = friend?.Name ?? "",
            Invited = invited.Count, Proved = invited.Count(other => other.HasProvedInvitation), Ends = EndOf(world),
        };
    }

    static NetObject Thank(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var code = Coupons.Plain(turn.Data.GetText("1"));
        if (player.InvitedBy != 0 || player.Beaten.Contains(Invitation.LastOfTheNew))
            throw new Refusal("ERROR_FRIEND_LATE");
        var friend = world.Players.FirstOrDefault(other => !other.IsComputer && CodeOf(other) == code);
        if (friend is null)
            throw new Refusal("ERROR_FRIEND_UNKNOWN");
        if (friend == player || friend.InvitedBy == player.Id)
            throw new Refusal("ERROR_FRIEND_OWN");
        player.InvitedBy = friend.Id;
        Letters.Write(world, player, LetterKind.CameThroughFriend, [friend.Name], new Gift(Point, 0, Welcome));
        return new FriendNamed { Code = CodeOf(friend), Name = friend.Name };
    }

    public override void Notice(World world, Player player)
    {
        if (player.InvitedBy == 0 || player.HasProvedInvitation || !player.Beaten.Contains(Invitation.Goal))
            return;
        player.HasProvedInvitation = true;
        if (world.Players.Find(player.InvitedBy) is { } friend)
            Letters.Write(world, friend, LetterKind.FriendCame, [player.Name], new Gift(Point, 0, Thanks));
    }

    public override void End(World world, Player player)
    {
        foreach (var friend in world.Players.Where(other => other.InvitedBy == player.Id))
            world.Touch(friend).InvitedBy = Gone;
    }

    /// <summary>One event follows another.</summary>
    static long EndOf(World world) => world.MorningOf((world.Day / Days + 1) * Days);

    /// <summary>The same for ever, and nobody reads another one's name or number out of it.</summary>
    static string CodeOf(Player player) => Digest.Md5($"friend {player.Id}")[..CodeLength].ToUpperInvariant();
}

public sealed partial class Player
{
    /// <summary>The friend who told the way here; 0 for nobody, and less for somebody who has left since.</summary>
    public double InvitedBy { get; set; }

    /// <summary>The player has won the battle for which the friend is thanked.</summary>
    public bool HasProvedInvitation { get; set; }
}
