namespace Tamberlow.Tables;

/// <summary>A curve through a few points, growing by the same share each step between two of them.</summary>
public sealed class Curve(params (double At, double Value)[] points)
{
    public double this[double x]
    {
        get
        {
            var next = Array.FindIndex(points, point => point.At >= x);
            if (next == 0)
                return points[0].Value;
            if (next < 0)
                next = points.Length - 1;
            var (from, to) = (points[next - 1], points[next]);
            var share = (x - from.At) / (to.At - from.At);
            return from.Value > 0 ? from.Value * Math.Pow(to.Value / from.Value, share) : from.Value + (to.Value - from.Value) * share;
        }
    }

    /// <summary>The value as a price: two digits that count, the rest zeros.</summary>
    public int Price(double x) => Round(this[x]);

    public static int Round(double value)
    {
        if (value < 100)
            return (int)Math.Round(value);
        var unit = Math.Pow(10, Math.Floor(Math.Log10(value)) - 1);
        return (int)(Math.Round(value / unit) * unit);
    }
}
