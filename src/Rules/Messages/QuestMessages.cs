namespace Tamberlow.Net;

/// <summary>How far a quest is, and whether it is open (1) or rewarded (2).</summary>
public sealed record QuestState : Message
{
    public required int Quest, Progress, Status;
}

[Keys("Q")]
public sealed record QuestMoved : Message
{
    public required int Quest, Progress;
}

/// <summary>What a quest has brought, and the one that comes after it.</summary>
[Keys("Q")]
public sealed record QuestRewarded : Message
{
    public required Rewards Rewards;
    public required QuestState Next;
}

/// <summary>The errands of the senate: how many were run today, what is offered, and which of these is accepted, from 1.</summary>
[Keys("Q")]
public sealed record ErrandsListed : Message
{
    public required int Today;
    public required ErrandState[] Offers;
    public required int Accepted, Level;
}

[Keys("Q")]
public sealed record ErrandState : Message
{
    public required int Quest, Level, Victories, Item;
}

[Keys("Q")]
public sealed record ErrandMoved : Message
{
    public required int Accepted, Quest, Victories;
}

/// <summary>An errand is done; others are offered.</summary>
[Keys("Q")]
public sealed record ErrandPaid : Message
{
    public required ErrandState[] Offers;
    public required int Today, Exploit;
    public ItemState? Item;
    public required int Level, Gold;
}

/// <summary>Gold has had an errand done.</summary>
[Keys("Q")]
public sealed record ErrandBought : Message
{
    public required ErrandState[] Offers;
    public required int Today, Exploit;
    public ItemState? Item;
    public required int Gold, Level;
}

[Keys("Q")]
public sealed record ErrandsRenewed : Message
{
    public required int Gold;
    public required ErrandState[] Offers;
}
