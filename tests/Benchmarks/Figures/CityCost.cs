/*
 * Prepares a player with a fully built city, puts the city and the display over it into one scene,
 * and measures once the scene has run for a while. The data comes first, since the templates are
 * created on top of it.
 */
namespace Tamberlow.Benchmarks.Figures;

/// <summary>What a frame of the grown city costs, with its people, petals and the whole heads-up display.</summary>
sealed class CityCost : IFigure
{
    const int Level = 24, Chatter = 20;

    public void Measure()
    {
        var root = Stage.Open();
        BeginPlayer();
        foreach (var template in (string[])["VMCity", "UI/Hud/Main"])
            TemplateLibrary.Main.Find(template)!.Instantiate(root);
        // The 900 frames give people and petals time to appear before anything is counted.
        for (var i = 0; i < 900; i++)
            Stage.Frame();
        Stage.Settle();
        Figure.Print("city_bytes_per_frame", Stage.BytesPerFrame());
        Figure.Print("city_draw_calls", GameWindow.DrawCalls);
        Figure.PrintMilliseconds("city_update_ms", Stage.Update, 300);
    }

    static void BeginPlayer()
    {
        Tables.Load(TableSource.Packs);
        User.Reset();
        User.Player._player.Level = Level;
        User.Player.UpdateESeasonID((int)Enums.SeasonIdx.Spring);
        for (var building = 0; building < User.Building._building.ListBuildingLevel.Count; building++)
            User.Building._building.ListBuildingLevel[building] = Level;
        // Twenty chat lines, "Ave 0" to "Ave 19", give the display something to show.
        for (var i = 0; i < Chatter; i++)
            User.ChatMsgList.AddLast(new VoUdChatMsg { ChatType = 1, IsSystem = ChatKind.PlayerMessage, SendNick = "Livia", ChatMsg = [$"Ave {i}"] });
    }
}
