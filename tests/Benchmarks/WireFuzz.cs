namespace Tamberlow.Benchmarks;

/// <summary>
/// Feeds damaged frames to the reader. Each must come out as a message or as a <see cref="WireException"/>, and take
/// no more memory than the limit, whatever it says.
/// </summary>
static class WireFuzz
{
    const int Limit = 64 * 1024;

    /// <summary>What an exception and the message itself take beside the content.</summary>
    const int Overhead = 4 * 1024;

    public static int Run(int frames)
    {
        var seeds = Seeds();
        var accepted = 0;
        var worst = 0L;
        Parallel.For(0, Environment.ProcessorCount / 2, worker =>
        {
            var random = new Random(worker);
            for (var i = worker; i < frames; i += Environment.ProcessorCount / 2)
            {
                var frame = Damage(seeds[random.Next(seeds.Length)], random);
                var before = GC.GetAllocatedBytesForCurrentThread();
                if (IsAccepted(frame))
                    Interlocked.Increment(ref accepted);
                var taken = GC.GetAllocatedBytesForCurrentThread() - before;
                if (taken > Limit + Overhead)
                    throw new InvalidOperationException($"{taken} bytes for {Convert.ToHexString(frame)}");
                if (taken > Interlocked.Read(ref worst))
                    Interlocked.Exchange(ref worst, taken);
            }
        });
        Figure.Print("fuzz_frames", frames);
        Figure.Print("fuzz_accepted", accepted);
        Figure.Print("fuzz_most_memory_kb", worst / 1024.0);
        return 0;
    }

    static bool IsAccepted(byte[] frame)
    {
        try
        {
            WireReader.Read(frame, Limit);
            return true;
        }
        catch (WireException)
        {
            return false;
        }
    }

    /// <summary>A message with every type, one of the shape of a reply, an empty one, and one that swells when it is read.</summary>
    static byte[][] Seeds()
    {
        var all = new NetObject
        {
            { "b", true }, { "y", (byte)9 }, { "i", -5 }, { "l", 1L << 40 }, { "d", 0.5 }, { "s", "Grüße" }, { "n", (string?)null },
            { "bs", new[] { true, false } }, { "ys", new byte[] { 1, 2 } }, { "is", new[] { 1, 2, 3 } }, { "ls", new[] { 1L } },
            { "ds", new[] { 1.0, 2.0 } }, { "ss", new[] { "a", "b" } },
        };
        var reply = new NetObject { { "H1", new NetArray(Enumerable.Repeat(all, 3)) }, { "R", new NetArray { 1, "x", new NetArray { 2.0 } } } };
        var swelling = new NetObject { { "L", new NetArray(Enumerable.Repeat(new NetObject(), 1000)) } };
        return [.. new[] { all, reply, [], swelling }.Select(body => new WireWriter().Write(NetMessage.Command("HERO_LIST", body))[sizeof(int)..].ToArray())];
    }

    static byte[] Damage(byte[] seed, Random random)
    {
        var frame = seed.ToList();
        for (var changes = random.Next(1, 6); changes > 0; changes--)
        {
            var at = random.Next(frame.Count);
            switch (random.Next(5))
            {
                case 0: frame[at] = (byte)random.Next(256); break;
                case 1: frame[at] ^= (byte)(1 << random.Next(8)); break;
                case 2: frame.Insert(at, (byte)(random.Next(2) == 0 ? 0xff : random.Next(256))); break;
                case 3: frame.RemoveRange(at, Math.Min(random.Next(1, 9), frame.Count - at - 1)); break;
                case 4: frame.InsertRange(at, frame.GetRange(at, Math.Min(random.Next(1, 33), frame.Count - at))); break;
            }
        }
        return [.. frame];
    }
}
