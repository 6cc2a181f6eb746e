namespace Tamberlow.UI;

/// <summary>Pictures of land and cities that look as the season wants it: in winter there is snow on the roofs.</summary>
public static class Landscape
{
    public static void ShowLand(this Sprite sprite, string name) => sprite.SpriteName = InSeason(sprite.Atlas, name);

    /// <summary>Shows what stands on a map.</summary>
    public static void ShowLand(this WorldSprite sprite, string name)
    {
        var atlas = Assets.Load<Atlas>("atlas/Map");
        sprite.Picture = atlas?.Find(InSeason(atlas, name));
    }

    static string InSeason(Atlas? atlas, string name)
    {
        var snowy = $"{name}_snow";
        return UserDataManager.GetInstance().Player.IsWinter && atlas?.Has(snowy) == true ? snowy : name;
    }
}
