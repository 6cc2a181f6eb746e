namespace Tamberlow.UI;

/// <summary>A guild that fights for a harbour, with the time until its fight; or a place that is free.</summary>
public sealed class VBtnPortWarAppliedGuild : Component
{
    const float Dimmed = -0.15f;

    /// <summary>Where the name stands if it moves into the middle without an emblem.</summary>
    public float besideEmblem;

    public Label? lbOrder, lbTime;
    public Label lbName = null!;
    public SceneObject _emblem = null!;

    /// <summary>The anchor of a harbour that no guild holds.</summary>
    public SceneObject? _guards;
    public Sprite _ground = null!, _emblemFrame = null!, _emblemMark = null!, _emblemBG = null!;

    /// <param name="left">until its fight; a guild that has fought is grey</param>
    public void SetData(VoUdHarborWarApplied? guild, TimeSpan left)
    {
        SetData(guild?.GuildName ?? "", guild?.GuildEmblem ?? -1, guild?.GuildEmblemLevel ?? -1, guild?.CountryType ?? -1);
        lbOrder?.Text = guild is null ? "" : $"{guild.Order}";
        lbTime?.Text = guild is null ? "" : left > TimeSpan.Zero ? Format(left) : L10N.GetLang("UI_PORT_OVER");
        var isOver = guild is not null && lbTime is not null && left <= TimeSpan.Zero;
        (_ground.grayScale, _ground.brightness) = isOver ? (1, Dimmed) : (0, 0);
    }

    public void SetData(string name, int emblem, int emblemLevel, int faction)
    {
        lbName.Text = name.Length > 0 ? Label.Literal(name) : L10N.GetLang("UI_GENERAL_EMPTY");
        _emblem.SetActive(name.Length > 0);
        if (besideEmblem > 0)
            lbName.Object.MoveTo(x: name.Length > 0 ? besideEmblem : 0);
        if (name.Length > 0)
            GuildEmblem.Show(_emblemFrame, _emblemMark, _emblemBG, emblem, emblemLevel, faction);
    }

    /// <summary>Hours with the days folded in, minutes and seconds.</summary>
    public static string Format(TimeSpan time) => $"{(int)time.TotalHours:D2}:{time.Minutes:D2}:{time.Seconds:D2}";
}
