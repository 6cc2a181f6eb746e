namespace Tamberlow.Server;

/// <summary>Players of one nation who stand together.</summary>
public sealed class Guild : Row
{
    public string Name { get; set; } = "";
    public string Message { get; set; } = "";
    public int Country { get; set; }

    /// <summary>The picture of its sign, and the sign's level.</summary>
    public int Mark { get; set; }
    public int MarkLevel { get; set; } = 1;

    /// <summary>The player who leads it.</summary>
    public double Master { get; set; }
}

public sealed partial class Player
{
    /// <summary>The player's guild; 0 for none.</summary>
    public double Guild { get; set; }
}
