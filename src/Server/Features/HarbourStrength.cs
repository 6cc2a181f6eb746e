namespace Tamberlow.Server;

/// <summary>What both sides buy before a fight for a harbour, in percent of attack and defence. All who fight on a side have all of it.</summary>
public sealed class HarbourStrength : Feature
{
    /// <summary>Nobody strengthens a side so shortly before the fight.</summary>
    const long LastMoment = 30_000;

    /// <summary>
    /// What rivals whom the computer plays buy against each percent that players have bought: strength counts, but nobody buys a
    /// harbour with it alone.
    /// </summary>
    const double Answer = 0.5;

    /// <summary>The chance that they buy the next one in a second.</summary>
    const double Haste = 0.2;

    const int ByGold = 0, ByExploit = 1, ByFund = 2;
    const int Attack = 0, Defence = 1;

    public override Commands Commands => new() { { "Harbor.BUFF", "HARBOR_BUFF", Buy } };

    /// <summary>Gold buys what the player wishes, exploit and the guild's fund what chance chooses. What is not to be had costs nothing.</summary>
    static NetObject Buy(Turn turn)
    {
        var world = turn.World;
        var player = turn.Player;
        var wanted = turn.Read<StrengthenSide>();
        var count = Turn.Count(wanted.Count);
        if (HarbourWars.Of(world, player) is not { } war || war.SideOf(player) is not { } side || side.Find(player) is not { } fighter)
            throw new Refusal();
        if (wanted.Payment is < ByGold or > ByFund || wanted.Kind is < Attack or > Defence)
            throw new Refusal();
        var guild = Guilds.Of(turn);
        var harbour = world.Harbours.Find(war.Harbour)!.Data;
        int? wish = wanted.Payment == ByGold ? wanted.Kind : null;
        var room = side.RoomIn(harbour);
        var isPossible = IsInTime(world, war) && count <= (wish is { } kind ? room[kind] : room.Sum());
        if (isPossible)
        {
            Pay(world, player, guild, harbour, wanted.Payment, count);
            Strengthen(world, war, side, fighter, count, wish);
        }
        return new SideStrengthened
        {
            Exploit = player[Exploit], Gold = player[Point], Attack = (int)fighter.Army.AtkBuff, Defence = (int)fighter.Army.DefBuff, Player = player.Id,
            Guild = side.Guild, IsBought = isPossible, SideAttack = side.Attack, SideDefence = side.Defence, Fund = guild.Savings,
        };
    }

    static bool IsInTime(World world, HarbourWar war) => war.Start - world.Milliseconds > LastMoment;

    static void Pay(World world, Player player, Guild guild, VoGdHarbor harbour, int payment, int count)
    {
        if (payment == ByGold)
            player.Pay(Point, count * harbour.BuffCostPoint);
        else if (payment == ByExploit)
            player.Pay(Exploit, count * harbour.GetPriceOfStrength(player.Level));
        else
        {
            Guilds.Require(guild.Master == player.Id);
            Harbours.PayFromFund(world, guild, player, count * harbour.BuffCostGuildFund);
        }
    }

    /// <summary>Now and then a side without players buys something against the strength of the other.</summary>
    public static void AnswerPlayers(World world, HarbourWar war)
    {
        if (!IsInTime(world, war) || world.Dice.NextDouble() >= Haste)
            return;
        foreach (var side in war.Sides)
        {
            var others = side == war.Attackers ? war.Defenders : war.Attackers;
            if (side.Guild > 0 && side.Fighters.Count > 0 && side.Fighters.TrueForAll(fighter => world.GetPlayer(fighter.Id).IsComputer)
                && side.Percents < (int)(others.Percents * Answer))
                Strengthen(world, war, side, side.Fighters[0], 1);
        }
    }

    /// <param name="wish">attack or defence, if not chance chooses</param>
    static void Strengthen(World world, HarbourWar war, HarbourSide side, HarbourFighter buyer, int count, int? wish = null)
    {
        var harbour = world.Touch(world.Harbours.Find(war.Harbour)!);
        for (; count > 0; count--)
            if ((wish ?? Choose(world, side.RoomIn(harbour.Data))) == Attack)
            {
                side.Attack += 1;
                buyer.Army.AtkBuff += 1;
            }
            else
            {
                side.Defence += 1;
                buyer.Army.DefBuff += 1;
            }
        harbour.Strengthened[side.Guild] = [side.Attack, side.Defence];
        harbour.StrengthenedBy[buyer.Id] = [(int)buyer.Army.AtkBuff, (int)buyer.Army.DefBuff];
        HarbourWars.TellPlayers(world, war, "HARBOR_BUFFUPDATE", new SideStronger
        {
            Attack = (int)buyer.Army.AtkBuff, Defence = (int)buyer.Army.DefBuff, Player = buyer.Id, Guild = side.Guild, SideAttack = side.Attack,
            SideDefence = side.Defence,
        }, but: world.GetPlayer(buyer.Id));
    }

    static int Choose(World world, int[] room)
    {
        if (room[Defence] < 1)
            return Attack;
        return room[Attack] < 1 ? Defence : world.Dice.Next(2);
    }
}
