using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Tamberlow.Art.City;

/// <summary>A model's colours, what lies on the ground under it, and whether it snowed. Without a floor only shadows fall there.</summary>
public sealed record Look(Model Model, SKBitmap? Floor = null, bool Snow = false);

/// <summary>Photographs a model in 2:1 dimetric view under the sun of the upper left and an open sky.</summary>
public static class Camera
{
    /// <summary>Half the width of a one-pace square on the screen.</summary>
    public const float Pace = 32;

    /// <summary>Pixels round a model in which the last of its shadow fades.</summary>
    const int Fringe = 12;

    public static readonly float Rise = Pace * MathF.Sqrt(1.5f);
    public static readonly Vector3 Viewer = Vector3.Normalize(new Vector3(1, 1, MathF.Sqrt(2 / 3f)));

    static readonly Vector3 Sun = Vector3.Normalize(new Vector3(-0.5f, 0.42f, 1));
    static readonly Vector3 Sunlight = new(1.15f, 1.07f, 0.95f);
    static readonly Vector3 Skylight = new(0.56f, 0.56f, 0.67f);
    static readonly Vector3 Bounce = new(0.11f, 0.07f, 0.02f);
    static readonly Vector3 Snow = new(0.87f, 0.92f, 1.0f);
    static readonly Vector3 Frost = new(0.95f, 0.99f, 1.08f);
    static readonly Vector3 Shadow = new(0.16f, 0.12f, 0.20f);

    static readonly Vector3[] Sky = [.. Enumerable.Range(0, 11).Select(i =>
    {
        var height = 0.35f + 0.6f * (i + 0.5f) / 11;
        var (sin, cos) = MathF.SinCos(i * 2.39996f);
        return new Vector3(cos * MathF.Sqrt(1 - height * height), sin * MathF.Sqrt(1 - height * height), height);
    })];

    /// <summary>Neighbouring pixels look from different spots, in a small pattern that packs well.</summary>
    static readonly int[][] Order = [[0, 8, 2, 10], [12, 4, 14, 6], [3, 11, 1, 9], [15, 7, 13, 5]];

    static readonly Vector2[] Scatter = [.. Enumerable.Range(0, 64).Select(i =>
        new Vector2(MathF.Cos(i * 0.0982f), MathF.Sin(i * 0.0982f)) * MathF.Sqrt(Noise.Hash(i, 7)))];

    public static Vector2 Screen(Vector3 at) => new((at.X - at.Y) * Pace, (at.X + at.Y) * Pace / 2 - at.Z * Rise);

    public static Vector3 OnGround(Vector2 screen) => new Vector3(screen.Y + screen.X / 2, screen.Y - screen.X / 2, 0) / Pace;

