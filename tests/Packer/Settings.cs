// The engine's open packs are one for the whole process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
