namespace Tamberlow.UI;

/// <summary>
/// A box trembles, its lid springs up, and what lay inside rises into the light, the best thing last. A click shows all at
/// once, another one closes. The player has everything already when this opens, so it may be closed at any time.
/// </summary>
public sealed class BoxOpenPopup : BasePopup
{
    const string Template = "Prefabs/Popup/BoxOpenPopup.prefab";
    const float RisingSeconds = 0.45f, MostPause = 0.3f, MostSeconds = 3, FlashSeconds = 0.6f;

    public Label _title = null!;
    public Sprite _chest = null!, _flash = null!;
    public SceneObject _place = null!, _light = null!, _buttons = null!;

    /// <summary>Tells where things went for which the bag had no room.</summary>
    public SceneObject _mailNote = null!;
    public UILabelButton _btnNext = null!;

    /// <summary>One of the finds; it is copied.</summary>
    public BoxFind _find = null!;

    readonly List<BoxFind> _finds = [];
    VoGdTreasureBoxItem? _box;
    Routine? _opening;

    /// <summary>Whether the player has asked for the next box, which takes the place of this one.</summary>
    bool _isLeft;

    public override bool KeepsNewsWaiting => true;

    VoUdItem? Next => _box is null ? null : User.Item.GetItem(_box.idx);

    public static void Open(int box, int count, ResourcePair[] finds)
    {
        var last = ShownPopups.Popups.OfType<BoxOpenPopup>().FirstOrDefault(popup => popup._isLeft);
        var popup = (BoxOpenPopup)CreatePopup(Template);
        popup.OpenPopup();
        popup.Show(box, count, finds);
        last?.ClosePopup(false);
        VMController.GetInstance()?.EndTopMessage(); // of the box before
    }

    public void Show(int box, int count, ResourcePair[] finds)
    {
        _box = Tables.GetTreasureBoxItemIData(box);
        _title.Text = MailItemButton.GetTypeName(AllResourceType.BoxItem, box, count);
        _chest.SpriteName = _chest.FullNameOf(_box?.ImageName ?? "");
        foreach (var find in finds)
        {
            var shown = _find.Object.Copy(_find.Object.Parent).Get<BoxFind>()!;
            shown.UpdateGeneralInfo(find);
            shown.Object.SetActive(false);
            shown.Object.OnPress((_, isPressed) => shown.Explain(isPressed));
            _finds.Add(shown);
        }
        _finds.Sort((one, other) => one.Worth.CompareTo(other.Worth));
        BoxFindPlaces.Arrange(_finds, _place);
        _light.MoveTo(y: _place.Position.Y);
        _opening = StartTask(Play());
    }

    /// <summary>Escape does what a click does.</summary>
    public override bool OnBack()
    {
        if (_opening is null)
            return base.OnBack();
        ShowAll();
        return true;
    }

    protected override void OnCreated() => Object.OnAnyClick(OnClickEvent);

    void OnClickEvent(SceneObject go)
    {
        if (go != _btnNext.Object || Next is not { } box)
        {
            OnBack();
            return;
        }
        AudioManager.Instance.PlayUISound(Object, "Select_Chest");
        _isLeft = true;
        Server.SendItem.CsItemOpen(box.OwnerItemID, 1);
    }

    /// <summary>The lid springs up when it does in the sound.</summary>
    IEnumerator<IWait?> Play()
    {
        var isFine = _finds.Exists(find => find.IsFine);
        var trembling = isFine ? 0.7f : 0.6f;
        AudioManager.Instance.PlayUISound(Object, isFine ? "Open_Chest_Gold" : "Open_Chest");
        var tremble = TweenRotation.Begin(_chest.Object, 0.06f, new(0, 0, 3));
        tremble.From = new(0, 0, -3);
        tremble.Loop = TweenLoop.BackAndForth;
        tremble.Loops = 0;
        yield return Wait.Seconds(trembling);

        LiftLid();
        _flash.Alpha = 0.4f;
        TweenAlpha.Begin(_flash.Object, FlashSeconds, 0);
        var pause = Math.Min(MostPause, MostSeconds / Math.Max(1, _finds.Count));
        foreach (var find in _finds)
        {
            yield return Wait.Seconds(pause);
            find.Rise(_place.Position, RisingSeconds);
            AudioManager.Instance.PlayUISound(find, find.IsFine ? "Gain_Gold" : find.ItemInfo is null ? "Gain_Coin" : "Select_Equipment");
        }
        yield return Wait.Seconds(RisingSeconds);
        ShowAll();
    }

    void LiftLid()
    {
        _chest.Object.Get<TweenRotation>()?.Stop();
        _chest.Object.Angles = default;
        _chest.SpriteName = _chest.FullNameOf($"{_box?.ImageName}_open");
        _light.SetActive(true);
    }

    void ShowAll()
    {
        _opening?.Stop();
        _opening = null;
        LiftLid();
        foreach (var find in _finds)
            find.Stay();
        _mailNote.SetActive(_finds.Exists(find => find.spMail.Object.ActiveSelf));
        _btnNext.Object.SetActive(Next is { Count: > 0 });
        _buttons.SetActive(true);
    }
}
