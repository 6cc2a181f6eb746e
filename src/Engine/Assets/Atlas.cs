using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Pictures by name on shared textures.</summary>
public abstract class Atlas
{
    public abstract string Name { get; }

    /// <summary>Answers in this atlas's place once it is set.</summary>
    public Atlas? Replacement { get; set; }

    public abstract bool Has(string sprite);

    /// <summary>The sprite's size in pixels, (0, 0) when the atlas lacks it.</summary>
    public abstract Vector2 SizeOf(string sprite);
}
