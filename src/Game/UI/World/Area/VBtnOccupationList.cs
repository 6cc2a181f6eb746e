/*
 * Fills one row of the vassal list from a vassal's record and keeps that record, so that
 * VOccupationTab can read back through GetData whom a touched row stands for.
 */
namespace Tamberlow.UI;

/// <summary>A vassal in the list, with a dove on the one whom the player protects.</summary>
public sealed class VBtnOccupationList : Component
{
    public Label _txtName = null!, _txtLevel = null!;
    public Sprite _guildFrame = null!, _guildEmblem = null!, _guildBG = null!;
    public SceneObject _protectedCheck = null!;

    VoUdOccupationPlayer? _data;

    public VoUdOccupationPlayer? GetData() => _data;

    /// <summary>
    /// The dove shows where the vassal's id equals protectedId, so at most the rows of that one
    /// player carry it.
    /// </summary>
    public void SetData(VoUdOccupationPlayer liege, double protectedId)
    {
        _data = liege;
        _protectedCheck.SetActive(liege.OwnerPlayerID == protectedId);
        _txtName.Text = Label.Literal(liege.NickName);
        _txtLevel.Text = CommonUtil.ConvNumToStr(liege.Level);
        GuildEmblem.ShowOrNation(_guildFrame, _guildEmblem, _guildBG, liege.GuildName.Length > 0,
            liege.GuildEmblem, liege.GuildEmblemLevel, liege.ECountryTypeID);
    }

    /// <summary>
    /// With the record gone, GetData returns null and VOccupationTab ignores a touch on the row.
    /// </summary>
    public void Refresh()
    {
        _data = null;
        _txtName.Text = "";
    }
}
