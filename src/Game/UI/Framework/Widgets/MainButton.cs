namespace Tamberlow.UI;

/// <summary>Enter and the space bar press the main button of what lies in front, which its colour tells.</summary>
public static class MainButton
{
    const string Main = "Button_general_blue", Agree = "Button_general_sky", Pay = "Button_general_yellow";

    /// <summary>Without such a button the guide goes on, if he speaks.</summary>
    public static void Press(SceneObject screen)
    {
        var button = screen.GetAllBelow<UILabelButton>().FindAll(IsMain).OrderBy(button => button.Object.WorldPosition.Y).ThenBy(button => button.Object.WorldPosition.X).FirstOrDefault();
        if (button is not null)
            PointerListener.Of(button.Object).Click();
        else
            screen.GetBelow<TutorialPopup>()?.GoOn();
    }

    /// <summary>Rows of lists have no main button among them, and only a question that has been read may take gold.</summary>
    static bool IsMain(UILabelButton button) =>
        (button._spIcon?.SpriteName is Main or Agree || (button._spIcon?.SpriteName == Pay && button.Object.GetAbove<VMMsgPopup>() is not null))
        && button.Object.GetAbove<BaseDragButton>() is null && IsFree(button);

    static bool IsFree(UILabelButton button) =>
        button.isEnabledCollision && Camera.Main is { } camera && camera.Pick(camera.ToScreen(button.Object.WorldPosition))?.Object == button.Object;
}
