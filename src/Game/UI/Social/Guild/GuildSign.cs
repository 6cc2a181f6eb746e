namespace Tamberlow.UI;

/// <summary>A guild's mark on the colour of its nation, in the frame of its splendour.</summary>
public sealed class GuildSign : Component
{
    const int FirstFrame = 1;

    public Sprite _spEmblem = null!, _spEmblemBG = null!, _spEmblemFrame = null!;

    /// <summary>A guild that is yet to be founded has no level, and the first frame.</summary>
    public void SetEmblem(int mark, int country, int markLevel)
    {
        _spEmblem.SpriteName = CommonUtil.GetEmblemMark(mark);
        _spEmblemBG.SpriteName = CommonUtil.GetEmblemBG(country);
        _spEmblemFrame.SpriteName = CommonUtil.GetEmblemFrame(Math.Max(markLevel, FirstFrame));
    }
}
