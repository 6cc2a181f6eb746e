namespace Tamberlow.Engine;

/// <summary>How world sprites are tinted. Sprites that share one change together; <see cref="Copy"/> parts them.</summary>
public sealed class Material
{
    float _grayScale, _brightness;
    Color _blend = Color.Clear;
    bool _glow;

    public string Name { get; init; } = "";

    /// <summary>From 0 to 1.</summary>
    public float GrayScale
    {
        get => _grayScale;
        set => Set(ref _grayScale, value);
    }

    /// <summary>Added to every colour part; negative values dim.</summary>
    public float Brightness
    {
        get => _brightness;
        set => Set(ref _brightness, value);
    }

    /// <summary>The colour that the picture moves towards; its alpha says how far.</summary>
    public Color Blend
    {
        get => _blend;
        set => Set(ref _blend, value);
    }

    /// <summary>Whether the picture adds its light to what lies behind it.</summary>
    public bool Glow
    {
        get => _glow;
        set => Set(ref _glow, value);
    }

    public Material Copy() => new() { Name = Name, _grayScale = _grayScale, _brightness = _brightness, _blend = _blend, _glow = _glow };

    internal int Version { get; private set; }

    internal static Material? Read(AssetFile file)
    {
        var content = Json.Read<Content>(file.Text) ?? new();
        return new()
        {
            Name = file.Name,
            _grayScale = content.GrayScale,
            _brightness = content.Brightness,
            _blend = Color.TryParse(content.Blend, out var blend) ? blend : Color.Clear,
            _glow = content.Glow,
        };
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Version++;
        Drawable.Changes++;
    }

    sealed record Content
    {
        public float GrayScale { get; init; }
        public float Brightness { get; init; }
        public string Blend { get; init; } = "00000000";
        public bool Glow { get; init; }
    }
}
