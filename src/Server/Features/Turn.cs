namespace Tamberlow.Server;

/// <summary>A player's command while the rules deal with it. Its keys are there and have the right types; their values are only claims.</summary>
public sealed record Turn(World World, Player Player, NetObject Data)
{
    /// <summary>The values of a command that carries several.</summary>
    public T Read<T>() where T : Message => Data.Read<T>();

    public int Int(string key) => Data.GetInt(key);
    public double Double(string key) => Data.GetDouble(key);
    public bool Bool(string key) => Data.GetBool(key);

    /// <summary>A text that others will read, without blanks around it and with its prohibited words masked; a longer one is refused.</summary>
    public string Text(string key, int longest, string tooLong) => Said(Data.GetText(key), longest, tooLong);

    public static string Said(string claim, int longest, string tooLong)
    {
        var text = claim.Trim();
        if (text.Length > longest)
            throw new Refusal(tooLong);
        return Tables.MaskPWords(text);
    }

    /// <summary>A count of things to buy or use: at least one.</summary>
    public int Count(string key) => Count(Int(key));

    public static int Count(int claim) => claim > 0 ? claim : throw new Refusal();

    /// <summary>Tells this player something more, after the reply.</summary>
    public void Tell(string reply, NetObject data) => World.Tell(Player, reply, data);

    public void TellSoldiers() => Player.TellSoldiers(World);
}
