namespace Tamberlow.Server;

/// <summary>A city of the world map, with what its players make of it. Its id is that of the table's row.</summary>
public sealed partial class Town : Row
{
    public int Prosperity { get; set; }

    /// <summary>The nation that holds it; 0 for none.</summary>
    public int Country { get; set; }

    /// <summary>How much of it that nation holds, in percent.</summary>
    public int Share { get; set; }
}
