/*
 * Two sources fill one text file: a simulated world for each habit, then a world with a store in a
 * temporary folder, whose players send random commands. Both end in Write, which makes one message
 * into one entry with a digest of its bytes. Dice and seeds are fixed and the second world's clock
 * is moved by hand, so a draw that is added or left out shifts those after it. The hash printed at
 * the end lets two runs be compared without opening their files.
 */
using System.Globalization;
using System.Security.Cryptography;
using Tamberlow.Server;
using Tamberlow.Simulation;

namespace Tamberlow.Benchmarks;

/// <summary>
/// Writes down every frame that the server sends in some days of a world's life: to its neighbours, to sensible players and to
/// somebody who asks for anything. The same rules make the same file, so two of them show whether a change of the messages has
/// changed a byte.
/// </summary>
static class FrameLog
{
    /// <summary>
    /// Wealth counts turns: in 15,000 turns the players are given everything 30 times, first at
    /// turn 0.
    /// </summary>
    const int Players = 3, Turns = 15_000, Wealth = 500;

    static readonly string[] Words = ["", "Livia", "Valens", "1", "A few words", "VBankTab"];

    public static int Run(string file)
    {
        Tables.Load(GameContent.Tables);
        Strengths.Dice = new(3);
        var folder = Directory.CreateTempSubdirectory("tamberlow-frames-").FullName;
        using (var log = new StreamWriter(file))
        {
            foreach (var (i, habit) in Habit.All.Index())
                using (var month = new Simulation.Simulation(habit, neighbours: 4, seed: i) { Heard = (player, message) => Write(log, player, message) })
                    foreach (var day in month.Play(4))
                        log.WriteLine($"day {day.Day}");
            // Ends with this block, before the log does, so the folder is no longer in use when it
            // is deleted and the file is complete when it is hashed.
            using var store = new Store(folder, survivesPowerCuts: false);
            Pester(log, store);
        }
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"{File.ReadLines(file).Count()} frames, {Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file)))}");
        return 0;
    }

    /// <summary>Some who have everything send every command there is, with numbers that may mean something.</summary>
    static void Pester(StreamWriter log, Store store)
    {
        var clock = new StoppedClock();
        var chance = new Random(5);
        var world = new World(store, clock) { Dice = new(9) };
        Rules.Settle(world, 4);
        var clockwork = new Clockwork(world, new(world));
        // The null only enters the id. A Listener takes its place below, before the first command
        // is answered.
        for (var i = 0; i < Players; i++)
            world.Change(() => world.Online[Rules.Begin(world, i + 1, $"Player{i}", i + 1).Id] = null!);
        var players = world.Online.Keys.ToArray();
        foreach (var id in players)
            world.Online[id] = new Listener(message => Write(log, id, message));
        for (var turn = 0; turn < Turns; turn++)
        {
            if (turn % Wealth == 0)
                foreach (var id in players)
                    world.Change(() => Simulation.Simulation.GiveAll(world.Touch(world.Players.Find(id)!)));
            // A player who is no longer found costs a turn: one draw is used up and the clock
            // stands still.
            var player = world.Players.Find(players[chance.Next(players.Length)]);
            if (player is null)
                continue;
            if (turn % 97 == 0)
                Write(log, player.Id, NetMessage.Command("SNAPSHOT", Login.Snapshot(world, player)));
            // The table's order decides which command a draw means, so a new command there changes
            // the frames that follow.
            var form = CommandTable.All.ElementAt(chance.Next(CommandTable.All.Count));
            if (form.Name == "Player.DELETE")
                continue;
            var data = new NetObject();
            foreach (var key in form.Keys)
                data.Add(key.Name, Value(world, player, chance, key.Type));
            Rules.Answer(world, player, NetMessage.Command(form.Name, data));
            // One turn in ten passes up to 19,999 s, the others less than a minute. That is about
            // 1,000 s on average, so all turns together cover nearly half a year.
            clock.Pass(TimeSpan.FromSeconds(chance.Next(10) == 0 ? chance.Next(20_000) : chance.Next(60)));
            clockwork.CatchUp();
        }
    }

    static NetValue Value(World world, Player player, Random chance, WireType? type) => type switch
    {
        WireType.Bool => chance.Next(2) == 0,
        WireType.Byte => (byte)chance.Next(1, 4),
        WireType.Int => Number(player, chance),
        WireType.Long => (long)Number(player, chance),
        WireType.Double => Id(world, player, chance),
        WireType.Text => Words[chance.Next(Words.Length)],
        WireType.Ints => new[] { Number(player, chance), Number(player, chance) },
        WireType.Doubles => new[] { Id(world, player, chance), Id(world, player, chance) },
        WireType.Texts => new[] { Words[chance.Next(Words.Length)] },
        _ => Number(player, chance),
    };

    /// <summary>
    /// Without items a 1 falls through to the last arm, so small numbers from 0 to 25 come up five
    /// times in eight instead of four. The player must have a hero.
    /// </summary>
    static int Number(Player player, Random chance) => chance.Next(8) switch
    {
        0 => chance.Next(1000, 1020),
        1 when player.Items.Count > 0 => player.Items[chance.Next(player.Items.Count)].Kind,
        2 => player.Heroes[chance.Next(player.Heroes.Count)].Kind,
        3 => chance.Next(100, 2000),
        _ => chance.Next(0, 26),
    };

    /// <summary>
    /// Items and players of the same city have two chances in seven each, the other lists one. An
    /// empty list gives a number below 30, which may belong to nothing.
    /// </summary>
    static double Id(World world, Player player, Random chance)
    {
        double[] ids = chance.Next(7) switch
        {
            0 => [.. player.Heroes.Select(hero => hero.Id)],
            1 or 2 => [.. player.Items.Select(item => item.Id)],
            3 => [.. player.Countdowns.Select(wait => wait.Id)],
            4 => [.. world.Letters.Where(letter => letter.Owner == player.Id).Select(letter => letter.Id)],
            5 => [.. world.Guilds.Select(guild => guild.Id)],
            _ => [.. world.Players.Where(other => other.City == player.City).Select(other => other.Id)],
        };
        return ids.Length == 0 ? chance.Next(30) : ids[chance.Next(ids.Length)];
    }

    /// <summary>
    /// The digest covers the whole message, so a change beyond the 300 characters of text still
    /// shows.
    /// </summary>
    static void Write(StreamWriter log, double player, NetMessage message) => log.WriteLine(string.Create(
        CultureInfo.InvariantCulture,
        $"{player} {message.Name} {Convert.ToHexStringLower(MD5.HashData(new WireWriter().Write(message).Span))[..12]} {(message.ToString() is var shape && shape.Length > 300 ? shape[..300] : shape)}"));

    sealed class Listener(Action<NetMessage> hear) : IGame
    {
        public void Send(NetMessage message) => hear(message);

        public void Close(NetMessage last) => hear(last);
    }
}
