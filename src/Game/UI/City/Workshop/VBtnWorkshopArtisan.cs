/*
 * Shows an artisan's face, skill icon and name, and remembers his slot and whether he is checked.
 * OnCreated finds the parts by object name; SetData before that stores the artisan and slot but
 * draws nothing.
 */
namespace Tamberlow.UI;

/// <summary>An artisan's place in the workshop, with what he is good at.</summary>
public sealed class VBtnWorkshopArtisan : Component
{
    /// <summary>Shown while he helps with the ship.</summary>
    public SceneObject SkillEffectGO = null!;

    VoGdArtisan? _data;
    Sprite? _sprHero, _sprSkillIcon, _sprBVisit;
    Label? _txtName;
    int _currentSlotIndex;

    public bool IsChecked { get; private set; }

    public VoGdArtisan? GetData() => _data;
    public int GetSlotIndex() => _currentSlotIndex;

    public void SetData(VoGdArtisan artisan, int slot = 0)
    {
        _data = artisan;
        _currentSlotIndex = slot;
        _sprHero?.SpriteName = artisan.ImageName;
        _sprSkillIcon?.SpriteName = artisan.IconName;
        _txtName?.Text = L10N.GetLang(artisan.Name);
        Log.Info($"Artisan {artisan.idx} {artisan.ImageName}");
    }

    /// <summary>
    /// The only place that changes IsChecked, so the flag and the effect agree once it has been
    /// called.
    /// </summary>
    public void SetCheck(bool isChecked)
    {
        IsChecked = isChecked;
        SkillEffectGO.SetActive(isChecked);
    }

    /// <summary>
    /// Switches only the icon; the state is not kept here, so callers must remember it themselves.
    /// </summary>
    public void SetVisited(bool visited) => _sprBVisit?.Object.SetActive(visited);

    protected override void OnCreated()
    {
        _sprHero = Object.FindBelow("Face")?.Get<Sprite>();
        _sprSkillIcon = Object.FindBelow("SkillIcon")?.Get<Sprite>();
        _sprBVisit = Object.FindBelow("CheckIcon")?.Get<Sprite>();
        _txtName = Object.FindBelow("UI_GUILD_MASTER_NAME_1")?.Get<Label>();
    }
}
