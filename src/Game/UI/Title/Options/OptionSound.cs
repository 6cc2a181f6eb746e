/*
 * Shows and changes the switches and volumes of sounds and music. Initialize copies the stored
 * settings into the boxes, sliders and labels. Clicks store the switches, while slider moves reach
 * AudioManager and the labels through the handlers that OnCreated attaches.
 */
namespace Tamberlow.UI;

/// <summary>Whether there are sounds and music, and how loud.</summary>
public sealed class OptionSound : OptionContentBase
{
    public CheckBox _btnSoundOn = null!, _btnSoundOff = null!, _btnBGMOn = null!, _btnBGMOff = null!;
    public Slider _volumeSound = null!, _volumeBGM = null!;
    public Label _lbVolumeSound = null!, _lbVolumeBGM = null!;

    static GameConfig Settings => GameConfig.GetInstance();

    public override void Initialize()
    {
        _btnSoundOn.IsChecked = Settings.Sound;
        _btnSoundOff.IsChecked = !Settings.Sound;
        _btnBGMOn.IsChecked = Settings.BGM;
        _btnBGMOff.IsChecked = !Settings.BGM;
        Enable(_volumeSound, Settings.Sound);
        Enable(_volumeBGM, Settings.BGM);
        _volumeSound.Value = Settings.SoundVolume;
        _volumeBGM.Value = Settings.BGMVolume;
        _lbVolumeSound.Text = Percent(Settings.SoundVolume);
        _lbVolumeBGM.Text = Percent(Settings.BGMVolume);
    }

    public override void OnClickEvent(SceneObject go)
    {
        base.OnClickEvent(go);
        if (go == _btnSoundOn.Object || go == _btnSoundOff.Object)
        {
            Settings.Sound = go == _btnSoundOn.Object;
            Enable(_volumeSound, Settings.Sound);
        }
        else if (go == _btnBGMOn.Object || go == _btnBGMOff.Object)
        {
            Settings.BGM = go == _btnBGMOn.Object;
            Enable(_volumeBGM, Settings.BGM);
            // Music is started or stopped at once, whereas the branch for sounds only stores the
            // switch and adjusts its slider.
            if (Settings.BGM)
                StartBGM();
            else
                AudioManager.Instance.StopBGMSound();
        }
    }

    /// <summary>The music that belongs to what lies behind.</summary>
    public static void StartBGM() => AudioManager.PlayBGMSound(AudioManager.GetCurrentBGM());

    protected override void OnCreated()
    {
        base.OnCreated();
        _volumeSound.Changed += OnSoundVolumeChange;
        _volumeBGM.Changed += OnBGMVolumeChange;
    }

    void OnSoundVolumeChange(float volume)
    {
        // Compares exactly, for the very value Initialize gives the slider; without this, opening
        // the page could play the sample sound.
        if (volume == Settings.SoundVolume)
            return; // the page only shows it
        // Comes before the sample, so that it is played at the new volume.
        AudioManager.Instance.SetSoundVolume(volume);
        AudioManager.Instance.PlayUISound(Object, "Click_CollectTax");
        // Percent rounds to three decimals before rounding up: 0.004 becomes 0.4 and shows 1,
        // while an imprecise 7.000001 becomes 7 first and does not show 8.
        _lbVolumeSound.Text = Percent(volume);
    }

    void OnBGMVolumeChange(float volume)
    {
        AudioManager.Instance.SetBGMVolume(volume);
        _lbVolumeBGM.Text = Percent(volume);
    }

    /// <summary>A little is never shown as nothing.</summary>
    static string Percent(float volume) => $"{(int)MathF.Ceiling(MathF.Round(volume * 100, 3))}";

    static void Enable(Slider slider, bool isOn)
    {
        slider.Enabled = isOn;
        var look = ColorTemplateConfig.Instance.Get(isOn ? "None" : "Disable");
        // Starts from the slider's parent, which must exist, so what stands beside the slider
        // turns grey with it, hidden widgets included. Without a look the scale is 0.
        foreach (var widget in slider.Object.Parent!.GetAllBelow<Widget>(includeInactive: true))
            widget.grayScale = look?.GrayScale ?? 0;
    }
}
