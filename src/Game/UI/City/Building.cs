namespace Tamberlow.UI;

/// <summary>A building on the city's map. Its object is called as the building's table row says.</summary>
public sealed class Building : Component
{
    /// <summary>Tells that something new waits inside.</summary>
    public SceneObject? notificiationObj;
    public HelperLabelWithIcon_Building? nameLevel;
    public SeasonPicture? picture, scaffold;

    /// <summary>The light in its windows, which only the night shows.</summary>
    public SeasonPicture? windows;
    public SceneObject? smoke;

    /// <summary>How far the work on the building has come, and how long it still takes.</summary>
    public Slider? workBar;
    public Label? workTime;

    /// <summary>Moves while a new level is celebrated.</summary>
    public Tween[] celebration = [];

    /// <summary>Where smoke leaves each look's chimney.</summary>
    public float[] smokeHeights = [];

    /// <summary>Later looks stand on a terrace: one enters them by the stairs at its left side.</summary>
    const int LastLookOnTheGround = 3, StairsX = -157, StairsY = -78;
    const float SecondsToJump = 0.4f, SecondsToFind = 6;

    string? _news;
    string _name = "";

    /// <summary>Marks the building while something new waits inside, and names it under the pointer.</summary>
    public void SetNotification(string? news)
    {
        _news = news;
        notificiationObj?.SetActive(news is not null);
    }

    public void SetLevel(int level, VoUiBuilding row)
    {
        _name = row.Name;
        if (nameLevel is not null)
        {
            nameLevel.SetupBuildingText($"{level}");
            Object.FeelOnSign(nameLevel.spBackgroundName);
        }
        var look = VoUiBuilding.GetPicture(row.ImgName, level);
        picture?.Change(look);
        windows?.Change(look.Replace("building", "lamps", StringComparison.Ordinal));
        if (VoUiBuilding.GetLook(level) > LastLookOnTheGround)
            Object.Find("Door")?.MoveTo(StairsX, StairsY);
        if (smokeHeights.Length > 0)
            smoke?.MoveTo(y: smokeHeights[VoUiBuilding.GetLook(level)]);
    }

    /// <summary>Surrounds the building with scaffolding; without work, with nothing.</summary>
    public void SetWork(int remaining, int whole)
    {
        scaffold?.Object.SetActive(remaining > 0);
        workBar?.Object.SetActive(remaining > 0);
        if (remaining <= 0)
            return;
        workBar?.Value = 1 - (float)remaining / Math.Max(whole, remaining);
        workTime?.Text = GameTime.ConvertSecToMin(remaining);
        scaffold?.Change(BuildingWork.Scaffold(Object.Name, remaining, whole));
    }

    /// <summary>The building takes a jump, and its level pops.</summary>
    public void Celebrate()
    {
        foreach (var motion in celebration)
            motion.Restart();
    }

    /// <summary>Who is led here sees it jump, and reads its name for as long as he looks for it.</summary>
    public IEnumerator<IWait?> PointOut()
    {
        Celebrate();
        yield return Wait.Seconds(SecondsToJump);
        nameLevel?.ShowName(_name);
        yield return Wait.Seconds(SecondsToFind);
        nameLevel?.ShowName(nameLevel.LabelName);
    }

    protected override void OnCreated()
    {
        SetNotification(null);
        Object.OnPress((go, isPressed) =>
        {
            nameLevel?.ShowName(isPressed ? _name : nameLevel.LabelName);
            SimpleDescPopup.Press(go, isPressed, _news is null ? "" : CommonUtil.ConvTagMsg(L10N.GetLang("UI_BUILDING_NEWS"), _news));
        });
    }
}

/// <summary>
/// The plate of a building: its level and its name, on a ground that grows with them. Houses are many, and tell theirs under the
/// pointer only.
/// </summary>
public sealed class HelperLabelWithIcon_Building : HelperLabelWithIcon
{
    public Label lbBuildingLevel = null!;
    public Sprite spBackgroundName = null!;

    /// <summary>How much the ground grows with the name, and how wide it is without one.</summary>
    public float ratioOffsetToBackground = 1, defaultSizeToBackground;

    public HelperLabelWithIcon_Building()
    {
        defaultMargin = 6;
        AlignIconYPos = true;
    }

    public void SetupBuildingText(string level)
    {
        Object.SetActive(true);
        lbBuildingLevel.Text = level;
        ShowName(LabelName);
    }

    public void ShowName(string key)
    {
        if (spIcon?.Object.Get<TweenScale>() is { } pop)
            spIcon.Object.Scale = pop.To; // the name leaves no room for a seal that is larger for a moment
        Setup(L10N.GetLang(key));
        spBackgroundName.Object.Scale = spBackgroundName.Object.Scale with { X = defaultSizeToBackground + lbText.Width() * ratioOffsetToBackground };
        if (spIcon is not null)
            lbBuildingLevel.Object.MoveTo(spIcon.Object.Position.X, spIcon.Object.Position.Y);
    }
}
