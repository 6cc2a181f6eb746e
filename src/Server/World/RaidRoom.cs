namespace Tamberlow.Server;

/// <summary>A party that gathers for a raid on a beast. It is gone when the server ends: nothing depends on it.</summary>
public sealed class RaidRoom(Player owner, VoGdBattleBoss beast, int level, int option, bool startsWhenFull, long opened)
{
    /// <summary>Who may come.</summary>
    public const int Everybody = 1, SameNation = 2, SameGuild = 3;

    readonly (string Name, int Country, double Guild) _owner = (owner.Name, owner.Country, owner.Guild);

    /// <summary>The room is called like its founder.</summary>
    public double Id { get; } = owner.Id;

    public VoGdBattleBoss Beast => beast;
    public long Opened => opened;
    public bool StartsWhenFull => startsWhenFull;

    /// <summary>When its founder has last called for company in the chat, in server time.</summary>
    public long Called { get; set; }

    /// <summary>Players by their ids, the founder first.</summary>
    public List<double> Members { get; } = [owner.Id];

    public bool IsFull => Members.Count >= beast.MaxPlayerCount;
    public bool IsReady => Members.Count >= beast.MinPlayerCount;

    public bool Admits(Player player) => player.Level >= level && option switch
    {
        SameNation => player.Country == _owner.Country,
        SameGuild => player.Guild == _owner.Guild,
        _ => true,
    };

    public PartyState ToWire() => new()
    {
        Beast = beast.idx, Level = level, Option = option, Id = Id, Founder = _owner.Name, Members = Members.Count, StartsWhenFull = startsWhenFull,
        Nation = _owner.Country, Guild = _owner.Guild,
    };
}