    public static Span<uint> Pixels(SKBitmap picture) => MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan());

    /// <summary>The smallest frame that holds the model and the shadow it throws on the ground.</summary>
    public static SKRectI Frame(Model model)
    {
        var seen = model.Facets.SelectMany(facet => (Corner[])[facet.A, facet.B, facet.C]).Select(corner => corner.At)
            .SelectMany(at => (Vector2[])[Screen(at), Screen(at - Sun * (MathF.Max(at.Z, 0) / Sun.Z))]).ToArray();
        var low = seen.Aggregate(Vector2.Min);
        var high = seen.Aggregate(Vector2.Max);
        return new SKRectI((int)low.X - Fringe, (int)low.Y - 4, (int)high.X + Fringe, (int)high.Y + Fringe);
    }

    /// <summary>Takes one picture for every look. The looks share their shape, so light and shadow are found only once.</summary>
    /// <param name="frame">The part of the screen to show; the model's origin is at 0, 0.</param>
    public static SKBitmap[] Shoot(SKRectI frame, int samples, int detail, params Look[] looks)
    {
        Facet[] facets = [.. looks[0].Model.Facets];
        var film = new Raster(frame.Width * samples, frame.Height * samples);
        var corner = new Vector2(frame.Left, frame.Top);
        Vector3 Project(Vector3 at) => new((Screen(at) - corner) * samples, Vector3.Dot(at, Viewer));
        film.Draw(facets, Project);
        var seen = Array.ConvertAll(facets, facet => (A: Project(facet.A.At), B: Project(facet.B.At), C: Project(facet.C.At)));
        var coats = Array.ConvertAll(looks,
            look => look.Model.Facets.Select(facet => new Coat(facet.Paint, Stuff.Tiled.Contains(facet.Paint), Stuff.HoldsSnow(facet.Paint))).ToArray());
        var sun = new Light(Sun, facets, detail);
        var sky = Sky.AsParallel().AsOrdered().Select(from => new Light(from, facets, detail / 4f)).ToArray();

        var isFloating = looks.All(look => look.Floor is null);
        var pictures = looks.Select(_ => new SKBitmap(new SKImageInfo(frame.Width, frame.Height, SKColorType.Rgba8888, SKAlphaType.Premul)))
            .ToArray();
        Parallel.For(0, frame.Height, y =>
        {
            Span<Vector4> sums = stackalloc Vector4[looks.Length];
            for (var x = 0; x < frame.Width; x++)
            {
                sums.Clear();
                // Where nothing but a shadow can fall, the samples of the diagonal tell enough.
                var (step, count) = isFloating && IsBare(x, y) ? (samples + 1, samples) : (1, samples * samples);
                for (var i = 0; i < samples * samples; i += step)
                {
                    var grain = (i * 5 % (samples * samples) + Order[y & 3][x & 3] / 16f) / (samples * samples);
                    Expose(x * samples + i % samples, y * samples + i / samples, grain, sums);
                }
                for (var i = 0; i < sums.Length; i++)
                {
                    var colour = sums[i] / count;
                    Pixels(pictures[i])[y * frame.Width + x] = Pack(looks[i].Floor is null ? Thrift.Coarse(colour) : colour);
                }
            }
        });
        return pictures;

        bool IsBare(int x, int y)
        {
            for (var row = 0; row < samples; row++)
                if (film.Index.AsSpan((y * samples + row) * film.Width + x * samples, samples).ContainsAnyExcept(-1)) return false;
            return true;
        }

        void Expose(int x, int y, float grain, Span<Vector4> sums)
        {
            var index = film.Index[y * film.Width + x];
            if (index < 0)
            {
                Ground(new Vector2(x + 0.5f, y + 0.5f) / samples, grain, sums);
                return;
            }
            ref readonly var facet = ref facets[index];
            var (a, b, c) = Raster.Weights(seen[index].A, seen[index].B, seen[index].C, x + 0.5f, y + 0.5f);
            var at = a * facet.A.At + b * facet.B.At + c * facet.C.At;
            var normal = Vector3.Normalize(a * facet.A.Normal + b * facet.B.Normal + c * facet.C.Normal);
            var uv = a * facet.A.Uv + b * facet.B.Uv + c * facet.C.Uv;
            var spot = new Spot(at, normal);
            var light = Lit(normal, Reach(spot, grain), Open(spot, grain));
            for (var i = 0; i < looks.Length; i++)
            {
                var coat = coats[i][index];
                var colour = coat.Paint(uv);
                if (looks[i].Snow) colour = Vector3.Lerp(colour, Snow, Snowed(at, normal, coat.IsTiled) * coat.Snow) * Frost;
                sums[i] += new Vector4(Vector3.Min(colour * light, Vector3.One), 1);
            }
        }

        void Ground(Vector2 pixel, float grain, Span<Vector4> sums)
        {
            var spot = new Spot(OnGround(pixel + corner), Vector3.UnitZ);
            var reach = Reach(spot, grain);
            var open = Open(spot, grain);
            var light = Lit(Vector3.UnitZ, reach, open);
            var shade = (0.42f * (1 - reach) + 0.5f * MathF.Max(0, 0.8f - open)) * MathF.Min(1, Margin(pixel) / Fringe);
            for (var i = 0; i < looks.Length; i++)
            {
                var floor = looks[i].Floor is { } picture ? Pixels(picture)[(int)pixel.Y * frame.Width + (int)pixel.X] : 0;
                var colour = Unpack(floor) * light * (looks[i].Snow ? Frost : Vector3.One);
                sums[i] += floor == 0 ? new Vector4(Shadow * shade, shade) : new Vector4(Vector3.Min(colour, Vector3.One), 1);
            }
        }

        float Margin(Vector2 pixel) => MathF.Min(MathF.Min(pixel.X, pixel.Y), MathF.Min(frame.Width - pixel.X, frame.Height - pixel.Y));

        float Reach(in Spot spot, float grain)
        {
            var lit = 0;
            for (var i = 0; i < 3; i++)
                if (sun.Reaches(spot.Beside(grain + i / 3f, 0.07f))) lit++;
            return lit / 3f;
        }

        float Open(in Spot spot, float grain)
        {
            float free = 0, whole = 0;
            var at = spot.Beside(grain, 0.26f);
            for (var i = 0; i < sky.Length; i++)
            {
                var weight = MathF.Max(0, Vector3.Dot(spot.Normal, Sky[i]));
                whole += weight;
                if (weight > 0 && sky[i].Reaches(at)) free += weight;
            }
            return whole > 0 ? free / whole : 0;
        }
    }

    /// <summary>What covers a facet, and how much snow stays on it.</summary>
    readonly record struct Coat(Paint Paint, bool IsTiled, float Snow);

    /// <summary>A spot of a surface.</summary>
    readonly struct Spot
    {
        readonly Vector3 _above, _side, _across;

        public Vector3 Normal { get; }

        public Spot(Vector3 at, Vector3 normal)
        {
            Normal = normal;
            _above = at + normal * 0.06f;
            _side = Vector3.Normalize(new Vector3(normal.Y + 0.01f, -normal.X, 0));
            _across = Vector3.Cross(normal, _side);
        }

        /// <summary>A nearby spot of the same surface: looking from several of them softens every shadow.</summary>
        public Vector3 Beside(float grain, float radius)
        {
            var shift = Scatter[(int)(grain * Scatter.Length) % Scatter.Length] * radius;
            return _above + _side * shift.X + _across * shift.Y;
        }
    }

    /// <summary>Warm where the sun reaches, cool under the open sky, a little warmer on walls above lit ground.</summary>
    static Vector3 Lit(Vector3 normal, float reach, float open)
    {
        var shade = Skylight * (0.45f + 0.6f * open) + Bounce * (1 - MathF.Abs(normal.Z));
        return Vector3.Lerp(shade, Sunlight * (0.78f + 0.22f * open), reach * Tones(Vector3.Dot(normal, Sun)));
    }

    /// <summary>Three tones on every form, with a short soft step between them.</summary>
    static float Tones(float facing) => 0.8f * Step(0, 0.16f, facing) + 0.2f * Step(0.5f, 0.75f, facing);

    /// <summary>Snow lies whole on every roof and slides in patches from what is steeper, so that tiles show at ridges and chimneys only.</summary>
    static float Snowed(Vector3 at, Vector3 normal, bool isTiled)
    {
        if (isTiled) return 0.95f * Step(0.2f, 0.36f, normal.Z);
        var patches = 0.7f * (Noise.Smooth(at.X * 1.3f, at.Y * 1.3f + at.Z, 8) - 0.55f);
        return 0.95f * Step(0.46f, 0.6f, normal.Z + patches * (1 - Step(0.5f, 0.64f, normal.Z)));
    }

    static float Step(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    static Vector3 Unpack(uint colour) => new Vector3(colour & 255, colour >> 8 & 255, colour >> 16 & 255) / 255;

    public static uint Pack(Vector4 colour)
    {
        colour = Vector4.Clamp(colour, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)colour.X | (uint)colour.Y << 8 | (uint)colour.Z << 16 | (uint)colour.W << 24;
    }
}
