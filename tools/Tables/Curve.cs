namespace Tamberlow.Sheets;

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
            var from = points[next - 1];
            var to = points[next];
            var share = (x - from.At) / (to.At - from.At);
            return from.Value > 0 ? from.Value * Math.Pow(to.Value / from.Value, share) : from.Value + (to.Value - from.Value) * share;
        }
    }

    /// <summary>The value as a price: two digits that count, the rest zeros.</summary>
    public int Price(double x) => Round(this[x]);

    public static int Round(double value) => Round(value, 2);

    static int Round(double value, int digits)
    {
        var unit = Math.Pow(10, Math.Max(Math.Floor(Math.Log10(Math.Max(value, 1))) + 1 - digits, 0));
        return (int)(Math.Round(value / unit) * unit);
    }

    /// <summary>Prices that never stand still: as many digits count as it takes to be above the one before.</summary>
    public static int[] Rising(IEnumerable<double> values)
    {
        var last = -1;
        return [.. values.Select(value => last = Enumerable.Range(2, 2).Select(digits => Round(Math.Max(value, 1.01 * last), digits))
            .FirstOrDefault(price => price > last, last + 1))];
    }
}
