/*
 * Leads a new player from typing a name to joining the game server. Each change of the text sets a
 * deadline; when it passes, or on Enter, OnSubmit checks the name here and then asks the server.
 * The answer reaches TakeValidation, which selects the confirm button if the name is free. Only
 * then can the player be asked to confirm, and a yes sends the request that creates the character,
 * whose success ends in Join. User.LoginUserNickName holds the name under way and is empty once it
 * is refused.
 */
using System.Text.RegularExpressions;

namespace Tamberlow.UI;

/// <summary>A new player takes a name and a first hero. The name is free only when the server says so.</summary>
public sealed partial class VCreateNick : Component, IBackableUI, AWSLambdaLogin.IResultCallback
{
    const int Accepted = 1, Taken = 2, Failed = -1;

    /// <summary>A pause in the typing after which the name is checked, as it is with Enter.</summary>
    const double SecondsToFinish = 0.6;

    /// <summary>The player reads why a name was shortened before what is left of it is checked.</summary>
    const double SecondsToRead = 2.5;

    public InputField _inputUsername = null!;
    public UILabelButton _btnConfirm = null!;
    public Label _lbError = null!;

    /// <summary>One for each starting hero, on the object that holds all of the hero's looks.</summary>
    public CheckBox[] _heros = [];

    /// <summary>
    /// Both are indexes into _heros; the second keeps the random first choice, so that Join can
    /// tell whether the player ended up with another hero.
    /// </summary>
    int heroType, initialHeroType;
    /// <summary>
    /// Clock time at which the written name is to be checked; infinity means that no check is due.
    /// </summary>
    double _finished = double.PositiveInfinity;

    /// <summary>The player has ended the name, with Enter or the button, and wants to go on, not only to know whether it is free.</summary>
    bool _isEntered;

    /// <summary>The question whether the written name is free. It is void as soon as the player writes on.</summary>
    NameCheck? _check;

    public bool OnBack()
    {
        Tables.ScreenChange = (int)ScType.StartPanel;
        return true;
    }

