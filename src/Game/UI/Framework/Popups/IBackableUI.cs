namespace Tamberlow.UI;

/// <summary>Something that the back key can close or lead one step back.</summary>
public interface IBackableUI
{
    /// <summary>Returns false to leave the key to what lies behind.</summary>
    bool OnBack();
}

/// <summary>Something that a click beside it can close.</summary>
public interface IClosablePopup
{
    void ClosePopup(bool ondestroy);
}
