/*
 * Drives a real button with simulated touches and checks its scaling, click interval and long
 * press. Add builds a 100 by 40 button in the corner of the canvas and records its clicks and long
 * presses as text in the shared event list, so tests can compare their order. xUnit creates a new
 * instance for each test, which gives each one its own fixture and list.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Tests.Ui;

public sealed class ButtonTests : IDisposable
{
    private readonly UiFixture ui = new();
    private readonly List<string> events = [];

    public void Dispose() => ui.Dispose();

    [Fact]
    public void ScaledButtonKeepsItsClickArea()
    {
        var button = Add(static button => button.m_isNeedScale = true);
        ui.Touch(50f, 20f);

        Assert.Equal(0.95f, button.Transform.LocalScale.X);
        // Padding makes up for the shrinking on each side: 100 * (1 - 1 / 0.95) / 2 = -2.63, and
        // -1.05 for the height of 40.
        Assert.Equal(-2.63f, button.m_toPadding.X, 2);
        Assert.Equal(-1.05f, button.m_toPadding.Y, 2);
        List<SceneObject> hits = [];
        // At scale 0.95 the button itself covers only 2.5 to 97.5 and 1 to 39, so this corner
        // point is hit only thanks to the padding.
        UiEvents.FindHits(new Vector2(0.5f, 39.5f), hits);
        Assert.Equal([button.Owner], hits);
        ui.LiftFinger();
        Assert.Equal((Vector3.One, default), (button.Transform.LocalScale, button.TargetGraphic!.RaycastPadding));
    }

    [Fact]
    public void ButtonPaddingFollowsALaterLayout()
    {
        var button = Add(static button => button.m_isNeedScale = true);
        // The size changes after the button has started up, so the padding must come from the size
        // at the time of the press: twice the width gives -5.26.
        UiRect.Of(button).SetSize(new Vector2(200f, 40f));
        ui.Touch(50f, 20f);
        Assert.Equal(-5.26f, button.m_toPadding.X, 2);
    }

    [Fact]
    public void DisablingAPressedButtonReleasesIt()
    {
        var button = Add(static button => button.m_isNeedScale = true);
        ui.Touch(50f, 20f);
        button.IsInteractable = false;
        Assert.Equal(Vector3.One, button.Transform.LocalScale);
        button.IsInteractable = true;
        // Disabling and enabling must not spoil the stored padding, although the finger is still
        // down.
        Assert.Equal(-2.63f, button.m_toPadding.X, 2);
        ui.LiftFinger();
        Assert.Equal((Vector3.One, default), (button.Transform.LocalScale, button.TargetGraphic!.RaycastPadding));
    }

    [Fact]
    public void ButtonIgnoresClicksDuringItsInterval()
    {
        var button = Add(static button => button.m_isNeedInterval = true);
        ui.Tap(50f, 20f);
        ui.Tap(50f, 20f);
        Assert.Equal(["click"], events);
        Assert.False(button.IsInteractable);
        // The interval must be over after these frames, about half a second.
        ui.Host.RunFrames(31);
        ui.Tap(50f, 20f);
        Assert.Equal(["click", "click"], events);
    }

    /// <summary>
    /// The limit lies between 24 and 36 frames. A long press doesn't suppress the click, which
    /// needs a release on the button and comes after the end of the long press.
    /// </summary>
    [Theory]
    [InlineData(0.4, false, "")]
    [InlineData(0.6, false, "long True,long False")]
    [InlineData(0.6, true, "long True,long False,click")]
    public void LongPressIsReportedOnce(double seconds, bool isReleasedOnIt, string expected)
    {
        Add(static _ => { });
        ui.Touch(50f, 20f);
        ui.Host.RunFrames((int)(seconds * 60));
        if (!isReleasedOnIt)
        {
            ui.Touch(500f, 300f);
        }

        ui.LiftFinger();
        Assert.Equal(expected, string.Join(',', events));
    }

    [Fact]
    public void HidingAPressedButtonEndsItsLongPress()
    {
        var button = Add(static _ => { });
        ui.Touch(50f, 20f);
        ui.Host.RunFrames(40);
        button.Owner.Active = false;
        // No frame runs after hiding, so the end must be raised at once. The finger stays down,
        // but showing the button again must not start another long press.
        Assert.Equal(["long True", "long False"], events);
        button.Owner.Active = true;
        ui.Host.RunFrames(60);
        Assert.Equal(2, events.Count);
    }

    private ButtonCus Add(Action<ButtonCus> configure)
    {
        // The object stays dormant until Wake, so configure can set fields before the components
        // start up.
        var sceneObject = SceneObject.CreateDormant("button", ui.Canvas.Transform);
        UiRect.Of(sceneObject).PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(100f, 40f));
        sceneObject.AddComponent<Image>();
        var button = sceneObject.AddComponent<ButtonCus>();
        configure(button);
        sceneObject.Wake();
        ui.Host.RunFrames();
        button.Clicked += () => events.Add("click");
        button.OnLongPress.AddListener(isPressed => events.Add($"long {isPressed}"));
        return button;
    }
}
