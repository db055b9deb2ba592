/*
 * Checks the custom UI controls one by one: toggles, slider, text links, input limit, images and
 * animated text. Each test adds its control to a canvas owned by the fixture, sets its fields,
 * then calls it directly or sends touches and runs frames. The link test also starts the
 * process-wide script managers and has to stop them itself.
 */
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ControlTests : IDisposable
{
    private readonly UiFixture ui = new();

    public void Dispose() => ui.Dispose();

    [Fact]
    public void ToggleRaisesValueChangedOnSetButNotOnInit()
    {
        var toggle = Add<ToggleCus>();
        (toggle.m_clickActive, toggle.Check) = (ToggleCus.ActiveEnum.Active, ui.Add<Image>("check", default));
        var events = new List<bool>();
        toggle.ValueChanged += events.Add;

        toggle.InitSet(true);
        Assert.True(toggle.Check.Owner.Active);
        // Setting the value it already has raises no event, so only the later change to false is
        // recorded.
        toggle.Set(true);
        Assert.Empty(events);
        toggle.Set(false);
        Assert.False(toggle.Check.Owner.Active);
        Assert.Equal([false], events);
    }

    [Fact]
    public void ToggleUpdatesItsLookWhenItsGroupSwitchesItOff()
    {
        var group = Add<ToggleGroupCus>();
        ToggleCus[] tabs = [Add<ToggleCus>(), Add<ToggleCus>()];
        foreach (var tab in tabs)
        {
            (tab.m_clickActive, tab.Group) = (ToggleCus.ActiveEnum.ActiveAndHide, group);
            (tab.Check, tab.TargetGraphic) = (ui.Add<Image>("check", default), ui.Add<Image>("plain", default));
            // The group must be assigned before this call: switching the second tab on makes the
            // group switch the first one off.
            tab.InitSet(true);
        }

        Assert.Equal([false, true], tabs.Select(static tab => tab.Check!.Owner.Active));
        // In this mode the plain graphic is shown exactly when the check mark is not.
        Assert.Equal([true, false], tabs.Select(static tab => tab.TargetGraphic!.Owner.Active));
    }

    [Fact]
    public void HidingADraggedSliderEndsItsDrag()
    {
        var slider = Add<SliderCus>();
        slider.Owner.AddComponent<Image>();
        var events = new List<string>();
        slider.onBeginDrag += _ => events.Add("begin");
        slider.onEndDrag += _ => events.Add("end");
        ui.Host.RunFrames();
        ui.Touch(20f, 20f);
        ui.Touch(60f, 20f);
        // The drag must end here and only once; lifting the finger afterwards must not add a
        // second end.
        slider.Owner.Active = false;
        ui.LiftFinger();
        Assert.Equal(["begin", "end"], events);
    }

    [Fact]
    public void AClickedLinkReachesTheScripts()
    {
        vorpack.BundleLibrary.Start();
        // The scripts must be available before LuaManager starts. ClickChatLink stores the link in
        // a global variable, which the test reads back.
        ClientServicesFixture.AddBundle([(LuaManager.GetModulePath("Main"), ClientServicesFixture.Text("""
            Main = { Init = function() end, Destroy = function() end }
            CSharpCallLuaPort = { ClickChatLink = function(self, link) clicked = link end }
            """))]);
        LuaManager.Instance.Init();
        CSharpCallLuaPort.Instance.Init();
        UIManagerBase.Instance.UICamera = new SceneObject("camera").AddComponent<Camera>();
        try
        {
            var text = Add<TextMeshCus>();
            text.text = "<link=fleet 7>ABCDE</link>";
            text.Owner.AddComponent<TextLinkClick>();
            ui.Host.RunFrames();
            // This point is inside the control but to the right of the five letters, so no link
            // may be reported.
            ui.Tap(90f, 30f);
            Assert.Null(LuaManager.Instance.GetFromGlobal<string>("clicked"));
            ui.Tap(10f, 30f);
            Assert.Equal("fleet 7", LuaManager.Instance.GetFromGlobal<string>("clicked"));
        }
        finally
        {
            // These managers outlive the test, so they are reset even when it fails, in reverse
            // order of their start.
            UIManagerBase.Instance.UICamera = null;
            CSharpCallLuaPort.Instance.Destroy();
            LuaManager.Instance.Destroy();
        }
    }

    /// <summary>
    /// A limit of 5 allows ten narrow characters or five wide ones, and question marks count as
    /// wide too. The emoji counts as 4: after eight letters it would make 12 and is dropped whole,
    /// after six it makes exactly 10 and leaves no room for the g.
    /// </summary>
    [Theory]
    [InlineData("abcdefghijk", "abcdefghij")]
    [InlineData("第三舰队出击", "第三舰队出")]
    [InlineData("????????", "?????")]
    [InlineData("abcdefgh😀", "abcdefgh")]
    [InlineData("abcdef😀g", "abcdef😀")]
    public void InputLimitCountsWideCharactersTwice(string typedText, string expectedText)
    {
        var input = Add<InputFieldCus>();
        input.m_bytesNum = 5;
        ui.Host.RunFrames();
        input.BeginEdit();
        ui.Input.TypeText(typedText);
        ui.Host.RunFrames();
        Assert.Equal(expectedText, input.Text);
    }

    [Fact]
    public void InvalidSpriteIndexKeepsTheCurrentSprite()
    {
        var image = Add<ImageCus>();
        Sprite[] sprites = [CreateSprite(), CreateSprite()];
        image.m_swapSprites = [.. sprites, null];
        // On a new image, index 0 sets no sprite.
        image.SwapSpriteByIndex(0);
        Assert.Null(image.Sprite);
        image.SwapSpriteByIndex(1);
        // Index 2 holds null and index 3 is past the end. Both must leave the sprite and the
        // current index at 1.
        image.SwapSpriteByIndex(2);
        image.SwapSpriteByIndex(3);
        Assert.Equal((sprites[1], 1), (image.Sprite, image.CurSwapSpriteIndex));
    }

    [Fact]
    public void UpperTextEnlargesTheFirstLetter()
    {
        var text = Add<TextCus>();
        text.m_isWordUpper = true;
        text.UpperText = "Fleet";
        Assert.Equal("<size=40>F</size>leet", text.text);
        // Empty text has no first letter to enlarge and must come out without tags.
        text.UpperText = "";
        Assert.Equal("", text.text);
    }

    [Fact]
    public void SymbolsScrollUpLineByLine()
    {
        var symbols = Add<SymbolText>();
        var text = symbols.Owner.AddComponent<TextCus>();
        (symbols.m_randSeed, symbols.m_maxNumPreLine) = (7, 30);
        var shownLines = new List<string[]>();
        for (var i = 0; i < 500; i++)
        {
            ui.Host.RunFrames();
            // The trailing line break is removed because it would count as an extra, empty line.
            shownLines.Add(text.text.TrimEnd('\n').Split('\n'));
        }

        // The maximum over all frames shows that both limits, 3 lines and 30 characters, are
        // reached but not exceeded.
        Assert.Equal(3, shownLines.Max(static lines => lines.Length));
        Assert.Equal(30, shownLines.Max(static lines => lines.Max(static line => line.Length)));
    }

    private T Add<T>() where T : Component, new() => ui.Add<T>("control", new Rect(0f, 0f, 100f, 40f));

    private static Sprite CreateSprite() => new(new Texture(new Picture(2, 2)));
}
