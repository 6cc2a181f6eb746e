using System.Globalization;
using System.Numerics;

namespace Tamberlow.UI;

// What the actions of a tutorial do. Each is a task that ends when the next one may begin.
public sealed partial class TutorialPopup
{
    const int Tries = 15, TriesOfOptional = 5;
    const float RetrySeconds = 0.2f, LowY = -424;

    public SceneObject _message = null!, _messageArea = null!;
    public Sprite _heroImage = null!;
    public Label _name = null!, _messageText = null!;

    static SceneObject? Root => VMController.GetInstance()?.Object;

    /// <summary>The hero who guides the player: the first one.</summary>
    static VoGdHero? Guide => Tables.GetHeroData(User.Hero.GetAllHero().FirstOrDefault()?.EHeroID ?? 0);

    IEnumerator<IWait?> Run(VoGdTutorial.InfoNode action) => action.id switch
    {
        0 => ShowMessage(action.target, action.additionalInfo),
        SpeakerAction => Do(() => SetSpeaker(action.target, action.additionalInfo)),
        2 => Highlight(action.target, action.additionalInfo),
        3 => Do(() => PopupEventDispatcher.GetInstance().OpenHelpPopClickAction(action.target, action.additionalInfo)),
        4 => Do(() => ZoomMap(action.target.Split(','), Number(action.additionalInfo))),
        5 => ShowPopup(action.target, action.additionalInfo.Contains('c')),
        6 => Pause(Number(action.additionalInfo)),
        7 => Do(() => VMController.GetInstance()?.ForceCloseAllBackableUI()),
        _ => Do(() => Log.Warning($"Tutorial {currentTutorial} has an unknown action {action.id}.")),
    };

    /// <summary>Says something, as the guide or as a speaker; the words behind the speaker fill the text's gaps.</summary>
    IEnumerator<IWait?> ShowMessage(string key, string speaker)
    {
        var words = speaker.Split(',');
        _name.Text = L10N.GetLang(speaker.Length > 0 ? words[0] : Guide?.Name, true);
        _messageText.Text = CommonUtil.ConvTagMsgSafe(L10N.GetLang(key, true), [.. words.Skip(1).Select(Fill)]);
        _message.SetActive(true);
        OfferToSkip();
        yield return Wait.Until(() => !_message.ActiveSelf);
    }

    static string Fill(string word) => word switch
    {
        "name" => Label.Literal(User.Player.GetNickName()),
        "level" => $"{User.Player.GetLevel()}",
        "faction" => L10N.GetCountryName(User.Player.GetECountryTypeID()),
        _ => word,
    };

    /// <summary>His words stand low, or at the given height, where they leave free what he talks about.</summary>
    void SetSpeaker(string portrait, string height)
    {
        _heroImage.SpriteName = portrait.Length > 0 ? portrait : $"{Guide?.GetImageName()}_full";
        _message.MoveTo(0, height.Length > 0 ? Number(height) : LowY);
    }

    /// <summary>
    /// Shows one control and, with b, waits until it is pressed. With i a missing control is passed over; m is the free room
    /// around it, s leaves out the frame, and c only takes the last highlight away. What the server has yet to answer may
    /// still bring the control.
    /// </summary>
    IEnumerator<IWait?> Highlight(string path, string options)
    {
        if (path.Length == 0 && options.Contains('c'))
        {
            ClearHighlight();
            yield break;
        }
        if (!options.Contains('h'))
            yield return Wait.Until(() => _target is null);
        yield return Wait.Until(() => VMCity.GetInstance()?.ComesToRest() != false); // it would go on in the dark
        var isOptional = options.Contains('i');
        SceneObject? control = null;
        for (var tries = isOptional ? TriesOfOptional : Tries; tries > 0; tries--)
        {
            control = Find(path);
            if (control is not null)
                break;
            yield return Wait.Seconds(RetrySeconds);
            yield return Wait.Until(() => VMController.GetInstance()?.GoVmLoading is not { IsWaiting: true });
        }
        if (control is null)
        {
            if (!isOptional)
                Abort(_currentTutorial!);
            yield break;
        }
        BringIntoView(control);
        var margin = options.LastIndexOf('m') is var m and >= 0 ? Number(options[(m + 1)..]) : DefaultMargin;
        ShowHighlight(control, margin, hasFrame: !options.Contains('s'));
        if (options.Contains('b'))
            yield return Wait.Until(() => _target is null);
    }

    /// <summary>Nothing may lie over what the guide is about to show. News comes back after him.</summary>
    void CloseWindows()
    {
        foreach (var news in ShownPopups.Popups.Where(popup => popup != this && !popup.KeepsNewsWaiting).ToArray())
            SetDelayedPopup(news);
        VMController.GetInstance()?.GoVMFullScreenPopup?.CloseLargePopup();
        VMLargePopup.Instance?.CloseLargePopup();
        VMMainUI.Instance?.CloseAllSubPanels();
    }

    /// <summary>A building may lie beyond the edge of the view.</summary>
    static void BringIntoView(SceneObject control)
    {
        if (control.GetAbove<DragablePanel>() is not { } map)
            return;
        map.SetZoomOnPos();
        var place = map.Object.ToLocal(control.WorldPosition);
        map.Scroll(new Vector2(-place.X, -place.Y));
    }

    /// <summary>A control that can be pressed, by the names on the way to it; the first may stand anywhere in the scene.</summary>
    static SceneObject? Find(string path)
    {
        var found = Root;
        foreach (var name in path.Split('/'))
            found = found is null ? null : FindShown(found, name);
        return found?.Get<BoxCollider>() is null or { Enabled: true } ? found : null;
    }

    /// <summary>A window may have a control twice, of which one is shown.</summary>
    static SceneObject? FindShown(SceneObject place, string name)
    {
        foreach (var child in place.Children)
            if (child.ActiveInHierarchy && (child.Name == name || child.Name == $"{name}(Clone)" ? child : FindShown(child, name)) is { } found)
                return found;
        return null;
    }

    IEnumerator<IWait?> ShowPopup(string template, bool waits)
    {
        var popup = _question = BasePopup.CreatePopup(template);
        var isOver = !waits;
        popup.PopupConfirmEvent += () => isOver = true;
        popup.OpenPopup();
        yield return Wait.Until(() => isOver || !popup.IsAlive());
    }

    static void ZoomMap(string[] place, float zoom) =>
        Root?.GetBelow<DragablePanel>()?.SetZoomOnPos(new Vector2(Number(place[0]), Number(place.ElementAtOrDefault(1))), zoom);

    static IEnumerator<IWait?> Pause(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    static IEnumerator<IWait?> Do(Action action)
    {
        action();
        yield break;
    }

    static float Number(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
