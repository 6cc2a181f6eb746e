namespace Tamberlow.Art.City;

/// <summary>How far a building has come. From afar its size tells it first, then its roof, then its gold.</summary>
public enum Growth { Humble, Grown, Splendid, Glorious, Imperial, Eternal }
