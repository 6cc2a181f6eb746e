using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A window on a building as it stands in the city, in today's season, as large as it fits.</summary>
public sealed class BuildingView : Component
{
    const float MostEnlarged = 1.6f;

    /// <summary>The land with all that stands on it, and its ground.</summary>
    public SceneObject _land = null!;
    public WorldSprite _ground = null!;
    public WorldSprite _building = null!;

    /// <summary>The width and height that the building may fill.</summary>
    public Vector2 Room;

    /// <param name="picture">The building's picture at its level.</param>
    /// <param name="plot">Where it stands in the city.</param>
    public void Show(string picture, Vector2 plot)
    {
        var season = Math.Max(User.Player.GetESeasonID(), (int)SeasonIdx.Spring);
        _ground.Picture = Assets.Load<Picture>($"atlas/MapObject/Map_CityBase_0{season}.png");
        _building.Object.Get<SeasonPicture>()!.Change(picture);
        foreach (var part in _land.GetAllBelow<SeasonPicture>())
            part.Show(season);
        if (_building.Picture is not { } shown)
            return;
        _building.Object.Position = new(plot, plot.Y / 100); // what stands lower is nearer
        var share = Room / shown.Size;
        var scale = Math.Min(Math.Min(share.X, share.Y), MostEnlarged);
        var middle = plot + (new Vector2(0.5f) - shown.Anchor) * shown.Size;
        _land.Scale = new(scale, scale, _land.Scale.Z);
        _land.Position = new(-middle * scale, _land.Position.Z);
    }
}
