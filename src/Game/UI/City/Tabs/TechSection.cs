/*
 * Fills the panel of one research from the button that stands for it: picture, lock, level, texts
 * and values. UpdateGeneralInfo shows the panel and greys it while the research is locked; a
 * caller that wants another look calls SetGrayscale after it, since each update sets the colour
 * anew.
 */
namespace Tamberlow.UI;

/// <summary>A research, and what it gives now and next: the laboratory's, or the guild's.</summary>
public class TechSection : Component
{
    public Label lbSelectedTechLevel = null!, lb_t2Title = null!, lb_techDesc = null!;
    public Label lb_techRatesCurrent = null!, lb_techRatesCurrent_MAX = null!, lb_techRatesNext = null!;

    /// <summary>Shown while there are further levels.</summary>
    public SwitchToggleGroupSimple _upgradeRatesToggle = null!;
    public Sprite _spTechImg = null!, _spTechLocked = null!;
    /// <summary>
    /// Null where the panel has no frame; then only the picture takes the colour.
    /// </summary>
    public Sprite? _spTechFrame;

    public void UpdateGeneralInfo(VBtnTechTab button)
    {
        Object.SetActive(true);
        _spTechImg.SpriteName = button.GetImageName();
        _spTechLocked.Object.SetActive(!button.IsUnlocked());
        lbSelectedTechLevel.Text = button.IsUnlocked() ? $"Lv. {button.GetTechLevel()}" : L10N.GetLang("UI_GENERAL_LOCKED");
        SetGrayscale(!button.IsUnlocked());
        lb_t2Title.Text = L10N.GetLang(button.GetTechName());
        lb_techDesc.Text = L10N.GetLang(button.GetTechDesc());
        // Both labels get the same text, so either may be the visible one.
        lb_techRatesCurrent.Text = lb_techRatesCurrent_MAX.Text = button.GetCurrentValueText();
        lb_techRatesNext.Text = button.GetNextValueText();
    }

    public void SetGrayscale(bool gray)
    {
        var look = ColorTemplateConfig.Instance.Get(gray ? "Lock" : "None");
        _spTechImg.colorConfig = look;
        _spTechFrame?.colorConfig = look;
    }
}
