namespace Tamberlow.UI;

/// <summary>A mark that a new guild can have, on the colour of the player's nation.</summary>
public sealed class VBtnEmblemList : ListButton<int>
{
    public GuildSign _sign = null!;

    protected override void Show(int mark) => _sign.SetEmblem(mark, UserDataManager.GetInstance().Player.GetECountryTypeID(), 0);
}
