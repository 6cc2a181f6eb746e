/*
 * Picks missiles by set name and sends them from the soldier's start point to a target.
 * SetProjectile comes first: it resets the pick for the attack and returns the set, which each
 * FireProjectile call then takes one template from through Next. The pick is kept in the set
 * itself, so attacks that use the same set at once also move each other's pick.
 */
using System.Numerics;

namespace Tamberlow.UI;

public enum ProjectileSetMode
{
    Random = 0,
    ChooseOnePerAttack = 1,
    Ordered = 2,
}

/// <summary>What a soldier shoots or throws, and from where.</summary>
public sealed class NPCProjectileManager : Component
{
    /// <summary>Missiles that a skill asks for by one name.</summary>
    public sealed class ProjectileSet
    {
        public string SetName = "";
        public ProjectileSetMode mode = ProjectileSetMode.ChooseOnePerAttack;
        public Template[] Projectiles = [];

        int selectedProjectile;

        /// <summary>
        /// Random.Shared.Next(0) gives 0, so an empty set passes here, and Next answers null for
        /// it.
        /// </summary>
        internal void Choose() => selectedProjectile = mode == ProjectileSetMode.Ordered ? 0 : Random.Shared.Next(Projectiles.Length);

        internal Template? Next()
        {
            if (Projectiles.Length == 0)
                return null;
            var next = Projectiles[selectedProjectile];
            // Ordered steps on and wraps: three templates come as 0, 1, 2, 0. Random draws anew
            // for the following shot. ChooseOnePerAttack matches neither branch and keeps its pick
            // until Choose runs again.
            if (mode == ProjectileSetMode.Ordered)
                selectedProjectile = (selectedProjectile + 1) % Projectiles.Length;
            else if (mode == ProjectileSetMode.Random)
                Choose();
            return next;
        }
    }

    public SceneObject ProjectileStartPoint = null!;
    public ProjectileSet[] ProjectileSets = [];

    /// <summary>What an attack will shoot; none for a name that the soldier does not know.</summary>
    public ProjectileSet? SetProjectile(string projectileSet)
    {
        var set = projectileSet.Length == 0 ? null : Array.Find(ProjectileSets, set => set.SetName == projectileSet);
        set?.Choose();
        return set;
    }

    public BaseBattleProjectile? FireProjectile(VBattleNpc parent, ProjectileSet? projectileSet, Figure dest, bool alongYAxis)
    {
        if (projectileSet?.Next() is not { } template)
            return null;
        var projectile = template.Instantiate<BaseBattleProjectile>();
        projectile.SetParent(parent);
        projectile.InitializeDest(dest);
        projectile.InitializePos(ProjectileStartPoint, dest.AnyPlace(), alongYAxis);
        // Strays reuse the template already taken, so they do not move an Ordered set on.
        for (var i = 0; i < projectile.Strays && !parent.DeferAnimation; i++)
            FireAtGround(parent, template, dest.Object, alongYAxis);
        return projectile;
    }

    /// <summary>One of many that only rain down around the goal. Nobody waits for it.</summary>
    void FireAtGround(VBattleNpc parent, Template template, SceneObject goal, bool alongYAxis)
    {
        const float Around = 150, Before = 34, Later = 0.25f, Sticks = 1.6f;
        var stray = template.Instantiate<BaseBattleProjectile>();
        stray.FlyAlone(parent, 1 + Later * Random.Shared.NextSingle(), Sticks);
        // In the goal's own space this lies from -150 to 150 sideways and from -34 to 0 in Y; a
        // draw of 0.5 gives 0 and -17.
        var aside = new Vector3(Around * (2 * Random.Shared.NextSingle() - 1), Before * (Random.Shared.NextSingle() - 1), 0);
        stray.InitializePos(ProjectileStartPoint, goal.ToWorld(aside), alongYAxis);
    }
}
