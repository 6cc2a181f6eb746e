namespace Tamberlow.Server;

/// <summary>Which heroes fight together, and where they stand.</summary>
public sealed class LineUp
{
    public const int Places = 9, MostInArena = 5;

    public double Id { get; set; }

    /// <summary>The player's first, second … line-up.</summary>
    public int Number { get; set; }

    public int Formation { get; set; } = 1;

    /// <summary>The hero on each place; 0 for none.</summary>
    public double[] Heroes { get; set; } = new double[Places];

    public void Remove(Hero hero) => Heroes = Array.ConvertAll(Heroes, id => id == hero.Id ? 0 : id);

    public LineUpState ToWire(bool isSelected) => new()
    {
        Id = Id, Number = Number, IsSelected = isSelected ? 1 : 0, Formation = Formation,
        Hero1 = Heroes[0], Hero2 = Heroes[1], Hero3 = Heroes[2],
        Hero4 = Heroes[3], Hero5 = Heroes[4], Hero6 = Heroes[5],
        Hero7 = Heroes[6], Hero8 = Heroes[7], Hero9 = Heroes[8],
    };
}

public sealed partial class Player
{
    public List<LineUp> LineUps { get; set; } = [];

    /// <summary>The number of the line-up that goes to battle.</summary>
    public int SelectedLineUp { get; set; }

    /// <summary>The player's own line-up, by an id that the game has sent.</summary>
    public LineUp GetLineUp(double id) => LineUps.Find(preset => preset.Id == id) ?? throw new Refusal("UI_FORMATION_ERROR_04");

    public LineUp LineUp => LineUps.Find(preset => preset.Number == SelectedLineUp)!;
}
