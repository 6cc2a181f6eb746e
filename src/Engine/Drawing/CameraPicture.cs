using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>What the camera sees. Only what changed is built anew; an unchanged picture is not even sent again.</summary>
sealed class CameraPicture(Damage damage)
{
    /// <summary>In seconds; then a new scene or place appears even without some of its pictures.</summary>
    const double LongestWait = 4;

    readonly DrawList _list = new(damage);
    readonly Canvas _canvas = new();

    /// <summary>With what the picture on the card was made; without textures it has to be made anew.</summary>
    int _textures = -1, _scene;
    (float Near, float Far) _depths;

    /// <summary>The last state of the tree in which somebody has seen to all its pictures.</summary>
    int _hierarchy;

    /// <summary>Since when the place would look broken.</summary>
    double? _brokenSince;

    /// <summary>Draws it as it was at the last update, and tells how many draw calls that took.</summary>
    public int Draw(int width, int height)
    {
        var area = _list.View.Area;
        Gl.Enable(EnableCap.ScissorTest);
        Gl.Scissor((int)MathF.Round(area.X), (int)MathF.Round(area.Y), (uint)MathF.Round(area.Width), (uint)MathF.Round(area.Height));
        _canvas.Draw(width, height);
        Gl.Disable(EnableCap.ScissorTest);
        return _canvas.DrawCalls;
    }

    /// <summary>False when the last picture still tells the truth, or stays until the new one is ready.</summary>
    public bool Update(Camera camera)
    {
        PictureReading.HandOver();
        var hasChanged = _list.Update(camera);
        if (!IsMadeFor(camera))
            damage.AddAll();
        else if (!hasChanged)
            return false;
        else if (damage.IsNone)
        {
            _hierarchy = -1; // what has changed is out of sight, and nobody has seen to its pictures yet
            return false;
        }
        if (MustWait())
        {
            Scene.TellAwaited();
            _textures = -1;
            return false;
        }
        Make(camera);
        return true;
    }

    bool IsMadeFor(Camera camera) => _textures == FileTexture.Version && _scene == Scene.Number && _depths == (camera.Near, camera.Far);

    void Make(Camera camera)
    {
        _canvas.Begin();
        foreach (var drawable in _list.Drawables)
            if (_list.View.Shows(drawable.Object.WorldPosition.Z))
                _canvas.Add(drawable.Quads, drawable.Panel);
        _canvas.End();
        _textures = FileTexture.Version;
        _hierarchy = SceneObject.HierarchyVersion;
        _depths = (camera.Near, camera.Far);
        if (_scene == Scene.Number)
            return;
        _scene = Scene.Number;
        Scene.TellShown();
    }

    /// <summary>Whether the last picture stays, which may be that of the scene before, or the empty window.</summary>
    bool MustWait()
    {
        if (_scene != Scene.Number)
            return !HasAllPictures() && Clock.RealNow - Scene.Began < LongestWait;
        if (!IsBroken())
        {
            _brokenSince = null;
            return false;
        }
        _brokenSince ??= Clock.RealNow;
        return Clock.RealNow - _brokenSince < LongestWait;
    }

    /// <summary>Asks for all pictures of the scene; what is damaged never comes.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    bool HasAllPictures()
    {
        var hasAll = true;
        foreach (var drawable in _list.Drawables)
            foreach (ref var run in drawable.Quads.Runs)
                hasAll &= run.IsReady;
        return hasAll || !PictureReading.IsUnderWay;
    }

    /// <summary>Whether a place would look broken: its ground is still decoded, or pictures that had made room for others. Asks for all of them.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    bool IsBroken()
    {
        var isBroken = false;
        var wasWhole = _textures == FileTexture.Version && _hierarchy == SceneObject.HierarchyVersion && !PictureReading.IsUnderWay;
        foreach (var drawable in wasWhole ? _list.Changed : _list.Drawables) // whatever looks as before has its pictures
            foreach (ref var run in drawable.Quads.Runs)
                isBroken |= !run.IsReady && run.Texture is FileTexture { IsMissed: true };
        return isBroken && PictureReading.IsUnderWay;
    }
}
