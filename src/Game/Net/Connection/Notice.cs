namespace Tamberlow.Net;

/// <summary>Messages about the connection and the login, by the keys of their texts.</summary>
static class Notice
{
    const int OkOnly = 0, OkAndCancel = 1;

    public static void Show(string key, string title = "", OnClickOK? onOk = null) => ShowText(L10N.GetLang(key), title, onOk);

    public static void ShowText(string text, string title = "", OnClickOK? onOk = null) => Open(OkOnly, text, title, onOk, null);

    public static void Ask(string key, string title = "", OnClickOK? onOk = null, OnClickCancel? onCancel = null) =>
        Open(OkAndCancel, L10N.GetLang(key), title, onOk, onCancel);

    public static void AskText(string text, OnClickOK onOk) => Open(OkAndCancel, text, "", onOk, null);

    static void Open(int type, string text, string title, OnClickOK? onOk, OnClickCancel? onCancel) =>
        PopupEventDispatcher.GetInstance().OpenMsgPopupAction(type, text, L10N.GetLang(title), onOk, onCancel, []);
}
