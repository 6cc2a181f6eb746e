/*
 * Tries the shared widgets one by one in a headless game: greying, picking by the mouse, layout of
 * text and icons, counters, waiting times, switch groups, animation and pictures by language. The
 * static constructor adds small templates under "Test/", and each test then shows one of them or
 * one of the game's own, or hangs bare components on the root with Add. Press tests run a frame
 * first, then turn a point on a widget into a screen point and ask the camera which collider lies
 * there. Player, language and timer are static, so the tests rely on the shared collection to run
 * one after another.
 */
using System.Numerics;

namespace Tamberlow.Game.Tests.UI;

[Collection(RunningGame.Name)]
public sealed class WidgetTests : IDisposable
{
    readonly Headless _game = GameContent.Start();

    static ColorTemplateConfig Colors => ColorTemplateConfig.Instance;

    static WidgetTests()
    {
        GameContent.Open();
        GameContent.AddTemplate("Test/Picker", """
            <Object Component="UICounterWithButtons" _uiInput="@Number" _spUpButton="@btnCounterUp" _spUpArrow="@Up" _spDownButton="@btnCounterDown" _spDownArrow="@Down">
              <Include Template="UI/Parts/InputField" Name="Number" />
              <Sprite Name="btnCounterUp" Scale="80 80" At="400 0" Component="BoxCollider"><Sprite Name="Up" /></Sprite>
              <Sprite Name="btnCounterDown" Scale="80 80" At="-400 0" Component="BoxCollider"><Sprite Name="Down" /></Sprite>
            </Object>
            """);
        GameContent.AddTemplate("Test/Words", """
            <Object>
              <Include Template="UI/Parts/PlaceButton" Name="Round" Text="UI_ARENA" />
              <Include Template="UI/Parts/AreaAccess" At="400 0" />
              <Include Template="UI/Parts/CheckBox" Name="Box" Text="UI_RAID_WHEN_FULL" At="-1000 300" />
            </Object>
            """);
        GameContent.AddTemplate("Test/MapPlace", """
            <Object Component="Button, BoxCollider"><Include Template="UI/Parts/MapPlate" Name="Sign" At="0 -80 -2" /></Object>
            """);
        GameContent.AddTemplate("Test/Wait", """
            <Object Component="CooltimeWidget" _lbTimeLabel="@Title" _lbCurrentTime="@Time" _sliderCooltime="@Bar">
              <Label Name="Title" /><Label Name="Time" /><Object Name="Bar" Component="Slider" />
            </Object>
            """);
        // "@" alone ties BG_image to the sprite itself. One item has no language and one has no
        // picture, for the two special cases of the language test.
        GameContent.AddTemplate("Test/Poster", """
            <Sprite Component="LanguageBasedSprite" SpriteName="before" BG_image="@">
              <Field Name="BGConfig"><Item BG="for_all" /><Item lang="Thai" BG="for_thais" /><Item lang="Japanese" /></Field>
            </Sprite>
            """);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Every component gets an object of its own below the root, so its position and scale are free
    /// to change.
    /// </summary>
    T Add<T>(string name = "Thing") where T : Component, new() => new SceneObject(name, _game.Root).Add<T>();

    /// <summary>
    /// Each channel is multiplied by 255 and cut off: 0.5 gives 127.5 and so 7F, and 0.999 gives
    /// 254.7 and so FE, where rounding would give 80 and FF.
    /// </summary>
    [Theory]
    [InlineData(1, 0.5f, 0, "[FF7F00]")]
    [InlineData(0.999f, 0.5f, 0, "[FE7F00]")]
    [InlineData(1, 1, 1, "[FFFFFF]")]
    public void A_colour_tag_cuts_fractions_off(float r, float g, float b, string tag) =>
        Assert.Equal(tag, ColorTemplateConfig.GetHexColor(new Color(r, g, b)));

    [Fact]
    public void Greying_spares_names_and_what_was_added_later()
    {
        var first = Add<Sprite>("First");
        var second = Add<Sprite>("Second");
        UIGrayScaler.SetGrayScaled(_game.Root, 1, -0.3f, ["Second"]);
        Assert.Equal((1, -0.3f, 0), (first.grayScale, first.brightness, second.grayScale));

        var look = Colors.Get("Disable")!;
        var scaler = new UIGrayScalerSerialized { target = _game.Root, colorConfig = look };
        // The scaler remembers the widgets it finds at this moment. Third is added afterwards, so
        // applying the scheme again must leave it at 0.
        scaler.GrayScale();
        var third = Add<Sprite>("Third");
        scaler.ApplyColorScheme();
        Assert.Equal((look.GrayScale, 0), (second.grayScale, third.grayScale));
        scaler.RevertGrayScale();
        Assert.Equal(0, second.grayScale);
    }

    /// <summary>
    /// At either end of the bar half of the knob may stick out. Places are shares of the knob's
    /// width from its middle, so -0.4 at value 0 is the outer left part.
    /// </summary>
    [Theory, InlineData(0, -0.4f), InlineData(1, 0.4f)]
    public void A_knob_at_the_end_of_its_bar_can_be_taken_by_either_half(float value, float place)
    {
        var bar = _game.Show("UI/Parts/DragBar").Get<Slider>()!;
        bar.Value = value;
        _game.RunFrame();
        var half = Camera.Main!.ToScreen(bar.Thumb!.ToWorld(new(place, 0, 0)));
        Assert.Equal(bar.Object, Camera.Main.Pick(half)?.Object);
        // A press on the outer half must not shift the value. The button stays down, so moving to
        // the middle of the bar drags the knob to 0.5.
        Input.Press(half);
        _game.RunFrame();
        Assert.Equal(value, bar.Value);
        _game.MoveTo(bar.Object);
        Assert.Equal(0.5f, bar.Value, 3);
    }

    [Theory]
    [InlineData("Test/Words", "Round", "Caption")]
    [InlineData("Test/Words", "ButtonFarm", "FEATURE_FARM_NAME")]
    [InlineData("Colony/ColonyList", "Close", "UI_COLONY_ISLAND")]
    [InlineData("Colony/ColonyList", "BackBtn", "UI_SETTLEMENT_BACK_BTN")]
    [InlineData("Colony/ColonyList", "NextBtn", "UI_SETTLEMENT_NEXT_BTN")]
    public void The_words_beside_a_round_button_belong_to_it(string page, string name, string words)
    {
        _game.Show(page);
        _game.RunFrame();
        var button = _game.Find(name);
        // The words are looked for from the button's parent, since they stand beside the button
        // and not below it. The point tested is their own origin.
        Assert.Equal(button, Camera.Main!.Pick(Camera.Main.ToScreen(button.Parent!.FindBelow(words)!.ToWorld(default)))?.Object);
    }

    [Theory]
    [InlineData("UI/Parts/Offer", "Button", "Price")]
    [InlineData("UI_Prefabs/DynamicButtonList/DraggableBox_MedalItem", "Item1", "Item1/Item")]
    [InlineData("UI_Prefabs/DynamicButtonList/DraggableBox_Recruit", "T2HeroSelectBtn", "Price")]
    public void What_stands_on_a_button_leaves_the_press_to_it(string page, string name, string thing)
    {
        _game.Show(page);
        _game.RunFrame();
        // The camera must find the button itself even where another thing is drawn over it. A
        // collider on the price or item would take the press.
        Assert.Equal(_game.Find(name), Camera.Main!.Pick(Camera.Main.ToScreen(_game.Find(thing).WorldPosition))?.Object);
    }

    [Fact]
    public void A_box_can_be_ticked_to_the_end_of_its_text()
    {
        _game.Show("Test/Words");
        _game.RunFrame();
        var box = _game.Find("Box");
        var text = _game.Find<Label>("UI_RAID_WHEN_FULL");
        // The share runs along the text's drawn width from its left end: 0.98 is still on the last
        // letter, and 1.1 is past the end, where nothing may be hit.
        BoxCollider? At(float share) => Camera.Main!.Pick(Camera.Main.ToScreen(text.Object.ToWorld(new(text.RelativeSize.X * share, 0, 0))));
        Assert.Equal((box, null), (At(0.98f)?.Object, At(1.1f)?.Object));
    }

    [Fact]
    public void A_place_on_a_map_can_be_pressed_on_its_whole_sign()
    {
        var place = _game.Show("Test/MapPlace");
        var sign = place.GetBelow<MapPlate>()!;
        // The ground is one unit wide in its own coordinates with its middle at 0, so its edges
        // are at -0.5 and 0.5.
        BoxCollider? At(float share) => Camera.Main!.Pick(Camera.Main.ToScreen(sign.Ground.Object.ToWorld(new(share, 0, 0))));
        // The long name comes first, so that the short one shows that Fit also shrinks the
        // pressable area. If it only grew, 0.52 would still hit.
        foreach (var name in new[] { "Somebody with a long name", "Ann" })
        {
            sign.Title.Text = name;
            sign.Fit();
            Assert.Equal((place, place, null), (At(-0.48f)?.Object, At(0.48f)?.Object, At(0.52f)?.Object));
        }
    }

    [Fact]
    public void A_disabled_button_is_greyed_and_cannot_be_pressed()
    {
        var button = _game.Show("UI/Buttons/Blue").Get<UILabelButton>()!;
        // The two handlers add 1 and 10, so a tap that reaches both counts 11. Two good taps make
        // 22, and the refused one between them adds nothing.
        var clicks = 0;
        button.Object.OnClick(_ => clicks++);
        button.Object.OnClick(_ => clicks += 10);
        _game.Tap(button.Object);

        button.isEnabled = false;
        Assert.Equal((1, Colors.Get("Disabled_Text")!.Color), (button._spIcon!.grayScale, button._lbText!.Color));
        Assert.Throws<InvalidOperationException>(() => _game.Tap(button.Object));

        button.isEnabled = true;
        _game.Tap(button.Object);
        Assert.Equal((0, Color.White, 22), (button._spIcon.grayScale, button._lbText.Color, clicks));
    }

    [Fact]
    public void Text_and_icon_are_placed_by_their_pivots()
    {
        var helper = Add<HelperLabelWithIcon>();
        (helper.lbText, helper.spIcon) = (Add<Label>(), Add<Sprite>());
        (helper.lbText.Pivot, helper.spIcon.Pivot) = (Pivot.Left, Pivot.Left);
        // Text and icon both hang by their left edge, so the text covers 100 to 100 plus its
        // width.
        helper.lbText.Object.Position = new Vector3(100, 20, -1);
        helper.SetIconScale(40, 40);
        var text = helper.lbText.Object;
        var icon = helper.spIcon.Object;

        var end = helper.Setup("5", "coin");
        var width = helper.lbText.RelativeSize.X * text.Scale.X;
        Assert.Equal((106 + width, 20), (icon.Position.X, icon.Position.Y));
        // The icon starts 6 after the text and is 40 wide. The returned end has another gap of 6
        // behind it, so a next item can begin right there.
        Assert.Equal(106 + width + 6 + 40, end);

        helper.iconAlignedLeft = true;
        helper.Setup("5", "coin");
        // On the left the icon takes its width and the gap, 40 + 6, off the text's start: 54.
        Assert.Equal(100 - 46, icon.Position.X);

        helper.Setup("5", "");
        Assert.False(icon.ActiveSelf);

        // Text, gap and icon are now centred as one block around 0, and the positions are the
        // middles of the parts. For a text 54 wide the block is 100: the icon's middle is at -30
        // and the text's at 23.
        helper.newCenter = true;
        helper.Setup("5", "coin");
        Assert.Equal(-(46 + width) / 2, icon.Position.X - 20, 0.001f);
        Assert.Equal((46 + width) / 2, text.Position.X + width / 2, 0.001f);
    }

    [Fact]
    public void A_row_of_icons_is_aligned_as_a_whole()
    {
        var row = Add<HelperLabelMultiIcon>();
        row.centeredOffset = new SceneObject("Offset", row.Object);
        // The slots are 50 and 30 wide with a margin of 4 behind each. The second starts at 54 and
        // the row is 88 long, the last margin included, so the offset is half of that, -44.
        row.assetsArray = [.. new[] { 50, 30 }.Select(width =>
        {
            var sprite = new SceneObject("Icon", row.centeredOffset).Add<Sprite>();
            sprite.Pivot = Pivot.Left;
            sprite.Object.Scale = new Vector3(width, 30, 1);
            return new HelperLabelMultiIcon.WidgetIntPair { widget = sprite, margin = 4 };
        })];

        row.Set([], ["coin", "food"]);

        Assert.Equal([0, 54], row.assetsArray.Select(slot => slot.widget.Object.Position.X));
        Assert.Equal(-44, row.centeredOffset.Position.X);
        row.Set([], ["coin"]);
        // A slot without a picture is hidden, so a shorter list leaves no old icon behind.
        Assert.Equal([true, false], row.assetsArray.Select(slot => slot.widget.Object.ActiveSelf));
    }

    [Fact]
    public void A_counter_warns_when_the_player_holds_less()
    {
        var counter = _game.Show("UI/Parts/ResourceCounter").Get<GeneralResourceCounter>()!;
        // One coin too few: the counter answers false and turns its text to the "Bad" colour.
        // Exactly 500 is enough.
        User.Player.UpdateCoin(499);

        Assert.False(counter.Set(5, 500, checkSufficient: true));
        Assert.Equal((false, Colors.Get("Bad")!.Color), (counter.isSufficient, counter.IconHelper.lbText.Color));

        User.Player.UpdateCoin(500);
        // The counter does not follow the player's coins by itself in this test. It compares again
        // when asked, with the amount it was last given.
        counter.RecheckSufficient();
        Assert.True(counter.isSufficient);

        Assert.True(counter.Set(8, 1_234_567, checkSufficient: false));
        Assert.Equal("1.2M", counter.IconHelper.Text);
        counter.Set(8, 1_234_567, checkSufficient: false, showOnlyComma: true);
        Assert.Equal("1,234,567", counter.IconHelper.Text);
        // Relics pass even with the check on and the largest amount an int can hold.
        counter.Set((int)Enums.AllResourceType.Relic, int.MaxValue, checkSufficient: true);
        Assert.True(counter.isSufficient);
    }

    [Fact]
    public void A_gem_is_shown_as_itself()
    {
        const int Gem = 4001;
        var counter = _game.Show("UI/Parts/ResourceCounter").Get<GeneralResourceCounter>()!;
        // The general type only says that it is a gem. The third argument picks the gem whose icon
        // is shown.
        counter.Set((int)Enums.AllResourceType.Jewerly, "1", Gem);
        Assert.Equal(Tables.GetJewelry(Gem)!.IconName, counter.IconHelper.Icon);
    }

    [Fact]
    public void A_picker_stays_between_its_bounds()
    {
        var picker = _game.Show("Test/Picker").Get<UICounterWithButtons>()!;
        var heard = new List<string>();
        picker.OnCountUpAction += count => heard.Add($"up {count}");
        picker.OnCountDownAction += count => heard.Add($"down {count}");
        picker.OnDirectInputAction += count => heard.Add($"typed {count}");
        // The limit is 10 and the count starts at 9, so the first tap up reaches the limit and the
        // second is not announced.
        picker.SetCountLimit(10, 9);

        _game.Tap("btnCounterUp");
        _game.Tap("btnCounterUp");
        _game.Tap("btnCounterDown");
        // The count is 9 here. "-1" and "many" are refused, "9" changes nothing, and only "12" is
        // heard, cut down to the limit of 10.
        foreach (var typed in new[] { "-1", "9", "many", "12" })
            picker.OnDirectInput(typed);
        Assert.Equal(["up 10", "down 9", "typed 10"], heard);

        // Leaving the field for a button commits what was typed. "4" is taken and raised to 5;
        // "many" is dropped, so the next tap raises 5 to 6.
        foreach (var typed in new[] { "4", "many" })
        {
            _game.Tap("Number");
            _game.Type(typed);
            _game.Tap("btnCounterUp"); // without Enter before it
        }
        Assert.Equal((6, "6"), (picker.count, picker._uiInput.Text));

        // The lowest count is 1 until the initial value is set to 0. After that zero is allowed
        // and is shown as a dash.
        picker.SetCount(0);
        Assert.Equal((1, "1"), (picker.count, picker._uiInput.Text));
        picker.SetInitialValue(0);
        picker.SetCount(0);
        Assert.Equal("-", picker._uiInput.Text);

        // The stricter call can only lower the limit, so 20 leaves it at 10. A limit of 0 forces
        // the count to 0 and closes the field for typing.
        picker.SetCountLimitMoreStrict(20);
        Assert.Equal(10, picker.GetLimit());
        picker.SetCountLimit(0, 5);
        Assert.Equal((0, false), (picker.count, picker._uiInput.Enabled));
    }

    [Fact]
    public void A_picker_that_can_count_again_looks_like_it()
    {
        var picker = _game.Show("Test/Picker").Get<UICounterWithButtons>()!;
        Sprite[] parts = [picker._spUpButton!, picker._spUpArrow, picker._spDownButton!, picker._spDownArrow];
        // Colour, greyness and brightness of all four parts go into one string, so a single trait
        // not restored makes the last comparison fail.
        string Looks() => string.Join(' ', parts.Select(part => $"{part.Color} {part.grayScale} {part.brightness}"));
        picker.SetCountLimit(10, 5);
        var before = Looks();
        picker.SetCountLimit(0, 0);
        Assert.NotEqual(before, Looks());
        picker.SetCountLimit(10, 5);
        Assert.Equal(before, Looks());
    }

    [Fact]
    public void An_overheated_wait_cools_down_at_its_end()
    {
        var wait = _game.Show("Test/Wait").Get<CooltimeWidget>()!;
        wait.Initialize("", 3600);
        wait.UpdateTime(3600, false);
        Assert.Equal(("01:00:00", 1), (wait._lbCurrentTime.Text, wait._sliderCooltime.Value));

        // The 62 seconds lose 60 by the skip and one by the tick, which leaves 00:01, still
        // overheated. The next tick reaches 0 and only then ends the overheating. The ticks are
        // called by hand, so no real time has to pass.
        wait.UpdateTime(62, true);
        TimerController.Skipped.Listeners?.Invoke(60); // while the computer slept
        TimerController.GetInstance().OnFIxedUpdateEverySecondAction();
        Assert.Equal(("00:01", true), (wait._lbCurrentTime.Text, wait.bOverheated));
        TimerController.GetInstance().OnFIxedUpdateEverySecondAction();
        Assert.Equal((0, false), (wait.currentCooltime, wait.bOverheated));

        // With a whole wait of zero there is nothing to take a share of, and the bar must be
        // empty.
        wait.Initialize("", 0);
        Assert.Equal(0, wait._sliderCooltime.Value);
    }

    [Fact]
    public void A_sort_button_begins_ascending_and_turns_round_when_it_is_tapped_again()
    {
        var group = Add<SwitchGroup>();
        var elements = Enumerable.Range(0, 2).Select(_ =>
        {
            var button = _game.Show("UI/Buttons/White");
            // The button is switched off while the element is wired, so the element first becomes
            // active with its button, group and arrow in place.
            button.SetActive(false);
            var element = button.Add<SortSwitchElement>();
            (element.btn, element.currentGroup, element.iconToFlip) = (button.Get<UILabelButton>()!, group, Add<Sprite>());
            group.AddElement(element);
            button.SetActive(true);
            return element;
        }).ToArray();

        // The first choice gives ascending order and the upward arrow; choosing the same element
        // again turns the order round.
        elements[0].Select();
        Assert.Equal((true, false, "icon_Arrow_Up"), (elements[0].isSelected, elements[0].isDecendingOrder, elements[0].iconToFlip!.SpriteName));
        elements[0].Select();
        Assert.True(elements[0].isDecendingOrder);

        // Setting the order of another element also selects it, and the group lets go of the first
        // one.
        elements[1].SetOrder(descending: true);
        Assert.Equal((false, true, true), (elements[0].isSelected, elements[1].isSelected, elements[1].isDecendingOrder));
        // The group has the indexes 0 and 1, so 2 is out of range and must leave the current
        // element as it is.
        group.Select(2);
        Assert.Same(elements[1], group.current);
    }

    [Fact]
    public void A_simple_group_hides_all_others_once_and_then_only_the_last()
    {
        var pages = new[] { "A", "B", "C" }.Select(name => new SceneObject(name, _game.Root)).ToList();
        var group = new SwitchGroupSimple { elements = pages };

        group.Select("B");
        Assert.Equal([false, true, false], pages.Select(page => page.ActiveSelf));
        // ForceOff must also forget the choice. Index 1 is "B" again, and if the group still held
        // it as chosen, the page could stay hidden.
        group.ForceOff();
        group.Select(1);
        Assert.True(pages[1].ActiveSelf);
    }

    [Fact]
    public void A_flash_leads_through_its_colours_and_hides()
    {
        var flash = new SceneObject("Flash", _game.Root);
        // The flash is off until its target and keyframes are set. Becoming active then hides the
        // target, which waits for Play.
        flash.SetActive(false);
        var anim = flash.Add<UISpriteKeyframeAnim>();
        anim.target = Add<Sprite>("Target");
        anim.keyframes = [new() { time = 0, color = Color.Clear }, new() { time = 1, color = Color.White }];
        flash.SetActive(true);
        Assert.False(anim.target.Object.ActiveSelf);

        anim.Play(false);
        _game.Run(0.5);
        // Playing again with false must not start over. Halfway from clear to white the alpha is
        // about 0.5, and another 0.6 seconds pass the end at 1 only if the first run went on.
        anim.Play(false);
        Assert.Equal(0.5f, anim.target.Alpha, 0.05f);
        _game.Run(0.6);
        // The last keyframe is fully white, yet the target ends at alpha 0, because the flash
        // hides it when it is done.
        Assert.Equal((false, 0), (anim.isPlaying, anim.target.Alpha));
    }

    /// <summary>
    /// Thai has an item of its own. English has none and takes the one without a language. Japanese
    /// has an item without a picture, which keeps the sprite's first picture instead of the general
    /// one.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.Thai, "for_thais")]
    [InlineData(LanguageType.English, "for_all")]
    [InlineData(LanguageType.Japanese, "before")]
    public void A_picture_with_words_follows_the_language(LanguageType language, string expected)
    {
        // The language is set before the poster is made, as the poster chooses its picture when it
        // starts. The setting is shared, so the test puts English back at its end.
        GameConfig.GetInstance().LType = (int)language;
        var poster = TemplateLibrary.Main.Find("Test/Poster")!.Instantiate(_game.Root);
        _game.RunFrame();
        Assert.Equal(expected, poster.Get<Sprite>()!.SpriteName);
        GameConfig.GetInstance().LType = (int)LanguageType.English;
    }
}
