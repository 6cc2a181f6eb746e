// A running game is a process: its roots are single objects.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
