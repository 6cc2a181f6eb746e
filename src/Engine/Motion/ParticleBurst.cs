using System.Numerics;

namespace Tamberlow.Engine;

/// <summary>Throws small pictures about, from its beginning at every activation, and destroys its object when the last one is gone.</summary>
public class ParticleBurst : Component, IMotion
{
    public Atlas? Atlas;
    public string SpriteName = "";
    public Material? Material;

    /// <summary>How many fly off, evenly over <see cref="Duration"/>; a duration of 0 sends all at once.</summary>
    public int Count = 12;
    public float Duration;

    /// <summary>Whether each particle flies off anew when its life is over.</summary>
    public bool Loops;

    /// <summary>Seconds of it that are already over when it is first seen, as with rain that has not waited for anybody.</summary>
    public float Ahead;

    public bool DestroysItself = true;

    /// <summary>The least and the greatest life in seconds, speed and spin in units and degrees a second.</summary>
    public Vector2 Life = new(0.5f, 1), Speed = new(100, 200), Spin;

    /// <summary>The middle of the directions in degrees, 90 is up, and the angle that they fill.</summary>
    public float Direction = 90, Spread = 360;

    /// <summary>The rectangle around the object in which they begin.</summary>
    public Vector2 Area;

    /// <summary>What draws all of them, such as (0, -400) for weight.</summary>
    public Vector2 Pull;

    /// <summary>The picture's scale and colour at the beginning and at the end of each life.</summary>
    public float StartScale = 1, EndScale = 1;
    public Color StartColor = Color.White, EndColor = new(1, 1, 1, 0);

    struct Particle
    {
        public WorldSprite Sprite;
        public float Begins, Life, Spin, Angle;
        public Vector2 Start, Way;
    }

    Particle[] _particles = [];
    float _passed;

    protected override void OnShown()
    {
        if (_particles.Length == 0)
        {
            _particles = new Particle[Count];
            for (var i = 0; i < Count; i++)
                _particles[i] = NewParticle();
        }
        Begin();
        Motions.Add(this);
    }

    Particle NewParticle()
    {
        var sprite = new SceneObject(SpriteName, Object).Add<WorldSprite>();
        sprite.Picture = Atlas?.Find(SpriteName);
        sprite.Material = Material;
        return new Particle { Sprite = sprite };
    }

    void Begin()
    {
        _passed = Ahead;
        for (var i = 0; i < _particles.Length; i++)
        {
            Launch(ref _particles[i], Duration * i / _particles.Length);
            Show(_particles[i]);
        }
    }

    void Launch(ref Particle particle, float begins)
    {
        var angle = (Direction + Spread * (Random.Shared.NextSingle() - 0.5f)) * MathF.PI / 180;
        particle.Begins = begins;
        particle.Life = Math.Max(0.01f, Between(Life));
        particle.Spin = Between(Spin);
        particle.Angle = Spin == default ? 0 : Random.Shared.NextSingle() * 360;
        particle.Start = Area * new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f);
        particle.Way = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Speed);
    }

    static float Between(Vector2 range) => range.X + (range.Y - range.X) * Random.Shared.NextSingle();

    bool IMotion.Advance(float seconds)
    {
        if (!IsShown)
            return false;
        _passed += seconds;
        var isOver = true;
        for (var i = 0; i < _particles.Length; i++)
        {
            var ends = _particles[i].Begins + _particles[i].Life;
            if (Loops && _passed >= ends)
                Launch(ref _particles[i], _passed);
            isOver &= !Show(_particles[i]) && _passed >= ends && !Loops;
        }
        if (isOver && DestroysItself)
            Object.Destroy();
        return !isOver;
    }

    /// <summary>Puts a particle where it is by now; false while there is nothing of it.</summary>
    bool Show(in Particle particle)
    {
        var age = _passed - particle.Begins;
        var lives = age >= 0 && age < particle.Life;
        particle.Sprite.Object.SetActive(lives);
        if (!lives)
            return false;
        var share = age / particle.Life;
        var place = particle.Sprite.Object;
        place.Position = new Vector3(particle.Start + particle.Way * age + Pull * (age * age / 2), 0);
        place.Scale = new Vector3(new Vector2(StartScale + (EndScale - StartScale) * share), 1);
        place.Angles = new Vector3(0, 0, particle.Angle + particle.Spin * age);
        particle.Sprite.Color = Color.Lerp(StartColor, EndColor, share);
        return true;
    }
}
