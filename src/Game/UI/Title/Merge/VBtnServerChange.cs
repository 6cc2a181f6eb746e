/*
 * Carries one character on a button: SetData keeps it and fills the labels and portrait, and
 * VServerChange reads _uChannelInfo and ServerName back once the button is clicked.
 */
namespace Tamberlow.UI;

/// <summary>A character on a channel that was merged.</summary>
public sealed class VBtnServerChange : Component
{
    static readonly Dictionary<int, string> Faces = new() { [1] = "Hero_397", [2] = "Hero_398", [3] = "Hero_400", [4] = "Hero_396" };

    public Label CharacterName = null!, _lbServerName = null!;
    public Sprite _cFace = null!;

    public VoUdChannle? _uChannelInfo { get; private set; }

    public string ServerName { get; private set; } = "";

    public void SetData(VoUdChannle character)
    {
        _uChannelInfo = character;
        // Should several channels share this Idx, the last one gives the name; without a table or
        // a match it is empty.
        ServerName = Tables.ChannelInfo?.FindLast(channel => channel.Idx == character.ChannelId)?.ChannelName ?? "";
        CharacterName.Text = Label.Literal(character.NickName);
        _lbServerName.Text = Label.Literal(ServerName);
        ShowFace(_cFace, character.herotype);
    }

    /// <summary>Another type than the four leaves the picture as it is.</summary>
    public static void ShowFace(Sprite face, int heroType)
    {
        if (Faces.TryGetValue(heroType, out var hero))
            face.SpriteName = hero;
    }
}
