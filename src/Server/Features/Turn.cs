namespace Tamberlow.Server;

/// <summary>A player's command while the rules deal with it. Its keys are there and have the right types; their values are only claims.</summary>
public sealed record Turn(World World, Player Player, NetObject Data)
{
    public int Int(string key) => Data.GetInt(key);
    public double Double(string key) => Data.GetDouble(key);
    public bool Bool(string key) => Data.GetBool(key);

    /// <summary>A text that others will read, without blanks around it and with its prohibited words masked; a longer one is refused.</summary>
    public string Text(string key, int longest, string tooLong)
    {
        var text = Data.GetText(key).Trim();
        if (text.Length > longest)
            throw new Refusal(tooLong);
        return GameDataManager.GetInstance().MaskPWords(text);
    }

    /// <summary>A count of things to buy or use: at least one.</summary>
    public int Count(string key) => Int(key) is > 0 and var count ? count : throw new Refusal();

    /// <summary>Tells this player something more, after the reply.</summary>
    public void Tell(string reply, NetObject data) => World.Tell(Player, reply, data);

    /// <summary>Tells where the soldiers are now, for replies that do not say it themselves.</summary>
    public void TellSoldiers() => Tell("OCCUPATION_DEFENCE", new() { { "O1", Player.Soldiers(World) } });
}
