using System.Numerics;

namespace Tamberlow.UI;

/// <summary>A band across the field that announces a hero's skill.</summary>
public sealed class SkillEffectTitle : Component
{
    const string Portraits = "atlas/UnitPortrait/";

    /// <summary>The shape of the screen for which the band was drawn.</summary>
    const float Shape = 1.5f;

    /// <summary>For the enemy's side.</summary>
    static readonly Vector3 Turned = new(0, 180, 0);

    public SceneObject _skillGroup = null!, _invert = null!;
    public ClipPlayer _anim = null!;
    public Label _lbSkillName = null!;

    /// <summary>Pictures of the hero and its soldier, where there is room for them.</summary>
    public WorldSprite? _spUnit, _spHero;

    /// <summary>What has the colours of the side.</summary>
    public Sprite _ground = null!;
    public Color _ownColor = Color.White, _enemyColor = Color.White;

    Routine? hideCoroutine;

    /// <summary>Where the band lay at first, and how many times nearer the field is seen since.</summary>
    Vector3? _place;
    float _nearness = 1;

    /// <summary>Has the pictures decoded before they are needed.</summary>
    public static void Prepare(string heroSprite, string unitSprite)
    {
        foreach (var name in (ReadOnlySpan<string>)[heroSprite, unitSprite])
            _ = Find(name)?.IsReady;
    }

    /// <summary>Keeps its place and size on the screen while the field behind it comes nearer.</summary>
    public void StayBefore(Vector3 field, float nearness)
    {
        _place ??= Object.Position;
        _nearness = nearness;
        Object.Position = ((_place.Value - field) / nearness) with { Z = _place.Value.Z };
    }

    public void ShowFullscreen(bool isEnemy, string skillName, string heroSprite, string unitSprite)
    {
        var size = (float)UIRoot.TargetWidth / UIRoot.TargetHeight / Shape / _nearness;
        Object.Scale = new(-size, size, 1);
        _spHero?.Picture = Find(heroSprite);
        _spUnit?.Picture = unitSprite == heroSprite ? null : Find(unitSprite);
        _ground.Color = isEnemy ? _enemyColor : _ownColor;
        _lbSkillName.Pivot = isEnemy ? Pivot.Right : Pivot.Left;
        Show(skillName, isEnemy, mirrored: !isEnemy);
    }

    public void ShowPersonal(bool isEnemy, string skillName) => Show(skillName, isEnemy, mirrored: isEnemy);

    protected override void OnFirstFrame() => _skillGroup.SetActive(false);

    void Show(string skillName, bool isEnemy, bool mirrored)
    {
        hideCoroutine?.Stop();
        _skillGroup.SetActive(true);
        _lbSkillName.Object.Angles = isEnemy ? Turned : default;
        _invert.Scale = new(mirrored ? -1 : 1, 1, 1);
        _anim.Play();
        _lbSkillName.Text = skillName;
        AudioManager.Instance.PlayCombatSound(this, "Combat_Global_Skill");
        hideCoroutine = StartTask(HideAfter(_anim.Length / _anim.Speed));
    }

    IEnumerator<IWait?> HideAfter(float delay)
    {
        yield return Wait.Seconds(delay);
        _skillGroup.SetActive(false);
    }

    /// <summary>A figure without a ground, if there is one.</summary>
    static Picture? Find(string name) => Assets.Load<Picture>($"{Portraits}{name}_full") ?? Assets.Load<Picture>(Portraits + name);
}
