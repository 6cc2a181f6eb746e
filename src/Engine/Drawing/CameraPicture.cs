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
    int _textures = -1, _hierarchy, _scene;
    double _waitsSince;
    (float Near, float Far) _depths;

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
        FileTexture.TakeDecoded();
        var depths = (camera.Near, camera.Far);
        var isComplete = _textures == FileTexture.Version && depths == _depths && _scene == Scene.Number;
        var hasChanged = _list.Update(camera);
        if ((!hasChanged || damage.IsNone) && isComplete)
        {
            if (hasChanged)
                _hierarchy = -1; // nobody has seen to its pictures yet
            return false;
        }
        if (!isComplete)
            damage.AddAll();
        var isNew = _scene != Scene.Number;
        if (isNew ? !IsComplete() && Clock.RealNow - Scene.Began < LongestWait : IsBroken())
        {
            Scene.TellAwaited();
            _textures = -1;
            return false;
        }
        _scene = Scene.Number;
        (_textures, _hierarchy, _depths) = (FileTexture.Version, SceneObject.HierarchyVersion, depths);
        _canvas.Begin();
        foreach (var drawable in _list.Drawables)
            if (_list.View.Shows(drawable.Object.WorldPosition.Z))
                _canvas.Add(drawable.Quads, drawable.Panel);
        _canvas.End();
        if (isNew)
            Scene.TellShown();
        return true;
    }

    /// <summary>Whether all pictures of the scene are there. Until then the last picture of the scene before it stays, or the empty window.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    bool IsComplete()
    {
        var complete = true;
        foreach (var drawable in _list.Drawables)
            foreach (ref var run in drawable.Quads.Runs)
                complete &= run.IsReady;
        return complete || !FileTexture.AreUnderWay;
    }

    /// <summary>Whether a place would look broken: its ground is still decoded, or pictures that had made room for others.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else the runtime would compile its loop in the midst of a frame
    bool IsBroken()
    {
        var isBroken = false;
        var wasWhole = _textures == FileTexture.Version && _hierarchy == SceneObject.HierarchyVersion && !FileTexture.AreUnderWay;
        foreach (var drawable in wasWhole ? _list.Changed : _list.Drawables) // whatever looks as before has its pictures
            foreach (ref var run in drawable.Quads.Runs)
                isBroken |= !run.IsReady && run.Texture is FileTexture { IsMissed: true };
        isBroken &= FileTexture.AreUnderWay; // a damaged one never comes
        if (!isBroken)
            _waitsSince = 0;
        else if (_waitsSince == 0)
            _waitsSince = Clock.RealNow;
        return isBroken && Clock.RealNow - _waitsSince < LongestWait;
    }
}
