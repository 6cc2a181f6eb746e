using System.Numerics;

namespace Tamberlow.UI;

// The moment in which a building is finished.
public sealed partial class VMCity
{
    const float EffectHeight = 56, NearView = 1.1f, RoomForWords = 280;
    const double SecondsForEach = 1.2, SecondsToRead = 1.7;

    /// <summary>Light, dust and what the new level has brought, over the building that was raised.</summary>
    public SceneObject ASBuildingLvupEffect = null!;
    public HelperLabelWithIcon _gain = null!;

    /// <summary>Unfolds in place of the gain when the whole city has reached a new level.</summary>
    public Wreath _wreath = null!;

    /// <summary>
    /// Finished buildings that the player has not seen yet, once for each level. They wait while a window covers the city, the
    /// hall goes before what it has brought.
    /// </summary>
    readonly List<int> _raised = [];

    public TriumphalArch Arch = null!;

    double _nextCelebration, _pointsUntil, _celebratesUntil;
    bool _archHasGrown;

    public void PlayBuildingEffect(SceneObject go) => PlayBuildingEffect(go.Position);

    void PlayBuildingEffect(Vector3 place)
    {
        var effect = ASBuildingLvupEffect;
        effect.SetActive(false);
        effect.Position = new Vector3(place.X, place.Y + EffectHeight, effect.Position.Z);
        effect.SetActive(true);
        KeepWordsInView(place.X);
        _celebratesUntil = Clock.Now + SecondsToRead;
    }

    /// <summary>At the edge of the view they stand further inside than what they tell of.</summary>
    void KeepWordsInView(float x)
    {
        var at = Map.Position.X + x * Map.Scale.X;
        var edge = Tamberlow.Engine.Screen.DesignWidth / 2 - RoomForWords;
        _gain.Object.MoveTo(x: Math.Clamp(Math.Clamp(at, -edge, edge) - at, -RoomForWords, RoomForWords) / Map.Scale.X);
    }

    /// <summary>Something rises in the city, and what it brings can still be read.</summary>
    public bool IsCelebrating => Clock.Now < _celebratesUntil && Object.ActiveInHierarchy && !ShownPopups.AreWindowsOpen;

    /// <summary>Whether nothing rises. Whoever asks again and again is next: what has yet to rise waits.</summary>
    public bool ComesToRest()
    {
        _nextCelebration = Math.Max(_nextCelebration, Clock.Now + 0.1);
        return !IsCelebrating;
    }

    /// <summary>The player looks at something new, and more news would cover it.</summary>
    public bool IsPointingOut => Clock.Now < _pointsUntil;

    /// <summary>Brings something new into the middle of the view, in its best light.</summary>
    public void PointOut(string name, string text)
    {
        var pictures = Object.FindBelow(name)?.GetAllBelow<WorldSprite>() ?? [];
        if (pictures.Count == 0)
            return;
        // Of many lamps, one near the middle of the city stands for all.
        var place = pictures.Select(picture => ASBuildingLvupEffect.Parent!.ToLocal(picture.Object.WorldPosition)).MinBy(at => at.X * at.X + at.Y * at.Y);
        SetZoomOnPos(new Vector2(-place.X, -place.Y - EffectHeight) * NearView, NearView);
        _nextCelebration = _pointsUntil = Clock.Now + 2 * SecondsForEach;
        PlayBuildingEffect(place);
        Tell(text, "", isCity: false);
        AudioManager.Instance.PlayUISound(this, "Build_Done");
    }

    /// <summary>Leads free builders to the building whose next level costs least, and names it; nothing when none can be raised.</summary>
    public string? ShowWhereToBuild()
    {
        var (cheapest, row) = _buildingBtns.Select(building => (Building: building, Row: Tables.GetObjNameToBuildingData(building.Object.Name)))
            .Where(place => place.Row is { } row && BuildingWork.HasPrice(row.idx) && !BuildingWork.IsAtMaximum(row.idx))
            .OrderBy(place => BuildingWork.Price(place.Row!.idx)).FirstOrDefault();
        if (cheapest is null)
            return null;
        var place = ASBuildingLvupEffect.Parent!.ToLocal(cheapest.Object.WorldPosition);
        SetZoomOnPos(new Vector2(-place.X, -place.Y) * Map.Scale.X, Map.Scale.X);
        cheapest.StartTask(cheapest.PointOut());
        return L10N.GetLang(row!.Name);
    }

    /// <summary>What a new level has brought is told when the player has seen the hall rise, and its dust has settled.</summary>
    public bool IsNewsEarly => _raised.Count > 0 || _celebratesUntil > 0;

    void CelebrateNext()
    {
        if (Clock.Now < _nextCelebration || ShownPopups.AreWindowsOpen)
            return;
        if (_raised.Count == 0 && _celebratesUntil > 0 && Clock.Now >= _celebratesUntil)
        {
            _celebratesUntil = 0;
            VMController.GetInstance()?.TellKeptNews();
        }
        if (_archHasGrown)
        {
            _archHasGrown = false;
            PointOut(Arch.Object.Name, L10N.GetLang("UI_CITY_ARCH_GROWN"));
            return;
        }
        if (_raised.Count > 0)
            Celebrate(_raised[0]);
    }

    void Celebrate(int idx)
    {
        var levels = _raised.RemoveAll(raised => raised == idx);
        if (Tables.GetIdxToBuildingData(idx) is not { } row
            || _buildingBtns.Find(building => building.Object.Name == row.ObjName) is not { Object.ActiveInHierarchy: true } building)
            return;
        _nextCelebration = Clock.Now + (idx == (int)BuildingIdx.Cityhall ? SecondsToRead : SecondsForEach);
        PlayBuildingEffect(building.Object);
        var (icon, text) = BuildingGain.Of(idx, levels);
        var isCity = idx == (int)BuildingIdx.Cityhall;
        Tell(text, icon, isCity);
        building.Celebrate();
        AudioManager.Instance.PlayUISound(this, isCity ? "City_LevelUp" : "Build_Done");
    }

    void Tell(string text, string icon, bool isCity)
    {
        _gain.Setup(text, icon);
        _gain.Object.SetActive(!isCity);
        _wreath.Object.SetActive(false);
        if (isCity)
            _wreath.Show();
    }
}
