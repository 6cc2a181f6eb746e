using Silk.NET.OpenGL;
using SkiaSharp;
using static Tamberlow.Engine.Graphics;

namespace Tamberlow.Engine;

/// <summary>Draws the running scene as its camera sees it.</summary>
sealed class Renderer
{
    /// <summary>A single picture that changes as a whole is kept as well. Where all moves, each is drawn for itself.</summary>
    const int MostWholes = 1;

    readonly Damage _damage = new();
    readonly CameraPicture _picture;
    readonly KeptPicture _kept = new();
    readonly List<ViewTexture> _views = [];
    (int, int, Color?) _frame;
    int _wholes;

    public Renderer()
    {
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1); // letters are of any width
        Gl.Enable(EnableCap.Blend);
        Gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        _picture = new(_damage);
        App.Paused += _ => _frame = default; // while the computer sleeps, some drivers lose what they have drawn
    }

    public int DrawCalls { get; private set; }

    static Color Ground => Camera.Main?.Background ?? Color.Black;

    /// <summary>Draws everything as it is now.</summary>
    public void Draw(int width, int height)
    {
        Update();
        BeginPicture();
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        DrawScene(width, height);
    }

    /// <summary>Has the last picture drawn into a texture before another one is made.</summary>
    public void Keep(ViewTexture view) => _views.Add(view);

    /// <summary>Draws once more what was drawn last.</summary>
    public void Repeat()
    {
        if (_kept.IsTrue && _kept.Size == (Screen.Width, Screen.Height))
        {
            _kept.CopyToTarget();
            return;
        }
        Gl.Clear(ClearBufferMask.ColorBufferBit);
        DrawScene(Screen.Width, Screen.Height);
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
        SoftwareDrawing.Complete();
        var isKept = _wholes <= MostWholes;
        if (isKept)
            _kept.Begin(width, height, _damage, Ground);
        else
        {
            _kept.Forget();
            Gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        DrawScene(width, height);
        SoftwareDrawing.Complete();
        if (isKept)
            _kept.End();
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
        Gl.ClearColor(Ground.R, Ground.G, Ground.B, 1);
    }

    void DrawScene(int width, int height) => DrawCalls = Camera.Main is null ? 0 : _picture.Draw(width, height);

    /// <summary>Brings everything up to date without drawing it. False when a new picture would look like the last one, or is not ready.</summary>
    public bool Update()
    {
        _views.ForEach(view => view.Draw());
        _views.Clear();
        var frame = (Screen.Width, Screen.Height, Camera.Main?.Background);
        var isNew = frame != _frame;
        _frame = frame;
        if (isNew)
            _damage.AddAll();
        if (Camera.Main is { } camera)
            isNew |= _picture.Update(camera);
        PictureReading.Begin();
        return isNew;
    }
}
