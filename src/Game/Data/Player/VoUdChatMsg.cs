namespace Tamberlow.Data;

/// <summary>A chat message, received or to be sent.</summary>
public sealed class VoUdChatMsg
{
    /// <summary>1 all, 2 country, 3 guild, 4 whisper, 5 system.</summary>
    public int ChatType;

    /// <summary>The text alone, or the fields of an item boast.</summary>
    public string[] ChatMsg = [];
    public string SendNick = "", ReceiveNick = "";
    public double OwnerGuildID;
    public int ECountryTypeID;
    public int IsSystem;
    public string ChatTime = "";

    /// <summary>The text as it is shown, made once.</summary>
    public string? ShowingMsg;

    public bool IsOwn => SendNick == User.Player.GetNickName();
}
