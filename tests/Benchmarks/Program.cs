using System.Globalization;
using Tamberlow.Benchmarks;

if (args is ["fuzz", ..])
    return WireFuzz.Run(args.Length > 1 ? int.Parse(args[1], CultureInfo.InvariantCulture) : 10_000_000);

TablesBenchmark.Run();
SnapshotBenchmark.Run();
return 0;
