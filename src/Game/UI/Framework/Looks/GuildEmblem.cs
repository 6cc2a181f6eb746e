namespace Tamberlow.UI;

/// <summary>A guild's mark on the colour of its nation, in the frame of its splendour: the three pictures of the part of that name.</summary>
public static class GuildEmblem
{
    /// <summary>Hides the whole emblem where there is no guild, whose mark then is below 1.</summary>
    public static void Show(Sprite frame, Sprite mark, Sprite background, int emblem, int level, int nation)
    {
        background.Object.Parent!.SetActive(emblem > 0);
        if (emblem > 0)
            Show(frame, mark, background, CommonUtil.GetEmblemMark(emblem), level, nation);
    }

    /// <summary>Those without a guild wear their nation's sign, without a frame.</summary>
    public static void ShowOrNation(Sprite frame, Sprite mark, Sprite background, bool hasGuild, int emblem, int level, int nation) =>
        Show(frame, mark, background, hasGuild ? CommonUtil.GetEmblemMark(emblem) : CommonUtil.GetEmblemDefaultFactionMark(nation),
            hasGuild ? level : 0, nation);

    static void Show(Sprite frame, Sprite mark, Sprite background, string sign, int level, int nation)
    {
        frame.SpriteName = level > 0 ? CommonUtil.GetEmblemFrame(level) : "";
        mark.SpriteName = sign;
        background.SpriteName = CommonUtil.GetEmblemBG(nation);
    }
}
