namespace Tamberlow.UI;

/// <summary>The game's manual: an index of topics that open and close, and the pages of the chosen one.</summary>
public sealed partial class VHelpPopup : BasePopup
{
    const string EntryTemplate = "Prefabs/UI_Prefabs/DynamicButtonList/DraggableBox_HelpIndex.prefab";

    /// <summary>After this many frames the index has its new layout.</summary>
    const int LayoutFrames = 2;

    public ScrollView _index = null!;
    public SceneObject _indexHolder = null!, _btnClose = null!;

    /// <summary>The topic that stands in for one that does not exist.</summary>
    public string defaultSelectMenu = "";

    VoGdHelp? helpData;
    HelpIndexButton? currIndex, _toFocus;
    int _framesToLayOut;

    /// <summary>The manual opens at a topic only.</summary>
    public override void OpenPopup() { }

    public void OpenPopup(string key, string pageKey)
    {
        base.OpenPopup();
        BuildIndex();
        ClearPage();
        helpData = Tables.Help(key);
        pageIndex = NoPage;
        if (helpData is null)
        {
            helpData = Tables.Help(defaultSelectMenu);
            pageKey = "";
        }
        if (helpData is not null && _indexHolder.Find(helpData.ObjPath)?.Get<HelpIndexButton>() is { } entry)
            OnClickIndex(entry, pageKey);
        else
            ShowNothing();
    }

    public void OnClickEvent(SceneObject go)
    {
        if (go == _btnClose)
            ClosePopup(false);
        else if (go == _btnPrevious || go == _btnNext)
            OpenPage(pageIndex + (go == _btnNext ? 1 : -1));
    }

    /// <summary>Shows a topic's pages, beginning with its first unless a page is named.</summary>
    public void OnClickIndex(HelpIndexButton entry, string pageKey)
    {
        if (entry == currIndex)
            return;
        currIndex.OrNull()?.SetHighlight(false);
        currIndex = entry;
        helpData = entry.helpData;
        entry.SetHighlight(true);
        for (var above = entry; above is not null; above = above.parent)
            above.Toggle(true);
        OpenPage(pageKey);
        _toFocus = entry;
        FitIndex();
    }

    /// <summary>Shows the index in its new length.</summary>
    public void FitIndex() => _framesToLayOut = LayoutFrames;

    protected override void OnCreated()
    {
        foreach (var button in new[] { _btnClose, _btnPrevious, _btnNext })
            button.OnClick(OnClickEvent);
        _imageTemplate.Object.SetActive(false);
        _textTemplate.Object.SetActive(false);
    }

    protected override void OnLateFrame()
    {
        if (_framesToLayOut == 0)
            return;
        _framesToLayOut--;
        if (_framesToLayOut > 0)
            return;
        if (_toFocus.OrNull() is { } entry)
            _index.CenterOn(entry.Object, atOnce: true);
        _toFocus = null;
        _index.ReturnToEnd();
        _index.UpdateScrollBars();
    }

    /// <summary>The index is built once; later it is only closed.</summary>
    void BuildIndex()
    {
        currIndex.OrNull()?.SetHighlight(false);
        currIndex = null;
        if (_indexHolder.Children.Count == 0)
            foreach (var topic in Tables.RootHelps())
                BuildIndexRecursive(topic, null);
        foreach (var entry in _indexHolder.GetAllBelow<HelpIndexButton>(includeInactive: true))
            entry.Toggle(false);
    }

    void BuildIndexRecursive(VoGdHelp topic, HelpIndexButton? parent)
    {
        var entry = Prefabs.Create<HelpIndexButton>(EntryTemplate, parent?._childs ?? _indexHolder);
        entry.Init(this, parent, topic);
        foreach (var inner in topic.helps ?? [])
            BuildIndexRecursive(inner, entry);
    }
}
