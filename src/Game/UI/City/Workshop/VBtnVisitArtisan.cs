/*
 * Keeps an artisan and whether he has been met, and draws the face from both. SetData with one
 * argument counts him as met, and SetVisit can change that later.
 */
namespace Tamberlow.UI;

/// <summary>The face of an artisan who came by, dark until the player has met him.</summary>
public sealed class VBtnVisitArtisan : Component
{
    static readonly Color Unmet = new(50 / 255f, 50 / 255f, 50 / 255f);

    public SceneObject SpriteGO = null!;

    Sprite? _face;
    VoGdArtisan? _data;
    bool _bVisited;

    public VoGdArtisan? GetData() => _data;
    public bool GetVisit() => _bVisited;

    public void SetData(VoGdArtisan? artisan)
    {
        if (artisan is null)
            _face?.SpriteName = "nohero";
        else
            SetData(artisan, visited: true);
    }

    public void SetData(VoGdArtisan artisan, bool visited)
    {
        // Stored before SetVisit, which takes the picture's name from it.
        _data = artisan;
        SetVisit(visited);
    }

    public void SetVisit(bool visited)
    {
        _bVisited = visited;
        _face?.SpriteName = _data?.ImageName ?? "nohero";
        // White leaves the picture's own colours, while Unmet dims them.
        _face?.Color = visited ? Color.White : Unmet;
    }

    protected override void OnCreated() => _face = SpriteGO.Get<Sprite>();
}
