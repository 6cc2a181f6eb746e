namespace Tamberlow.UI;

/// <summary>A mark that a new guild can have, on the colour of the player's nation.</summary>
public sealed class VBtnEmblemList : ListButton<int>
{
    public Sprite _spEmblemBG = null!, _spEmblemFrame = null!;

    protected override void Show(int mark) =>
        GuildEmblem.Show(_spEmblemFrame, _spIcon!, _spEmblemBG, mark, VGuildInfoTab.FirstMarkLevel, User.Player.GetECountryTypeID());
}
