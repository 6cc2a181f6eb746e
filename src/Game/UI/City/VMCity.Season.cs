namespace Tamberlow.UI;

// The look of the season. When one ends before the player's eyes, it fades before the next.
public sealed partial class VMCity
{
    /// <summary>What the last season has shown, while it fades.</summary>
    readonly List<WorldSprite> _past = [];

    int _season;

    public void UpdateSeasonEffect()
    {
        var season = User.Player.GetESeasonID();
        if (season == 0)
        {
            FirebaseManager.Instance.SendException("SeasonID is 0");
            season = (int)SeasonIdx.Spring;
        }
        var pictures = Object.GetAllBelow<SeasonPicture>(includeInactive: true);
        var turns = _season != 0 && season != _season && _past.Count == 0;
        if (turns)
            _past.AddRange(pictures.Where(picture => picture.Object.ActiveInHierarchy)
                .Select(picture => picture.Object.Get<WorldSprite>()!).Append(BGCliff).Append(BGSprite!).Select(Landscape.Keep));
        foreach (var look in SeasonEffect.SelectMany(group => group.Children))
            ShowAir(look, look.SiblingIndex + 1 == season, turns);
        _season = season;
        foreach (var picture in pictures)
            picture.Show(season);
        Clouds?.SetActive(season != (int)SeasonIdx.Winter);
        ShowSeason(BGCliff, $"Map_CityBase_Terrain_cliff_0{season}"); // is read sooner, and so never missing when the ground is there
        ShowSeason(BGSprite!, $"Map_CityBase_0{season}");
        if (turns)
            StartTask(FadePast());
        if (AudioManager.GetCurrentBGM() == AudioManager.BGM_SOUND.CITY)
            AudioManager.PlayBGMSound(AudioManager.BGM_SOUND.CITY);
    }

    /// <summary>The last flakes fall while the first blossoms come.</summary>
    static void ShowAir(SceneObject look, bool isShown, bool fades)
    {
        look.Get<TweenAlpha>()?.Stop();
        look.Get<Panel>()!.Alpha = 1;
        if (fades && !isShown && look.ActiveSelf)
            TweenAlpha.Begin(look, Landscape.TurnSeconds, 0).Finished = () => look.SetActive(false);
        else
            look.SetActive(isShown);
    }

    IEnumerator<IWait?> FadePast()
    {
        while (GameWindow.IsOpen && (BGSprite!.Picture is { IsReady: false } || BGCliff.Picture is { IsReady: false }))
            yield return null;
        foreach (var sprite in _past)
            TweenAlpha.Begin(sprite.Object, Landscape.TurnSeconds, 0);
        yield return Wait.Seconds(Landscape.TurnSeconds);
        foreach (var sprite in _past)
            sprite.Object.Destroy();
        _past.Clear();
    }

    /// <summary>Loads a season's ground only when another one is shown, and frees that one as soon as nobody sees it any more.</summary>
    void ShowSeason(WorldSprite ground, string name)
    {
        if (ground.Picture?.Name == name)
            return;
        if (Assets.Load<Picture>($"atlas/MapObject/{name}.png") is not { } picture)
        {
            FirebaseManager.Instance.SendException($"Season sprite is not correctly loaded {name}");
            return;
        }
        var old = ground.Picture;
        ground.Picture = picture;
        StartTask(Free(old, ground));
    }

    IEnumerator<IWait?> Free(Picture? old, WorldSprite ground)
    {
        do
            yield return null;
        while (_past.Count > 0 || (GameWindow.IsOpen && ground.Picture is { IsReady: false }));
        if (ground.Picture != old)
            Assets.Unload(old);
    }
}
