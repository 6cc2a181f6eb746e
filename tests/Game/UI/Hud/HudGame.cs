namespace Tamberlow.Game.Tests.UI.Hud;

/// <summary>A player of level 24 who is in his city in spring, and whose display can be shown alone.</summary>
[Collection(RunningGame.Name)]
public abstract class HudGame : IDisposable
{
    protected HudGame()
    {
        Game = GameContent.Start();
        Tables.ScreenChange = (int)ScType.City;
        User.Player._player.Level = 24;
        User.Player._player.NickName = "Livia";
        User.Player.UpdateESeasonID((int)SeasonIdx.Spring);
        var levels = User.Building._building.ListBuildingLevel;
        for (var i = 0; i < levels.Count; i++)
            levels[i] = 10;
        User.Trade._trade.BuildingLevel = 10;
    }

    protected Headless Game { get; }

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void ShowHud()
    {
        Game.Show("UI/Hud/Main");
        Game.RunFrame();
    }

    /// <summary>The messages that come up before the player while he does something.</summary>
    protected static List<string> MessagesOf(Action deed)
    {
        List<string> messages = [];
        PopupEventDispatcher.OpenMsgPopupEventDelegate listener = (_, message, _, _, _, _) => messages.Add(message);
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Add(listener);
        deed();
        PopupEventDispatcher.GetInstance().OpenMsgPopupEvent.Remove(listener);
        return messages;
    }
}
