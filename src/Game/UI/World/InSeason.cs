namespace Tamberlow.UI;

/// <summary>A land in a template: its picture is the one of the season, if it was painted so too.</summary>
public sealed class InSeason : Component
{
    string? _name;

    protected override void OnShown()
    {
        if (Object.Get<Sprite>() is { } view)
            view.ShowLand(_name ??= view.SpriteName);
        else if (Object.Get<WorldSprite>() is { Picture: { } land } field)
            field.Picture = Assets.Load<Picture>(Landscape.PathOf(_name ??= land.Name));
    }
}