    /// <summary>
    /// Takes the answers to both requests: a name check comes through NameCheck, a creation comes
    /// directly. A plain success therefore means that the name is free, while one with a
    /// CreateNicknameResponse means that the character exists.
    /// </summary>
    public void OnResult(LoginProtocol.CmdType cmdType, LoginProtocol.BaseResponse? response)
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        switch (response)
        {
            case null:
                AWSLambdaLogin.TellNoAnswer();
                TakeValidation(Failed);
                break;
            case LoginProtocol.CreateNicknameResponse { result: LoginProtocol.Result.Success } created:
                Join(created);
                break;
            case { result: LoginProtocol.Result.Success }:
                TakeValidation(Accepted);
                break;
            case { result: LoginProtocol.Result.DuplNickname }:
                TakeValidation(Taken);
                break;
            case { result: LoginProtocol.Result.ChannelIDError }: // another window was quicker
                Notice.Show("ERROR_CITY_FOUNDED");
                Tables.ScreenChange = (int)ScType.Login;
                break;
            case { result: not LoginProtocol.Result.InvalidLoginToken }: // the request itself tells of that
                Notice.ShowRefusal((int)response.result);
                break;
        }
    }

    protected override void OnCreated()
    {
        L10N.SetLang(Object, true);
        Object.OnAnyClick(OnClickEvent);
        _inputUsername.Submitted += OnEnter;
        // Each change moves the deadline: with keys at 10.0 and 10.4 seconds the check starts at
        // 11.0, not at 10.6.
        _inputUsername.Changed += _ => Expect(Clock.Now + SecondsToFinish);
        // With login server version 1 the answer to a name check arrives here as a bare number and
        // does not pass through OnResult.
        this.Hear(SmartFoxConnection_Login.getInstance().EventListenerNickValidation, TakeValidation);
        heroType = initialHeroType = Random.Shared.Next(_heros.Length);
    }

    protected override void OnFirstFrame()
    {
        NetworkEventDispatcher.GetInstance().LoadingCloseAction(false);
        _btnConfirm.Selected = false;
        ShowChoice();
        _inputUsername.Focus();
    }

    protected override void OnFrame()
    {
        // This does not repeat in every frame, because chkNick clears the deadline or, for a
        // shortened name, sets a later one.
        if (Clock.Now >= _finished)
            OnSubmit(Names.Trim(_inputUsername.Text));
    }

    void OnEnter(string nickname)
    {
        // A selected button means that the server has found this very text free, so it need not be
        // asked again.
        if (_btnConfirm.Selected)
        {
            AskWhetherSure();
            return;
        }
        // Must be set before the name is submitted: if chkNick shortens the name, Expect takes the
        // flag back, and the player has to confirm what is left of it.
        _isEntered = true;
        OnSubmit(Names.Trim(nickname));
        if (User.LoginUserNickName.Length == 0)
            _inputUsername.Focus(); // for another name
    }

    void Expect(double finished)
    {
        _btnConfirm.Selected = _isEntered = false;
        _finished = finished;
        // An answer still on its way no longer matches and is dropped: one about "abc" cannot
        // approve "abcd".
        _check = null;
    }

    /// <summary>Whether the name may be asked for; if not, the player reads why.</summary>
    bool chkNick(string nickname)
    {
        _btnConfirm.Selected = false;
        var shortened = nickname;
        // The first fault found is the one shown. Only the length check can change shortened.
        var fault = nickname.Length == 0 ? "UI_CREATEID_Message4"
            : SpecialText().IsMatch(nickname) || Names.HasHiddenSigns(nickname) ? "UI_CREATEID_Message8"
            : CommonUtil.CheckNameAndSubString(ref shortened, NAME_MINIMUM_LENGTH, NAME_MAX_LENGTH, NAME_MAX_BYTE) != 0 ? "UI_CREATEID_Message5"
            : Tables.CheckHasPWords(nickname) ? "UI_CREATEID_Message7"
            : "";
        // Has to come before the shortening below, whose Expect sets a new deadline that would
        // otherwise be lost.
        _finished = double.PositiveInfinity;
        if (shortened != nickname)
        {
            _inputUsername.Text = shortened;
            Expect(Clock.Now + SecondsToRead);
        }
        _lbError.Text = L10N.GetLang(fault);
        return fault.Length == 0;
    }

    [GeneratedRegex("""[~!@#$%^&*()=+|\\/:;?"<>']""")]
    private static partial Regex SpecialText();

    void OnSubmit(string nickname)
    {
        // The empty name is how OnEnter learns that the name was refused here and no request went
        // out.
        User.LoginUserNickName = chkNick(nickname) ? nickname : "";
        if (User.LoginUserNickName.Length == 0)
            return;
        if (Config.LoginServerVersion == 1)
            SmartFoxConnection_Login.getInstance().Send(
                NetMessage.Command("ChannelSelect.ChkNick", new() { { "cidx", User.SelectChannel }, { "nick", nickname } }));
        else
        {
            // A new object for each request lets its answer be told from those to earlier ones.
            _check = new(this);
            AWSLambdaLogin.Instance.SendRequest<LoginProtocol.BaseResponse>(
                new LoginProtocol.CheckNicknameCmd(User.SelectChannel, User.LoginUserIdx, nickname), _check);
        }
    }

    /// <summary>Takes the answer about one name, unless the player has written another meanwhile, or left.</summary>
    sealed class NameCheck(VCreateNick screen) : AWSLambdaLogin.IResultCallback
    {
        public void OnResult(LoginProtocol.CmdType cmdType, LoginProtocol.BaseResponse? response)
        {
            if (screen._check == this && !screen.IsDestroyed)
                screen.OnResult(cmdType, response);
        }
    }

    void TakeValidation(int result)
    {
        // Other numbers leave the button, the name and the flag as they are.
        if (result is not (Accepted or Taken or Failed))
            return;
        _btnConfirm.Selected = result == Accepted;
        _lbError.Text = result switch
        {
            Accepted => "",
            Taken => L10N.GetLang("ERROR_320013_2"),
            _ => L10N.GetLang("ERROR_320013_5"),
        };
        if (result != Accepted)
            User.LoginUserNickName = "";
        // The flag is used up before the question opens, so a later answer, such as the one
        // ThinkAgain asks for, does not open it again.
        var isEntered = _isEntered;
        _isEntered = false;
        if (isEntered && result == Accepted)
            AskWhetherSure();
        else if (isEntered && result == Taken)
            Notice.Show("ERROR_320013_2", onOk: _inputUsername.Focus);
    }

    void OnClickEvent(SceneObject go)
    {
        if (go.Name == "XBtn")
            OnBack();
        else if (go == _btnConfirm.Object)
            OnEnter(_inputUsername.Text);
        else if (Array.FindIndex(_heros, hero => hero.Object == go) is >= 0 and var chosen)
        {
            heroType = chosen;
            ShowChoice();
            _inputUsername.Focus(); // the name is still to be written
        }
    }

    void ShowChoice()
    {
        // Inactive sprites are coloured too, so that a look of the hero that is shown later has
        // the right shade.
        for (var i = 0; i < _heros.Length; i++)
        {
            _heros[i].IsChecked = i == heroType;
            foreach (var picture in _heros[i].Object.GetAllBelow<Sprite>(includeInactive: true))
                picture.colorConfig = ColorTemplateConfig.Instance.Get(i == heroType ? "None" : "NoFocus");
        }
    }

    void AskWhetherSure()
    {
        // This check also deselects the confirm button, which stays so while the question is open.
        if (!chkNick(User.LoginUserNickName))
            return;
        var question = CommonUtil.ConvTagMsg(L10N.GetLang("UI_CREATEID_Message1"), Label.Literal(User.LoginUserNickName));
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(1, question, L10N.GetLang("UI_CREATEID_Name"), onCreateChar, ThinkAgain, []);
    }

    void ThinkAgain()
    {
        // Asks the server once more, since only a new approval selects the button that
        // AskWhetherSure has deselected.
        OnSubmit(User.LoginUserNickName);
        _inputUsername.Focus();
    }

    void onCreateChar()
    {
        // The index counts from 0 but the hero type from 1: the third hero, index 2, is sent as 3.
        User.SelectHeroType = heroType + 1;
        if (Config.LoginServerVersion == 1)
            SmartFoxConnection_Login.getInstance().Send(NetMessage.Command("ChannelSelect.CNick", new()
            {
                { "cidx", User.SelectChannel }, { "loginUidx", User.LoginUserIdx }, { "htype", User.SelectHeroType }, { "nick", User.LoginUserNickName },
            }));
        else
        {
            // OnResult closes this again, whatever the answer is.
            NetworkEventDispatcher.GetInstance().LoadingOpenAction(null);
            AWSLambdaLogin.Instance.SendRequest<LoginProtocol.CreateNicknameResponse>(
                new LoginProtocol.CreateNicknameCmd(User.SelectChannel, User.LoginUserIdx, User.SelectHeroType, User.LoginUserNickName), this);
        }
    }

    void Join(LoginProtocol.CreateNicknameResponse created)
    {
        // Compares only the final choice: whoever tries another hero and returns to the first is
        // not counted.
        if (heroType != initialHeroType)
            AnalyticsEvent.InitialHeroChanged();
        User.AddUserChanner(new() { ChannelId = created.chidx, Idx = created.idx, sKey = created.sk, fCode = created.fc });
        User.SKey = created.sk;
        User.FCode = created.fc;
        // The channel named in the answer replaces the one chosen, and all of this is stored
        // before the join begins.
        User.SelectChannel = created.chidx;
        AWSLambdaLogin.Instance.JoinGameServer();
    }
}
