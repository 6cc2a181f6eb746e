using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Rotations as degrees: about z first, then x, then y.</summary>
static class EulerAngles
{
    const float ToRadians = MathF.PI / 180;

    /// <summary>The runtime's own way reckons with vectors, for which it compiles a dozen methods when the first thing turns.</summary>
    public static Quaternion ToRotation(Vector3 degrees)
    {
        var (sineX, cosineX) = MathF.SinCos(degrees.X * ToRadians / 2);
        var (sineY, cosineY) = MathF.SinCos(degrees.Y * ToRadians / 2);
        var (sineZ, cosineZ) = MathF.SinCos(degrees.Z * ToRadians / 2);
        return new(
            cosineY * sineX * cosineZ + sineY * cosineX * sineZ,
            sineY * cosineX * cosineZ - cosineY * sineX * sineZ,
            cosineY * cosineX * sineZ - sineY * sineX * cosineZ,
            cosineY * cosineX * cosineZ + sineY * sineX * sineZ);
    }

    public static Vector3 From(Quaternion q)
    {
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        var upright = MathF.Abs(sine) > 0.99999f;
        var x = upright ? MathF.CopySign(MathF.PI / 2, sine) : MathF.Asin(sine);
        var y = upright ? 2 * MathF.Atan2(q.Y, q.W) : MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
        var z = upright ? 0 : MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        return new Vector3(Turn(x), Turn(y), Turn(z));
    }

    static float Turn(float radians)
    {
        var degrees = radians / ToRadians % 360;
        return degrees < 0 ? degrees + 360 : degrees;
    }
}
