/*
 * Starts the update sequence on the first frame and from then on reads its state anew in each
 * frame, so the sequence need not know of this display.
 */
using System.Globalization;

namespace Tamberlow.UI;

/// <summary>Shows how far the game's content is loaded: the step at work, and all steps together.</summary>
public sealed class VAssetBundleLoading : Component
{
    const float singleStatusStep = 0.125f;

    public Slider _sliderStatus = null!, _sliderProgress = null!;
    public Label _lbStatus = null!, _lbProgress = null!;

    protected override void OnFirstFrame() => StartTask(AssetBundleManager.Instance.StartUpdateSequence());

    protected override void OnFrame()
    {
        var packs = AssetBundleManager.Instance;
        _sliderProgress.Value = packs.GetProgress();
        _lbProgress.Text = string.Create(CultureInfo.InvariantCulture, $"{_sliderProgress.Value: 0.00%}") + Aside(packs.progressDesc);
        // The status counts the steps already done and the progress adds the part of the present
        // one: status 3 at progress 0.5 gives 0.125 * 3.5 = 0.4375.
        _sliderStatus.Value = singleStatusStep * (_sliderProgress.Value + (int)packs.status);
        _lbStatus.Text = L10N.GetLang($"ASSETLOADING_STATUS_{packs.status}") + Aside(packs.statusDesc);
    }

    static string Aside(string? words) => string.IsNullOrEmpty(words) ? "" : $" ({words})";
}
