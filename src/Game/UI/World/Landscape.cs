namespace Tamberlow.UI;

/// <summary>Pictures of land and cities that look as the season wants it: in winter there is snow on the roofs, in autumn the woods have turned.</summary>
public static class Landscape
{
    /// <summary>A season that ends before the player's eyes fades for so long.</summary>
    public const float TurnSeconds = 5;

    const string Fields = "atlas/MapObject/";

    /// <summary>Just before what it covers.</summary>
    const float Before = 0.004f;

    public static void ShowLand(this Sprite sprite, string name) => sprite.SpriteName = sprite.InSeason(name);

    /// <summary>What a picture of a sprite's atlas is called today.</summary>
    public static string InSeason(this Sprite sprite, string name) => InSeason(name, snowy => sprite.Atlas?.Has(snowy) == true);

    /// <summary>Shows what stands on a map.</summary>
    public static void ShowLand(this WorldSprite sprite, string name, string from = "atlas/Map")
    {
        var atlas = Assets.Load<Atlas>(from);
        sprite.Picture = atlas?.Find(InSeason(name, snowy => atlas.Has(snowy)));
    }

    /// <summary>Lays a picture before its sprite, which may then show another one.</summary>
    public static WorldSprite Keep(this WorldSprite sprite)
    {
        var kept = new SceneObject("Past", sprite.Object) { Position = new(0, 0, -Before) }.Add<WorldSprite>();
        kept.Picture = sprite.Picture;
        kept.Size = sprite.Size;
        kept.Color = sprite.Color;
        kept.Material = sprite.Material;
        kept.FlipX = sprite.FlipX;
        return kept;
    }

    /// <summary>The path of a large picture by its name.</summary>
    /// <param name="isWinter">without it, the season of today is meant</param>
    public static string PathOf(string field, bool? isWinter = null) => InSeason($"{Fields}{field}", Assets.Has<Picture>, isWinter);

    /// <summary>What a large picture is called today.</summary>
    public static string InSeason(string path) => InSeason(path, Assets.Has<Picture>);

    static string InSeason(string name, Predicate<string> isPainted, bool? isWinter = null)
    {
        var dressed = name + ((isWinter ?? User.Player.IsWinter) ? "_snow" : isWinter is null && User.Player.IsAutumn ? "_autumn" : "");
        return isPainted(dressed) ? dressed : name;
    }
}
