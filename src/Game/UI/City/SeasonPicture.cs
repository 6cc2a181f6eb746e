namespace Tamberlow.UI;

/// <summary>Shows its picture of the city as the season wants it: NAME_01 to NAME_04, or NAME with snow in winter.</summary>
public sealed class SeasonPicture : Component
{
    static Atlas? _atlas;

    string? _name;
    int _season = (int)SeasonIdx.Spring;

    /// <summary>Shows another picture from now on.</summary>
    public void Change(string name)
    {
        _name = name;
        Show(_season);
    }

    public void Show(int season)
    {
        _season = season;
        var sprite = Object.Get<WorldSprite>()!;
        _atlas ??= Assets.Load<Atlas>("atlas/City");
        _name ??= sprite.Picture?.Name;
        if (_name is not { } name || _atlas is null)
            return;
        var changed = name.EndsWith("_01", StringComparison.Ordinal) ? $"{name[..^3]}_0{season}" : season == (int)SeasonIdx.Winter ? $"{name}_snow" : name;
        sprite.Picture = _atlas.Find(changed) ?? _atlas.Find(name);
    }
}
