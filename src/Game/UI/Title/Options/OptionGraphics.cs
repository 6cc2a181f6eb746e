using System.Numerics;

namespace Tamberlow.UI;

/// <summary>Where the displays stand in a window that is wider or higher than they need.</summary>
public sealed class OptionGraphics : OptionContentBase
{
    public CheckBox[] _buttonGraphicsHorizontal = [], _buttonGraphicsVertical = [];

    /// <summary>A small picture of the displays, and how far it can go to each side.</summary>
    public SceneObject _example = null!;
    public Vector2 _exampleRoom;

    public override void Initialize()
    {
        Tick(_buttonGraphicsHorizontal, GameConfig.ScreenAlignHorizontal);
        Tick(_buttonGraphicsVertical, GameConfig.ScreenAlignVertical);
        ShowExample();
    }

    public override void OnClickEvent(SceneObject go)
    {
        base.OnClickEvent(go);
        if (Array.FindIndex(_buttonGraphicsHorizontal, box => box.Object == go) is >= 0 and var column)
            GameConfig.ScreenAlignHorizontal = column;
        else if (Array.FindIndex(_buttonGraphicsVertical, box => box.Object == go) is >= 0 and var row)
            GameConfig.ScreenAlignVertical = row;
        else
            return;
        UIRoot.TopRoot.CalculateSafeArea();
        ShowExample();
    }

    void ShowExample() =>
        _example.MoveTo((GameConfig.ScreenAlignHorizontal - 1) * _exampleRoom.X, (1 - GameConfig.ScreenAlignVertical) * _exampleRoom.Y);

    static void Tick(CheckBox[] boxes, int choice)
    {
        for (var i = 0; i < boxes.Length; i++)
            boxes[i].IsChecked = i == choice;
    }
}
