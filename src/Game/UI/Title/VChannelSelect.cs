/*
 * Lets the player pick a channel from a sorted list and goes back to the start panel. The first
 * frame fills the list, which also settles a channel if none was chosen before, and then marks it.
 * A click on a channel changes only lastSelectedChannel; User.SelectChannel takes it over when the
 * confirm button is pressed, so closing drops the pick.
 */
namespace Tamberlow.UI;

/// <summary>The list of channels: those where the player has a city, then the recommended ones, then the rest.</summary>
public sealed class VChannelSelect : Component, IOnClickEventHandler, IBackableUI
{
    public UILabelButton _btnConfirm = null!;
    public DragListTab _serverDragList = null!;

    int lastSelectedChannel;

    public bool OnBack()
    {
        Tables.ScreenChange = (int)ScType.StartPanel;
        return true;
    }

    void IOnClickEventHandler.OnClickEvent(SceneObject go)
    {
        var button = go.Get<VBtnServer>()!;
        if (button.Info!.GetRefusal(button.hasAccount) is { } refusal)
            Notice.Show(refusal);
        else
            lastSelectedChannel = button.Info!.Idx;
        // Runs after a refusal too, so that the mark stays on the channel that was accepted last.
        Highlight();
    }

    void IOnClickEventHandler.OnPressEvent(SceneObject? go, bool press) { }

    protected override void OnFirstFrame()
    {
        L10N.SetLang(Object, true);
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        Object.OnAnyClick(OnClickEvent);
        Fill(Tables.ChannelInfo ?? []);
        Highlight();
    }

    void OnClickEvent(SceneObject go)
    {
        if (go == _btnConfirm.Object)
        {
            User.SelectChannel = lastSelectedChannel;
            OnBack();
        }
        else if (go.Name == "btnClose")
            OnBack();
    }

    void Fill(List<VoGdChannelInfo> channels)
    {
        // The names must be set before the sorting, which looks at their length.
        foreach (var channel in channels)
            channel.NickName = User.GetCharacterName(channel.Idx);
        // False sorts before true, so a channel with a name comes first. Within a group sortIdx
        // decides: without names, a recommended channel with sortIdx 9 still precedes one not
        // recommended with sortIdx 1.
        var sorted = channels.OrderBy(channel => channel.NickName.Length == 0)
            .ThenBy(channel => channel.recommended < 1).ThenBy(channel => channel.sortIdx).ToList();
        // Zero counts as no choice yet.
        if (User.SelectChannel == 0)
            User.SelectChannel = FirstChoice(sorted)?.Idx ?? 0;
        lastSelectedChannel = User.SelectChannel;
        _serverDragList.CreateTab(sorted, "ServerBtn", "btnServer", this);
    }

    /// <summary>Where the player had the first city, else the first channel that lets newcomers in.</summary>
    static VoGdChannelInfo? FirstChoice(List<VoGdChannelInfo> sorted) =>
        User.UserChannel?.Select(character => sorted.Find(channel => channel.Idx == character.ChannelId)).FirstOrDefault(channel => channel is not null)
        ?? sorted.Find(channel => channel.GetRefusal(false) is null) ?? sorted.FirstOrDefault();

    void Highlight()
    {
        foreach (var button in _serverDragList.GetButtons().Cast<VBtnServer>())
            if (button.Info!.Idx == lastSelectedChannel)
                button.Select();
            else
                button.UnSelect();
    }
}
