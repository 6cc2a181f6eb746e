// There is one running scene and one clock in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
