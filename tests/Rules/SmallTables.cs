namespace Tamberlow.Rules.Tests;

/// <summary>Tables with nothing but what a test writes into them.</summary>
static class SmallTables
{
    static readonly (string File, string Text)[] Layouts = [("VoTutorial.xml", "<Root/>"), ("VoHelp.xml", "<Root/>"), ("VoUiBuilding2.xml", "<Root/>")];

    public static GameDataManager Of(params (string File, string Text)[] tables)
    {
        var game = new GameDataManager();
        game.Load(TableSource.Of([.. tables, .. Layouts]));
        return game;
    }
}
