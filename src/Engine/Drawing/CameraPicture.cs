using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>What one camera sees. Only what changed is built anew; an unchanged picture is not even sent again.</summary>
sealed class CameraPicture
{
    /// <summary>In seconds; then a new scene, or a place in which the player was long ago, appears even without some of its pictures.</summary>
    const double LongestWait = 4, LongestReturn = 1.5;

    readonly DrawList _list = new();
    readonly Canvas _canvas = new();
    int _textures = -1, _scene;
    double _returnBegan;
    (float Near, float Far) _depths;

    /// <summary>Draws it and tells how many draw calls that took.</summary>
    public int Draw(Camera camera, int width, int height)
    {
        Update(camera);
        var area = _list.View.Area;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor((int)MathF.Round(area.X), (int)MathF.Round(area.Y), (int)MathF.Round(area.Width), (int)MathF.Round(area.Height));
        _canvas.Draw(width, height);
        Rlgl.DisableScissorTest();
        return _canvas.DrawCalls;
    }

    public void Update(Camera camera)
    {
        FileTexture.TakeDecoded();
        var depths = (camera.Near, camera.Far);
        if (!_list.Update(camera) && _textures == FileTexture.Version && depths == _depths && _scene == Scene.Number)
            return;
        var isNew = _scene != Scene.Number;
        if (isNew ? Scene.Number > 1 && !IsComplete() && Clock.RealNow - Scene.Began < LongestWait : IsReturning())
        {
            _textures = -1;
            return;
        }
        _scene = Scene.Number;
        (_textures, _depths) = (FileTexture.Version, depths);
        _canvas.Begin();
        foreach (var drawable in _list.Drawables)
            if (_list.View.Shows(drawable.Object.WorldPosition.Z))
                _canvas.Add(drawable.Quads, drawable.Panel);
        _canvas.End();
        if (isNew)
            Scene.TellShown();
    }

    /// <summary>Whether all pictures of the scene are there. Until then the last picture of the scene before it, if any, stays.</summary>
    bool IsComplete()
    {
        var complete = true;
        foreach (var drawable in _list.Drawables)
            foreach (ref var run in drawable.Quads.Runs)
                complete &= run.Texture.IsReady;
        return complete || !FileTexture.AreUnderWay;
    }

    /// <summary>Whether large pictures come back that had to make room for others. A place without its ground would look broken.</summary>
    bool IsReturning()
    {
        var isMissing = false;
        if (FileTexture.AreSomeAway)
            foreach (var drawable in _list.Drawables)
                foreach (ref var run in drawable.Quads.Runs)
                    isMissing |= run.Texture is FileTexture { IsAway: true, IsReady: false };
        if (!isMissing)
            _returnBegan = 0;
        else if (_returnBegan == 0)
            _returnBegan = Clock.RealNow;
        return isMissing && Clock.RealNow - _returnBegan < LongestReturn;
    }
}
