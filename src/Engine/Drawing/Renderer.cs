using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>Draws the running scene as its cameras see it, one after the other.</summary>
sealed class Renderer
{
    readonly List<CameraPicture> _pictures = [];
    (int, int, int, Color?) _frame;

    public int DrawCalls { get; private set; }

    public void Draw(int width, int height)
    {
        TextureMemory.BeginPicture();
        var ground = Camera.Main?.Background ?? Color.Black;
        Rlgl.ClearColor((byte)(ground.R * 255), (byte)(ground.G * 255), (byte)(ground.B * 255), 255);
        Rlgl.ClearScreenBuffers();
        DrawCalls = 0;
        for (var i = 0; i < Camera.All.Count; i++)
            DrawCalls += PictureOf(i).Draw(Camera.All[i], width, height);
    }

    /// <summary>Brings everything up to date without drawing it. False when a new picture would look like the last one.</summary>
    public bool Update()
    {
        var frame = (Screen.Width, Screen.Height, Camera.All.Count, Camera.Main?.Background);
        var isNew = frame != _frame;
        _frame = frame;
        for (var i = 0; i < Camera.All.Count; i++)
            isNew |= PictureOf(i).Update(Camera.All[i]);
        return isNew;
    }

    CameraPicture PictureOf(int camera)
    {
        if (camera == _pictures.Count)
            _pictures.Add(new CameraPicture());
        return _pictures[camera];
    }
}
