using Raylib_cs;
using SkiaSharp;

namespace Tamberlow.Engine;

/// <summary>Draws the running scene as its cameras see it, one after the other.</summary>
sealed class Renderer
{
    /// <summary>A single picture that changes as a whole is kept as well. Where all moves, each is drawn for itself.</summary>
    const int MostWholes = 1;

    readonly List<CameraPicture> _pictures = [];
    readonly Damage _damage = new();
    readonly KeptPicture _kept = new();
    (int, int, int, Color?) _frame;
    int _wholes;

    public int DrawCalls { get; private set; }

    static Color Ground => Camera.Main?.Background ?? Color.Black;

    /// <summary>Draws everything as it is now.</summary>
    public void Draw(int width, int height)
    {
        Update();
        BeginPicture();
        Rlgl.ClearScreenBuffers();
        DrawCameras(width, height);
    }

    /// <summary>Draws the window as it was at the last update. If little has changed since the last time, only that is drawn.</summary>
    public void Show(int width, int height)
    {
        _wholes = _damage.IsWhole ? _wholes + 1 : 0;
        if (ShowsKept)
        {
            _kept.End();
            return;
        }
        BeginPicture();
        if (_wholes <= MostWholes && _kept.Begin(width, height, _damage, Ground))
        {
            DrawCameras(width, height);
            _kept.End();
        }
        else
        {
            _kept.Forget();
            Rlgl.ClearScreenBuffers();
            DrawCameras(width, height);
        }
        _damage.Clear(width, height);
    }

    /// <summary>Whether the window shows the kept picture, and nothing has changed since.</summary>
    public bool ShowsKept => _kept.IsTrue && _damage.IsNone;

    /// <summary>Whether what has changed should be seen at once.</summary>
    public bool IsUrgent => _damage.IsUrgent;

    public SKBitmap ReadKept() => _kept.Read();

    static void BeginPicture()
    {
        TextureMemory.BeginPicture();
        Rlgl.ClearColor((byte)(Ground.R * 255), (byte)(Ground.G * 255), (byte)(Ground.B * 255), 255);
    }

    void DrawCameras(int width, int height)
    {
        DrawCalls = 0;
        for (var i = 0; i < Camera.All.Count; i++)
            DrawCalls += PictureOf(i).Draw(width, height);
    }

    /// <summary>Brings everything up to date without drawing it. False when a new picture would look like the last one.</summary>
    public bool Update()
    {
        var frame = (Screen.Width, Screen.Height, Camera.All.Count, Camera.Main?.Background);
        var isNew = frame != _frame;
        _frame = frame;
        if (isNew || Camera.All.Count > 1)
            _damage.AddAll();
        for (var i = 0; i < Camera.All.Count; i++)
            isNew |= PictureOf(i).Update(Camera.All[i]);
        FileTexture.ReadAsked();
        return isNew;
    }

    CameraPicture PictureOf(int camera)
    {
        if (camera == _pictures.Count)
            _pictures.Add(new CameraPicture(_damage));
        return _pictures[camera];
    }
}
