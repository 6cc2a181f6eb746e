/*
 * Describes artisans, ships and the workers of the yard, and looks up three of these kinds by idx.
 * DaoGdWorkShop reads its tables once at construction, and each lookup is a linear search over the
 * list in memory.
 */
namespace Tamberlow.Data;

public sealed class VoGdArtisan
{
    public int idx;
    [Text] public string Name = "";
    [Sprite] public string ImageName = "", IconName = "";
}

public sealed class VoGdShip
{
    public int idx, Level;
    [Text] public string Name = "";
}

public sealed class VoGdShipWorkerSkillType
{
    public int idx;
    [Text] public string Name = "";
}

/// <summary>What a worker of the yard is called at a level.</summary>
public sealed class VoGdShipWorkerLevel
{
    public int idx;
    [Text] public string Name = "";
    [Sprite] public string IconName = "";
}

/// <summary>How a player takes part in building a ship.</summary>
public sealed class VoGdShipMakeMode
{
    public int idx;
}

/// <summary>The shipyard.</summary>
public sealed class DaoGdWorkShop(TableSource tables)
{
    readonly List<VoGdArtisan> _artisans = tables.Rows<VoGdArtisan>("eartisan.csv");
    readonly List<VoGdShip> _ships = tables.Rows<VoGdShip>("eship.csv");
    readonly List<VoGdShipWorkerSkillType> _skills = tables.Rows<VoGdShipWorkerSkillType>("eshipworkerskilltype.csv");

    /// <summary>
    /// The search compares idx and not the place in the list, so rows may stand in any order; an
    /// unknown id gives null, and of duplicates the first wins.
    /// </summary>
    public VoGdArtisan? GetArtisan(int id) => _artisans.Find(a => a.idx == id);
    public VoGdShip? GetShip(int id) => _ships.Find(s => s.idx == id);
    public VoGdShipWorkerSkillType? GetWorkerSkillType(int id) => _skills.Find(s => s.idx == id);
}
