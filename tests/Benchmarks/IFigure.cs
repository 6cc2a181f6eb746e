namespace Tamberlow.Benchmarks;

/// <summary>
/// Something worth measuring. Each one lives in a file of its own below Figures, is found by itself and runs in a
/// process of its own, so that none disturbs another.
/// </summary>
interface IFigure
{
    /// <summary>Measures and prints one or more numbers with <see cref="Figure"/>.</summary>
    void Measure();
}
