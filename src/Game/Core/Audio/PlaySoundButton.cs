namespace Tamberlow.Core;

/// <summary>Gives its object a sound of the interface: when it is clicked, or whenever it is shown after the first time.</summary>
public sealed class PlaySoundButton : Component
{
    public string soundName = "";
    public bool playWhenActivated;

    bool firstpass;

    protected override void OnCreated()
    {
        if (!playWhenActivated)
            Object.OnClick(Play);
    }

    protected override void OnShown()
    {
        if (playWhenActivated && firstpass)
            Play(Object);
        firstpass = true;
    }

    void Play(SceneObject go)
    {
        if (soundName.Length > 0)
            AudioManager.Instance.PlayUISound(go, soundName);
    }
}
