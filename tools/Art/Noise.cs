namespace Tamberlow.Art;

/// <summary>Seeded gradient noise: the one source of irregularity in every landscape.</summary>
public static class Noise
{
    public static float Hash(int x, int y, int seed = 0)
    {
        var h = (uint)(x * 374761393 + y * 668265263 + seed * 974634777);
        h = (h ^ (h >> 13)) * 1274126177;
        return ((h ^ (h >> 16)) & 0xFFFFFF) / 16777216f;
    }

    /// <summary>Soft clouds between 0 and 1: each corner of the grid has a height of its own.</summary>
    public static float Smooth(float x, float y, int seed = 0)
    {
        int cellX = (int)MathF.Floor(x), cellY = (int)MathF.Floor(y);
        float u = Step(0, 1, x - cellX), v = Step(0, 1, y - cellY);
        return float.Lerp(
            float.Lerp(Hash(cellX, cellY, seed), Hash(cellX + 1, cellY, seed), u),
            float.Lerp(Hash(cellX, cellY + 1, seed), Hash(cellX + 1, cellY + 1, seed), u), v);
    }

    /// <summary>Smooth noise between about -1 and 1, with features one unit wide.</summary>
    public static float At(float x, float y, int seed = 0)
    {
        int cellX = (int)MathF.Floor(x), cellY = (int)MathF.Floor(y);
        float u = x - cellX, v = y - cellY;
        float Corner(int i, int j)
        {
            var h = (uint)((cellX + i) * 374761393 + (cellY + j) * 668265263 + seed * 974634777);
            h = (h ^ (h >> 13)) * 1274126177;
            var (gx, gy) = Gradients[(h >> 24) & 15];
            return gx * (u - i) + gy * (v - j);
        }
        float a = Fade(u), b = Fade(v);
        float top = Corner(0, 0) * (1 - a) + Corner(1, 0) * a;
        float low = Corner(0, 1) * (1 - a) + Corner(1, 1) * a;
        return 1.5f * (top * (1 - b) + low * b);
    }

    /// <summary>Rolling ground: octaves of ever finer, ever weaker noise.</summary>
    public static float Rolling(float x, float y, int seed = 0, int octaves = 4)
    {
        float sum = 0, weight = 0.5f;
        for (var i = 0; i < octaves; i++, weight *= 0.5f, x = x * 2.03f + 17.7f, y = y * 2.03f - 9.1f)
            sum += At(x, y, seed + i) * weight;
        return sum;
    }

    /// <summary>Sharp crests with gullies between them, 0 to 1; each octave clings to the crests of the last.</summary>
    public static float Ridged(float x, float y, int seed = 0, int octaves = 5)
    {
        float sum = 0, weight = 0.55f, cling = 1;
        for (var i = 0; i < octaves; i++, weight *= 0.5f, x = x * 2.07f + 5.3f, y = y * 2.07f + 1.9f)
        {
            var crest = 1 - MathF.Abs(At(x, y, seed + i));
            crest *= crest * cling;
            cling = Math.Clamp(crest * 1.6f, 0, 1);
            sum += crest * weight;
        }
        return sum;
    }

    public static float Step(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static float Fade(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    static readonly (float, float)[] Gradients =
        [.. Enumerable.Range(0, 16).Select(i => (MathF.Cos(i * MathF.Tau / 16), MathF.Sin(i * MathF.Tau / 16)))];
}
