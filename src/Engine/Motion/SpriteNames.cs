namespace Tamberlow.Engine;

/// <summary>Shows a picture by its name on whichever kind of sprite an object has.</summary>
static class SpriteNames
{
    public static void Show(SceneObject target, string name)
    {
        if (target.Get<Sprite>() is { } sprite)
            sprite.SpriteName = name;
        else if (target.Get<WorldSprite>() is { } world)
            world.Picture = Assets.Load<Picture>(name);
    }
}
