namespace Tamberlow.UI;

/// <summary>Enter and the space bar press the main button of what lies in front, which its colour tells.</summary>
public static class MainButton
{
    const string Main = "Button_general_blue", Agree = "Button_general_sky", Pay = "Button_general_yellow", Plain = "Button_general_white";

    /// <summary>Without such a button the guide goes on, if he speaks, or the talk in the chat, or the campaign to the next army or city.</summary>
    public static void Press(SceneObject screen)
    {
        if (ShownPopups.IsFarewell && !Input.EnterPressed) // whoever hits the space bar in passing does not end the game
            return;
        var button = Find(screen, IsMain) ?? Find(screen, IsPlainAnswer);
        if (button?.Object.GetAbove<ResourceListPopup>() is { } reward)
            reward.ResourceListPopupClose(); // its button may lead away, to the bag or to the mail
        else if (button is not null)
            Click(button.Object);
        else if (screen.GetBelow<TutorialPopup>() is { } guide)
            guide.GoOn();
        else if (!ShownPopups.AreWindowsOpen && screen.GetBelow<VChatTab>()?.GoOn() != true)
            screen.GetBelow<VMBattleMap>()?.FaceNext();
        else if (ShownPopups.Popups.LastOrDefault() is BattleStageSelectPopup cities)
            cities.GoOn();
    }

    /// <summary>Clicks as the mouse does: lists look where it is, and gains begin to fly there.</summary>
    public static void Click(SceneObject target)
    {
        if (Camera.Main is not { } camera)
            return;
        var place = camera.ToScreen(target.WorldPosition);
        Input.Press(place);
        Input.Release(place);
        Input.Leave(); // else what appears there next would be lit, as if the mouse were on it
    }

    static UILabelButton? Find(SceneObject screen, Predicate<UILabelButton> isWanted) =>
        screen.GetAllBelow<UILabelButton>().FindAll(isWanted).OrderBy(button => button.Object.WorldPosition.Y)
            .ThenBy(button => button.Object.WorldPosition.X).FirstOrDefault();

    /// <summary>News that also lead somewhere are done with by their plain button.</summary>
    static bool IsPlainAnswer(UILabelButton button) =>
        button._spIcon?.SpriteName == Plain && button.Object.GetAbove<VMMsgPopup>() is not null && IsFree(button);

    /// <summary>Rows of lists have no main button among them, and only a question that has been read may take gold.</summary>
    static bool IsMain(UILabelButton button) =>
        (button._spIcon?.SpriteName is Main or Agree || (button._spIcon?.SpriteName == Pay && button.Object.GetAbove<VMMsgPopup>() is not null))
        && !IsInList(button) && !IsBesidePage(button) && IsFree(button);

    static bool IsInList(UILabelButton button) => button.Object.GetAbove<BaseDragButton>() is not null;

    /// <summary>A building's own upgrade stands beside its pages. Whoever presses on and on there means the page, also when it has no more to give.</summary>
    static bool IsBesidePage(UILabelButton button) =>
        button.Object.GetAbove<BuildingWindow>() is { } window && button.Object == window._btnUpgrade.Object
        && window.Object.GetAllBelow<BaseTab>().Exists(page => page.Object.GetAllBelow<UILabelButton>().Exists(own => !IsInList(own)));

    static bool IsFree(UILabelButton button) =>
        button.isEnabledCollision && Camera.Main is { } camera && camera.Pick(camera.ToScreen(button.Object.WorldPosition))?.Object == button.Object;
}
