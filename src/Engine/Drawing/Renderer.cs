using Raylib_cs;

namespace Tamberlow.Engine;

/// <summary>Draws the running scene as its cameras see it, one after the other.</summary>
sealed class Renderer
{
    readonly List<CameraPicture> _pictures = [];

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

    /// <summary>Brings everything up to date without drawing it.</summary>
    public void Update()
    {
        for (var i = 0; i < Camera.All.Count; i++)
            PictureOf(i).Update(Camera.All[i]);
    }

    CameraPicture PictureOf(int camera)
    {
        if (camera == _pictures.Count)
            _pictures.Add(new CameraPicture());
        return _pictures[camera];
    }
}
