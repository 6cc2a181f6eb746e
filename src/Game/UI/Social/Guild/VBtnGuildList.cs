namespace Tamberlow.UI;

/// <summary>A guild in the list, and the way in for players without one.</summary>
public sealed class VBtnGuildList : ListButton<VoUdGuild>
{
    public Sprite _spEmblemBG = null!, _spEmblemFrame = null!;
    public Label _lbName = null!, _lbLevel = null!, _lbMessage = null!;

    /// <summary>Asks for a place, or takes the question back.</summary>
    public UILabelButton _btnPrimary = null!;

    public override object? Key => Info?.OwnerGuildID;
    public VoUdGuild GuildData => Info!;

    protected override void Show(VoUdGuild guild)
    {
        GuildEmblem.Show(_spEmblemFrame, _spIcon!, _spEmblemBG, guild.EGuildMarkID, guild.MarkLevel, guild.ECountryTypeID);
        _lbName.Text = Label.Literal(guild.GuildName);
        _lbLevel.Text = $"{guild.Level}";
        _lbMessage.Text = Label.Literal(guild.GuildMessage);
        UpdateApplicationStatus();
    }

    /// <summary>A player asks one guild at a time, of the own nation.</summary>
    void UpdateApplicationStatus()
    {
        var isAsked = User.Guild.GetPlayerGuildRequest()?.OwnerGuildID == GuildData.OwnerGuildID;
        _btnPrimary.Object.SetActive(User.Player.GetOwnerGuildID() == -1);
        _btnPrimary.Text = L10N.GetLang(isAsked ? "UI_GENERAL_CANCEL" : "UI_GENERAL_APPLY");
        _btnPrimary.SetBg(isAsked ? "Button_general_red" : "Button_general_sky");
        _btnPrimary.Selected = isAsked || VGuildInfoTab.CheckGuildJoin(GuildData);
    }
}
