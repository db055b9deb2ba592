/*
 * Drives UI widgets with simulated touches, taps and wheel input from a UiFixture, and checks
 * their events, pictures and positions. Tests place a widget at known coordinates, run frames so
 * that it is laid out, and then send input. Handlers append to the shared calls list, so a
 * comparison with it checks the order of events as well as their number. xUnit creates a new
 * instance for each test, so neither the fixture nor the list carries over.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly UiFixture ui = new();
    private readonly List<string> calls = [];

    public void Dispose() => ui.Dispose();

    [Fact]
    public void ButtonShowsItsStatesAndClicksOnlyWhileInteractable()
    {
        var button = ui.Add<Image>("button", new Rect(0f, 0f, 100f, 100f)).Owner.AddComponent<Button>();
        button.StateShown += state => calls.Add($"{state}");
        button.Clicked += () => calls.Add("click");
        ui.Host.RunFrames();
        // The finger lands in the middle of the 100 x 100 button, which reports Highlighted before
        // Pressed.
        ui.Touch(50f, 50f);
        Assert.Equal(button.Colors.Pressed, button.TargetGraphic!.Tint);
        ui.LiftFinger();
        // This touch is outside the button and only takes the highlight away, hence the final
        // "Normal" without a second click.
        ui.Touch(500f, 400f, finger: 0);
        Assert.Equal(["Highlighted", "Pressed", "Highlighted", "click", "Normal"], calls);

        calls.Clear();
        // The group on the canvas disables the button below it. The tap that follows must add
        // neither a click nor another state.
        ui.Canvas.Owner.AddComponent<CanvasGroup>().IsInteractable = false;
        ui.LiftFinger();
        ui.Tap(50f, 50f);
        Assert.Equal(["Disabled"], calls);
    }

    [Fact]
    public void ButtonCanShowItsStatesWithSprites()
    {
        Sprite normalSprite = CreateSprite("own"), pressedSprite = CreateSprite("pressed"), disabledSprite =
            CreateSprite("disabled");
        var image = ui.Add<Image>("button", new Rect(0f, 0f, 100f, 100f));
        image.Sprite = normalSprite;
        var button = image.Owner.AddComponent<Button>();
        (button.Transition, button.Pictures) =
            (StateTransition.Pictures, new StateSprites { Pressed = pressedSprite, Disabled = disabledSprite });
        ui.Host.RunFrames();
        ui.Touch(50f, 50f);
        Assert.Same(pressedSprite.Texture, image.Texture);
        ui.LiftFinger();
        Assert.Same(normalSprite.Texture, image.Texture);
        button.IsInteractable = false;
        Assert.Same(disabledSprite.Texture, image.Texture);
        // States replace only the texture that is drawn. The image's own sprite stays set, which
        // is how the normal picture can come back after Pressed.
        Assert.Same(normalSprite, image.Sprite);

        static Sprite CreateSprite(string name) => new(new Texture(8, 8, name));
    }

    [Fact]
    public void ToggleGroupSwitchesOffTheOldToggleFirst()
    {
        var group = ui.Canvas.Owner.AddComponent<ToggleGroup>();
        var (a, b) = (AddToggle("a", 0f), AddToggle("b", 100f));
        (a.Group, b.Group) = (group, group);
        // Switches a on without an event, so that calls holds only what the taps cause.
        a.SetSilently(true);
        ui.Host.RunFrames();
        ui.Tap(150f, 50f);
        // The second tap hits the toggle that is already on. The group keeps it on, and no event
        // is raised.
        ui.Tap(150f, 50f);
        Assert.Equal(["a False", "b True"], calls);
        Assert.Same(b, group.Active);

        group.SwitchAllOff();
        Assert.Null(group.Active);

        Toggle AddToggle(string name, float x)
        {
            var toggle = ui.Add<Image>(name, new Rect(x, 0f, 100f, 100f)).Owner.AddComponent<Toggle>();
            toggle.ValueChanged += isOn => calls.Add($"{name} {isOn}");
            return toggle;
        }
    }

    [Fact]
    public void SliderFollowsThePointerAndReportsOnlyChanges()
    {
        var slider = UiKit.Slider(ui.Canvas, 0f, 10f, 5f);
        slider.IsWhole = true;
        slider.UiRect().PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(228f, 50f));
        slider.ValueChanged += value => calls.Add($"{value}");
        ui.Host.RunFrames();
        // Moves the value away from the initial 5 without an event. Otherwise the touch in the
        // middle would be no change and report nothing.
        slider.SetSilently(2f);

        // 114 is the middle of the 228 wide slider, so the value is 5. At 115 it still rounds to 5
        // and isn't reported again, and 900 is far beyond the end and is limited to 10.
        ui.Touch(114f, 25f);
        ui.Touch(115f, 25f);
        ui.Touch(900f, 25f);
        ui.LiftFinger();
        Assert.Equal(["5", "10"], calls);
    }

    [Fact]
    public void ListScrollsByDragWheelAndBarWithinItsEnds()
    {
        var list = UiKit.List(ui.Canvas, spacing: 0f);
        list.UiRect().PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(200f, 400f));
        for (var i = 0; i < 20; i++)
        {
            UiKit.SetPreferredSize(UiKit.Button(list.Content!, $"{i}", () => calls.Add("click")), -1f, 100f);
        }

        ui.Host.RunFrames(2);
        // 20 buttons of 100 make 2000. The list shows 400 of that, so the content can move by
        // 1600. Position 1 is the top and 0 the bottom.
        Assert.Equal(2000f, list.Content!.Height);
        Assert.Equal(1f, list.VerticalPosition);

        // A quick flick at a low frame rate may be a single movement.
        ui.Touch(50f, 100f);
        ui.Touch(50f, 260f);
        // The content follows the finger only beyond the drag threshold, so it lags behind the 160
        // by that amount.
        Assert.Equal(160f - UiEvents.DragThreshold, list.Content.AnchoredPosition.Y, 1);
        ui.LiftFinger();
        // The drag began on a list button, but a drag must not count as a click.
        Assert.Empty(calls);
        ui.Host.RunFrames(5);
        Assert.True(list.Content.AnchoredPosition.Y > 160f, "It is flung.");

        list.StopMovement();
        list.VerticalPosition = 0f;
        // The list is already at its bottom, so the wheel must not move the content beyond 1600.
        ui.Input.ScrollWheel(-5f);
        ui.Host.RunFrames();
        Assert.Equal(1600f, list.Content.AnchoredPosition.Y, 0.5f);
        Assert.Equal(0f, list.VerticalBar!.Value, 3);
        var handle = list.VerticalBar.HandleRect!;
        // The handle's share of the bar is the visible share of the content: 400 / 2000 = 0.2.
        Assert.Equal((0f, 0.2f), (handle.AnchorMin.Y, handle.AnchorMax.Y)); // at the bottom

        // Puts the content 300 beyond its top end. Within 120 frames it must return to 0.
        list.Content.AnchoredPosition = new Vector2(0f, -300f);
        ui.Host.RunFrames(120);
        Assert.Equal(0f, list.Content.AnchoredPosition.Y, 0.5f);

        // Pressing the bar beside its handle scrolls there.
        ui.Tap(195f, 200f);
        Assert.Equal(0.5f, list.VerticalPosition, 2);
    }

    [Fact]
    public void DropdownSelectsAnItemAndClosesByAClickOutside()
    {
        var dropdown = UiKit.Dropdown(ui.Canvas, "one", "two", "three");
        dropdown.UiRect().PlaceAt(Vector2.Zero, new Vector2(0f, 400f), new Vector2(200f, 76f));
        dropdown.ValueChanged += value => calls.Add($"{value}");
        ui.Host.RunFrames();
        ui.Tap(50f, 430f);
        Assert.True(dropdown.IsOpen);
        // The open list needs a frame before its items can be tapped.
        ui.Host.RunFrames();

        // The dropdown covers heights 400 to 476, so this point is 114 below it, on the second
        // item, which has index 1.
        ui.Tap(50f, 286f);
        Assert.Equal(["1"], calls);
        Assert.Equal("two", dropdown.Caption!.Text);
        Assert.False(dropdown.IsOpen);

        ui.Tap(50f, 430f);
        ui.Host.RunFrames();
        ui.Tap(800f, 100f);
        Assert.False(dropdown.IsOpen);
        // Closing by a click outside selects nothing, so the earlier "1" remains the only event.
        Assert.Single(calls);

        // At the bottom of the screen, the list opens upwards.
        dropdown.UiRect().AnchoredPosition = Vector2.Zero;
        ui.Host.RunFrames();
        ui.Tap(50f, 30f);
        ui.Host.RunFrames();
        // The dropdown now covers 0 to 76. The list above it keeps its order, so its last item is
        // the one next to the dropdown.
        ui.Tap(50f, 124f);
        Assert.Equal("three", dropdown.Caption.Text);
    }
}
