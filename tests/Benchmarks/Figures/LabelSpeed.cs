/*
 * Lays out a grid of labels once, then times how long it takes to change all their texts and
 * prepare the picture.
 */
using System.Numerics;

namespace Tamberlow.Benchmarks.Figures;

/// <summary>1,000 labels that all say something new in every frame.</summary>
sealed class LabelSpeed : IFigure
{
    public void Measure()
    {
        var root = Stage.Open();
        var labels = new Label[1000];
        // Twenty columns and fifty rows: label 999 stands at x 1140 and y 625.
        for (var i = 0; i < labels.Length; i++)
            labels[i] = new SceneObject("Label", root)
            {
                Position = new Vector3(i % 20 * 120 - 1140, i / 20 * 25 - 600, 0), Scale = new Vector3(24),
            }.Add<Label>();
        Stage.Settle();
        // From 10,000 on, all numbers keep five digits, so the work per frame stays even.
        var frame = 10_000;
        Figure.PrintMilliseconds("changing_1000_labels_ms", () =>
        {
            frame++;
            for (var i = 0; i < labels.Length; i++)
                labels[i].Text = $"{frame + i:N0}";
            Snapshot.Prepare();
        }, 100);
    }
}
