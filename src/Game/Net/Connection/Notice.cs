namespace Tamberlow.Net;

/// <summary>Messages about the connection and the login, by the keys of their texts.</summary>
static class Notice
{
    const int OkOnly = 0, OkAndCancel = 1, OtherTables = 1002;

    public const string RefusalTitle = "ERROR_LOGIN_FAILED_TITLE";

    /// <summary>What is told where it does not help to sign in once more.</summary>
    static readonly Dictionary<int, string> Refusals = new()
    {
        [(int)LoginProtocol.Result.BlockedUser] = "MSG_ERROR_BLOCKEDUSER", [OtherTables] = "ERROR_LOADING_VERSION_NEW",
    };

    public static void Show(string key, string title = "", OnClickOK? onOk = null) => ShowText(L10N.GetLang(key), title, onOk);

    public static void ShowText(string text, string title = "", OnClickOK? onOk = null) => Open(OkOnly, text, title, onOk, null);

    public static void Ask(string key, string title = "", OnClickOK? onOk = null, OnClickCancel? onCancel = null) =>
        Open(OkAndCancel, L10N.GetLang(key), title, onOk, onCancel);

    public static void AskText(string text, OnClickOK onOk) => Open(OkAndCancel, text, "", onOk, null);

    /// <summary>A server has not let the player in, for the reason of this number.</summary>
    public static void ShowRefusal(int code, OnClickOK? onOk = null) => ShowText(GetRefusal(code), RefusalTitle, onOk);

    public static string GetRefusal(int code) => CommonUtil.ConvTagMsg(L10N.GetLang(Refusals.GetValueOrDefault(code, "ERROR_LOGIN_REFUSED")), code);

    static void Open(int type, string text, string title, OnClickOK? onOk, OnClickCancel? onCancel) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(type, text, L10N.GetLang(title), onOk, onCancel, []);
}
