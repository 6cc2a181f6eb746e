namespace Tamberlow.UI;

/// <summary>A channel in the list: its name, who the player is there, and whether it is open.</summary>
public sealed class VBtnServer : ListButton<VoGdChannelInfo>
{
    public Label _serverName = null!, _nickName = null!;
    public Sprite _spUser = null!, _spMaintenance = null!;

    /// <summary>The player has a character here.</summary>
    public bool hasAccount => Info?.NickName.Length > 0;

    protected override void Show(VoGdChannelInfo channel)
    {
        _serverName.Text = Label.Literal(channel.ChannelName);
        _nickName.Text = hasAccount ? Label.Literal(channel.NickName) : L10N.GetLang(channel switch
        {
            { Status: 1 or 2 } => "UI_CHANNEL_CLOSED",
            { Status: 3 } => "UI_CHANNEL_FULL",
            { recommended: > 0 } => "UI_CHANNEL_RECOMMENDED",
            _ => "",
        });
        _spUser.Object.SetActive(hasAccount);
        _spMaintenance.Object.SetActive(channel.Status is 1 or 2);
        _spIcon!.colorConfig = ColorTemplateConfig.Instance.Get(channel.Status switch { 1 or 2 => "Lock", 3 => "Disable", _ => "None" });
    }
}
